/*
 * Hands out shop managers, one for each concrete card type, and works out the income bonus from a
 * manager's level. The factory finds the card, pairs it with the upgrade table of its base card
 * type, lets the container build the manager and has Initialize attach the saved level before
 * keeping it for later calls. The manager asks through a callback whether its staff room is built,
 * so the saves needed for that stay in the factory.
 */
#include "game/mall/managers/ShopManager.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/GameModules.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/saves/CurrentShopProgressProfile.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/saves/StockProfile.h"

namespace Tidewell {

void ShopManager::Factory::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                                     CommonManagersUpgradesConfig& managersUpgradesConfig,
                                     OldPlayerProgressProfile& playerProgressProfile, StockProfile& stockProfile,
                                     CurrentShopProgressProfile& currentShopProgressProfile,
                                     const GameplayArguments& arguments) {
  _container = &container;
  _mallConfigsProvider = &mallConfigsProvider;
  _managersUpgradesConfig = &managersUpgradesConfig;
  _playerProgressProfile = &playerProgressProfile;
  _stockProfile = &stockProfile;
  _currentShopProgressProfile = &currentShopProgressProfile;
  _isManagersConvertedFromPreviousMall = arguments.LevelNumber() > 1;
}

Ref<ShopManager> ShopManager::Factory::CreateOrGetExisting(ShopTypes shopType) {
  const auto* card = _mallConfigsProvider->ManagerCardsConfig().GetManagerCardDataByShopType(shopType);
  return card ? CreateOrGetExisting(*card) : nullptr;
}

Ref<ShopManager> ShopManager::Factory::CreateOrGetExisting(const Tidewell::ManagerCardData& card) {
  if (const auto known = _managerInstances.find(card.ConcreteCardType); known != _managerInstances.end())
    return known->second;
  // The callback holds the factory weakly, since the factory owns the manager and a strong
  // reference would form a cycle. Once the factory is gone, the answer is false.
  auto manager = _container->Create<ShopManager>(
      card, _managersUpgradesConfig->TryGetShopManagerConfigInfo(card.BaseCardType),
      [factory = Weak<Factory>(this)](const auto& asked) { return factory && factory->IsStaffRoomBuilt(asked); });
  // Cannot be done in the constructor, because the profile it reads arrives through Construct.
  manager->Initialize();
  return _managerInstances[card.ConcreteCardType] = manager;
}

bool ShopManager::Factory::IsStaffRoomBuilt(const Tidewell::ManagerCardData& card) const {
  // A fully upgraded shop passes without a look at the other saves. Any other shop must be among
  // the built ones before the staff room records count.
  if (_playerProgressProfile->FullyUpgradedShops.Contains(card.MatchingShopType)) return true;
  const auto& built = _playerProgressProfile->CurrentBuiltShops;
  if (std::ranges::find(built, card.MatchingShopType, &ShopProgressModel::ShopType) == built.end()) return false;
  return card.IsCardPartOfStock() ? !_stockProfile->BuiltHrRooms.IsEmpty()
                                  : !_currentShopProgressProfile->CurrentShopStaffProgress.IsEmpty();
}

ShopManager::ShopManager(const Tidewell::ManagerCardData& card, const ManagerUpgradesConfigInfo* upgradesConfigInfo,
                         StaffRoomCheck isStaffRoomBuilt)
    : BaseCardManager(card, upgradesConfigInfo),
      _upgradesConfigInfo(upgradesConfigInfo),
      _isStaffRoomBuilt(std::move(isStaffRoomBuilt)) {}

void ShopManager::Initialize() { UseSavedLevel(_playerProgressProfile->ManagersLevelProgress); }

// Derived from the level each time, because the managers of one base card type share their level.
float ShopManager::CurrentPercentProfit() const {
  // Level 0 is handled here because the lookup clamps it to 1 and would return the first level's
  // percentage.
  return CurrentLevel() > 0 ? GetCurrentIncomePercentModifier(CurrentLevel()) : 0;
}

float ShopManager::GetCurrentIncomePercentModifier(int currentLevel) const {
  if (!_upgradesConfigInfo || _upgradesConfigInfo->Levels.empty()) return 0;
  // With a highest level of 5, levels 0, 3 and 6 give the indices 0, 2 and 4, so at the highest
  // level the next percentage equals the current one. MaxLevel() must not exceed the number of
  // entries.
  const int index = std::clamp(currentLevel, 1, _upgradesConfigInfo->MaxLevel()) - 1;
  return _upgradesConfigInfo->Levels[static_cast<std::size_t>(index)].AbsoluteProfitPercent();
}

bool ShopManager::ButtonLeadsTo(ConsumableCurrencyTypes shortCurrency) const {
  return shortCurrency == ConsumableCurrencyTypes::Crystals || shortCurrency == ConsumableCurrencyTypes::Meta;
}

BaseCardManager::PurchaseNames ShopManager::GetPurchaseNames() const {
  // A shop type named Toys would give "Toys" and "Toys_shop", so renaming an enumerator changes
  // these names.
  const std::string shop = EnumName(ManagerCardData().MatchingShopType);
  return {"Level up manager", shop, shop + "_shop"};
}

}  // namespace Tidewell
