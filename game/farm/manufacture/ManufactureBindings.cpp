/*
 * Registers the scene components of the manufacture feature with ComponentRegister. The converter
 * load zone, the converters upgrade manager and the staff AI manager are absent from the list
 * because they are not placed in a scene: their owners create them with New during Initialize.
 */
#include "game/farm/manufacture/ManufactureBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/manufacture/Manufacture.h"
#include "game/farm/manufacture/ManufactureConverter.h"
#include "game/farm/manufacture/ManufactureConverterProgressWidget.h"
#include "game/farm/manufacture/ManufactureProductSource.h"
#include "game/farm/manufacture/ManufacturePurchaseArea.h"
#include "game/farm/manufacture/ManufactureVfxPlayer.h"
#include "game/farm/manufacture/ManufacturesGallery.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

// A new component type of this feature has to be added to this list, and its header included
// above.
void AddManufactureComponents() {
  ComponentRegister::Add<ManufacturesGallery, ManufacturePurchaseArea, Manufacture, ManufactureProductSource,
                         ManufactureConverter, ManufactureConverterProgressWidget, ManufactureVfxPlayer>();
}

}  // namespace Tidewell
