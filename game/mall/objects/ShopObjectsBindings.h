#pragma once
#include "game/foundation/config/FeatureBindings.h"

// What shops and the warehouse are made of: objects, the converters' zones, purchase areas and staff.
namespace Tidewell {

void AddShopObjectsComponents();
void InstallShopObjects(Container& container);
// Lets purchase areas offer to pay their rest with crystals or advertisements.
void InstallExtrasFill(Container& container);

}  // namespace Tidewell
