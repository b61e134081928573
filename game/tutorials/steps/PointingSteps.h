#pragma once
#include "game/tutorials/screen/ArrowPointingScreen.h"
#include "game/tutorials/steps/ScreenSteps.h"

namespace Engine {
class Joystick;
}

namespace Tidewell {

class CameraRigController;
struct ICamerasSpecification;
struct ILazyPlayerInstanceProvider;
struct TutorialConfig;
class TutorialTargetShower;

// Shows the arrow screen and then the tutorial screen. Ignores cancellation.
class ShopPrepareTutorialStepsTutorialStep : public BaseScreenTutorialStep {
 public:
  using Super = BaseScreenTutorialStep;
  void Construct(PanelLoader<ArrowPointingScreen>& loader) { _arrowPointingScreenLoader = &loader; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

  PanelLoader<ArrowPointingScreen>* _arrowPointingScreenLoader = nullptr;
};

// Shows both screens, and then hands the floating arrow and the highlight to TutorialTargetShower.
class PrepareTutorialStepsTutorialStep : public ShopPrepareTutorialStepsTutorialStep {
 public:
  using Super = ShopPrepareTutorialStepsTutorialStep;
  FIELDS(PrepareTutorialStepsTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_showTargetArrow).Required();
    FIELD(_showTargetHighlight).Required();
  }
  void Construct(TutorialTargetShower& targetShower) { _targetShower = &targetShower; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _showTargetArrow;
  Link<SceneObject> _showTargetHighlight;
  TutorialTargetShower* _targetShower = nullptr;
};

// Points at the position that the target has now; a moving target is not followed.
class ShowTargetArrowTutorialStep : public BaseTutorialStep {
 public:
  class AdditionalSettings {
   public:
    FIELDS(AdditionalSettings) {
      CONFIG_FIELD(IsShowTargetArrow);
      FIELD(IsShowHighlightArrow).Name("_isShowTargetHighlight");
      CONFIG_FIELD(IsShowTargetHudArrow);
    }
    bool IsShowTargetArrow = true;
    bool IsShowHighlightArrow = true;
    bool IsShowTargetHudArrow = true;
  };

  using Super = BaseTutorialStep;
  FIELDS(ShowTargetArrowTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_targetTransform).Required();
    FIELD(_targetArrow3dOffset);
    FIELD(_targetHighlightOffset);
    FIELD(_additionalSettings);
  }
  void Construct(TutorialTargetShower& targetShower) { _targetShower = &targetShower; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _targetTransform;
  glm::vec3 _targetArrow3dOffset{0, 3.5f, 0};
  glm::vec3 _targetHighlightOffset{0, 0.1f, 0};
  AdditionalSettings _additionalSettings;
  TutorialTargetShower* _targetShower = nullptr;
};

class HideTargetArrowTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(TutorialTargetShower& targetShower) { _targetShower = &targetShower; }
  void OnCompletedTutorial(bool isAfterSavedCompleted) override;

 private:
  TutorialTargetShower* _targetShower = nullptr;
};

// Activates a marker of its own and points the arrow screen at it; nothing hides either again. Obsolete: use
// ShowTargetArrowTutorialStep.
class OldShowTargetArrowTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  FIELDS(OldShowTargetArrowTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_arrow).Required();
  }
  void Construct(PanelLoader<ArrowPointingScreen>& loader) { _arrowScreenLoader = &loader; }
  void Created() override { _arrow->SetActive(false); }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _arrow;
  PanelLoader<ArrowPointingScreen>* _arrowScreenLoader = nullptr;
};

// Once no window is open, flies the camera to an object and back, with input blocked, unless the player is near it.
// However the step ends, the camera returns to the player and input is restored.
class MoveCameraToObjectTutorialStep : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  FIELDS(MoveCameraToObjectTutorialStep) {
    f.Base<BaseTutorialStep>();
    FIELD(_focusObject);
    FIELD(_focusOffset);
  }
  void Construct(TutorialConfig& config, ICamerasSpecification& cameras, ILazyPlayerInstanceProvider& playerProvider,
                 PanelHelper& panelHelper, Joystick* joystick);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<SceneObject> _focusObject{"."};
  glm::vec3 _focusOffset{0};

  TutorialConfig* _tutorialConfig = nullptr;
  Weak<CameraRigController> _cameraController;
  ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  const PanelHelper* _panelHelper = nullptr;
  Joystick* _joystick = nullptr;
};

}  // namespace Tidewell
