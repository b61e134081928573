/*
 * Brings a manufacture's converters into operation one after another. UpgradedPlaces follows the
 * converter count stat and calls StartConverter for each converter that is due; StartConverter
 * switches the machine on, initializes it and, for a new purchase, plays the grow-in animation.
 */
#include "game/farm/manufacture/ManufactureConvertersUpgradeManager.h"

#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/interactive/purchase/GrowInAnimation.h"

namespace Tidewell {

ManufactureConvertersUpgradeManager::ManufactureConvertersUpgradeManager(
    const ManufactureConfigData& config, const GalleryUpgradesManager& upgradesManager,
    std::vector<ManufactureConverter*> converters, ProductsStorage& outcomeStorage, PlayerProgressProfile& progress,
    const ProductsConfig& productsConfig, InGameTimer& timer, const CommonProfile& commonProfile)
    : _config(config),
      _outcomeStorage(outcomeStorage),
      _progress(progress),
      _productsConfig(productsConfig),
      _timer(timer),
      _commonProfile(commonProfile),
      _converters({.CountType = GalleryUpgradeType::ManufactureConvertersCount,
                   .LogTag = "ManufactureConvertersUpgradeManager",
                   .NoLevelError = "Cannot get manufacture converters upgrade progress",
                   .TooFewError = "{0} has only {1} of {2} converters"},
                  upgradesManager, std::move(converters), [this](ManufactureConverter& converter, std::size_t number) {
                    // The callback uses the other members, and UpgradedPlaces may call it while it
                    // is being constructed. _converters must therefore stay the last member, after
                    // the references and _growsIn.
                    return StartConverter(converter, number);
                  }) {
  // Set only after the converters already bought have been started, so just the later ones grow
  // in.
  _growsIn = true;
}

bool ManufactureConvertersUpgradeManager::StartConverter(ManufactureConverter& converter, std::size_t number) {
  converter.Owner().SetActive(true);
  // Number 2 of manufacture "mill" becomes "mill_converter_2". The load and the running conversion
  // are saved under this id, so a changed format or list order would detach machines from their
  // saved state.
  converter.Initialize(Format("{0}_converter_{1}", _config.Id, number), _config.ConverterRecipe,
                       _config.ConverterConfigData, _outcomeStorage, _progress, _productsConfig, _timer,
                       _commonProfile);
  if (_growsIn) GrowInAnimation::Play(converter.Owner());
  return true;
}

void ManufactureConvertersUpgradeManager::Dispose() { _converters.Dispose(); }

}  // namespace Tidewell
