/*
 * Brings the bundles on the device in line with a list that it fetches, then calls the callback it
 * was given. Init builds the address and StartDownload requests the list; OnList checks and
 * filters it, and either finishes at once or starts two transfers for each missing bundle. Their
 * callbacks count successes and note checksums, until OnAllCompleted finishes or reports a
 * failure, after which RetryDownload can begin again. These steps share headerData, checksums and
 * the counters, which a new run overwrites.
 */
#include "core/download/LoadingPanel.h"

#include <algorithm>
#include <cstring>
#include <set>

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
#include "engine/scene/ModelStore.h"
#include "engine/screen/Image.h"
#include "engine/screen/Sprites.h"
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

// What becomes part of an address, or a file, must not lead out of its folder.
static bool IsName(std::string name) {
  // Must come before the single dots are erased, or ".." could no longer be seen. A name such as
  // "a.manifest" is then judged as "amanifest".
  if (name.find("..") != name.npos) return false;
  std::erase(name, '.');
  return File::IsPlainName(name);
}

// A list from the net has no business with the player's own files.
static bool MayName(const std::string& list, const std::string& url) {
  return list.starts_with("file:") || url.starts_with("http://") || url.starts_with("https://");
}

// A bundle that breaks a limit of the game is as good as damaged.
static bool IsSound(const std::string& bundle) {
  const auto files = ZipFile::Open(PathOf(bundle));
  // Other kinds of files pass without being read. An entry that cannot be read is judged as an
  // empty text.
  return files && std::ranges::all_of(files->Names(), [&files](const std::string& name) {
           if (name.ends_with(".mesh")) return ModelStore::Read(files->Read(name).value_or("")).has_value();
           return !name.ends_with("/index.txt") || Sprites::IsSound(files->Read(name).value_or(""));
         });
}

// Checksums of another kind can be compared with those of the last download, but not computed.
static bool IsOurs(const std::string& crc) {
  // Eight hexadecimal digits, such as "0a1b2c3d". The character is unsigned because isxdigit is
  // undefined for negative values.
  return crc.size() == 8 && std::ranges::all_of(crc, [](unsigned char c) { return std::isxdigit(c); });
}

// The folder that the build has made, as an address.
static std::string HomeAddress(const Assets& assets) {
  std::string address = "file://";
  for (const unsigned char c : fs::weakly_canonical(assets.Path("../online")).string()) {
    // Room for the percent sign, two digits and the closing zero: a space becomes "%20". With a
    // signed character, bytes above 127 would be printed as long negative numbers.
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
  // A name without ".txt", or one that could lead out of the folder, gives way to the default
  // list.
  const bool isList = bundleList.find(".txt") != bundleList.npos && IsName(bundleList);
  listAddress += isList ? bundleList : Parameter::S3_FILENAME;
  // The width from the layout stands for 100%. It has to be read before StartDownload, whose
  // ShowProgress(0) shrinks the bar.
  maxProgressSize = loadingImageRect->Size().x;
  Show();
  StartDownload();
}

void LoadingPanel::StartDownload() {
  ShowProgress(0);
  downloadTextContainer->SetActive(true);
  const fs::path folder = AssetManager::BundleFolder();
  std::error_code none;
  // This deletes the link itself and not its target. The folder is then absent, so the next line
  // fills a new one.
  if (fs::is_symlink(folder, none)) fs::remove(folder, none);  // it could lead to the player's own files
  if (!fs::exists(folder)) CopyInitialFiles();
  // Read after CopyInitialFiles, which stores the checksums of the files it has copied.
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
  // A file that the assets lack still stands in this list. IsMissing looks for the file as well,
  // so it is fetched all the same.
  KVX.Save->SetData(Parameter::BUNDLE_CRC_KEY, *list);
}

void LoadingPanel::OnList(const std::string& text) {
  const auto list = FromJson<HeaderData>(text);
  if (!list || !Json::At(text, "assets")) return OnFailure();  // perhaps a page that tells of an error
  headerData = *list;
  // In a running game the list shrinks to the event bundles, and forceUpdate is not looked at.
  if (game->IS_GAME_READY) {  // the worlds keep what they are played with
    std::erase_if(headerData.assets, [](auto& asset) { return !asset.assetName.ends_with("event"); });
  } else if (headerData.forceUpdate) {
    downloadTextContainer->SetActive(false);
    popupForceUpdate->ShowPopup([] { KVX.Native->OpenPage(KVX.Config->GetStoreURL()); });
    // onDownloadFinish is not called, so the start goes no further than this popup.
    return;
  }
  received.clear();
  totalSizeToDownload = downloadFileCount = finishedDownloadFileCount = 0;
  // One unusable name rejects the whole list, before a file is deleted or fetched.
  const auto areNames = [](auto& asset) { return IsName(asset.assetName) && IsName(asset.manifestName); };
  if (!MayName(listAddress, headerData.url) || !std::ranges::all_of(headerData.assets, areNames)) {
    Log::Warning(listAddress + ": its \"url\" or the name of a file cannot be used");
    return OnFailure();
  }
  // Not in a running game: the list then holds just the event bundles, and the manifests of the
  // others would count as unknown.
  if (!game->IS_GAME_READY) RemoveUnknownFiles();
  std::set<std::string> known;
  // Of several entries with the same name the first stays. A second one would be downloaded to the
  // same path and counted twice.
  std::erase_if(headerData.assets, [&known](auto& asset) {
    return !AssetManager::IsBundle(asset.assetName) || !known.insert(asset.assetName).second;
  });
  for (OnlineAsset& asset : headerData.assets) {
    // "0A1B2C3D" and "0a1b2c3d" are the same sum, but are compared as texts later. Checksums of
    // another kind keep their case.
    if (IsOurs(asset.assetCRC)) std::ranges::transform(asset.assetCRC, asset.assetCRC.begin(), ::tolower);
    // A negative size becomes 0 and a huge one 104857600, so that the limit worked out in Download
    // cannot overflow.
    for (int64_t* size : {&asset.assetSize, &asset.manifestSize}) *size = std::clamp(*size, kSmallest, kLargest);
  }
  std::vector<OnlineAsset> missing;
  std::ranges::copy_if(headerData.assets, std::back_inserter(missing),
                       [this](auto& asset) { return IsMissing(asset); });
  if (missing.empty()) return Finish();

  // The totals and allCompleted are set before the first transfer starts, because the callbacks
  // rely on them.
  for (const OnlineAsset& asset : missing) totalSizeToDownload += asset.assetSize + asset.manifestSize;
  downloadFileCount = int(missing.size()) * 2;
  KVX.Net->allCompleted = {this, &LoadingPanel::OnAllCompleted};
  for (const OnlineAsset& asset : missing) {
    Download(asset.assetName, asset.assetSize, asset.assetCRC);
    // The empty checksum means that a manifest is neither compared with a sum nor remembered.
    Download(asset.manifestName, asset.manifestSize, "");
  }
}

// What other versions have left, or a download that was broken off.
void LoadingPanel::RemoveUnknownFiles() const {
  std::error_code none;
  for (const auto& file : fs::directory_iterator(AssetManager::BundleFolder(), none)) {
    const std::string name = file.path().filename();
    // Bundles stay even when the list does not name them. What goes is a file that is neither a
    // bundle nor a listed manifest.
    if (!AssetManager::IsBundle(name) && !std::ranges::count(headerData.assets, name, &OnlineAsset::manifestName))
      fs::remove(file.path(), none);
  }
}

bool LoadingPanel::IsMissing(const OnlineAsset& asset) {
  const auto bytes = File::Read(PathOf(asset.assetName));
  const CRCData* known = checksums.GetCRCData(asset.assetName);
  // A file without a remembered checksum counts as missing, even if its content is good.
  if (!bytes || !known || known->crc != asset.assetCRC) return true;
  // The remembered sum tells what was once downloaded, not what is on the disk now. A file that
  // has since been cut short is found here, by its sum or, where that cannot be computed, by its
  // content.
  return IsOurs(asset.assetCRC) ? File::Checksum(*bytes) != asset.assetCRC : !IsSound(asset.assetName);
}

// The list tells the sizes only for the progress: they may be a little off.
void LoadingPanel::Download(const std::string& name, int64_t size, const std::string& crc) {
  // The limit leaves room for wrong sizes: a listed 3 MB allows 7 MB, and a listed 0 still allows
  // 1 MB. The callbacks copy name and crc, as they run after the caller's list is gone.
  KVX.Net->DownloadFile({.url = headerData.url + name,
                         .savePath = PathOf(name),
                         .crc = IsOurs(crc) ? crc : "",
                         .most = 2 * size + kSpare,
                         .onComplete =
                             [this, name, crc](const DownloadSpec&, const Transfer& transfer) {
                               const bool isBundle = name.find(".manifest") == name.npos;
                               // Leaving early keeps the count short, which is how OnAllCompleted
                               // learns of the failure.
                               if (!transfer.error.empty() || (isBundle && !IsSound(name))) return;
                               ++finishedDownloadFileCount;
                               if (isBundle) Remember(name, crc);
                             },
                         .onProgress =
                             [this, name](const DownloadSpec&, int64_t bytes, int64_t) {
                               // The count replaces the file's earlier one, so repeated reports
                               // are not added up twice.
                               received[name] = bytes;
                               int64_t downloaded = 0;
                               for (auto& [file, count] : received) downloaded += count;
                               // When the listed sizes were too small, the larger number divides:
                               // 120 bytes of an expected 100 give 120 / 120, and the bar stops at
                               // 100%.
                               ShowProgress(float(downloaded) / float(std::max(totalSizeToDownload, downloaded)));
                             }});
}

// Keeps one entry for a bundle, since GetCRCData returns the first it finds. The change is stored
// later, by OnAllCompleted.
void LoadingPanel::Remember(const std::string& bundle, const std::string& crc) {
  if (CRCData* known = checksums.GetCRCData(bundle))
    known->crc = crc;
  else
    checksums.files.push_back({bundle, crc});
}

void LoadingPanel::OnAllCompleted() {
  constexpr float kRest = 1;  // s
  // Stored before the failure check, so that a retry fetches only what is still missing.
  KVX.Save->SetData(Parameter::BUNDLE_CRC_KEY, checksums);
  if (finishedDownloadFileCount < downloadFileCount) return OnFailure();
  ShowProgress(1);
  GetEngine().tweens.Call(kRest, {this, &LoadingPanel::Finish});
}

void LoadingPanel::ShowProgress(float share) {
  // The cast cuts off: 0.999 shows 99%, and 100% appears at a full 1.
  progressText->SetText(std::to_string(int(share * 100)) + "%");
  loadingImageRect->SetSize({std::max(maxProgressSize * share, 1.f), loadingImageRect->Size().y});  // 0 is all
}

void LoadingPanel::OnFailure() {
  if (!game->IS_GAME_READY) popupFailDownloadBundle->ShowPopup({this, &LoadingPanel::RetryDownload});
}

void LoadingPanel::FetchEvent(Callback<> onFinish) {
  // Takes the place of the callback from the start. The address is still the one that Init has
  // built, so Init must have run.
  onDownloadFinish = std::move(onFinish);
  StartDownload();
}

void LoadingPanel::FetchAgain(const std::string& bundle) {
  // Without its checksum the bundle counts as missing in the next run, though its file stays. In a
  // running game OnFailure shows nothing, so the fetch waits for that run.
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
  GetEngine().view.isRevealed = true;
  touchCover->SetActive(false);  // what shows through can be touched
  GetEngine().tweens.Start(*canvasGroup).FadeTo(0, kFade).OnEnd({this, &LoadingPanel::Hide});
}
