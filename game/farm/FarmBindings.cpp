/*
 * Fans three farm-wide calls out to the features of the farm: adding component types, installing
 * into a Container and listing config assets. The three lists are kept separately, so a feature
 * stands only in those where it takes part. Water, market and staff, for example, add components
 * but are not installed here, while visitors are installed without adding components here.
 */
#include "game/farm/FarmBindings.h"

#include "game/farm/animals/AnimalsBindings.h"
#include "game/farm/galleries/GalleriesBindings.h"
#include "game/farm/gardens/GardensBindings.h"
#include "game/farm/goals/FarmGoalsBindings.h"
#include "game/farm/hotel/HotelBindings.h"
#include "game/farm/hud/FarmHudBindings.h"
#include "game/farm/level/FarmLevelBindings.h"
#include "game/farm/manufacture/ManufactureBindings.h"
#include "game/farm/market/MarketBindings.h"
#include "game/farm/purchase/FarmPurchaseBindings.h"
#include "game/farm/staff/StaffBindings.h"
#include "game/farm/storage/StorageBindings.h"
#include "game/farm/tutorial/FarmTutorialBindings.h"
#include "game/farm/upgrades/GalleryUpgradesBindings.h"
#include "game/farm/visitors/FarmVisitorsBindings.h"
#include "game/farm/water/WaterBindings.h"
#include "game/foundation/config/ConfigAssets.h"

namespace Tidewell {

void AddFarmComponents() {
  AddFarmPurchaseComponents();
  AddFarmLevelComponents();
  AddGalleriesComponents();
  AddGalleryUpgradesComponents();
  AddFarmGoalsComponents();
  AddGardensComponents();
  AddWaterComponents();
  AddAnimalsComponents();
  AddHotelComponents();
  AddStorageComponents();
  AddManufactureComponents();
  AddMarketComponents();
  AddStaffComponents();
  AddFarmHudComponents();
  AddFarmTutorialComponents();
}

// All features install into the one container they are handed by reference, so what they bind ends
// up side by side.
void InstallFarm(Container& container) {
  InstallFarmPurchase(container);
  InstallFarmLevel(container);
  InstallGalleryUpgrades(container);
  InstallGardens(container);
  InstallAnimals(container);
  InstallStorage(container);
  InstallFarmVisitors(container);
  InstallFarmHud(container);
}

// Level, gallery upgrades and animals are the features asked for configs here. Another one that
// gets config assets needs its own line.
void ListFarmConfigs(ConfigAssets assets) {
  ListFarmLevelConfigs(assets);
  ListGalleryUpgradesConfigs(assets);
  ListAnimalsConfigs(assets);
}

}  // namespace Tidewell
