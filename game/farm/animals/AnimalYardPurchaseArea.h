#pragma once
#include "game/farm/animals/AnimalYard.h"
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

// Purchase area of an AnimalYard. FarmGallery initializes and disposes the yard.
class AnimalYardPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(AnimalYardPurchaseArea) {
    f.Base<BasePurchaseArea>();
    FIELD(_animalYard).Required();
  }
  Tidewell::AnimalYard& AnimalYard() const { return *_animalYard; }

 private:
  Link<Tidewell::AnimalYard> _animalYard{"Bought/Yard"};
};

}  // namespace Tidewell
