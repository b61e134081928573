#include "game/mall/converters/PackingTableManager.h"

#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/saves/StockProfile.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

void PackingTableManager::Factory::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                                             CommonStockTablesManagersUpgradesConfig& upgradesConfig,
                                             const GameplayArguments& arguments) {
  _container = &container;
  _mallConfigsProvider = &mallConfigsProvider;
  _upgradesConfig = &upgradesConfig;
  _isManagersConvertedFromPreviousMall = arguments.LevelNumber() > 1;
}

Ref<PackingTableManager> PackingTableManager::Factory::CreateOrGetExisting(const std::string& orderId) {
  const ConcreteCardType type = _mallConfigsProvider->StockConfig().ConvertPackingTableOrderIdToTableCardType(orderId);
  const auto* cardData = _mallConfigsProvider->ManagerCardsConfig().GetManagerCardDataByCardType(type);
  return cardData ? CreateOrGetExisting(*cardData) : nullptr;
}

Ref<PackingTableManager> PackingTableManager::Factory::CreateOrGetExisting(const Tidewell::ManagerCardData& cardData) {
  if (const auto known = _managerInstances.find(cardData.ConcreteCardType); known != _managerInstances.end())
    return known->second;
  auto manager = _container->Create<PackingTableManager>(
      cardData, _upgradesConfig->TryGetTableManagerConfigInfo(cardData.BaseCardType));
  manager->Initialize();
  return _managerInstances[cardData.ConcreteCardType] = manager;
}

PackingTableManager::PackingTableManager(const Tidewell::ManagerCardData& cardData,
                                         const TableManagerUpgradesConfigInfo* upgradesConfigInfo)
    : BaseCardManager(cardData, upgradesConfigInfo) {}

void PackingTableManager::Initialize() { UseSavedLevel(_stockProfile->TableManagersLevelProgress); }

}  // namespace Tidewell
