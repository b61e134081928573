#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class Manufacture;

// The purchase area that unlocks one Manufacture.
class ManufacturePurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(ManufacturePurchaseArea);

  Tidewell::Manufacture& Manufacture() const { return *_manufacture; }

 private:
  Link<Tidewell::Manufacture> _manufacture;
};

}  // namespace Tidewell
