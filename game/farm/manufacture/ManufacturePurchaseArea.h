/*
 * Adds a required manufacture link to the base purchase area, so code that sees the purchase can
 * reach what was bought.
 */
#pragma once
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

// The purchase area that unlocks one Manufacture.
class ManufacturePurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(ManufacturePurchaseArea) {
    f.Base<BasePurchaseArea>();
    FIELD(_manufacture).Required();
  }

  // Shares its name with the type, which is why the type is written with its namespace here.
  Tidewell::Manufacture& Manufacture() const { return *_manufacture; }

 private:
  Link<Tidewell::Manufacture> _manufacture;
};

}  // namespace Tidewell
