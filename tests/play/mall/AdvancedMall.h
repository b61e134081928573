#pragma once
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {

// A mall with five complete shops, one under construction and a warehouse at work. At noon on 15 June 2026 every offer
// is running, and the player has been away for an hour.
inline MallSave AdvancedMall() {
  WarehouseSave save;
  save.Tables(1).Packers(1).Staff(1).PumpMoney(60).Stored(3, 3).Order(1, 0).StarsEarned();
  save.Shop(ShopTypes::CandyShop, false).Workers(1);
  save.With("InappShopProfile", R"({
      "PiggyBankProfileData": {"IsCompleted": false, "ActivatedDate": "2026-06-15T11:00:00Z", "CurrentFill": 40},
      "InappEndlessOffersProfileData": {"IsInCoolDownState": false, "LastStateModificationChangeDate": "2026-06-15T11:00:00Z"},
      "SpecialOfferProfileData": {"IsCoolDownInProcess": false, "TimerActivationDate": "2026-06-15T11:00:00Z"}})");
  save.With("OldPlayerProgressProfile", R"({"LastTimeActivityForCalculateOfflineIncome": "2026-06-15T11:00:00Z"})");
  return save;
}

}  // namespace Tidewell
