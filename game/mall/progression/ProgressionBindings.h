#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddProgressionComponents();
// Experience, skins and price options. Call after binding Mall::LevelDecorator, which must begin first.
void InstallProgression(Container& container);

}  // namespace Tidewell
