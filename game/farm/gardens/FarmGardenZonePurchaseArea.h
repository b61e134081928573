#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class FarmGardenZone;

class FarmGardenZonePurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(FarmGardenZonePurchaseArea);
  FarmGardenZone& GardenZone() const { return *_gardenZone; }

 private:
  Link<FarmGardenZone> _gardenZone;
};

}  // namespace Tidewell
