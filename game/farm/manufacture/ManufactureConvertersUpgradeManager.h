#pragma once
#include <span>
#include "game/Game.h"

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class GalleryUpgradesManager;
class InGameTimer;
struct ManufactureConfigData;
class ManufactureConverter;
class PlayerProgressProfile;
class ProductsConfig;
class ProductsStorage;

// Activates a manufacture's converters in list order as the ManufactureConvertersCount stat grows. A stat above the
// number of converters is logged and clamped. The arguments must stay alive until Dispose.
class ManufactureConvertersUpgradeManager : public Object, public IDisposable {
 public:
  ManufactureConvertersUpgradeManager(const ManufactureConfigData& config,
                                      const GalleryUpgradesManager& upgradesManager,
                                      std::vector<ManufactureConverter*> converters, ProductsStorage& outcomeStorage,
                                      PlayerProgressProfile& progress, const ProductsConfig& productsConfig,
                                      InGameTimer& timer, const CommonProfile& commonProfile);
  void Dispose() override;

  std::span<ManufactureConverter* const> ActiveConverters() const {
    return {_converters.data(), _activeConvertersCount};
  }

 private:
  void OnConvertersLevelChanged(int level);

  const ManufactureConfigData& _config;
  const GalleryUpgradesManager& _upgradesManager;
  std::vector<ManufactureConverter*> _converters;
  ProductsStorage& _outcomeStorage;
  PlayerProgressProfile& _progress;
  const ProductsConfig& _productsConfig;
  InGameTimer& _timer;
  const CommonProfile& _commonProfile;
  std::size_t _activeConvertersCount = 0;
  Subscription _levelChanged;
};

}  // namespace Tidewell
