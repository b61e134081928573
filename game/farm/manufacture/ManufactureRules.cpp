/*
 * Checks the manufactures placed on a farm against their configuration and reports each mismatch
 * as text. The walk starts from the purchase areas and looks up a configuration by the purchasable
 * object id. The recipe is checked first, then the upgrades if a manufacture is found under the
 * area.
 */
#include "game/farm/level/FarmCheck.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufacturePurchaseArea.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/market/MarketStorage.h"

namespace Tidewell {

namespace {

void CheckRecipe(FarmCheck& check, const ManufactureConfigData& config) {
  const std::string& id = config.Id;
  const ProductRecipeItem& raw = config.ConverterRecipe.RequiredProduct();
  check.AddProduct(raw.ProductId, id);
  check.ExpectProduct(raw.ProductId, "the converter of " + id);  // not `id`, which would have to work before it does
  check.AddProduct(config.ConverterRecipe.OutcomeProduct().ProductId, id);
  // A conversion needs its whole batch loaded at once: with a count of 5, a capacity of 4 is
  // reported and 5 passes.
  if (const int capacity = config.ConverterConfigData.MaxLoadCapacity; capacity < raw.Count)
    check.Report(Format("{0} needs {1} products for a conversion, but a converter holds {2}", id, raw.Count, capacity));
  if (std::ranges::count(check.Components<MarketStorage>(), raw.ProductId, &MarketStorage::ProductId) > 0)
    check.Report(Format("{0} has a shelf, so market workers would take it away from {1}", raw.ProductId, id));
}

// The start value of the converter count is always checked, those of the workers only if the
// upgrades offer workers at all.
void CheckUpgrades(FarmCheck& check, const ManufactureConfigData& config, const Manufacture& manufacture) {
  using enum GalleryUpgradeType;
  const GalleryUpgradesConfigData& upgrades = config.UpgradesConfigData;
  check.AddUpgrades(config.Id, upgrades);
  check.CheckCountUpgrade(upgrades, ManufactureConvertersCount, manufacture.PlacedConvertersCount(), config.Id,
                          "converters");
  check.CheckStartValues(upgrades, {ManufactureConvertersCount}, config.Id);
  if (FarmCheck::Offers(upgrades, WorkersCount))
    check.CheckStartValues(upgrades, {WorkersCapacity, WorkersSpeed}, config.Id);
}

}  // namespace

void CheckManufactures(FarmCheck& check) {
  for (const auto* area : check.Components<ManufacturePurchaseArea>()) {
    const std::string& id = area->PurchasableObjectId();
    const ManufactureConfigData* config = check.Configs().ManufacturesGroupConfig->GetManufactureConfigById(id);
    // Reported without stopping, so one run covers the remaining areas too. A configuration that
    // has no purchase area is not noticed by this loop.
    if (!config) {
      check.Report(id + " isn't described in the farm's manufactures");
      continue;
    }
    CheckRecipe(check, *config);
    // Without a manufacture below the area there are no placed converters to count, so only the
    // upgrade check is skipped.
    if (const auto* manufacture = area->Owner().GetInChildren<Manufacture>())
      CheckUpgrades(check, *config, *manufacture);
  }
}

}  // namespace Tidewell
