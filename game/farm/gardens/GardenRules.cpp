#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/level/FarmCheck.h"

namespace Tidewell {

void CheckGardens(FarmCheck& check) {
  const FarmGalleryConfig& gallery = *check.Configs().FarmGalleryConfig;
  const FarmWaterGeneratorConfigData& well = gallery.WaterGeneratorConfigData;
  check.AddProduct(well.OutcomeProductId, "the well");
  check.ExpectProduct(well.OutcomeProductId, "every field");
  if (well.AutomationTimeSeconds > 0 && well.AutomationTimeSeconds < well.ProductionTimeSeconds)
    check.Report("the well's automation is shorter than one cycle, so it gives no water");

  for (const auto* area : check.Components<FarmGardenZonePurchaseArea>()) {
    const std::string& id = area->PurchasableObjectId();
    const FarmGardenZoneConfigData* zone = gallery.GetGardenZoneConfigData(id);
    if (!zone) {
      check.Report(id + " isn't described in the farm's gallery");
      continue;
    }
    check.AddProduct(zone->GardenZoneProductId, id);
    check.AddUpgrades(id, zone->UpgradesConfigData);
    check.CheckCountUpgrade(zone->UpgradesConfigData, GalleryUpgradeType::FarmGardensCount,
                            area->Owner().GetAllInChildren<FarmGarden>().size(), id, "plots");
  }
}

}  // namespace Tidewell
