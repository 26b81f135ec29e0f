#pragma once

// What the store sells, in the order of its items.
enum class IAPType {
  IAPGems1,
  IAPGems2,
  IAPGems3,
  IAPGems4,
  IAPGems5,
  IAPOfflineEarning,
  IAPStarterPack,
  IAPEventStarterPack1,
  IAPEventStarterPack2,
  IAPMarsPack,
  IAPStarterPack2,
  IAPTypeCount  // also stands for none
};
