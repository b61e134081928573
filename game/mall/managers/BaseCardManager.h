#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/mall/managers/ICardManager.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class ManagerCardsStorage;

// A manager's level and its purchase with cards and a currency. The level is saved by base card type, so managers of
// one base type share it, and it carries over to the next mall.
class BaseCardManager : public Object, public ICardManager {
 public:
  struct ManagerPrice {
    int CardCost = 0;
    ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
    int CurrencyCost = 0;
  };

  void Construct(CurrencyStorage& currencyStorage, ManagerCardsStorage& managerCardsStorage,
                 AnalyticsService& analyticsService, CommonProfile& commonProfile);

  Stream<ICardManager*> RxChangedParametersAffectedOnUpgrade() override;
  const Property<int>& RxCurrentLevel() const override { return *_level; }
  BaseCardType CardType() const override;
  const Tidewell::ManagerCardData& ManagerCardData() const override { return *_card; }
  std::vector<const ICardManagerUpgradeLevelInfo*> ShopManagerLevels() const override { return _levels; }
  bool HasNextLevelUp() const override { return CurrentLevel() < std::ssize(_levels); }
  bool IsCanLevelUp() const override;

  int CurrentLevel() const { return *_level; }
  // Empty at the last level.
  std::optional<ManagerPrice> TryGetUpgradePrice() const;
  // Like IsCanLevelUp, but true also when only a currency is short that the button then leads to.
  bool IsButtonInteractable() const;
  // Returns false and changes nothing unless IsCanLevelUp.
  bool TryBuyLevelUp();

 protected:
  using SavedLevels = ReactiveMap<BaseCardType, std::shared_ptr<Property<int>>>;
  // The names under which a purchase is reported to analytics.
  struct PurchaseNames {
    std::string CardsOperation;
    std::string Shop;
    std::string Product;
  };

  // Both must outlive the manager, as the configuration's records do. Without a table it has no levels.
  template <class TTable>
  BaseCardManager(const Tidewell::ManagerCardData& card, const TTable* table) : _card(&card) {
    if (!table) return;
    for (const auto& level : table->Levels) _levels.push_back(&level);
  }
  // Continues from the saved level, or adds level 0.
  void UseSavedLevel(SavedLevels& savedLevels);

  virtual bool CanBeHired() const { return true; }
  virtual bool ButtonLeadsTo(ConsumableCurrencyTypes shortCurrency) const = 0;
  virtual PurchaseNames GetPurchaseNames() const = 0;

 private:
  std::optional<ManagerPrice> GetPriceIfOnlyCurrencyCanLack() const;

  const Tidewell::ManagerCardData* _card;
  std::vector<const ICardManagerUpgradeLevelInfo*> _levels;
  CurrencyStorage* _currencyStorage = nullptr;
  ManagerCardsStorage* _managerCardsStorage = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  std::shared_ptr<Property<int>> _level;
};

}  // namespace Tidewell
