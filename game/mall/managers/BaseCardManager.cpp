/*
 * Prices and carries out the purchase of manager levels. The current level indexes the level table
 * to give the next price, the checks build on that price, and TryBuyLevelUp spends the cards and
 * the currency before raising the level. UseSavedLevel must run before anything reads the level,
 * since until then there is no property behind it.
 */
#include "game/mall/managers/BaseCardManager.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/managers/ManagerCardsStorage.h"

namespace Tidewell {

void BaseCardManager::Construct(CurrencyStorage& currencyStorage, ManagerCardsStorage& managerCardsStorage,
                                AnalyticsService& analyticsService, CommonProfile& commonProfile) {
  _currencyStorage = &currencyStorage;
  _managerCardsStorage = &managerCardsStorage;
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
}

// A missing entry or an empty pointer is replaced by a new property at 0. The manager then holds
// the same property as the map, so raising the level changes the saved one too. The second lookup
// is needed because Set may just have added the entry.
void BaseCardManager::UseSavedLevel(SavedLevels& savedLevels) {
  if (const auto* level = savedLevels.Find(CardType()); !level || !*level)
    savedLevels.Set(CardType(), std::make_shared<Property<int>>(0));
  _level = *savedLevels.Find(CardType());
}

Stream<ICardManager*> BaseCardManager::RxChangedParametersAffectedOnUpgrade() {
  const auto toSelf = [this](const auto&) -> ICardManager* { return this; };
  // Card changes are filtered by type, whereas a change of any currency passes, even one the next
  // level does not cost.
  const auto ownCards = _managerCardsStorage->RxManagerCardsChanged().AsStream().Where(
      [type = CardType()](const ManagerCardChangeInfo& change) { return change.CardType == type; });
  return RxCurrentLevel()
      .AsStream()
      .Select(toSelf)
      .Merge(_currencyStorage->RxCurrencyValueChanged().AsStream().Select(toSelf))
      .Merge(ownCards.Select(toSelf))
      .SampleFrame();
}

BaseCardType BaseCardManager::CardType() const { return _card->BaseCardType; }

// With a table of 3 levels, level 0 reads entry 0 and level 2 reads entry 2, while level 3 has no
// price. HasNextLevelUp keeps the index in range.
std::optional<BaseCardManager::ManagerPrice> BaseCardManager::TryGetUpgradePrice() const {
  if (!HasNextLevelUp()) return std::nullopt;
  const ICardManagerUpgradeLevelInfo& next = *_levels[static_cast<std::size_t>(CurrentLevel())];
  return ManagerPrice{next.CardCost(), next.CurrencyType(), next.CurrencyCost()};
}

// Leaves the currency unchecked, so that the callers can treat a shortage of it differently.
std::optional<BaseCardManager::ManagerPrice> BaseCardManager::GetPriceIfOnlyCurrencyCanLack() const {
  const auto price = TryGetUpgradePrice();
  if (price && CanBeHired() && _managerCardsStorage->HasEnoughCards(CardType(), price->CardCost)) return price;
  return std::nullopt;
}

bool BaseCardManager::IsCanLevelUp() const {
  const auto price = GetPriceIfOnlyCurrencyCanLack();
  return price && _currencyStorage->HasEnoughCurrency(price->CurrencyType, price->CurrencyCost);
}

// If a level costs 10 cards and 500 of a currency, and the player has 12 cards and 200, the button
// works only if ButtonLeadsTo accepts that currency. With 8 cards it is disabled either way.
bool BaseCardManager::IsButtonInteractable() const {
  const auto price = GetPriceIfOnlyCurrencyCanLack();
  return price && (ButtonLeadsTo(price->CurrencyType) || IsCanLevelUp());
}

bool BaseCardManager::TryBuyLevelUp() {
  if (!IsCanLevelUp()) return false;
  // Price and new level are taken before anything is spent, as both depend on the current level.
  // The level is raised last, so its observers see the cards and the currency already deducted.
  const ManagerPrice price = *TryGetUpgradePrice();
  const int newLevel = CurrentLevel() + 1;
  const PurchaseNames names = GetPurchaseNames();
  _managerCardsStorage->RemoveManagerCards(CardType(), price.CardCost,
                                           {names.CardsOperation, "New level number are " + std::to_string(newLevel)});
  _currencyStorage->RemoveCurrency(
      price.CurrencyType, price.CurrencyCost,
      {"Buy manager level up in shop", Format("Buy manager level {0} in shop {1}", newLevel, names.Shop)});
  _analyticsService->LogEvent(
      UpgradeEntityEvent(names.Product, Format("{0}_shop", _card->MatchingShopType), "manager_upgrade", newLevel,
                         CurrencyTypeToAnalyticsStringConverter::GetCurrencyTypeAsAnalyticsString(price.CurrencyType),
                         _commonProfile->LevelNumber()));
  *_level = newLevel;
  return true;
}

}  // namespace Tidewell
