#pragma once
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/foundation/util/CheckType.h"
#include "game/tutorials/BaseTutorialStep.h"

namespace Tidewell {

class PlayerCharacter;

// Returns the player once it is spawned.
Task<Ref<PlayerCharacter>> WaitForPlayer(Ref<ILazyPlayerInstanceProvider> provider, CancellationToken token);

// Base of the steps that watch or restrict the player.
class BasePlayerTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(ILazyPlayerInstanceProvider& provider) { _lazyPlayerInstanceProvider = &provider; }

 protected:
  ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
};

class DisableReturningObjectByPlayerCharacterTutorialStep : public BasePlayerTutorialStep {
 public:
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;
};

class EnableReturningObjectByPlayerCharacterTutorialStep : public BasePlayerTutorialStep {
 public:
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;
};

// Completes when the player has moved for `_durationMoving` seconds without a stop.
class WaitMoveJoystick : public BasePlayerTutorialStep {
 public:
  FIELDS(WaitMoveJoystick) {
    f.Base<BaseTutorialStep>();
    FIELD(_durationMoving).Range(0, 60).Tip("seconds");
  }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  float _durationMoving = 0;
};

// Completes when the number of products that the player carries, of any kind or of one, passes the check.
class WaitPlayerCharacterHasObjectInHand : public BasePlayerTutorialStep {
 public:
  FIELDS(WaitPlayerCharacterHasObjectInHand) {
    f.Base<BaseTutorialStep>();
    FIELD(_typeCheck);
    FIELD(_countProductToCheck).Range(0, 1e6);
    FIELD(_isCheckTypeProduct).Tip("counts only _typeProduct");
    FIELD(_typeProduct).Tip("a product id");
  }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  CheckType _typeCheck = CheckType::GreaterThan;
  int _countProductToCheck = 0;
  bool _isCheckTypeProduct = false;
  std::string _typeProduct;
};

}  // namespace Tidewell
