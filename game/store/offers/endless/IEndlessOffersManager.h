#pragma once
#include "game/store/common/Rewards.h"

namespace Tidewell {

struct EndlessOfferSlotPurchaseResult {
  bool IsPurchaseSucceed = false;
  bool HasAvailableSlotsLeft = false;
  Rewards Granted;
};

struct EndlessOfferSlotViewData {
  std::string Background;
  std::string PriceText;
  Rewards Content;
};

// What the popup needs of the endless offer.
struct IEndlessOffersManager {
  virtual ~IEndlessOffersManager() = default;
  // Claims or buys the first unclaimed slot. On success the rewards are granted already.
  virtual Task<EndlessOfferSlotPurchaseResult> TryBuyCurrentAvailableSlot() = 0;
  // Index 0 is the first unclaimed slot. Empty beyond the end of the chain.
  virtual std::optional<EndlessOfferSlotViewData> TryGetSlotViewData(int slotIndexFromLastClaimed) const = 0;
};

}  // namespace Tidewell
