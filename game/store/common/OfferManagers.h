#pragma once
#include "game/Game.h"

// How limited offers are shown. No module has one of these yet.
namespace Tidewell {

struct InappSpecialOffersScheduler {
  virtual ~InappSpecialOffersScheduler() = default;
  virtual Task<bool> TryShowOfferPopupAndWaitForCloseOfferAsync() = 0;
};

struct InappMonthlyCardManager {
  virtual ~InappMonthlyCardManager() = default;
  virtual const Property<bool>& RxIsPurchased() const = 0;
  virtual Task<> TryShowMonthlyCardPopupAndWaitHideAsync() = 0;
};

struct InappEndlessOffersManager {
  virtual ~InappEndlessOffersManager() = default;
  virtual Task<> TryShowOfferPopupAndWaitHideAsync() = 0;
};

}  // namespace Tidewell
