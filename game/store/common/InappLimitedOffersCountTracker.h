#pragma once
#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

// Counts the active limited offers (monthly card, special offer, piggy bank) for the offers' analytics events.
class InappLimitedOffersCountTracker : public Object {
 public:
  void Construct(InappShopProfile& profile) { _profile = &profile; }
  int GetActiveLimitedOffersCount() const;

 private:
  InappShopProfile* _profile = nullptr;
};

}  // namespace Tidewell
