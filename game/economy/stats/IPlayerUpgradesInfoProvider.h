#pragma once
#include "game/Game.h"

namespace Tidewell {

// Observable state of the player upgrades for the UI: whether they are unlocked and whether one is affordable.
struct IPlayerUpgradesInfoProvider {
  virtual ~IPlayerUpgradesInfoProvider() = default;
  virtual const Property<bool>& RxCanShowUpgrades() const = 0;
  virtual const Property<bool>& RxCanBuyAnyUpgrade() const = 0;
};

}  // namespace Tidewell
