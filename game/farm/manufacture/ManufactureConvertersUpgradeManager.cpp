#include "game/farm/manufacture/ManufactureConvertersUpgradeManager.h"

#include "engine/core/Rounding.h"
#include "framework/core/util/CoreLogger.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/interactive/purchase/GrowInAnimation.h"

namespace Tidewell {

namespace {
constexpr const char* Tag = "ManufactureConvertersUpgradeManager";
constexpr GalleryUpgradeType CountType = GalleryUpgradeType::ManufactureConvertersCount;
}  // namespace

ManufactureConvertersUpgradeManager::ManufactureConvertersUpgradeManager(
    const ManufactureConfigData& config, const GalleryUpgradesManager& upgradesManager,
    std::vector<ManufactureConverter*> converters, ProductsStorage& outcomeStorage, PlayerProgressProfile& progress,
    const ProductsConfig& productsConfig, InGameTimer& timer, const CommonProfile& commonProfile)
    : _config(config),
      _upgradesManager(upgradesManager),
      _converters(std::move(converters)),
      _outcomeStorage(outcomeStorage),
      _progress(progress),
      _productsConfig(productsConfig),
      _timer(timer),
      _commonProfile(commonProfile) {
  for (ManufactureConverter* converter : _converters) converter->Owner().SetActive(false);
  const Property<int>* level = upgradesManager.TryGetRxProgressValueFor(CountType);
  if (!level) {
    CoreLogger::LogError(Tag, "Cannot get manufacture converters upgrade progress");
    return;
  }
  OnConvertersLevelChanged(level->Get());
  _levelChanged = level->SubscribeToChanges([this](int now) {
    const std::size_t before = _activeConvertersCount;
    OnConvertersLevelChanged(now);
    for (ManufactureConverter* added : ActiveConverters().subspan(before)) GrowInAnimation::Play(added->Owner());
  });
}

void ManufactureConvertersUpgradeManager::OnConvertersLevelChanged(int level) {
  const auto wanted =
      static_cast<std::size_t>(std::max(Round::Truncate(_upgradesManager.GetStatValue(CountType, level)), 0));
  if (wanted > _converters.size())
    CoreLogger::LogError(Tag, Format("{0} has only {1} of {2} converters", _config.Id, _converters.size(), wanted));
  while (_activeConvertersCount < std::min(wanted, _converters.size())) {
    ManufactureConverter& converter = *_converters[_activeConvertersCount++];
    converter.Owner().SetActive(true);
    converter.Initialize(Format("{0}_converter_{1}", _config.Id, _activeConvertersCount), _config.ConverterRecipe,
                         _config.ConverterConfigData, _outcomeStorage, _progress, _productsConfig, _timer,
                         _commonProfile);
  }
}

void ManufactureConvertersUpgradeManager::Dispose() {
  _levelChanged.Dispose();
  for (ManufactureConverter* converter : ActiveConverters()) converter->Dispose();
}

}  // namespace Tidewell
