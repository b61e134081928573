#pragma once
#include "engine/data/ConfigRef.h"
#include "framework/services/audio/ScopedSound.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/animation/AnimatorName.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"
#include "game/interactive/converters/IProductsConverterAnimationController.h"
#include "game/interactive/converters/IProductsConverterLoadZone.h"
#include "game/mall/converters/BaseConverterObject.h"
#include "game/mall/converters/ConverterConfigs.h"
#include "game/mall/converters/ConverterUpgradeController.h"

namespace Engine {
class Animator;
class Label;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

class CancellablePlayerTrigger;
class ConverterProductSource;
class ConverterUpgradePopup;
class GameConditionsController;
class InGameTimer;
class OldMallConfigsProviderService;
class ProductsConverterUpgradeIndicatorView;
class PurchaseAreasVfxController;
struct ShopObjectProfileData;
struct StockConfig;
class WorldToUIConverter;

// The sign of a fuel converter: the loaded money and the progress of the running conversion.
class FuelConverterProgressWidget : public Component {
 public:
  DECLARE_FIELDS(FuelConverterProgressWidget);
  void UpdateView(int currentCount, int maxCount);
  // 0 to 1.
  void SetCooldownTimerProgress(float progress);

 private:
  std::string _textFormat = "{0}/{1}";
  Link<Label> _text;
  Link<ProgressBar> _coolDownTimerSlider;
};

// Holds the money of a fuel converter. While the player stands in its trigger, money flows in until the zone is full or
// the money held on entry is spent. The amount is saved.
class FuelConverterLoadZone : public Component, public IProductsConverterLoadZone, public IDisposable {
 public:
  DECLARE_FIELDS(FuelConverterLoadZone);
  void Construct(CurrencyStorage& currencyStorage, AudioService& audioService,
                 PurchaseAreasVfxController& vfxController);
  void Initialize(const std::string& progressId, OldPlayerProgressProfile& progressProfile, int maxCapacity,
                  int recipeRequiredMoneyCount);
  void Dispose() override { _playerEntered.Dispose(); }
  void UpdateMaxCapacity(int maxCapacity);

  // Sent when the money covers one conversion more than before.
  const Signal& ItemLoaded() const override { return _itemLoaded; }
  int GetLoadedCurrencyCount(ConsumableCurrencyTypes currencyType) const override;
  int GetLoadedProductCount(const std::string&) const override { return 0; }
  void WithdrawCurrency(ConsumableCurrencyTypes currencyType, int amount) override;
  void WithdrawProduct(const std::string&, int) override {}

 private:
  Task<> WithDrawMoneyProcessAsync(CancellationToken token);
  void UpdateFillState(int change);

  ConfigRef<LookAtCameraConfig> _cameraRotationConfig;
  ConfigRef<FuelConverterMoneyAreaConfig> _config;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<FuelConverterProgressWidget> _progressWidget;

  CurrencyStorage* _currencyStorage = nullptr;
  AudioService* _audioService = nullptr;
  Weak<PurchaseAreasVfxController> _vfxController;
  std::string _progressId;
  ShopObjectProfileData* _fillState = nullptr;
  int _maxCapacity = 0;
  int _recipeRequiredMoneyCount = 0;
  int _currentRecipeItemLoadCount = 0;  // the conversions that the money covers
  glm::vec3 _initialPos{0};
  Signal _itemLoaded;
  Subscription _playerEntered;
};

// The warehouse's pump: turns money into fuel, also while the game is closed. Its key levels raise the capacity of the
// load zone, not of the outcome.
class FuelConverter : public BaseConverterObject, public IProductsConverterAnimationController {
 public:
  DECLARE_FIELDS(FuelConverter);
  void Construct(OldMallConfigsProviderService& mallConfigsProvider, InGameTimer& gameTimer,
                 DefaultProductConverterUpgradeController::Factory& upgradeControllerFactory,
                 PanelLoader<ConverterUpgradePopup>& upgradePopupLoader, GameConditionsController& conditionsController,
                 AudioService& audioService, WorldToUIConverter& worldToUIConverter);

  // The price of one can.
  int GetRecipeMoneyCount() const;
  // What the next can still costs, besides the money that is in the pump.
  int GetMissingMoneyCount() const;
  std::vector<BaseShopObject*> GetConverterShopObjects(ShopElementType elementType) const override;
  void PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) override;
  void PlayCooldownEffect() override;

 private:
  TimeSpan DefaultProductionTime() const override { return _upgradeController->State().CurrentTimerSeconds; }
  IProductsConverterOutcomeZone& OutcomeZone() override;
  IProductsConverterLoadZone& LoadZone() override { return *_loadZone; }
  IProductsConverterAnimationController& AnimationController() override { return *this; }
  bool ShouldCalculateOfflineConversion() const override { return true; }
  IRequireProductIndicatorView* RequireProductIndicatorView() override { return nullptr; }
  bool CheckStartConversionExtraCondition() const override { return true; }
  void InitializeInternal(const std::string& orderId, const std::string& progressId,
                          IShopObjectParent& shopObjectParent) override;
  void DisposeInternal() override;
  Task<> OnUpgradeZoneEntered() override;
  void OnConversionProcessStateChanged(bool isInProcess) override;

  void OnConverterUpgraded();
  void UpdateHum();

  Link<ConverterProductSource> _outcomeZone;
  Link<FuelConverterLoadZone> _loadZone;
  Link<FuelConverterProgressWidget> _progressWidget;
  bool _hasLimitOutcomeProductsMaxCapacity = false;
  int _maxCapacityOutcomeProducts = 0;
  ConfigRef<ProductsConverterUpgradesConfig> _upgradesConfig;
  Link<ProductsConverterUpgradeIndicatorView> _upgradeIndicatorView;
  ConverterPreviewConfigData _previewModel;
  Link<Animator> _animator;
  AnimatorName _animationStartProductionParam = "start";
  AnimatorName _animationFinishProductionParam = "finish";
  Link<SceneObject> _fuelVfx;

  const StockConfig* _stockConfig = nullptr;
  InGameTimer* _gameTimer = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  PanelLoader<ConverterUpgradePopup>* _upgradePopupLoader = nullptr;
  DefaultProductConverterUpgradeController::Factory* _upgradeControllerFactory = nullptr;
  AudioService* _audioService = nullptr;
  const WorldToUIConverter* _worldToUIConverter = nullptr;
  Ref<DefaultProductConverterUpgradeController> _upgradeController;
  Subscription _conditionDisposable;
  Subscription _timerDisposable;
  Subscription _humWatcher;
  std::optional<ScopedSound<GameSounds>> _hum;
};

}  // namespace Tidewell
