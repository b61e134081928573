/*
 * Binds the HUD button to the monthly card's state for as long as its screen is shown. Created()
 * watches the Panel above: Showing makes the subscriptions and Hide drops them. In between, the
 * manager's state drives the icon, the visibility, the discount label and the timer text. A press
 * gives sound and vibration and leaves the decision about the popup to the manager.
 */
#include "game/store/offers/monthly/InappMonthlyCardHudButtonController.h"

#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioInvoker.h"
#include "framework/ui/Panel.h"
#include "game/foundation/bridges/VibrationInvoker.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"

namespace Tidewell {

void InappMonthlyCardHudButtonController::DescribeFields(FieldList<InappMonthlyCardHudButtonController>& f) {
  FIELD(_notificationIcon).Required().Tip("shown while today's reward can be claimed");
  FIELD(_audioInvoker).Required();
  FIELD(_vibrationInvoker).Required();
  FIELD(_discountLabel).Required();
  FIELD(_discountPercentText).Required();
  FIELD(_discountTimerText).Required();
}

void InappMonthlyCardHudButtonController::Construct(InappMonthlyCardConfig& config,
                                                    InappMonthlyCardManager& monthlyCardManager) {
  _config = &config;
  _monthlyCardManager = &monthlyCardManager;
}

void InappMonthlyCardHudButtonController::Created() {
  const Panel* screen = Owner().GetInParents<Panel>();
  // Without a Panel above, nothing is subscribed and the button stays as its template left it.
  if (!screen) return;
  _screenState = screen->State().Subscribe([this](PanelState state) {
    if (state == PanelState::Showing) Initialize();
    if (state == PanelState::Hide) Dispose();
  });
}

void InappMonthlyCardHudButtonController::Destroyed() {
  // Stops the screen's events first, so that no Showing can subscribe again after Dispose().
  _screenState.Dispose();
  Dispose();
}

void InappMonthlyCardHudButtonController::Initialize() {
  const IReadOnlyInappMonthlyCardState& state = _monthlyCardManager->State();
  _rxDisposables += state.RxIsDailyRewardAvailable().Subscribe(
      [this](bool isAvailable) { _notificationIcon->SetActive(isAvailable); });
  _rxDisposables += state.RxIsPurchased().Subscribe([this](bool) { OnMonthlyCardStateChanged(); });
  // Leads to the same method as the subscription above, which already runs it for the current
  // state. The method reads both values, so this one needs changes alone.
  _rxDisposables += state.RxIsAvailableForPurchase().SubscribeToChanges([this](bool) { OnMonthlyCardStateChanged(); });
  _rxDisposables +=
      state.RxIsDiscountActive().Subscribe([this](bool isActive) { OMonthlyCardDiscountStateChanged(isActive); });
  _rxDisposables += state.ObsDiscountTimerTextChanged().Subscribe(
      [this](const std::string& text) { _discountTimerText->SetText(text); });
}

void InappMonthlyCardHudButtonController::Dispose() { _rxDisposables.Clear(); }

void InappMonthlyCardHudButtonController::OnMonthlyCardStateChanged() {
  const IReadOnlyInappMonthlyCardState& state = _monthlyCardManager->State();
  // Hiding the button keeps its subscriptions, so a later change of state can show it again.
  Owner().SetActive(state.RxIsPurchased() || state.RxIsAvailableForPurchase());
}

void InappMonthlyCardHudButtonController::OMonthlyCardDiscountStateChanged(bool isActive) {
  _discountLabel->SetActive(isActive);
  _discountTimerText->Owner().SetActive(isActive);
  // With the default format, 30 becomes "-30%".
  _discountPercentText->SetText(_config->DiscountPercentString());
}

void InappMonthlyCardHudButtonController::PointerClicked(const PointerEvent&) {
  _audioInvoker->InvokeAudio();
  _vibrationInvoker->InvokeVibration();
  _monthlyCardManager->TryShowMonthlyCardPopup();
}

}  // namespace Tidewell
