#pragma once

// Keys of the save and names of the content that several of us share.
namespace Parameter {
constexpr char USERDATA_KEY[] = "userData";
constexpr char TRACKINGDATA_KEY[] = "trackingData";
constexpr char BUNDLE_CRC_KEY[] = "assetbundlecrc";
constexpr char BUNDLE_FOLDER[] = "/Bundle/";
constexpr char S3_FILENAME[] = "onlineAssets.txt";
constexpr char INITIAL_TO_COPY_FILE[] = "toCopy";
}  // namespace Parameter
