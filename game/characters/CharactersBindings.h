/*
 * Declares the entry points that register the character components, bindings and configs.
 */
#pragma once
#include "game/foundation/config/FeatureBindings.h"

namespace Tidewell {

void AddCharactersComponents();
void InstallCharacters(Container& container);
void ListCharactersConfigs(ConfigAssets assets);

}  // namespace Tidewell
