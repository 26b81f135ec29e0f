#pragma once
#include <string>

#include "core/economy/Cost.h"
#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

class TrackingHandler;
enum class GachaType;
struct ElementPackConfig;

// The wallet: money, gems and element stones. Money is that of the world that the player is in; gems and stones are the
// same everywhere. A source tells the analytics where an amount came from or went.
class ActivityManager : public Manager {
public:
  void Init();
  void OnGameReady();    // tells every display what there is
  void RefreshOffers();  // after a flight, a new level or another price: more may be for sale, though nothing was paid

  bool IsMoneySufficient(double price) const;
  bool IsGemsSufficient(int price) const;
  bool UseConfirmation(int price) const;  // so many gems that the player is asked first
  bool CanAfford(const Cost& cost) const;
  Cost GetRequiredCost(const Cost& cost) const;  // what is missing
  // Each stone of the price with its icon, those that are short in red.
  std::string GetElementPriceText(int redStonePrice, int greenStonePrice, int blueStonePrice, int yellowStonePrice,
                                  bool ignoreSufficientFormat, const std::string& sufficientColorCode) const;

  // Payments return false, and change nothing, when the player cannot afford them.
  void AddMoney(double val, bool useVisualUpdate);  // without it the display takes this in with ResetHUDMoney
  bool Buy(double price);
  void SetMoney(double val);
  void ResetHUDMoney();

  void AddGems(int value, const std::string& source, bool updateUI = true);
  bool BuyWithGems(int price, const std::string& source);
  void SetGems(int val);
  void AddDebugGems(int value);

  void AddStone(const std::string& source, int red, int green, int blue, int yellow);
  void UseStone(const std::string& source, const std::string& sourceDetail, int red, int green, int blue, int yellow);
  bool BuyWithOres(const std::string& source, const std::string& sourceDetail, const Cost& cost);

  void OnBuyElementPack(const ElementPackConfig& elementPack, bool isFree);

  // Recruitment: for gems after a question, or for a video when one is accepted.
  void GachaGold();
  void GachaSilver();
  void GachaGoldFree();  // by a ticket
  void GachaSilverFree();
  void GachaFree();  // the first one

  // After an amount has changed.
  Callbacks<> onUpdateMoney;
  Callbacks<int> onUpdateGem;
  Callbacks<double> onUpdateVisualMoney;  // what the display is to show
  Callbacks<> onUpdateStone;

  bool isFreeMoney = false;  // the tutorial's first purchase: succeeds unpaid when money is short
  bool isPanning = false;    // the player moves the camera: gates ignore presses

private:
  double Money() const;
  int Stones(ExplorationElement element) const;
  void ShowMoney();
  void ChangeStones(int sign, int red, int green, int blue, int yellow);
  void Gacha(GachaType type);
  TrackingHandler& Tracking() const;

  double unseen = 0;  // money that the display is yet to take in
};
