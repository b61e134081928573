/*
 * Declares the registration and binding functions of the advertisement feature.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddAdsComponents();
void InstallAds(Container& container);

}  // namespace Tidewell
