#pragma once
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/mall/purchase/OldBasePurchaseArea.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStack;
class CustomRectZone;
class GameConditionsController;
class IncomeModifier;
class OldMallConfigsProviderService;
class ProductsConfig;
class StandsConfig;
class VisitorCharacter;
class VisitorCharacterPositionManager;

// A kiosk that sells an accessory to visitors on their way to a shop, one at a time. A visitor buys at most once from
// the stands of one type.
class Stand : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(Stand);
  void Construct(VisitorCharacterPositionManager& positionManager, IncomeModifier& incomeModifier,
                 OldMallConfigsProviderService& mallConfigsProvider);
  // Starts selling. The money pile is saved under `uniqueId`.
  void Initialize(std::string standType, const std::string& uniqueId);
  // A visitor who is being served stays where he is.
  void Dispose() override;

  const std::string& ProductId() const { return _productId; }

 private:
  void UpdateIncomeModifier();
  Task<> ServeVisitors(CancellationToken token);
  VisitorCharacter* FindProperVisitor() const;
  Task<> InteractWithCharacter(Ref<VisitorCharacter> visitor, CancellationToken token);

  SimpleCharacterFixedTimeInteractionData _visitorInteractionData;
  std::string _productId;
  Link<SceneObject> _visitorInteractionPoint;
  Link<CurrencyStack> _moneyStack;
  Link<CustomRectZone> _detectZone;

  const VisitorCharacterPositionManager* _positionManager = nullptr;
  const IncomeModifier* _incomeModifier = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  std::string _standType;
  CancellationSource _interactionToken;
  Subscriptions _rxDisposables;
};

// Sells a stand once its condition is met, and starts it when it is bought or restored.
class StandPurchaseArea : public OldBasePurchaseArea {
 public:
  using Super = OldBasePurchaseArea;
  FIELDS(StandPurchaseArea) {
    f.Base<OldBasePurchaseArea>();
    FIELD(_noActiveState).Required();
    FIELD(_activeState).Required();
    FIELD(_stand).Required();
    FIELD(_standId).Required().Tip("in the mall's StandsConfig");
    FIELD(_uniqueIdPostfix).Tip("tells apart the stands of one id");
  }
  void Construct(OldMallConfigsProviderService& mallConfigsProvider, GameConditionsController& conditionsController,
                 AnalyticsService& analyticsService, CommonProfile& commonProfile);
  // Does nothing while initialized. A stand that the configuration lacks stays hidden.
  void Initialize();
  void Dispose() override;

  const Property<bool>& IsPurchased() const { return _isPurchased; }
  const std::string& StandId() const { return _standId; }
  std::string ProgressId() const override { return "StandPurchase_" + _standId + "_" + _uniqueIdPostfix; }

 protected:
  OrderedMap<std::string, int>& ProgressCollection() const override;
  const SceneObject& SoldObject() const override { return *_activeState; }
  void OnAreaBoughtInternal() override;
  MoneyOperationMetaInfoModel GetMoneyOperationInfo() const override;

 private:
  void TryLoadFromSaves();
  void ActivatePurchasing();
  void UpdatePurchaseState(bool isPurchased);

  Link<SceneObject> _noActiveState;
  Link<SceneObject> _activeState;
  Link<Stand> _stand;
  std::string _standId;
  std::string _uniqueIdPostfix;

  const StandsConfig* _standsConfig = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  CommonProfile* _commonProfile = nullptr;
  Property<bool> _isPurchased;
  Subscription _conditionDisposable;
  bool _initialized = false;
};

}  // namespace Tidewell
