#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/tree/Component.h"

class Animator;
class Bar;
class Button;
class GameManager;
class Image;
class LineWayPoints;
class Passenger;
class Text;
enum class GoldenPassTarget;
struct Timer;

// Where people wait for the train or a rocket: how many there are, how they feel about a crowd, and the golden ticket
// that takes them all. The books are those of the station's manager; here stand only the people who are seen.
class PassengerStation : public Component {
public:
  PassengerStation();

  // The offer of a golden ticket, as GoldenPassManager leads it.
  void ShowGoldenTicket(bool useGems, int gemsPrice);
  void HideGoldenTicket();
  void UpdateGoldenTicketTimer(float share);
  void ShowEffectTicket();

  std::vector<Passenger*> listPassenger;  // on the platform, or in the lounge
  // People in the lounge, out of sight. Below 0: more have stepped out than it held, and as many of the next arrivals
  // are due there.
  int passengerInLounge = 0, passengerToLounge = 0;
  void ComeToLounge(int count);
  // How people feel about a crowd; repeats by itself while there is one. For developers it shows at once.
  void ShowPassengerEmoji(bool isShow, bool isDebug = false);

protected:
  void Bind(Binder&) override;
  void Init(GameManager& game, GoldenPassTarget target);
  void ShowCrowd(int waiting, bool isCrowded);
  void StandInQueue(LineWayPoints& queue);  // somebody who has been there for a while
  void TakeFromLounge(int count);           // so many step out of it
  // People are told to get on, each in turn: as many of those who wait as have a seat, and others out of the lounge.
  // The first says how many they are.
  using Board = std::function<void(Passenger&)>;
  int CallOnBoard(std::vector<Passenger*>& waiting, int seats, int64_t loadingTime, const Board& board);
  void CallFromLounge(int count, int64_t loadingTime, const Board& board);
  virtual bool IsCrowded() const { return false; }
  virtual Passenger* GetRandomPassenger() const;
  virtual void CountAngry() {}

  GameManager* game = nullptr;
  std::string upgradeIcon, upgradeDiscountIcon;

private:
  void EndEmojiRound() { ShowPassengerEmoji(IsCrowded()); }
  void OnClickGoldenPass();
  void CloseGoldenPassDialogue(bool passOffer);
  void OnClickWatchAd();
  void OnClickGemsButton();

  GoldenPassTarget target{};
  std::shared_ptr<Timer> emojiTimer;
  bool GP_IsShowing = false, GP_IsShowingDialogue = false;

  Text* passengerCountText = nullptr;
  Image* passengerIcon = nullptr;
  Color defaultColor, crowdedColor;
  Animator *GP_DialogueBox = nullptr, *GP_Root = nullptr;
  Bar* GP_TimerFillBar = nullptr;
  Button *GP_BubbleButton = nullptr, *GP_CloseDialogueButton = nullptr, *GP_WatchAdButton = nullptr;
  Button* GP_GemsButton = nullptr;
  Text *GP_DialogueTitle = nullptr, *GP_DialogueText = nullptr, *GP_DialogueButtonText = nullptr;
  Text* GP_GemsPriceText = nullptr;
};
