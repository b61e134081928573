#pragma once
#include "game/mall/purchase/OldBasePurchaseArea.h"
#include "game/mall/stock/Stock.h"

namespace Engine {
class Label;
}

namespace Tidewell {

struct IConditionData;

// Sells the warehouse once its condition is completed, then places it and hides itself. The mall zone calls Initialize
// and Dispose, and disposes StockInstance().
class StockPurchaseArea : public OldBasePurchaseArea {
 public:
  using Super = OldBasePurchaseArea;
  static constexpr BuyShopZoneId BUY_STOCK_ZONE_ID = BuyShopZoneId::Storage;

  FIELDS(StockPurchaseArea) {
    f.Base<OldBasePurchaseArea>();
    FIELD(_stockPrefab).Required();
    FIELD(_stockSpawnData).Required().Tip("where the warehouse is placed");
    FIELD(_noActiveStatedPurchaseArea).Required().Tip("shown while the purchase is locked");
    FIELD(_activeStatedPurchaseArea).Required().Tip("shown while the purchase is open");
  }
  void Construct(GameConditionsController& conditionsController, OldMallConfigsProviderService& mallConfigsProvider,
                 Stock::Factory& stockFactory, CommonProfile& commonProfile, AnalyticsService& analyticsService);
  // Places the warehouse at once if it is saved as bought.
  void Initialize(SceneObject& spawnRoot, ShopTypes stockShopId);
  void Dispose() override;

  // StockInstance() is set before this turns true.
  const Property<bool>& IsPurchased() const { return _isPurchased; }
  // Null until bought.
  Stock* StockInstance() const { return _stockInstance.Get(); }
  const TemplateRef<Stock>& StockPrefab() const { return _stockPrefab; }
  std::string ProgressId() const override { return "StockPurchase"; }

 private:
  OrderedMap<std::string, int>& ProgressCollection() const override;
  void OnAreaBoughtInternal() override;
  MoneyOperationMetaInfoModel GetMoneyOperationInfo() const override;
  void ActivatePurchasing();
  void PlaceStock();

  TemplateRef<Stock> _stockPrefab;
  Link<SceneObject> _stockSpawnData;
  Link<SceneObject> _noActiveStatedPurchaseArea;
  Link<SceneObject> _activeStatedPurchaseArea;

  GameConditionsController* _conditionsController = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  const StockConfig* _stockConfig = nullptr;
  Stock::Factory* _stockFactory = nullptr;
  Weak<SceneObject> _spawnRoot;
  ShopTypes _stockShopType = ShopTypes::None;
  Weak<Stock> _stockInstance;
  Property<bool> _isPurchased;
  Subscriptions _lifeCycleCompositeDisposable;
};

// Sells one packing table. It shows its condition's description until that is completed. The warehouse calls Initialize
// and then, unless the table is built, SetInitialPrice.
class StockElementPurchaseArea : public OldBasePurchaseArea {
 public:
  using Super = OldBasePurchaseArea;

  DECLARE_FIELDS(StockElementPurchaseArea);
  void Construct(GameConditionsController& conditionsController) { _conditionsController = &conditionsController; }
  // Activates the area's object; it counts as bought if its saved price is paid. Does nothing while IsInitialized().
  void Initialize(const IConditionData& conditionData, const std::string& uniqueId);
  // Opens the purchase without waiting for the condition.
  void ActivatePurchasing();
  void Dispose() override;

  bool IsInitialized() const { return _isInitialized; }
  const Property<bool>& RxIsPurchased() const { return _rxIsPurchased; }
  std::string ProgressId() const override { return "StockItemPurchaseArea_" + _uniqId; }

 private:
  OrderedMap<std::string, int>& ProgressCollection() const override;
  void OnAreaBoughtInternal() override;
  MoneyOperationMetaInfoModel GetMoneyOperationInfo() const override;
  const SceneObject& SoldObject() const override { return *_completedPurchaseState; }
  void UpdatePurchaseState(bool isPurchased);
  void ShowOnly(const SceneObject& state);

  Link<Label> _conditionDescription;
  Link<SceneObject> _activeConditionState;
  Link<SceneObject> _activePurchaseState;
  Link<SceneObject> _completedPurchaseState;

  GameConditionsController* _conditionsController = nullptr;
  std::string _uniqId;
  bool _isInitialized = false;
  Property<bool> _rxIsPurchased;
  Subscriptions _lifeCycleCompositeDisposable;
};

}  // namespace Tidewell
