/*
 * Carries out the single actions that the planners run one after another. The popup actions wait
 * for a free screen and complete when their popup has closed or, for offline income, has begun to
 * hide, which holds the planner back from its next entry. Two others only switch on an object that
 * goes on working by itself, and complete at once. The last one takes the camera to a purchase
 * area and then returns it to the player.
 */
#include "game/app/planners/PlannerActions.h"

#include "engine/ui/widgets/Joystick.h"
#include "framework/ui/PanelLoader.h"
#include "game/app/planners/ActionPlanners.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/foundation/session/PlayerInputLock.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalsPopup.h"
#include "game/interactive/purchase/IOpenPurchaseArea.h"
#include "game/interactive/purchase/PurchaseAreasRegister.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/mall/offline/OfflineMallIncomePopup.h"
#include "game/store/offers/endless/InappEndlessOffersManager.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"
#include "game/store/offers/special/InappSpecialOffersScheduler.h"
#include "game/ui/NoIntersectingScreensTracker.h"

namespace Tidewell {

Task<> PopupActionByPlanner::WaitForFreeScreen() {
  // Without a tracker there is nothing to wait for; the empty task lets callers await the result
  // in both cases.
  return _screensTracker ? _screensTracker->WaitForNoIntersectingScreens() : Task<>();
}

void ShowerOfflineIncomePopupActionByPlanner::Construct(OfflineMallIncomeCounter& counter,
                                                        PanelLoader<OfflineMallIncomePopup>& popupLoader,
                                                        NoIntersectingScreensTracker& screensTracker) {
  _counter = &counter;
  _popupLoader = &popupLoader;
  _screensTracker = &screensTracker;
}
Task<> ShowerOfflineIncomePopupActionByPlanner::ExecuteAsync(CancellationToken) {
  // Without income the action ends before the wait and the loading, and the planner moves on to
  // its next entry.
  if (!_counter->HasOfflineIncomeCurrency()) co_return;
  co_await _screensTracker->WaitForNoPanels();
  const auto popup = co_await _popupLoader->LoadPanel();
  // Must come before `Show`, so that the popup already has its counter when it appears.
  popup->Setup(*_counter);
  popup->Show();
  // The absence is paid when the popup starts to hide. The tracking must restart before anything can be saved.
  co_await popup->State().WaitFor(IsHiddenOrHiding);
}

Task<> ShowerOffersPopupActionByPlanner::ExecuteAsync(CancellationToken) {
  co_await WaitForFreeScreen();
  co_await _scheduler->TryShowOfferPopupAndWaitForCloseOfferAsync();
}

Task<> ShowerMonthCardPopupActionByPlanner::ExecuteAsync(CancellationToken) {
  co_await WaitForFreeScreen();
  // Read after the wait, so a card bought while another screen was open is not offered again.
  if (!_manager->State().RxIsPurchased()) co_await _manager->TryShowMonthlyCardPopupAndWaitHideAsync();
}

Task<> RunTrackingPlayerOfflineIncomeActivityActionByPlaner::ExecuteAsync(CancellationToken token) {
  if (!token.IsCancelled()) _activity->StartTrackingActivity();
  // This is not a coroutine: the work is done before the return, and the empty task gives the
  // planner nothing to wait for.
  return {};
}

Task<> ActivateMallApplicationFocusActionByPlaner::ExecuteAsync(CancellationToken token) {
  // `Activated` subscribes to focus events, so it is left out once the token is cancelled and the
  // planner is closing down.
  if (!token.IsCancelled()) _planner->Activated();
  return {};
}

void ShowNextMallPopupByPlanner::Construct(GameGoalsController& goalsController,
                                           PanelLoader<GoalsPopup>& goalsPopupLoader) {
  _goalsController = &goalsController;
  _goalsPopupLoader = &goalsPopupLoader;
}
Task<> ShowNextMallPopupByPlanner::ExecuteAsync(CancellationToken) {
  // Decided before the wait and not asked again after it. While goals remain, the popup is not
  // even loaded.
  if (!_goalsController->IsFullCompleted()) co_return;
  co_await WaitForFreeScreen();
  const auto popup = co_await _goalsPopupLoader->LoadPanel();
  co_await popup->ShowAndWaitForHideAsync();
}

Task<> ShowEndlessOffersActionByPlanner::ExecuteAsync(CancellationToken) {
  co_await WaitForFreeScreen();
  co_await _manager->TryShowOfferPopupAndWaitHideAsync();
}

void ShowerLastPurchaseZoneActionByPlanner::Construct(Container& container,
                                                      PurchaseAreasRegister& purchaseAreasRegister,
                                                      ActionsPlannerConfig& config,
                                                      ICamerasSpecification& camerasSpecification, Joystick* joystick) {
  _container = &container;
  _purchaseAreasRegister = &purchaseAreasRegister;
  _config = &config;
  // Fetched once and kept as a pointer, so the camera controller has to outlive this action.
  _cameraController = &camerasSpecification.CameraController();
  _joystick = joystick;
}

Task<> ShowerLastPurchaseZoneActionByPlanner::ExecuteAsync(CancellationToken token) {
  IOpenPurchaseArea* area = nullptr;
  // Leaves before the highlight is created and the input is locked, so there is nothing to undo.
  if (!_purchaseAreasRegister->TryGetLastOpenPurchaseArea(area)) co_return;
  // Copied before the first await, because the area is a plain pointer that may no longer be valid
  // once the camera has moved. Nothing below uses `area` again.
  const Place place{area->AreaIndicator().Position(), area->AreaIndicator().Rotation()};
  // Created ahead of the camera's move but shown only by `SetActive` after it. The weak reference
  // is tested at each use, because the object can be destroyed during the awaits.
  const Weak<SceneObject> highlight =
      _config->PurchaseAreaHighlightVfxPrefab.Instantiate(*_container, nullptr, place, false);

  // Lives in the coroutine until it ends, so the lock covers the whole trip, including the
  // camera's way back to the player.
  const PlayerInputLock inputLock(_joystick.Get());

  // Cancellation is swallowed at each step so that the highlight is destroyed and the camera returns to the player.
  co_await WasCancelled(_cameraController->FocusToPlayerAsync(token));
  co_await WasCancelled(_cameraController->FocusToPurchaseAreaTask(place.Position + _config->PurchaseAreaFocusOffset,
                                                                   _config->PurchaseAreaCameraDistance, token));
  if (highlight) highlight->SetActive(true);
  // The highlight stays visible for this time, 1.5 seconds by default. Cancellation cuts the rest
  // short, and the next line still removes the highlight.
  co_await WasCancelled(Rest(_config->PurchaseAreaCameraFocusTimeSeconds, token));
  if (highlight) highlight->Destroy();
  co_await WasCancelled(_cameraController->FocusToPlayerAsync(token));
}

// Gives the timed wait the form of a `Task`, like the camera moves, so that `WasCancelled` can
// wrap it in the same way.
Task<> ShowerLastPurchaseZoneActionByPlanner::Rest(float seconds, CancellationToken token) {
  co_await Seconds(seconds, std::move(token));
}

}  // namespace Tidewell
