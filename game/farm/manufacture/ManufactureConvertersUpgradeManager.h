#pragma once
#include "game/farm/upgrades/UpgradedPlaces.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class InGameTimer;
struct ManufactureConfigData;
class ManufactureConverter;
class PlayerProgressProfile;
class ProductsConfig;
class ProductsStorage;

// Activates a manufacture's converters in list order as the ManufactureConvertersCount stat grows. The arguments must
// stay alive until Dispose.
class ManufactureConvertersUpgradeManager : public Object, public IDisposable {
 public:
  ManufactureConvertersUpgradeManager(const ManufactureConfigData& config,
                                      const GalleryUpgradesManager& upgradesManager,
                                      std::vector<ManufactureConverter*> converters, ProductsStorage& outcomeStorage,
                                      PlayerProgressProfile& progress, const ProductsConfig& productsConfig,
                                      InGameTimer& timer, const CommonProfile& commonProfile);
  void Dispose() override;

  std::span<ManufactureConverter* const> ActiveConverters() const { return _converters.Active(); }

 private:
  bool StartConverter(ManufactureConverter& converter, std::size_t number);

  const ManufactureConfigData& _config;
  ProductsStorage& _outcomeStorage;
  PlayerProgressProfile& _progress;
  const ProductsConfig& _productsConfig;
  InGameTimer& _timer;
  const CommonProfile& _commonProfile;
  bool _growsIn = false;  // converters that were bought earlier appear at full size
  UpgradedPlaces<ManufactureConverter> _converters;
};

}  // namespace Tidewell
