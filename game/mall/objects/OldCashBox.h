#pragma once
#include "engine/core/Decimal.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/objects/PackingBox.h"

namespace Engine {
class ClipPlayer;
}

namespace Zolt::Core {
class AnalyticsService;
}

namespace Tidewell {

class CashierAnimationController;
class CurrencyStack;
struct ILevelConfigs;
class OldPurchaseArea;

// The checkout of a shop. It serves while the player stands at it with empty hands, and always once its automation area
// is bought. A served visitor's payment goes to the money pile. Workers are refused.
class OldCashBox : public BaseShopObject {
 public:
  using Super = BaseShopObject;
  DECLARE_FIELDS(OldCashBox);
  void Construct(ILevelConfigs& configs, AnalyticsService& analyticsService, PackingBox::Factory& boxFactory);

  // A second call does nothing, so the desk can also be the object of the element that sells its cashier.
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;
  void Dispose() override;

  const std::string& ProductId() const override { return NoProduct; }
  bool CanInteractWithVisitor(const VisitorCharacter& visitor) const override;
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder&) const override { return false; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  // Sent after each service that was not cancelled, before the payment is added.
  const Subject<VisitorCharacter*>& RxInteractedWithVisitor() const { return _rxInteractedWithVisitor; }
  bool IsAutomated() const { return _isAutomated; }

  // May be called before Initialize.
  void SetShopIncomeModificator(Decimal incomeModificator);
  Tidewell::CurrencyStack& CurrencyStack() const;
  Transform& MoneyStackTransform() const;
  Transform& PlayerTriggerAreaTransform() const;

 protected:
  const ICharacterFixedTimeInteractionData* VisitorInteractionData() const override { return &_visitorInteractionData; }
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;
  Task<> InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  void OnStateUpdated(ShopObjectState oldState, ShopObjectState newState) override;

 private:
  void SetAutomated(bool isAutomated);
  void UpdatePlayerTrigger(ShopObjectState state);
  void PlayServingAnimations(CancellationToken playerToken);
  Task<> PackProductsOf(Ref<VisitorCharacter> visitor, CancellationToken token);
  void TakePayment(VisitorCharacter& visitor);

  SimpleCharacterFixedTimeInteractionData _visitorInteractionData;
  bool _enableInteractionAnimationForPlayer = false;
  SimpleCharacterFixedTimeInteractionData _playerInteractionData;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<OldPurchaseArea> _automatePurchaseArea;
  Link<Tidewell::CurrencyStack> _moneyStack;
  Link<SceneObject> _npcCashier;
  Link<CashierAnimationController> _cashierAnimationController;
  Link<ClipPlayer> _cashboxReactionAnimation;
  bool _isNeedPacking = false;
  TemplateRef<PackingBox> _boxTemplate;
  Link<SceneObject> _boxParent;
  ConfigRef<PackingBoxDurationConfig> _boxDurationConfig;
  TemplateRef<Particles> _buyParticles;
  Link<SceneObject> _buyParticlesPosition;

  const ProductsConfig* _productsConfig = nullptr;
  PackingBox::Factory* _boxFactory = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Subject<VisitorCharacter*> _rxInteractedWithVisitor;
  Weak<PlayerCharacter> _playerCharacter;
  CancellationToken _playerTriggerToken;
  bool _isAutomated = false;
  bool _initialized = false;
  Subscriptions _triggerSubscriptions;
  Subscription _automatePurchaseDisposable;
  Decimal _productsCostModifier = 1;
};

}  // namespace Tidewell
