/*
 * Connects the warehouse's level config and saved progress to BaseLevelUpgrader, and passes the
 * effects config to the effect player. The factory has the container create the upgrader and then
 * initializes it with the progress from StockProfile. Construct must run before Initialize, which
 * reads the config pointer stored there.
 */
#include "game/mall/stock/StockLevelUpgrader.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

Ref<StockLevelUpgrader> StockLevelUpgrader::Factory::Create(ShopTypes shopType, const ManagerCardData& cardData) {
  auto upgrader = _container->Create<StockLevelUpgrader>();
  upgrader->Initialize(_container->Get<StockProfile>().StockLevelProgress, shopType, cardData);
  return upgrader;
}

void StockLevelUpgrader::Construct(OldMallConfigsProviderService& mallConfigsProvider) {
  _stockConfig = &mallConfigsProvider.StockConfig();
}

void StockLevelUpgrader::Initialize(StockLevelSaveData& shopProgress, ShopTypes shopType,
                                    const ManagerCardData& cardData) {
  Settings settings{.Currency = UPGRADE_CURRENCY,
                    .ShopType = shopType,
                    .ManagerCard = cardData.ConcreteCardType,
                    .NameInAnalytics = EnumName(shopType),
                    .NameInErrors = "StockLevelUpgrader"};
  // The settings keep addresses inside the config, so the config must outlive the upgrader.
  // Looping by value would leave them pointing at a dead copy.
  for (const StockLevelsRangeData& range : _stockConfig->UpgradeLevelsRanges)
    settings.Ranges.push_back({&range.ManagerLevelConditionData, &range.Levels});
  Start(std::move(settings), shopProgress);
}

// The base cost is the same for each range, so the index is ignored.
float StockLevelUpgrader::GetBaseCost(std::size_t /*rangeIndex*/) const {
  return static_cast<float>(_stockConfig->BaseStockLevelUpgradeCost);
}

void StockUpgradeVfxPlayer::Initialize() { Fill("[stock_upgrade_vfx_root]", *_config); }

}  // namespace Tidewell
