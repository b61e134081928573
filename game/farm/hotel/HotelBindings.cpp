#include "game/farm/hotel/HotelBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/hotel/HomeVisitorBubbleView.h"
#include "game/farm/hotel/HotelCashBoxInteractObject.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/hotel/HotelGuestView.h"
#include "game/farm/hotel/HotelHomeEffectsView.h"
#include "game/farm/hotel/HotelHomeUpgradesIndicatorView.h"
#include "game/farm/hotel/HotelHomeVisitorsIndicatorView.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"
#include "game/farm/upgrades/DefaultGalleryUpgradeElementViewProvider.h"
#include "game/farm/upgrades/GalleryUpgradesPopup.h"
#include "game/farm/visitors/FarmTouristsManipulatorProvider.h"
#include "game/foundation/saves/GoalsProfile.h"

namespace Tidewell {

void AddHotelComponents() {
  ComponentRegister::Add<HomeVisitorBubbleView, HotelCashBoxInteractObject, HotelGallery, HotelGuestView,
                         HotelHomeEffectsView, HotelHomeInteractObject, HotelHomeUpgradesIndicatorView,
                         HotelHomeVisitorsIndicatorView>();
}

}  // namespace Tidewell
