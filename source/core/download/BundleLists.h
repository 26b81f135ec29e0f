#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "engine/base/Record.h"

struct OnlineAsset {
  std::string assetName, manifestName, assetCRC;
  int64_t assetSize = 0, manifestSize = 0;  // bytes
  RECORD(OnlineAsset, assetName, manifestName, assetCRC, assetSize, manifestSize)
};

// The bundles that this version of the game plays with, and where they are.
struct HeaderData {
  std::vector<OnlineAsset> assets;
  bool forceUpdate = false;  // this version is too old
  std::string url;
  RECORD(HeaderData, assets, forceUpdate, url)
};

struct CRCData {
  std::string fileName, crc;
  RECORD(CRCData, fileName, crc)
};

// The bundles that the device has.
struct BundleCRCList {
  std::vector<CRCData> files;
  RECORD(BundleCRCList, files)

  CRCData* GetCRCData(const std::string& fileName) {  // nothing when it has no such bundle
    const auto found = std::ranges::find(files, fileName, &CRCData::fileName);
    return found == files.end() ? nullptr : &*found;
  }
};
