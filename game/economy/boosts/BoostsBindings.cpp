/*
 * Joins the boosts to the program: one hook registers their scene components and popups, one binds
 * the strategy factories and the manager, and one lists their config. A further boost type with
 * its own popup and strategy needs an entry in the first two.
 */
#include "game/economy/boosts/BoostsBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/boosts/BuffConfig.h"
#include "game/economy/boosts/BuffGameScreenTimer.h"
#include "game/economy/boosts/BuffsManager.h"
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"
#include "game/economy/boosts/MoneyBuffStrategy.h"
#include "game/economy/boosts/TimedBuffStrategies.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/ConfigAssets.h"
#include "game/foundation/saves/ILevelProgress.h"
#include "game/foundation/session/IGameHud.h"

namespace Tidewell {

void AddBoostsComponents() {
  ComponentRegister::Add<BuffSpawnPoint, BuffView, BuffGameScreenTimer, SpeedBuffPopup, CapacityBuffPopup,
                         MoneyBuffPopup>();
}

void InstallBoosts(Container& container) {
  // The strategies take a config, a view and a timer in their constructor, so the container gets
  // their factories and not the strategies themselves.
  container.Bind<CapacityBuffStrategy::Factory>();
  container.Bind<SpeedBuffStrategy::Factory>();
  container.Bind<MoneyBuffStrategy::Factory>();
  container.Bind<BuffsManager>();
}

void ListBoostsConfigs(ConfigAssets assets) { assets.Add<BuffConfig>(); }

}  // namespace Tidewell
