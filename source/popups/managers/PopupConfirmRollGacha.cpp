/*
 * Shows what a gold or silver recruitment costs and brings, and runs the caller's callback if the
 * player confirms. Show stores the callback and writes the texts; OnConfirm takes it out again,
 * runs it and closes.
 */
#include "popups/managers/PopupConfirmRollGacha.h"

#include "core/util/TextUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/managers/GachaType.h"

BIND(PopupConfirmRollGacha, Popup, textCrystalPrice, textGachaCountInfo, textGachaInfo, buttonClose, buttonConfirm,
     imageGachaGold, imageGachaSilver)

void PopupConfirmRollGacha::Init(UIManager& root) {
  Popup::Init(root);
  // Closing leaves onClick stored but unused; the next Show replaces it.
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  buttonConfirm->onClick.Set({this, &PopupConfirmRollGacha::OnConfirm});
}

void PopupConfirmRollGacha::Show(GachaType type, int price, int rewardCount, Callback<> onConfirm) {
  onClick = std::move(onConfirm);
  // Any type other than Gold gets the silver picture, name and colour.
  const bool isGold = type == GachaType::Gold;
  const auto colored = [isGold](const std::string& words) {
    return Format("<color={0}>{1}</color>", isGold ? "#EA8500" : "#278ED7", words);
  };
  imageGachaGold->SetActive(isGold);
  imageGachaSilver->SetActive(!isGold);
  textCrystalPrice->SetText(
      Say(CopyEnum::MANAGER_POPUP_PURCHASE,
          colored(Say(isGold ? CopyEnum::RECRUITMENT_GOLD_TYPE : CopyEnum::RECRUITMENT_SILVER_TYPE)),
          TextUtil::GemFormatter(price)));
  textGachaCountInfo->SetText(Format("Get {0} managers", rewardCount));
  textGachaInfo->SetText(Format("With luck, one is {0}", colored(isGold ? "an EXPERT MANAGER" : "a SENIOR MANAGER")));
  ShowPopup();
  object->MoveToFront();
}

void PopupConfirmRollGacha::OnConfirm() {
  // Emptied before the call, so a second press during closing finds no callback and can't pay
  // twice.
  const Callback<> pay = std::exchange(onClick, {});
  if (!pay) return;
  pay();
  ClosePopup(true);
}
