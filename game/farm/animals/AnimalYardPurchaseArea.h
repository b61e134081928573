#pragma once
#include "game/farm/purchase/BasePurchaseArea.h"

namespace Tidewell {

class AnimalYard;

// Purchase area of an AnimalYard. FarmGallery initializes and disposes the yard.
class AnimalYardPurchaseArea : public BasePurchaseArea {
 public:
  FIELDS(AnimalYardPurchaseArea);
  Tidewell::AnimalYard& AnimalYard() const { return *_animalYard; }

 private:
  Link<Tidewell::AnimalYard> _animalYard{"Bought/Yard"};
};

}  // namespace Tidewell
