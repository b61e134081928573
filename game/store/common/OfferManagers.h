#pragma once
#include "game/Game.h"

// STAND-IN: the offer managers are not implemented; these declare only what the planners call.
namespace Tidewell {

struct InappSpecialOffersScheduler {
  virtual ~InappSpecialOffersScheduler() = default;
  virtual Task<bool> TryShowOfferPopupAndWaitForCloseOfferAsync() = 0;
};

struct InappEndlessOffersManager {
  virtual ~InappEndlessOffersManager() = default;
  virtual Task<> TryShowOfferPopupAndWaitHideAsync() = 0;
};

}  // namespace Tidewell
