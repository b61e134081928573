#pragma once
#include "game/Game.h"

// Included by every <Feature>Bindings.h. A feature folder declares there those of these functions that it needs, and
// the installers in game/app call them:
//
//   void AddMarketComponents();                   // registers the components and condition kinds that data may name
//   void InstallMarket(Container& container);     // binds the feature's objects in a module's container
//   void ListMarketConfigs(ConfigAssets assets);  // names its files in assets/data
//
// The source file must include every type that the Construct() of a registered or bound class asks for.
namespace Tidewell {

class ConfigAssets;

}  // namespace Tidewell
