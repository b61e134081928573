#pragma once
#include "engine/motion/Tween.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Engine {
class CharacterController;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class PanelHelper;
}  // namespace Zolt::Core

namespace Tidewell {

class CollectedCurrencyShow;
struct IPlayerInteractObject;
struct IPlayerStatsInfoProvider;
class ProductsStackWithBounce;
class VibrationBridge;

// The character the player controls. Its speed and carrying capacity follow IPlayerStatsInfoProvider.
class PlayerCharacter : public BaseCharacterWithProductHolder {
 public:
  using Super = BaseCharacterWithProductHolder;
  DECLARE_FIELDS(PlayerCharacter);
  void Construct(IPlayerStatsInfoProvider& statsController, AudioService& audioService,
                 VibrationBridge& vibrationBridge, AnalyticsService& analyticsService, PanelHelper* panelHelper);
  void Initialize() override;
  void Dispose() override;
  void Update();

  BaseProductsHolder& ProductsHolder() const override;

  // Repeats the object's interaction step until `triggerToken` is cancelled.
  Task<> InteractWithShopObject(Ref<IPlayerInteractObject> interactiveObject, CancellationToken triggerToken);
  // Returns the carried products to their sources. The player takes none of them up again until he stops there anew.
  void PutBackProducts(CancellationToken token);
  // Sent each time that a place says why it can't be used now.
  const Signal& Refused() const { return _refused; }

  // Counts up to `count` above the player's head; completes when the count ends. Money and Meta only.
  Task<> ShowIncome(ConsumableCurrencyTypes type, int count);
  void ShowFinalAmount(ConsumableCurrencyTypes type, int amount);
  // Says above the player's head why a trigger refuses him, but not if he leaves at once.
  Task<> RefuseIfHeStays(std::string text, CancellationToken triggerToken);
  // Completes once he has stood still for so long; by default, a new grip on the stick does not count as a stop. While a
  // window is open or input is blocked, it waits for the end of that, because a new window would lie over the other or could
  // not be closed.
  Task<> WaitUntilHeStands(CancellationToken token, double seconds = 0.3);

  void ChangeSpeedVfxVisualState(bool isActive);
  void ChangeCapacityVfxVisualState(bool isActive);
  void OnPlayerLevelUpOnUi();
  void Test_ClearProducts();

 protected:
  void MoveInternal(glm::vec3 input, float /*deltaTime*/) override { _velocity = ToVelocity(input); }

 private:
  // Returns false if the object has nothing to say.
  bool ShowRefusal(const IPlayerInteractObject& interactiveObject);
  // Says why, until the next notice.
  Task<> Refuse(std::string text);
  bool CanShowCurrency(ConsumableCurrencyTypes type) const;

  Link<ProductsStackWithBounce> _productsStack;
  Link<CharacterController> _characterController;
  Link<CollectedCurrencyShow> _currencyShower;
  Link<Label> _notice;
  Link<SceneObject> _speedUpAnimationRoot;
  std::vector<Link<SceneObject>> _capacityVfxRoot;
  Link<SceneObject> _levelUpVfx;

  IPlayerStatsInfoProvider* _statsController = nullptr;
  AudioService* _audioService = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Weak<const PanelHelper> _panelHelper;
  Signal _refused;
  Signal _puttingBack;  // sent while he still holds the products
  Tween _signShake;
  CancellationSource _noticeCts;
  double _noRefusalUntil = 0;  // moved on while he walks or works, and whenever a place takes a product
  CancellationSource _lifecycleCts;
  Subscriptions _lifecycleDisposables;
};

}  // namespace Tidewell
