#include "game/mall/purchase/OldBasePurchaseArea.h"

#include "engine/core/Failure.h"
#include "engine/core/ScopeExit.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/audio/ScopedSound.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/currency/CurrencyDrain.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/VibrationBridge.h"
#include "game/interactive/purchase/GlobalPurchaseAreaBoughtObservable.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/purchase/OldPurchaseAreaIndicator.h"
#include "game/mall/purchase/PurchaseAreaExtrasFill.h"
#include "game/mall/purchase/PurchaseAreasVfxController.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void OldBasePurchaseArea::DescribeFields(FieldList<OldBasePurchaseArea>& f) {
  FIELD(_areaConfig);
  FIELD(_areaIndicator).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_currencyType);
}

void OldBasePurchaseArea::Construct(CurrencyStorage& currencyStorage, AudioService& audioService,
                                    VibrationBridge& vibrationBridge, GameAdsBridge& adsBridge,
                                    OldPlayerProgressProfile& progressProfile,
                                    PurchaseAreasRegister& purchaseAreasRegister,
                                    GlobalPurchaseAreaBoughtObservable& globalBoughtObservable,
                                    PurchaseAreasVfxController& vfxController,
                                    PurchaseAreaExtrasFillManager* extrasFillManager) {
  _currencyStorage = &currencyStorage;
  _audioService = &audioService;
  _vibrationBridge = &vibrationBridge;
  _adsBridge = &adsBridge;
  _progressProfile = &progressProfile;
  _purchaseAreasRegister = &purchaseAreasRegister;
  _globalBoughtObservable = &globalBoughtObservable;
  _vfxController = &vfxController;
  _extrasFillManager = extrasFillManager;
}

SceneObject& OldBasePurchaseArea::AreaIndicator() const { return _areaIndicator->Owner(); }

// ---- opening

void OldBasePurchaseArea::InnerInitialize() { _initialPos = Owner().Position(); }

void OldBasePurchaseArea::SetInitialPrice(int price) {
  _initialAreaPrice = price;
  auto& savedPrices = ProgressCollection();
  if (!savedPrices.Contains(ProgressId())) savedPrices.Set(ProgressId(), price);
  UpdateCurrentPrice(*savedPrices.Find(ProgressId()));
  _areaIndicator->ShowPreview(SoldObject());
}

void OldBasePurchaseArea::UpdateCurrentPrice(int price) {
  _currentAreaPrice = price;
  _areaIndicator->SetPriceText(price);
  _areaIndicator->SetProgress(
      _initialAreaPrice > 0 ? 1 - static_cast<float>(price) / static_cast<float>(_initialAreaPrice) : 1);
}

void OldBasePurchaseArea::InternalActivatePurchasing() {
  _isActivatedPurchasing = true;
  _registeredId = ProgressId();
  _purchaseAreasRegister->RegisterActivatePurchasing(*this);
}

void OldBasePurchaseArea::InternalDeactivatePurchasing() {
  if (!_registeredId.empty()) _purchaseAreasRegister->UnregisterActivatePurchasing(*this);
}

void OldBasePurchaseArea::SubscribeToTriggerEvents() {
  _playerEntered = _playerTrigger->PlayerEnteredTrigger().Subscribe(
      [this](const PlayerVisit& visit) { StartWithdrawMoneyAsync(visit.Token).Forget(); });
}

// ---- payment

Task<> OldBasePurchaseArea::StartWithdrawMoneyAsync(CancellationToken token) {
  if (!_isActivatedPurchasing)
    CoreLogger::LogError("OldBasePurchaseArea", "This area has not been activated for purchasing");
  const bool wasPriceZero = _currentAreaPrice < 1;
  _vibrationBridge->PerformVibration(VibrationPlacement::GrabAndSpendMoney);
  const bool isPaid = co_await WithdrawProcessAsync(token);
  if (token.IsCancelled()) co_return;
  if (!isPaid) co_return OfferExtrasFill();
  ProgressCollection().Set(ProgressId(), 0);
  _adsBridge->ShowInter({.Origin = AdsOrigins::BOUGHT_ZONE, .Item = ProgressId()});
  OnAreaBought(wasPriceZero);
}

Task<bool> OldBasePurchaseArea::WithdrawProcessAsync(CancellationToken token) {
  // Before the balance, so that a player without money still gets what an earlier visit has paid for.
  if (_currentAreaPrice < 1) co_return true;
  if (_currencyStorage->GetSpendableValue(_currencyType) < 1) co_return false;

  ScopedSound sound(*_audioService, MoneySpentSounds());
  {  // the effect ends with the payment, not after the sound has faded
    _vfxController->ShowPaymentVfx(_currencyType, AreaIndicator().Position());
    const ScopeExit hideVfx([vfx = Weak(_vfxController), currency = _currencyType] {
      if (vfx) vfx->HidePaymentVfx(currency);
    });
    CurrencyDrain drain(*_currencyStorage, _currencyType, _currentAreaPrice, _areaConfig->PaymentTime,
                        GetMoneyOperationInfo());
    // The drain lowers the saved balance with every step, so the saved price has to follow at once.
    for (; !drain.IsOver() && !token.IsCancelled(); co_await NextFrame())
      if (drain.Flow(Time::Delta()) > 0) SaveAndShowPrice();
    drain.Finish();
    SaveAndShowPrice();
  }
  sound.Release();
  if (_currentAreaPrice < 1) co_return true;  // the sound isn't a loop and plays to its end
  co_await _audioService->StopSound(MoneySpentSounds());
  co_return false;
}

void OldBasePurchaseArea::SaveAndShowPrice() {
  ProgressCollection().Set(ProgressId(), _currentAreaPrice);
  int& highestPrice = _progressProfile->MaxPurchaseZoneCostBought;
  if (_currentAreaPrice < 1) highestPrice = std::max(highestPrice, _initialAreaPrice);
  if (IsAlive()) UpdateCurrentPrice(_currentAreaPrice);
}

void OldBasePurchaseArea::OfferExtrasFill() {
  if (!_extrasFillManager) return;
  // A saved price is above the full one if the area has become cheaper since.
  const float remainingFill =
      static_cast<float>(_currentAreaPrice) / static_cast<float>(std::max(_currentAreaPrice, _initialAreaPrice));
  _extrasFillManager->TryShowFillWithExtrasBubble(AreaIndicator().Position(), ProgressId(), remainingFill,
                                                  [area = Weak(this)] {
                                                    if (!area || area->_currentAreaPrice < 1) return;
                                                    area->_currentAreaPrice = 0;
                                                    area->SaveAndShowPrice();
                                                    area->OnAreaBought(/*wasPriceZero=*/false);
                                                  });
  _playerExited = _playerTrigger->PlayerExitedTrigger().AsStream().First().Subscribe(
      [manager = Weak(_extrasFillManager)](PlayerCharacter*) {
        if (manager) manager->TryHideFillWithExtrasBubble();
      });
}

void OldBasePurchaseArea::OnAreaBought(bool wasPriceZero) {
  InternalDeactivatePurchasing();
  // The price is paid, so the object must come whatever fails here.
  if (!wasPriceZero) {
    Attempt("the effects of a purchase", [this] {
      _vfxController->ShowSuccessVfx(AreaIndicator().Position());
      _audioService->PlaySound(FeedbackSounds::Building);
    });
    _globalBoughtObservable->InvokePurchaseAreBoughtEvent();
  }
  OnAreaBoughtInternal();
}

}  // namespace Tidewell
