/*
 * Declares the three setup entry points through which gallery upgrades join the game.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddGalleryUpgradesComponents();
void InstallGalleryUpgrades(Container& container);
void ListGalleryUpgradesConfigs(ConfigAssets assets);

}  // namespace Tidewell
