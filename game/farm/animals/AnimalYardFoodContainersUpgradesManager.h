#pragma once
#include "game/Game.h"

namespace Tidewell {

class AnimalYardProductContainer;
struct FarmAnimalYardConfigData;
class GalleryUpgradesManager;
class PlayerProgressProfile;
class ProductsConfig;

// Initializes and disposes a yard's two troughs, and applies AnimalYardFoodContainersCapacity to both.
// The troughs and the upgrades manager must outlive this object.
class AnimalYardFoodContainersUpgradesManager : public IDisposable {
 public:
  AnimalYardFoodContainersUpgradesManager(const std::string& waterProductId, const std::string& waterFilledMesh,
                                          const FarmAnimalYardConfigData& config,
                                          AnimalYardProductContainer& waterContainer,
                                          AnimalYardProductContainer& foodContainer,
                                          const GalleryUpgradesManager& upgradesManager,
                                          PlayerProgressProfile& progress, const ProductsConfig& productsConfig);
  void Dispose() override;

 private:
  int Capacity() const;

  AnimalYardProductContainer& _waterContainer;
  AnimalYardProductContainer& _foodContainer;
  const GalleryUpgradesManager& _upgradesManager;
  Subscription _levelChanged;
};

}  // namespace Tidewell
