#pragma once
#include "game/mall/managers/BaseCardManager.h"

namespace Tidewell {

struct CommonStockTablesManagersUpgradesConfig;
class GameplayArguments;
class OldMallConfigsProviderService;
class StockProfile;
struct TableManagerUpgradesConfigInfo;

// The manager of a packing table. Its level opens the ranges of the table's own levels.
class PackingTableManager : public BaseCardManager {
 public:
  // Owns one manager for each concrete card type, until the module ends.
  class Factory : public Object, public IDisposable {
   public:
    void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                   CommonStockTablesManagersUpgradesConfig& upgradesConfig, const GameplayArguments& arguments);
    void Dispose() override { _managerInstances.clear(); }

    // Logs an error and returns null if the table with that order id has no card.
    Ref<PackingTableManager> CreateOrGetExisting(const std::string& orderId);
    // `cardData` must outlive the manager, as the configuration's records do.
    Ref<PackingTableManager> CreateOrGetExisting(const Tidewell::ManagerCardData& cardData);
    bool IsManagersConvertedFromPreviousMall() const { return _isManagersConvertedFromPreviousMall; }

   private:
    Container* _container = nullptr;
    const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
    const CommonStockTablesManagersUpgradesConfig* _upgradesConfig = nullptr;
    std::map<ConcreteCardType, Ref<PackingTableManager>> _managerInstances;
    bool _isManagersConvertedFromPreviousMall = false;
  };

  using Super = BaseCardManager;
  // Without `upgradesConfigInfo` the manager has no levels.
  PackingTableManager(const Tidewell::ManagerCardData& cardData,
                      const TableManagerUpgradesConfigInfo* upgradesConfigInfo);
  void Construct(StockProfile& stockProfile) { _stockProfile = &stockProfile; }
  void Initialize();

  bool IsNotAssign() const { return CurrentLevel() == 0; }

 private:
  bool ButtonLeadsTo(ConsumableCurrencyTypes shortCurrency) const override {
    return shortCurrency == ConsumableCurrencyTypes::Meta;
  }
  PurchaseNames GetPurchaseNames() const override { return {"Level up table manager", EnumName(CardType()), "Stock"}; }

  StockProfile* _stockProfile = nullptr;
};

}  // namespace Tidewell
