#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/tutorials/BaseTutorialStep.h"
#include "game/tutorials/screen/TutorialScreen.h"

namespace Tidewell {

struct ILazyPlayerInstanceProvider;
struct ITutorialUIObject;
class TutorialUIObjectsRegister;

// Base of the steps that drive TutorialScreen.
class BaseScreenTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(PanelLoader<TutorialScreen>& tutorialScreenLoader) { _tutorialScreenLoader = &tutorialScreenLoader; }

 protected:
  // Null until a preparation step has loaded it.
  TutorialScreen* GetScreen() const { return _tutorialScreenLoader->GetPanel(); }
  Task<> LoadAndShowScreen();
  enum class OtherTaps { Blocked, Allowed };
  // The pointer and its click limitation stay until the subscription is disposed.
  [[nodiscard]] Subscription PointAt(const ITutorialUIObject& element, OtherTaps otherTaps = OtherTaps::Blocked);

 private:
  PanelLoader<TutorialScreen>* _tutorialScreenLoader = nullptr;
};

// Shows the tutorial screen in a module that has no arrow screen. Ignores cancellation.
class MapPrepareTutorialStepsTutorialStep : public BaseScreenTutorialStep {
 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken) override { return LoadAndShowScreen(); }
};

class ShowTutorialMessageTutorialStep : public BaseScreenTutorialStep {
 public:
  FIELDS(ShowTutorialMessageTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_message).Required();
  }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  std::string _message;
};

class HideTutorialMessageTutorialStep : public BaseScreenTutorialStep {
 public:
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;
};

class ShowTutorialJoystickTutorialStep : public BaseScreenTutorialStep {
 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;
};

class HideTutorialJoystickTutorialStep : public BaseScreenTutorialStep {
 public:
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;
};

// Waits for a click on a registered element, optionally with the pointer on it and every other touch blocked. Completes
// at once if no element has the id.
class WaitClickByUiObject : public BaseScreenTutorialStep {
 public:
  using Super = BaseScreenTutorialStep;
  FIELDS(WaitClickByUiObject) {
    f.Base<BaseTutorialStep>();
    FIELD(_tutorialObjectId);
    FIELD(_isShowPointer);
  }
  void Construct(TutorialUIObjectsRegister& objectsRegister) { _tutorialUIObjectsRegister = &objectsRegister; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

  std::string _tutorialObjectId = "none";
  bool _isShowPointer = false;
  TutorialUIObjectsRegister* _tutorialUIObjectsRegister = nullptr;
};

// Points at the HUD's "Put back" until the player carries nothing.
class WaitPutBackTutorialStep : public BaseScreenTutorialStep {
 public:
  using Super = BaseScreenTutorialStep;
  void Construct(ILazyPlayerInstanceProvider& playerProvider, TutorialUIObjectsRegister& objectsRegister);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  ILazyPlayerInstanceProvider* _playerProvider = nullptr;
  TutorialUIObjectsRegister* _tutorialUIObjectsRegister = nullptr;
};

}  // namespace Tidewell
