#include "game/farm/gardens/GardensBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/gardens/FarmGardenZone.h"
#include "game/farm/gardens/FarmGardenZonePurchaseArea.h"
#include "game/farm/gardens/GardenZoneCaption.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"

namespace Tidewell {

void AddGardensComponents() {
  ComponentRegister::Add<FarmGarden, FarmGardenZone, FarmGardenZonePurchaseArea, GardenZoneCaption>();
}

void InstallGardens(Container& container) { container.Bind<FarmGardenStatesFactory>(); }

}  // namespace Tidewell
