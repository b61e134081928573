/*
 * Adds FarmGallery to the component register. The includes bring in services that
 * FarmGallery::Construct takes by reference and that its header only declares, so a new parameter
 * there may need its header here.
 */
#include "game/farm/galleries/GalleriesBindings.h"

#include "framework/services/ads/AdsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/animals/AnimalStatesFactory.h"
#include "game/farm/galleries/FarmGallery.h"
#include "game/farm/gardens/FarmGardenStatesFactory.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"

namespace Tidewell {

// Must run before a FarmGallery is created through the register.
void AddGalleriesComponents() { ComponentRegister::Add<FarmGallery>(); }

}  // namespace Tidewell
