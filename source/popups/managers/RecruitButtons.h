#pragma once
#include <string>

class Binder;
class Button;
class GameManager;
class Text;
class Widget;

// Gold and silver recruitment below the gallery and the picker: for gems, or for a video once its time has come.
class RecruitButtons {
public:
  void ShowPrices(const GameManager& game);
  void Refresh(const GameManager& game);  // every frame while they show, too
  void Bind(Binder&);

  struct Offer {
    Button* button = nullptr;
    bool isGiven = false;  // by the guide: it asks for neither gems nor a video

    Widget *gems = nullptr, *video = nullptr, *videoReady = nullptr, *videoLoading = nullptr;
    Text *price = nullptr, *detail = nullptr;
    void Show(bool isFree, const std::string& wait, bool hasVideo) const;
  } gold, silver;
};
