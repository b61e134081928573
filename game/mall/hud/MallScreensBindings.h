#pragma once
#include "game/foundation/config/FeatureBindings.h"

// The HUD, and the popups of game/mall/popups.
namespace Tidewell {

void AddMallScreensComponents();
void InstallMallScreens(Container& container);

}  // namespace Tidewell
