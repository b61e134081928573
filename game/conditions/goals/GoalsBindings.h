/*
 * Declares the two setup steps of the goals feature: component registration and container
 * bindings.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddGoalsComponents();
void InstallGoals(Container& container);

}  // namespace Tidewell
