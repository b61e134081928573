#include "game/mall/progression/ProgressionBindings.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerExpRewardViewsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/progression/PlayerExpRewards.h"
#include "game/mall/progression/PlayerExpSources.h"
#include "game/mall/progression/PlayerSkins.h"
#include "game/mall/progression/PriceOptionsHelper.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void AddProgressionComponents() { ComponentRegister::Add<PlayerCharacterSkinChanger>(); }

void InstallProgression(Container& container) {
  container.Bind<MallEntranceExpSource>();
  container.Bind<ShopsAndObjectsExpSource>();
  container.Bind<StockAndObjectsExpSource>();
  container.Bind<PlayerExpController>();
  container.Bind<PlayerExpRewardsController>();
  container.Bind<PlayerExpRewardsStatsSource>();
  container.Bind<PlayerExpRewardViewModelFactory>();
  container.Bind<PlayerSkinsController>();
  container.Bind<PriceOptionsHelper>();
}

}  // namespace Tidewell
