#pragma once

namespace Tidewell {

class FarmCheck;

// Data check of a farm's purchasable objects, their prices and their purchase areas.
void CheckPurchases(FarmCheck& check);

}  // namespace Tidewell
