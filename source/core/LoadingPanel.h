#pragma once
#include "ui/BaseUI.h"

class Image;
class Text;

// Shows the download of the content at the start.
class LoadingPanel : public BaseUI {
private:
  void Bind(Binder&) override;

  Widget* canvasGroup = nullptr;
  Widget* downloadTextContainer = nullptr;
  Text* progressText = nullptr;
  Image* loadingImageRect = nullptr;
  Component* popupFailDownloadBundle = nullptr;
  Component* popupForceUpdate = nullptr;
};
