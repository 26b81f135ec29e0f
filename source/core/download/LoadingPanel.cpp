#include "core/download/LoadingPanel.h"

#include <algorithm>
#include <cstring>

#include "core/data/AssetManager.h"
#include "core/data/Parameter.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "engine/app/Application.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/ZipFile.h"
#include "engine/net/Transfers.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/online/WebRequestManager.h"
#include "framework/platform/NativeAndroid.h"
#include "framework/save/SaveDataManager.h"
#include "framework/util/NetUtility.h"
#include "services/account/PopupFailDownloadBundle.h"
#include "services/account/PopupForceUpdate.h"

BIND(LoadingPanel, BaseUI, canvasGroup, touchCover, downloadTextContainer, progressText, loadingImageRect,
     popupFailDownloadBundle, popupForceUpdate)

namespace fs = std::filesystem;

// Of a file, in bytes.
static constexpr int64_t kSmallest = 0, kLargest = 100 << 20, kSpare = 1 << 20;

static fs::path PathOf(const std::string& name) { return AssetManager::BundleFolder() / name; }

// What a list names must stay in the folder.
static bool IsName(const std::string& name) {
  return !name.empty() && name != "." && name.find("..") == name.npos && name.find_first_of("/\\") == name.npos;
}

// A list from the net has no business with the player's own files.
static bool MayName(const std::string& list, const std::string& url) {
  return list.starts_with("file:") || url.starts_with("http://") || url.starts_with("https://");
}

// Checksums of another kind can be compared with those of the last download, but not computed.
static bool IsOurs(const std::string& crc) {
  return crc.size() == 8 && std::ranges::all_of(crc, [](unsigned char c) { return std::isxdigit(c); });
}

// The folder that the build has made, as an address.
static std::string HomeAddress(const Assets& assets) {
  std::string address = "file://";
  for (const unsigned char c : fs::weakly_canonical(assets.Path("../online")).string()) {
    char code[4];
    std::snprintf(code, sizeof code, "%%%02X", c);
    address += std::isalnum(c) || std::strchr("/-._~", c) ? std::string(1, char(c)) : code;
  }
  return address;
}

void LoadingPanel::Init(GameManager& gameManager, const std::string& bundleList, Callback<> onFinish) {
  game = &gameManager;
  onDownloadFinish = std::move(onFinish);
  const std::string& given = game->main->app.options.content;
  listAddress = given.empty() ? HomeAddress(GetEngine().assets) : given;
  if (!listAddress.ends_with('/')) listAddress += '/';
  listAddress += "zentara/bundle/android/live/" + game->main->GameVersion + "/";
  listAddress += bundleList.find(".txt") == bundleList.npos ? Parameter::S3_FILENAME : bundleList;
  maxProgressSize = loadingImageRect->Size().x;
  Show();
  StartDownload();
}

void LoadingPanel::StartDownload() {
  ShowProgress(0);
  downloadTextContainer->SetActive(true);
  if (!fs::exists(AssetManager::BundleFolder())) CopyInitialFiles();
  checksums = KVX.Save->GetData<BundleCRCList>(Parameter::BUNDLE_CRC_KEY).value_or(BundleCRCList());
  constexpr float kPatience = 10;  // s
  KVX.Web->DownloadFile(listAddress, kPatience, {this, &LoadingPanel::OnList}, {}, {this, &LoadingPanel::OnFailure});
}

// The first world comes with the game.
void LoadingPanel::CopyInitialFiles() {
  const Assets& assets = GetEngine().assets;
  fs::create_directories(AssetManager::BundleFolder());
  const auto list = FromJson<BundleCRCList>(assets.Read(Parameter::INITIAL_TO_COPY_FILE).value_or(""));
  if (!list) return;
  for (const CRCData& file : list->files)
    if (const auto bytes = assets.Read("Bundle/" + file.fileName)) File::Write(PathOf(file.fileName), *bytes);
  KVX.Save->SetData(Parameter::BUNDLE_CRC_KEY, *list);
}

void LoadingPanel::OnList(const std::string& text) {
  const auto list = FromJson<HeaderData>(text);
  if (!list || !Json::At(text, "assets")) return OnFailure();  // perhaps a page that tells of an error
  headerData = *list;
  if (game->IS_GAME_READY) {  // the worlds keep what they are played with
    std::erase_if(headerData.assets, [](auto& asset) { return !asset.assetName.ends_with("event"); });
  } else if (headerData.forceUpdate) {
    downloadTextContainer->SetActive(false);
    popupForceUpdate->ShowPopup([] { KVX.Native->OpenPage(KVX.Config->GetStoreURL()); });
    return;
  }
  received.clear();
  totalSizeToDownload = downloadFileCount = finishedDownloadFileCount = 0;
  const auto areNames = [](auto& asset) { return IsName(asset.assetName) && IsName(asset.manifestName); };
  if (!MayName(listAddress, headerData.url) || !std::ranges::all_of(headerData.assets, areNames)) {
    Log::Warning("The list of the content names files that are none");
    return OnFailure();
  }
  for (OnlineAsset& asset : headerData.assets) {
    if (IsOurs(asset.assetCRC)) std::ranges::transform(asset.assetCRC, asset.assetCRC.begin(), ::tolower);
    for (int64_t* size : {&asset.assetSize, &asset.manifestSize}) *size = std::clamp(*size, kSmallest, kLargest);
  }
  std::vector<OnlineAsset> missing;
  std::ranges::copy_if(headerData.assets, std::back_inserter(missing),
                       [this](auto& asset) { return IsMissing(asset); });
  if (missing.empty()) return Finish();

  for (const OnlineAsset& asset : missing) totalSizeToDownload += asset.assetSize + asset.manifestSize;
  downloadFileCount = int(missing.size()) * 2;
  KVX.Net->allCompleted = {this, &LoadingPanel::OnAllCompleted};
  for (const OnlineAsset& asset : missing) {
    Download(asset.assetName, asset.assetSize, asset.assetCRC);
    Download(asset.manifestName, asset.manifestSize, "");
  }
}

bool LoadingPanel::IsMissing(const OnlineAsset& asset) {
  const auto bytes = File::Read(PathOf(asset.assetName));
  const CRCData* known = checksums.GetCRCData(asset.assetName);
  if (!bytes || !known || known->crc != asset.assetCRC) return true;
  return IsOurs(asset.assetCRC) ? File::Checksum(*bytes) != asset.assetCRC : !ZipFile::Open(PathOf(asset.assetName));
}

// The list tells the sizes only for the progress: they may be a little off.
void LoadingPanel::Download(const std::string& name, int64_t size, const std::string& crc) {
  KVX.Net->DownloadFile({.url = headerData.url + name,
                         .savePath = PathOf(name),
                         .crc = IsOurs(crc) ? crc : "",
                         .most = 2 * size + kSpare,
                         .onComplete =
                             [this, name, crc](const DownloadSpec&, const Transfer& transfer) {
                               const bool isBundle = name.find(".manifest") == name.npos;
                               if (!transfer.error.empty() || (isBundle && !ZipFile::Open(PathOf(name)))) return;
                               ++finishedDownloadFileCount;
                               if (isBundle) Remember(name, crc);
                             },
                         .onProgress =
                             [this, name](const DownloadSpec&, int64_t bytes, int64_t) {
                               received[name] = bytes;
                               int64_t downloaded = 0;
                               for (auto& [file, count] : received) downloaded += count;
                               ShowProgress(float(downloaded) / float(std::max(totalSizeToDownload, downloaded)));
                             }});
}

void LoadingPanel::Remember(const std::string& bundle, const std::string& crc) {
  if (CRCData* known = checksums.GetCRCData(bundle))
    known->crc = crc;
  else
    checksums.files.push_back({bundle, crc});
}

void LoadingPanel::OnAllCompleted() {
  constexpr float kRest = 1;  // s
  KVX.Save->SetData(Parameter::BUNDLE_CRC_KEY, checksums);
  if (finishedDownloadFileCount < downloadFileCount) return OnFailure();
  ShowProgress(1);
  GetEngine().tweens.Call(kRest, {this, &LoadingPanel::Finish});
}

void LoadingPanel::ShowProgress(float share) {
  progressText->SetText(std::to_string(int(share * 100)) + "%");
  loadingImageRect->SetSize({std::max(maxProgressSize * share, 1.f), loadingImageRect->Size().y});  // 0 is all
}

void LoadingPanel::OnFailure() {
  if (!game->IS_GAME_READY) popupFailDownloadBundle->ShowPopup({this, &LoadingPanel::RetryDownload});
}

void LoadingPanel::FetchEvent(Callback<> onFinish) {
  onDownloadFinish = std::move(onFinish);
  StartDownload();
}

void LoadingPanel::FetchAgain(const std::string& bundle) {
  std::erase_if(checksums.files, [&](auto& file) { return file.fileName == bundle; });
  KVX.Save->SetData(Parameter::BUNDLE_CRC_KEY, checksums);
  OnFailure();
}

void LoadingPanel::RetryDownload() {
  KVX.Net->CleanUpWebClients();
  StartDownload();
}

void LoadingPanel::Finish() {
  downloadTextContainer->SetActive(false);
  onDownloadFinish();
}

void LoadingPanel::FadeOut() {
  constexpr float kFade = 0.5f;  // s
  touchCover->SetActive(false);  // what shows through can be touched
  GetEngine().tweens.Start(*canvasGroup).FadeTo(0, kFade).OnEnd({this, &LoadingPanel::Hide});
}
