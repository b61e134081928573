/*
 * Assembles one manufacture from its config and tears it down again. Initialize gives the two
 * storages the products of the converter recipe, points the product sources at the source storage,
 * then creates the managers for upgrades, converters and worker AI. A single
 * GalleryUpgradesManager is shared by the converters, the staff, the upgrade zone, the popup and
 * the particle views. Construct must come before Initialize, which dereferences the two pointers
 * it stores.
 */
#include "game/farm/manufacture/Manufacture.h"

#include "game/economy/boosts/BuffSpawnPoint.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/farm/staff/StaffUpgradeZone.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesParticlesView.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/util/TargetsOf.h"

namespace Tidewell {

void Manufacture::DescribeFields(FieldList<Manufacture>& f) {
  FIELD(_sourceProductsStorage).Required();
  FIELD(_outcomeProductsStorage).Required();
  FIELD(_productSources).Required();
  FIELD(_converters).Required().Tip("in the order in which upgrades activate them");
  FIELD(_staffManager).Required();
  FIELD(_staffUpgradeZone).Required();
  FIELD(_upgradesParticlesViews);
  FIELD(_buffSpawnPoints);
}

void Manufacture::Construct(DefaultGalleryUpgradeElementViewProvider& upgradeElementViewProvider,
                            CommonProfile& commonProfile) {
  _upgradeElementViewProvider = &upgradeElementViewProvider;
  _commonProfile = &commonProfile;
}

// The order follows the dependencies: the storages come before the sources and converters that use
// them, and the upgrades manager before everything that takes a reference to it.
void Manufacture::Initialize(const ManufactureConfigData& config, PlayerProgressProfile& progress,
                             StorageProviderHelper& storageProvider, const ProductsConfig& productsConfig,
                             InGameTimer& timer, CurrencyStorage& currencyStorage,
                             GameConditionsController& conditionsController,
                             PanelLoader<GalleryUpgradesPopup>& upgradesPopupLoader, CancellationToken lifecycleToken) {
  const ManufactureConverterProductRecipe& recipe = config.ConverterRecipe;
  // The storage ids are built from config.Id: an Id of "mill" gives "mill_source_products_storage"
  // here and "mill_outcome_products_storage" below. Two manufactures with the same Id would
  // therefore pass the same ids.
  _sourceProductsStorage->Initialize(config.Id + "_source_products_storage", recipe.RequiredProduct().ProductId,
                                     storageProvider, progress, productsConfig);
  _outcomeProductsStorage->Initialize(config.Id + "_outcome_products_storage", recipe.OutcomeProduct().ProductId,
                                      storageProvider, progress, productsConfig);
  for (auto& source : _productSources)
    source->Initialize(recipe, config.ProductSourcesConfigData, *_sourceProductsStorage, lifecycleToken,
                       *_commonProfile);

  _upgradesManager = New<GalleryUpgradesManager>(config.Id, config.UpgradesConfigData, currencyStorage,
                                                 conditionsController, progress);
  // Receives every placed converter, but only those it has activated are reported by Converters().
  _convertersUpgradeManager = New<ManufactureConvertersUpgradeManager>(
      config, *_upgradesManager, TargetsOf(_converters), *_outcomeProductsStorage, progress, productsConfig, timer,
      *_commonProfile);
  // Takes this object as the provider of the storage, sources and converters that workers use, so
  // it is created after the converter manager. The staff manager needs it on the next line.
  _aiManager = New<ManufactureStaffAiManager>(*this, config.WorkersAiConfigData);
  _staffManager->Initialize(*_upgradesManager, *_aiManager);

  _staffUpgradeZone->Initialize(*_upgradesManager, config.UpgradesConfigData);
  _openPopup = GalleryUpgradesPopup::ShowOn(_staffUpgradeZone->RxOpenPopup(), *this, *_upgradesManager,
                                            upgradesPopupLoader, *_upgradeElementViewProvider);
  for (auto& view : _upgradesParticlesViews) view->Initialize(*_upgradesManager);
}

void Manufacture::Dispose() {
  // _aiManager is the last manager that Initialize creates, so it doubles as the sign that
  // Initialize has run. Without this check a building that was never purchased would dereference
  // null managers below.
  if (!_aiManager) return;
  _sourceProductsStorage->Dispose();
  _outcomeProductsStorage->Dispose();
  for (auto& source : _productSources) source->Dispose();
  _upgradesManager->Dispose();
  _convertersUpgradeManager->Dispose();
  _aiManager->Dispose();
  _staffManager->Dispose();
  _staffUpgradeZone->Dispose();
  _openPopup.Dispose();
  for (auto& view : _upgradesParticlesViews) view->Dispose();
}

// Gives an empty span before Initialize, so callers need not know whether the building is in
// operation. Afterwards it is a view of the upgrade manager's list, not a copy.
std::span<ManufactureConverter* const> Manufacture::Converters() const {
  if (!_convertersUpgradeManager) return {};
  return _convertersUpgradeManager->ActiveConverters();
}

std::vector<BuffSpawnPoint*> Manufacture::BuffSpawnPoints() const { return TargetsOf(_buffSpawnPoints); }

}  // namespace Tidewell
