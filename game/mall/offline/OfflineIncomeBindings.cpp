#include "game/mall/offline/OfflineIncomeBindings.h"

#include "framework/core/app/MonoFacade.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/notifications/NotificationsService.h"
#include "framework/ui/PanelBindings.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/mall/offline/OfflineMallIncomePopup.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

void AddOfflineIncomeComponents() { ComponentRegister::Add<OfflineMallIncomePopup>(); }

void ListOfflineIncomeConfigs(ConfigAssets assets) { assets.Add<OfflineIncomeConfig>(); }

void InstallOfflineActivity(Container& container) {
  container.Bind<OfflineMallIncomePlayerActivityRegister>();
  container.Bind<OfflineMallIncomeNotificationScheduler>();  // the player may also leave from the map
}

void InstallOfflineIncome(Container& container) {
  BindPanel(container, TemplateRef<OfflineMallIncomePopup>("templates/mall/ui/OfflineIncomePopup"));
  container.Bind<OfflineMallIncomeCounter>();
}

}  // namespace Tidewell
