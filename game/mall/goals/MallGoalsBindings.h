#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddMallGoalsComponents();
// The goals popup, the show-me strategies and the hints on locked buttons.
void InstallMallGoals(Container& container);

}  // namespace Tidewell
