#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/foundation/util/CheckType.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class BaseProductsHolder;
class CancellablePlayerTrigger;
class CurrencyStack;
class PlayerCharacterPopup;
class TriggerTransmitter;
class VisitorsSpawner;

// For steps to poll, so that a popup that is closed before it is fully shown does not leave them waiting on a dead
// panel. False for null.
bool IsFullyShown(const Panel* panel);

// Adds money to a pile. It acts only in play, so a resumed tutorial does not pay again.
class PutCurrencyIncomeTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(PutCurrencyIncomeTutorialStep);
  int StartValue() const { return _startValue; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<CurrencyStack> _stack;
  int _startValue = 0;
};

// Completes when the amount that a pile would pay passes the check.
class WaitCurrencyStackChangeStateTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitCurrencyStackChangeStateTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<CurrencyStack> _currencyStack;
  CheckType _typeCheck = CheckType::GreaterThan;
  int _countCurrencyToCheck = 0;
};

// Holds a spawner's visitors back, or releases them.
class ChangeEnablingVisitorSpawnerTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(ChangeEnablingVisitorSpawnerTutorialStep);
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  Link<VisitorsSpawner> _visitorsSpawner;
  bool _isEnabled = false;
  bool _isDisabled = false;
};

// Completes when the number of products in a holder passes the check.
class WaitChangeCapacityProductsHolder : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitChangeCapacityProductsHolder);
  bool CheckCountProduct(int count) const { return PassesCheck(count, _typeCheck, _countProductToCheck); }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<BaseProductsHolder> _productsHolder;
  CheckType _typeCheck = CheckType::GreaterThan;
  int _countProductToCheck = 0;
};

// Completes at the next entry of any collider; one that is already inside does not count.
class WaitTriggerTransmitterDetectedTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitTriggerTransmitterDetectedTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<TriggerTransmitter> _triggerTransmitter;
};

// Completes the next time the trigger reports the player.
class WaitEnterCancellablePlayerTriggerTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitEnterCancellablePlayerTriggerTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<CancellablePlayerTrigger> _cancellablePlayerTrigger;
};

// Completes when the player's upgrade popup is fully shown.
class WaitOpenedPlayerCharacterUpgradePanel : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(PanelLoader<PlayerCharacterPopup>& loader);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  PanelLoader<PlayerCharacterPopup>* _playerUpgradesPanelLoader = nullptr;
};

}  // namespace Tidewell
