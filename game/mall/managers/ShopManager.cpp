#include "game/mall/managers/ShopManager.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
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
  if (const auto known = _managerInstances.find(card.ConcreteCardType()); known != _managerInstances.end())
    return known->second;
  auto manager = _container->Create<ShopManager>(
      card, _managersUpgradesConfig->TryGetShopManagerConfigInfo(card.BaseCardType()),
      [factory = Weak<Factory>(this)](const auto& asked) { return factory && factory->IsStaffRoomBuilt(asked); });
  manager->Initialize();
  return _managerInstances[card.ConcreteCardType()] = manager;
}

bool ShopManager::Factory::IsStaffRoomBuilt(const Tidewell::ManagerCardData& card) const {
  if (_playerProgressProfile->FullyUpgradedShops.Contains(card.MatchingShopType())) return true;
  const auto& built = _playerProgressProfile->CurrentBuiltShops;
  if (std::ranges::find(built, card.MatchingShopType(), &ShopProgressModel::ShopType) == built.end()) return false;
  return card.IsCardPartOfStock() ? !_stockProfile->BuiltHrRooms.IsEmpty()
                                  : !_currentShopProgressProfile->CurrentShopStaffProgress.IsEmpty();
}

ShopManager::ShopManager(const Tidewell::ManagerCardData& card, const ManagerUpgradesConfigInfo* upgradesConfigInfo,
                         StaffRoomCheck isStaffRoomBuilt)
    : _card(&card), _upgradesConfigInfo(upgradesConfigInfo), _isStaffRoomBuilt(std::move(isStaffRoomBuilt)) {}

void ShopManager::Construct(OldPlayerProgressProfile& playerProgressProfile, CurrencyStorage& currencyStorage,
                            ManagerCardsStorage& managerCardsStorage, AnalyticsService& analyticsService,
                            CommonProfile& commonProfile) {
  _playerProgressProfile = &playerProgressProfile;
  _currencyStorage = &currencyStorage;
  _managerCardsStorage = &managerCardsStorage;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

void ShopManager::Initialize() {
  auto& levels = _playerProgressProfile->ManagersLevelProgress;
  if (const auto* level = levels.Find(CardType()); !level || !*level)
    levels.Set(CardType(), std::make_shared<Property<int>>(0));
  _level = *levels.Find(CardType());
}

Stream<ICardManager*> ShopManager::RxChangedParametersAffectedOnUpgrade() {
  return ObserveUpgradeParameters(*_currencyStorage, *_managerCardsStorage);
}

BaseCardType ShopManager::CardType() const { return _card->BaseCardType(); }

std::vector<const ICardManagerUpgradeLevelInfo*> ShopManager::ShopManagerLevels() const {
  std::vector<const ICardManagerUpgradeLevelInfo*> levels;
  if (!_upgradesConfigInfo) return levels;
  for (const ManagerUpgradeLevelInfo& level : _upgradesConfigInfo->Levels()) levels.push_back(&level);
  return levels;
}

bool ShopManager::HasNextLevelUp() const {
  return _upgradesConfigInfo && CurrentLevel() < _upgradesConfigInfo->MaxLevel();
}

// Derived from the level each time, because the managers of one base card type share their level.
float ShopManager::CurrentPercentProfit() const {
  return CurrentLevel() > 0 ? GetCurrentIncomePercentModifier(CurrentLevel()) : 0;
}

float ShopManager::GetCurrentIncomePercentModifier(int currentLevel) const {
  if (!_upgradesConfigInfo || _upgradesConfigInfo->Levels().empty()) return 0;
  const int index = std::clamp(currentLevel, 1, _upgradesConfigInfo->MaxLevel()) - 1;
  return _upgradesConfigInfo->Levels()[static_cast<std::size_t>(index)].AbsoluteProfitPercent();
}

std::optional<ShopManager::ManagerPrice> ShopManager::TryGetUpgradePrice() const {
  if (!HasNextLevelUp()) return std::nullopt;
  const ManagerUpgradeLevelInfo& next = _upgradesConfigInfo->Levels()[static_cast<std::size_t>(CurrentLevel())];
  return ManagerPrice{next.CardCost(), next.CurrencyType(), next.CurrencyCost()};
}

std::optional<ShopManager::ManagerPrice> ShopManager::GetPriceIfOnlyCurrencyCanLack() const {
  const auto price = TryGetUpgradePrice();
  if (price && _isStaffRoomBuilt(*_card) && _managerCardsStorage->HasEnoughCards(CardType(), price->CardCost))
    return price;
  return std::nullopt;
}

bool ShopManager::IsCanLevelUp() const {
  const auto price = GetPriceIfOnlyCurrencyCanLack();
  return price && _currencyStorage->HasEnoughCurrency(price->CurrencyType, price->CurrencyCost);
}

bool ShopManager::IsButtonInteractable() const {
  const auto price = GetPriceIfOnlyCurrencyCanLack();
  return price && (price->CurrencyType == ConsumableCurrencyTypes::Crystals ||
                   price->CurrencyType == ConsumableCurrencyTypes::Meta ||
                   _currencyStorage->HasEnoughCurrency(price->CurrencyType, price->CurrencyCost));
}

bool ShopManager::TryBuyLevelUp() {
  if (!IsCanLevelUp()) return false;
  const ManagerPrice price = *TryGetUpgradePrice();
  const int newLevel = CurrentLevel() + 1;
  const ShopTypes shopType = _card->MatchingShopType();
  _managerCardsStorage->RemoveManagerCards(CardType(), price.CardCost,
                                           {"Level up manager", "New level number are " + std::to_string(newLevel)});
  _currencyStorage->RemoveCurrency(
      price.CurrencyType, price.CurrencyCost,
      {"Buy manager level up in shop", Format("Buy manager level {0} in shop {1}", newLevel, shopType)});
  const std::string name = Format("{0}_shop", shopType);
  _analyticsService->LogEvent(
      UpgradeEntityEvent(name, name, "manager_upgrade", newLevel,
                         CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString(price.CurrencyType),
                         _commonProfile->LevelsPassedCount + 1));
  *_level = newLevel;
  return true;
}

}  // namespace Tidewell
