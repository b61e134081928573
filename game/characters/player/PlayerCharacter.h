#pragma once
#include "engine/motion/Tween.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Engine {
class CharacterController;
}

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
}  // namespace Zolt::Core

namespace Tidewell {

class CollectedCurrencyShow;
struct IPlayerInteractObject;
struct IPlayerStatsInfoProvider;
struct IPlayerWorkplace;
class ProductsStackWithBounce;
class VibrationBridge;

// The character the player controls. Its speed and carrying capacity follow IPlayerStatsInfoProvider.
class PlayerCharacter : public BaseCharacterWithProductHolder {
 public:
  using Super = BaseCharacterWithProductHolder;
  DECLARE_FIELDS(PlayerCharacter);
  void Construct(IPlayerStatsInfoProvider& statsController, AudioService& audioService,
                 VibrationBridge& vibrationBridge, AnalyticsService& analyticsService);
  void Initialize() override;
  void Dispose() override;
  void Update();

  BaseProductsHolder& ProductsHolder() const override;

  // Repeats the object's interaction step in the background until `triggerToken` is cancelled.
  void InteractWithShopObject(IPlayerInteractObject& interactiveObject, CancellationToken triggerToken);
  // Returns the carried products to their sources. The player takes up none until he has worked, or gone a step and
  // stopped, unless he stands where a tutorial leads him, or where other goods were refused to him.
  void PutBackProducts(CancellationToken token);
  // True until he may take goods again.
  bool HasJustPutBack() const { return _hasJustPutBack; }
  // Sent once or repeatedly while the player waits at a place that cannot be used with the current load.
  const Signal& Refused() const { return _refused; }

  // Counts up to `count` above the player's head; completes when the count ends. Money and Meta only.
  Task<> ShowIncome(ConsumableCurrencyTypes type, int count);
  void ShowFinalAmount(ConsumableCurrencyTypes type, int amount);
  // Says above the player's head why a stop has no effect.
  void ShowNotice(const std::string& text);
  // Call it when he has done something where he stands. For the next moments, no object that he could work at there
  // refuses him.
  void RememberWork();
  bool HasJustWorkedHere() const;
  double SecondsSinceWork() const;
  // Whether he has something to do there, or is in the middle of a step of it.
  bool HasWorkAt(const IPlayerWorkplace& place) const;
  // ShowNotice with a sound, for a trigger that refuses him, but not after a short stop, or if he only grazes it.
  void ShowNoticeIfHeStays(std::string text, CancellationToken triggerToken);

  void ChangeSpeedVfxVisualState(bool isActive);
  void ChangeCapacityVfxVisualState(bool isActive);
  void OnPlayerLevelUpOnUi();
  void Test_ClearProducts();

 protected:
  void MoveInternal(glm::vec3 input, float deltaTime) override;

 private:
  Task<> InteractWhileThere(Ref<IPlayerInteractObject> interactiveObject, CancellationToken triggerToken);
  // Whether he has put back what he carried, and the place would fill his hands again.
  bool RefusesGoodsOf(const IPlayerWorkplace& place) const;
  bool CanInteractWith(const IPlayerInteractObject& interactiveObject) const;
  // Whether he turns to another place where he stands, at once or after a longer stop.
  bool TurnToOtherWork();
  void ShowRefusal(const IPlayerInteractObject& interactiveObject, bool saysWhy);
  // Whether a tutorial has sent him with what he carries, so that this place mustn't ask him to put it back.
  bool NeedsHandsForTutorial(const IPlayerInteractObject& place) const;
  // Whether he may have stopped without wanting anything here.
  bool OnlyGrazesTrigger() const;
  Task<> ShowNoticeLater(std::string text, CancellationToken triggerToken);

  static constexpr double SecondsUntilRefusal = 0.4;
  bool CanShowCurrency(ConsumableCurrencyTypes type) const;

  Link<ProductsStackWithBounce> _productsStack;
  Link<CharacterController> _characterController;
  Link<CollectedCurrencyShow> _currencyShower;
  Link<SceneObject> _speedUpAnimationRoot;
  std::vector<Link<SceneObject>> _capacityVfxRoot;
  Link<SceneObject> _levelUpVfx;

  IPlayerStatsInfoProvider* _statsController = nullptr;
  AudioService* _audioService = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  Signal _refused;
  Tween _signShake;
  Task<> _puttingBack;
  bool _hasJustPutBack = false;
  bool _hasLeftPutBackPlace = false;
  glm::vec3 _putBackPlace{0};  // where he stood
  const IPlayerWorkplace* _workedPlace = nullptr;
  glm::vec3 _lastWorkPlace{0};  // where he stood
  double _lastWorkTime = std::numeric_limits<double>::lowest();
  CancellationSource _lifecycleCts;
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
