#pragma once
#include "services/store/ItemStore.h"

// A pack of the event, on sale as long as the event lasts.
class EventItemStore : public ItemStore {
public:
  void SetIAPEventPack(GameManager& game, const IAPDataItem& item, Callback<> onBuy);
  void UpdateTimeLeft();

  static std::string TimeLeft(const GameManager& game);  // of the event

private:
  void Bind(Binder&) override;
  void SetSoldOut(bool isSoldOut);

  Widget* objSoldOut = nullptr;
  Text *booster5CounterText = nullptr, *textBubble = nullptr;
};
