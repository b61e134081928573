#pragma once
#include "game/Game.h"

namespace Tidewell {

// Tells the interface about the player's upgrades.
struct IPlayerUpgradesInfoProvider {
  virtual ~IPlayerUpgradesInfoProvider() = default;
  virtual const Property<bool>& RxCanShowUpgrades() const = 0;
  virtual const Property<bool>& RxCanBuyAnyUpgrade() const = 0;
};

}  // namespace Tidewell
