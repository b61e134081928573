/*
 * Tutorial steps that act on objects in the scene or wait for them. Waiting steps suspend in
 * DoAndWaitProtectedAsync() on an observable, an event or a polled condition, and complete when it
 * returns. The spawner step acts in OnCompletedTutorial() instead, so it takes effect at
 * completion.
 */
#include "game/tutorials/steps/ObjectSteps.h"

#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/npc/VisitorsSpawner.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/ui/popups/PlayerCharacterPopup.h"

namespace Tidewell {

// Only the state Show counts, so a panel in any other state, such as a transition, does not pass.
bool IsFullyShown(const Panel* panel) { return panel && panel->State().Get() == PanelState::Show; }

void PutCurrencyIncomeTutorialStep::DescribeFields(FieldList<PutCurrencyIncomeTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_stack).Required();
  FIELD(_startValue).Range(0, 1e9);
}

Task<> PutCurrencyIncomeTutorialStep::DoAndWaitProtectedAsync(CancellationToken) {
  // Adds to what the pile holds rather than setting it. Nothing is awaited, so the task returned
  // is already complete.
  _stack->AddRawIncome(_startValue);
  return {};
}

void WaitCurrencyStackChangeStateTutorialStep::DescribeFields(FieldList<WaitCurrencyStackChangeStateTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_currencyStack).Required();
  FIELD(_typeCheck);
  FIELD(_countCurrencyToCheck).Range(0, 1e9);
}

Task<> WaitCurrencyStackChangeStateTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // With the default check, greater than 0, an income of 0 keeps the step waiting and 1 completes
  // it.
  const auto passes = [this](int income) { return PassesCheck(income, _typeCheck, _countCurrencyToCheck); };
  co_await _currencyStack->RxCurrentFinalIncome().WaitFor(passes, token);
}

void ChangeEnablingVisitorSpawnerTutorialStep::DescribeFields(FieldList<ChangeEnablingVisitorSpawnerTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_visitorsSpawner).Required();
  FIELD(_isEnabled);
  FIELD(_isDisabled);
}

void ChangeEnablingVisitorSpawnerTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  // Applies whatever isAfterSavedCompleted says, so the spawner is also set when a completed step
  // is restored. With both flags set, enabling wins and the error is logged; with neither, the
  // spawner is left alone.
  if (_isEnabled)
    _visitorsSpawner->EnableByTemporarilyDisableSpawning();
  else if (_isDisabled)
    _visitorsSpawner->DisableTemporarilySpawning();
  if (_isEnabled && _isDisabled)
    CoreLogger::LogError("State of ChangeEnablingVisitorSpawnerTutorialStep is enable and disabled. Select some one");
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

void WaitChangeCapacityProductsHolder::DescribeFields(FieldList<WaitChangeCapacityProductsHolder>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_productsHolder).Required();
  FIELD(_typeCheck);
  FIELD(_countProductToCheck).Range(0, 1e6);
}

Task<> WaitChangeCapacityProductsHolder::DoAndWaitProtectedAsync(CancellationToken token) {
  // The holder reports an unsigned count, while the check compares ints. The configured limit of
  // at most a million fits either.
  const auto passes = [this](std::size_t count) { return CheckCountProduct(static_cast<int>(count)); };
  co_await _productsHolder->ProductsCountObservable().WaitFor(passes, token);
}

void WaitTriggerTransmitterDetectedTutorialStep::DescribeFields(
    FieldList<WaitTriggerTransmitterDetectedTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_triggerTransmitter).Required();
}

Task<> WaitTriggerTransmitterDetectedTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // Waits for an event, not a state, so an entry before this step began is missed.
  co_await _triggerTransmitter->TriggerEntered().AsStream().WaitFirst(token);
}

void WaitEnterCancellablePlayerTriggerTutorialStep::DescribeFields(
    FieldList<WaitEnterCancellablePlayerTriggerTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_cancellablePlayerTrigger).Required();
}

Task<> WaitEnterCancellablePlayerTriggerTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  co_await _cancellablePlayerTrigger->PlayerEnteredTrigger().AsStream().WaitFirst(token);
}

void WaitOpenedPlayerCharacterUpgradePanel::Construct(PanelLoader<PlayerCharacterPopup>& loader) {
  _playerUpgradesPanelLoader = &loader;
}

Task<> WaitOpenedPlayerCharacterUpgradePanel::DoAndWaitProtectedAsync(CancellationToken token) {
  // Asks the loader for its panel at each poll instead of keeping the pointer, so a popup that is
  // closed early and opened again is still noticed.
  co_await WaitUntil([this] { return IsFullyShown(_playerUpgradesPanelLoader->GetPanel()); }, token);
}

}  // namespace Tidewell
