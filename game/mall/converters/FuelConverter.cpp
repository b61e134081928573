/*
 * Takes money from the player and turns it into a product. While the player stands in the trigger,
 * money flows from CurrencyStorage into FuelConverterLoadZone, whose amount lives in the saved
 * profile. Each change made here goes through UpdateFillState, which refreshes the sign and sends
 * ItemLoaded when more conversions are covered. FuelConverter gives both zones to its base class,
 * which calls back for the timer bar, the animation, the effect and the hum. Construct has to come
 * before initialization, which already uses the stored services.
 */
#include "game/mall/converters/FuelConverter.h"

#include "engine/core/FrameLoop.h"
#include "engine/core/ScopeExit.h"
#include "engine/motion/Animator.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyDrain.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/converters/ConverterProductSource.h"
#include "game/mall/converters/ConverterUpgradeIndicators.h"
#include "game/mall/popups/LevelUpgradePopups.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {

constexpr ConsumableCurrencyTypes Money = ConsumableCurrencyTypes::Money;

void FuelConverterProgressWidget::DescribeFields(FieldList<FuelConverterProgressWidget>& f) {
  FIELD(_textFormat).Tip("{0}: loaded money, {1}: capacity");
  FIELD(_text).Required();
  FIELD(_coolDownTimerSlider).Required();
}

void FuelConverterProgressWidget::UpdateView(int currentCount, int maxCount) {
  _text->SetText(_textFormat, currentCount, maxCount);
}

void FuelConverterProgressWidget::SetCooldownTimerProgress(float progress) { _coolDownTimerSlider->SetValue(progress); }

// ---- FuelConverterLoadZone

void FuelConverterLoadZone::DescribeFields(FieldList<FuelConverterLoadZone>& f) {
  FIELD(_cameraRotationConfig);
  FIELD(_config).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_progressWidget).Required();
}

void FuelConverterLoadZone::Construct(CurrencyStorage& currencyStorage, AudioService& audioService,
                                      PurchaseAreasVfxController& vfxController) {
  _currencyStorage = &currencyStorage;
  _audioService = &audioService;
  _vfxController = &vfxController;
}

// The fill state and the recipe price have to be set before UpdateMaxCapacity, because that call
// already draws the sign and counts the covered conversions. Saved money can therefore send
// ItemLoaded from in here. The trigger is subscribed last, so no payment starts on a half-built
// zone.
void FuelConverterLoadZone::Initialize(const std::string& progressId, OldPlayerProgressProfile& progressProfile,
                                       int maxCapacity, int recipeRequiredMoneyCount) {
  _progressId = progressId;
  // Points into the profile, so each change of the fill lands there directly and the profile has
  // to outlive the zone.
  _fillState = &progressProfile.ShopObjectFillStates[progressId];
  _recipeRequiredMoneyCount = recipeRequiredMoneyCount;
  _initialPos = Owner().Position();
  UpdateMaxCapacity(maxCapacity);
  _progressWidget->Owner().SetRotation(_cameraRotationConfig->Rotation());
  _playerEntered = _playerTrigger->PlayerEnteredTrigger().Subscribe(
      [this](const PlayerVisit& visit) { StartTask(WithDrawMoneyProcessAsync(visit.Token)); });
}

// A change of 0 leaves the money alone but redraws the sign with the new limit. A payment in
// progress picks the limit up on its next frame.
void FuelConverterLoadZone::UpdateMaxCapacity(int maxCapacity) {
  _maxCapacity = maxCapacity;
  UpdateFillState(0);
}

int FuelConverterLoadZone::GetLoadedCurrencyCount(ConsumableCurrencyTypes currencyType) const {
  return currencyType == Money ? _fillState->CurrentFill.Get() : 0;
}

// A negative change lets the sign and the covered count follow. The result isn't clamped, so the
// amount must not exceed the loaded money. Other currencies are ignored.
void FuelConverterLoadZone::WithdrawCurrency(ConsumableCurrencyTypes currencyType, int amount) {
  if (currencyType == Money) UpdateFillState(-amount);
}

// Example with a price of 50: going from 40 to 110 raises the covered count from 0 to 2 and sends
// one signal, not two. A withdrawal of 50 then leaves 60 and stores 1 without a signal, so
// reaching 100 later signals again. With a price of 0 the count stays 0 and nothing is sent.
void FuelConverterLoadZone::UpdateFillState(int change) {
  Property<int>& fill = _fillState->CurrentFill;
  fill = fill + change;
  _progressWidget->UpdateView(fill, _maxCapacity);
  // Stored before the signal, because the strategy withdraws inside it.
  const int covered = _recipeRequiredMoneyCount > 0 ? fill / _recipeRequiredMoneyCount : 0;
  if (covered > std::exchange(_currentRecipeItemLoadCount, covered)) _itemLoaded.Send();
}

Task<> FuelConverterLoadZone::WithDrawMoneyProcessAsync(CancellationToken token) {
  _vfxController->ShowPaymentVfx(Money, _initialPos);
  // Runs on the early return too. The controller is held weakly and may be gone by then.
  const ScopeExit hideEffect([this] {
    if (_vfxController) _vfxController->HidePaymentVfx(Money);
  });
  // The drain takes its speed from the whole capacity. The room changes between frames, as conversions start.
  int room = _maxCapacity;
  CurrencyDrain drain(*_currencyStorage, Money, room, _config->FillTimeToFullCapacity,
                      {"fill_fuel_converter", _progressId, _initialPos});
  // With a capacity of 200 and 60 loaded, the room drops from 200 to 140 here. This has to come
  // before IsOver, or a full zone would still look empty.
  room = _maxCapacity - _fillState->CurrentFill;
  if (drain.IsOver()) co_return;

  const ScopedSound sound(*_audioService, GameSounds::MoneySpendSound);
  while (!drain.IsOver()) {
    if (const int paid = drain.Flow(Time::Delta()); paid > 0) UpdateFillState(paid);
    co_await NextFrame(token);
    room = _maxCapacity - _fillState->CurrentFill;
  }
}

// ---- FuelConverter

void FuelConverter::DescribeFields(FieldList<FuelConverter>& f) {
  f.Base<BaseConverterObject>();
  FIELD(_outcomeZone).Required();
  FIELD(_loadZone).Required();
  FIELD(_progressWidget).Required();
  FIELD(_hasLimitOutcomeProductsMaxCapacity);
  FIELD(_maxCapacityOutcomeProducts).Range(0, 1e6);
  FIELD(_upgradesConfig).Required();
  FIELD(_upgradeIndicatorView).Required();
  FIELD(_previewModel);
  FIELD(_animator).Required();
  FIELD(_animationStartProductionParam);
  FIELD(_animationFinishProductionParam);
  FIELD(_fuelVfx).Required().Tip("plays when it is activated");
}

void FuelConverter::Construct(OldMallConfigsProviderService& mallConfigsProvider, InGameTimer& gameTimer,
                              DefaultProductConverterUpgradeController::Factory& upgradeControllerFactory,
                              PanelLoader<ConverterUpgradePopup>& upgradePopupLoader,
                              GameConditionsController& conditionsController, AudioService& audioService,
                              WorldToUIConverter& worldToUIConverter) {
  _stockConfig = &mallConfigsProvider.StockConfig();
  _gameTimer = &gameTimer;
  _upgradeControllerFactory = &upgradeControllerFactory;
  _upgradePopupLoader = &upgradePopupLoader;
  _conditionsController = &conditionsController;
  _audioService = &audioService;
  _worldToUIConverter = &worldToUIConverter;
}

IProductsConverterOutcomeZone& FuelConverter::OutcomeZone() { return *_outcomeZone; }

std::vector<BaseShopObject*> FuelConverter::GetConverterShopObjects(ShopElementType elementType) const {
  if (elementType != ShopElementType::Generator) return {};
  return {&*_outcomeZone};
}

// Gives 0 if the recipe asks for no money.
int FuelConverter::GetRecipeMoneyCount() const {
  const auto currencies = Recipe().RequiredCurrencies();
  const auto money = std::ranges::find(currencies, Money, &CurrencyRecipeItem::CurrencyType);
  return money != currencies.end() ? money->Count : 0;
}

// A price of 50 with 20 loaded leaves 30; with 80 loaded the difference is negative and 0 is
// returned.
int FuelConverter::GetMissingMoneyCount() const {
  return std::max(GetRecipeMoneyCount() - _loadZone->GetLoadedCurrencyCount(Money), 0);
}

void FuelConverter::InitializeInternal(const std::string& orderId, const std::string& progressId,
                                       IShopObjectParent& shopObjectParent) {
  // Has to exist before the load zone is initialized, which takes its capacity from the
  // controller's state.
  _upgradeController = _upgradeControllerFactory->Create(progressId, orderId, *_upgradesConfig);
  LifecycleDisposable() += _upgradeController->ConverterUpgraded().Subscribe([this] { OnConverterUpgraded(); });
  _outcomeZone->SetMaxCapacity(_hasLimitOutcomeProductsMaxCapacity ? std::optional(_maxCapacityOutcomeProducts)
                                                                   : std::nullopt);
  // The two suffixes keep the zones apart in the saved progress; changing one would cut existing
  // saves off from their data.
  _outcomeZone->Initialize(shopObjectParent, progressId + "_outcome");
  _loadZone->Initialize(progressId + "_load", shopObjectParent.ProgressProfile(),
                        _upgradeController->State().CurrentCapacityLimit, GetRecipeMoneyCount());
  // An order with a condition shows its upgrade zone once that condition holds, one without shows
  // it right away.
  if (const auto* condition = _stockConfig->TryGetFuelConverterUpgradeAreaCondition(orderId))
    _conditionDisposable =
        WhenTrue(_conditionsController->ObserveCondition(*condition), [this] { ShowUpgradeZone(true); });
  else
    ShowUpgradeZone(true);
  _progressWidget->SetCooldownTimerProgress(0);
  _upgradeIndicatorView->Initialize(*_upgradeController);
  _fuelVfx->SetActive(false);
}

void FuelConverter::DisposeInternal() {
  if (_upgradeIndicatorView) _upgradeIndicatorView->Dispose();
  if (_upgradeController) _upgradeController->Dispose();
  _timerDisposable.Dispose();
  if (_outcomeZone) _outcomeZone->Dispose();
  if (_loadZone) _loadZone->Dispose();
  _conditionDisposable.Dispose();
  OnConversionProcessStateChanged(false);
}

// The bar shows the elapsed share: of 10 seconds with 4 left, 1 - 4 / 10 = 0.6. The early return
// also keeps a time of 0 out of that division.
void FuelConverter::PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) {
  const auto seconds = static_cast<float>(targetTime.TotalSeconds());
  if (token.IsCancelled() || seconds <= 0) return;
  _timerDisposable = _gameTimer->StartTimer(
      seconds, [] {}, [this, seconds](float left) { _progressWidget->SetCooldownTimerProgress(1 - left / seconds); });
  _animator->SetTrigger(_animationStartProductionParam);
}

void FuelConverter::PlayCooldownEffect() {
  // The timer may have one update left, which would fill the bar again.
  _timerDisposable.Dispose();
  _progressWidget->SetCooldownTimerProgress(0);
  _animator->SetTrigger(_animationFinishProductionParam);
  // Switching off first makes the effect start anew even if it is still active from the previous
  // conversion.
  _fuelVfx->SetActive(false);
  _fuelVfx->SetActive(true);
}

// The hum isn't started here: UpdateHum decides on each physics step whether it should sound. Both
// have to go on a stop, as a watcher left behind would start the hum again.
void FuelConverter::OnConversionProcessStateChanged(bool isInProcess) {
  if (isInProcess) {
    _humWatcher = FrameLoop::Get().EveryPhysicsStep.Subscribe([this] { UpdateHum(); });
  } else {
    _humWatcher.Dispose();
    _hum.reset();
  }
}

// Sounds only while the converter is in the camera's view. The IsAlive test comes first, because
// the position is read from the owner. An existing hum is left running, so it doesn't restart on
// each step.
void FuelConverter::UpdateHum() {
  if (!IsAlive() || !_worldToUIConverter->IsInCameraFrustum(Owner().Position()))
    _hum.reset();
  else if (!_hum)
    _hum.emplace(*_audioService, GameSounds::FuelConverterSound);
}

Task<> FuelConverter::OnUpgradeZoneEntered() {
  const Ref<ConverterUpgradePopup> popup = co_await _upgradePopupLoader->LoadPanel();
  popup->SetData(_previewModel, *_upgradeController);
  _upgradeIndicatorView->SetForceHide(true);
  co_await popup->ShowAndWaitForResult();
  _upgradeIndicatorView->SetForceHide(false);
}

// The load zone gets the new limit before the conversion is tried; the loaded money stays the
// same.
void FuelConverter::OnConverterUpgraded() {
  _loadZone->UpdateMaxCapacity(_upgradeController->State().CurrentCapacityLimit);
  TryStartConversion();
}

}  // namespace Tidewell
