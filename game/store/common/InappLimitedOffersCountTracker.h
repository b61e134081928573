#pragma once
#include "game/store/common/InappShopProfile.h"

namespace Tidewell {

// How many limited offers the player sees at the moment, so that there are never too many.
class InappLimitedOffersCountTracker : public Object {
 public:
  void Construct(InappShopProfile& profile) { _profile = &profile; }
  int GetActiveLimitedOffersCount() const;

 private:
  InappShopProfile* _profile = nullptr;
};

}  // namespace Tidewell
