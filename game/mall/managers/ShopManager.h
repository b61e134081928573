#pragma once
#include "game/foundation/ids/ShopTypes.h"
#include "game/mall/managers/BaseCardManager.h"

namespace Tidewell {

struct CommonManagersUpgradesConfig;
class CurrentShopProgressProfile;
class GameplayArguments;
struct ManagerUpgradesConfigInfo;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
class StockProfile;

// The manager of a shop or of the warehouse. Its level raises the income. It cannot be hired before the staff room.
class ShopManager : public BaseCardManager {
 public:
  using Super = BaseCardManager;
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
  void Construct(OldPlayerProgressProfile& playerProgressProfile) { _playerProgressProfile = &playerProgressProfile; }
  void Initialize();

  // Percentages: 10 means +10%. The current one is 0 at level 0.
  float CurrentPercentProfit() const;
  float GetNextPercentProfit() const { return GetCurrentIncomePercentModifier(CurrentLevel() + 1); }
  // A level outside the table reads the nearest entry.
  float GetCurrentIncomePercentModifier(int currentLevel) const;
  // The current percentage as a fraction.
  Decimal GetIncomeModificator() const { return Decimal(CurrentPercentProfit()) / 100; }

 private:
  bool CanBeHired() const override { return _isStaffRoomBuilt(ManagerCardData()); }
  bool ButtonLeadsTo(ConsumableCurrencyTypes shortCurrency) const override;
  PurchaseNames GetPurchaseNames() const override;

  const ManagerUpgradesConfigInfo* _upgradesConfigInfo;
  StaffRoomCheck _isStaffRoomBuilt;
  OldPlayerProgressProfile* _playerProgressProfile = nullptr;
};

}  // namespace Tidewell
