#pragma once
#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

// Counts the active limited offers (monthly card, special offer, piggy bank), so that their number can be capped.
class InappLimitedOffersCountTracker : public Object {
 public:
  void Construct(InappShopProfile& profile) { _profile = &profile; }
  int GetActiveLimitedOffersCount() const;

 private:
  InappShopProfile* _profile = nullptr;
};

}  // namespace Tidewell
