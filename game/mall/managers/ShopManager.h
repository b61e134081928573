#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/managers/ICardManager.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CommonManagersUpgradesConfig;
class CurrencyStorage;
class CurrentShopProgressProfile;
class GameplayArguments;
class ManagerCardsStorage;
class ManagerUpgradesConfigInfo;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
class StockProfile;

// The manager of a shop or of the warehouse: a level, bought with cards and a currency, that raises the income. The
// level is saved by base card type and carries over to the next mall.
class ShopManager : public Object, public ICardManager {
 public:
  struct ManagerPrice {
    int CardCost = 0;
    ConsumableCurrencyTypes CurrencyType = ConsumableCurrencyTypes::None;
    int CurrencyCost = 0;
  };
  using StaffRoomCheck = std::function<bool(const Tidewell::ManagerCardData&)>;

  // Owns one manager for each concrete card type, until the module ends.
  class Factory : public Object, public IDisposable {
   public:
    void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                   CommonManagersUpgradesConfig& managersUpgradesConfig,
                   OldPlayerProgressProfile& playerProgressProfile, StockProfile& stockProfile,
                   CurrentShopProgressProfile& currentShopProgressProfile, const GameplayArguments& arguments);
    void Dispose() override { _managerInstances.clear(); }

    // Logs an error and returns null if the mall has no card for that shop.
    Ref<ShopManager> CreateOrGetExisting(ShopTypes shopType);
    // `card` must outlive the manager, as the configuration's records do.
    Ref<ShopManager> CreateOrGetExisting(const Tidewell::ManagerCardData& card);
    bool IsStaffRoomBuilt(const Tidewell::ManagerCardData& card) const;
    bool IsManagersConvertedFromPreviousMall() const { return _isManagersConvertedFromPreviousMall; }

   private:
    Container* _container = nullptr;
    OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
    const CommonManagersUpgradesConfig* _managersUpgradesConfig = nullptr;
    const OldPlayerProgressProfile* _playerProgressProfile = nullptr;
    const StockProfile* _stockProfile = nullptr;
    const CurrentShopProgressProfile* _currentShopProgressProfile = nullptr;
    std::map<ConcreteCardType, Ref<ShopManager>> _managerInstances;
    bool _isManagersConvertedFromPreviousMall = false;
  };

  // Without `upgradesConfigInfo` the manager has no levels.
  ShopManager(const Tidewell::ManagerCardData& card, const ManagerUpgradesConfigInfo* upgradesConfigInfo,
              StaffRoomCheck isStaffRoomBuilt);
  void Construct(OldPlayerProgressProfile& playerProgressProfile, CurrencyStorage& currencyStorage,
                 ManagerCardsStorage& managerCardsStorage, AnalyticsService& analyticsService,
                 CommonProfile& commonProfile);
  void Initialize();

  Stream<ICardManager*> RxChangedParametersAffectedOnUpgrade() override;
  const Property<int>& RxCurrentLevel() const override { return *_level; }
  BaseCardType CardType() const override;
  const Tidewell::ManagerCardData& ManagerCardData() const override { return *_card; }
  std::vector<const ICardManagerUpgradeLevelInfo*> ShopManagerLevels() const override;
  bool HasNextLevelUp() const override;
  bool IsCanLevelUp() const override;

  int CurrentLevel() const { return *_level; }
  // Percentages: 10 means +10%. The current one is 0 at level 0.
  float CurrentPercentProfit() const;
  float GetNextPercentProfit() const { return GetCurrentIncomePercentModifier(CurrentLevel() + 1); }
  // A level outside the table reads the nearest entry.
  float GetCurrentIncomePercentModifier(int currentLevel) const;
  // The current percentage as a fraction.
  Decimal GetIncomeModificator() const { return Decimal(CurrentPercentProfit()) / 100; }

  // Empty at the last level.
  std::optional<ManagerPrice> TryGetUpgradePrice() const;
  // Like IsCanLevelUp, but true also when only crystals or meta currency are short: the button then leads to them.
  bool IsButtonInteractable() const;
  // Returns false and changes nothing unless IsCanLevelUp.
  bool TryBuyLevelUp();

 private:
  std::optional<ManagerPrice> GetPriceIfOnlyCurrencyCanLack() const;

  const Tidewell::ManagerCardData* _card;
  const ManagerUpgradesConfigInfo* _upgradesConfigInfo;
  StaffRoomCheck _isStaffRoomBuilt;
  OldPlayerProgressProfile* _playerProgressProfile = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  ManagerCardsStorage* _managerCardsStorage = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  std::shared_ptr<Property<int>> _level;
};

}  // namespace Tidewell
