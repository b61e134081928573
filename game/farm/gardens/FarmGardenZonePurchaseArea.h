#pragma once
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class FarmGardenZonePurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(FarmGardenZonePurchaseArea) {
    f.Base<BasePurchaseArea>();
    FIELD(_gardenZone).Required();
  }
  FarmGardenZone& GardenZone() const { return *_gardenZone; }

 private:
  Link<FarmGardenZone> _gardenZone;
};

}  // namespace Tidewell
