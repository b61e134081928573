#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/farm/manufacture/IManufactureObjectsProvider.h"
#include "game/farm/manufacture/ManufactureConvertersUpgradeManager.h"
#include "game/farm/manufacture/ManufactureStaffAiManager.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"

namespace Tidewell {

class BuffSpawnPoint;
class DefaultGalleryUpgradeElementViewProvider;
class GalleryStaffManager;
class GalleryUpgradesParticlesView;
class GalleryUpgradesPopup;
class StaffUpgradeZone;
class StorageProviderHelper;

// A production building: product sources fill a source storage, converters turn its products into those of the outcome
// storage, and hired workers run the chain. It does nothing until its gallery initializes it after the purchase.
class Manufacture : public Component, public IManufactureObjectsProvider, public IDisposable {
 public:
  DECLARE_FIELDS(Manufacture);
  void Construct(DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider, CommonProfile& commonProfile);

  void Initialize(const ManufactureConfigData& config, PlayerProgressProfile& progress,
                  StorageProviderHelper& storageProvider, const ProductsConfig& productsConfig, InGameTimer& timer,
                  CurrencyStorage& currencyStorage, GameConditionsController& conditionsController,
                  PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader, CancellationToken lifecycleToken);
  // Does nothing if it was never initialized.
  void Dispose() override;

  ProductsStorage& SourceProductsStorage() const override { return *_sourceProductsStorage; }
  ProductsStorage& OutcomeProductsStorage() const { return *_outcomeProductsStorage; }
  const std::vector<Link<ManufactureProductSource>>& ProductSources() const override { return _productSources; }
  std::span<ManufactureConverter* const> Converters() const override;
  // The number of converters in the template, active or not.
  std::size_t PlacedConvertersCount() const { return _converters.size(); }
  std::vector<BuffSpawnPoint*> BuffSpawnPoints() const;

 private:
  Link<ProductsStorage> _sourceProductsStorage;
  Link<ProductsStorage> _outcomeProductsStorage;
  std::vector<Link<ManufactureProductSource>> _productSources;
  std::vector<Link<ManufactureConverter>> _converters;
  Link<GalleryStaffManager> _staffManager;
  Link<StaffUpgradeZone> _staffUpgradeZone;
  std::vector<Link<GalleryUpgradesParticlesView>> _upgradesParticlesViews;
  std::vector<Link<BuffSpawnPoint>> _buffSpawnPoints;

  Ref<GalleryUpgradesManager> _upgradesManager;
  Ref<ManufactureConvertersUpgradeManager> _convertersUpgradeManager;
  Ref<ManufactureStaffAiManager> _aiManager;
  Subscription _openPopup;
  DefaultGalleryUpgradeElementViewProvider* _upgradeElementViewProvider = nullptr;
  const CommonProfile* _commonProfile = nullptr;
};

}  // namespace Tidewell
