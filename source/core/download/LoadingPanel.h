#pragma once
#include <map>
#include <string>

#include "core/download/BundleLists.h"
#include "engine/base/Callback.h"
#include "ui/frame/BaseUI.h"

class Image;
class PopupFailDownloadBundle;
class PopupForceUpdate;
class Text;

// Fetches the content that is new since the last start, and shows how far it is.
class LoadingPanel : public BaseUI {
public:
  void Init(GameManager& gameManager, const std::string& bundleList, Callback<> onFinish);
  void RetryDownload();
  void FetchAgain(const std::string& bundle);  // it cannot be played with
  void FadeOut();
  void FetchEvent(Callback<> onFinish);  // unseen, while the game runs; nobody is called when it cannot be had

private:
  using BaseUI::Init;
  void Bind(Binder&) override;

  void StartDownload();
  void CopyInitialFiles();
  void OnList(const std::string& text);
  void RemoveUnknownFiles() const;
  bool IsMissing(const OnlineAsset& asset);
  void Download(const std::string& name, int64_t size, const std::string& crc);
  void Remember(const std::string& bundle, const std::string& crc);
  void OnAllCompleted();
  void OnFailure();
  void ShowProgress(float share);
  void Finish();

  std::string listAddress;
  Callback<> onDownloadFinish;
  HeaderData headerData;
  BundleCRCList checksums;
  std::map<std::string, int64_t> received;  // bytes, by file
  int64_t totalSizeToDownload = 0;          // bytes
  int downloadFileCount = 0, finishedDownloadFileCount = 0;
  float maxProgressSize = 0;

  Widget* canvasGroup = nullptr;
  Widget* touchCover = nullptr;
  Widget* downloadTextContainer = nullptr;
  Text* progressText = nullptr;
  Image* loadingImageRect = nullptr;
  PopupFailDownloadBundle* popupFailDownloadBundle = nullptr;
  PopupForceUpdate* popupForceUpdate = nullptr;
};
