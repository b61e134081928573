#include "game/tutorials/screen/TutorialTargetShower.h"

#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {

void TutorialTargetShower::Construct(TutorialPlayStateProxy& playState) {
  _suspensionChanged = playState.IsTutorialSuspended.Subscribe([this](bool isSuspended) {
    _isSuspended = isSuspended;
    UpdateMarks();
  });
}

void TutorialTargetShower::Initialize(SceneObject& arrow, SceneObject& highlight,
                                      PanelLoader<ArrowPointingScreen>& arrowScreenLoader) {
  _arrowInstance = arrow;
  _targetHighlightInstance = highlight;
  _arrowScreenLoader = &arrowScreenLoader;
}

void TutorialTargetShower::ShowTargetArrow(glm::vec3 position) {
  if (_arrowInstance) _arrowInstance->SetPosition(position);
  _isArrowShown = true;
  UpdateMarks();
}

void TutorialTargetShower::ShowTargetHighlight(glm::vec3 position) {
  if (_targetHighlightInstance) _targetHighlightInstance->SetPosition(position);
  _isHighlightShown = true;
  UpdateMarks();
}

void TutorialTargetShower::ShowTargetHudArrow(glm::vec3 position) {
  ArrowPointingScreen* screen = ArrowScreen();
  if (!screen) return;
  screen->Initialize(position);
  screen->ShowArrow();
}

void TutorialTargetShower::HideAll() {
  if (ArrowPointingScreen* screen = ArrowScreen()) screen->HideArrow();
  _isArrowShown = _isHighlightShown = false;
  UpdateMarks();
}

void TutorialTargetShower::UpdateMarks() {
  if (_arrowInstance) _arrowInstance->SetActive(_isArrowShown && !_isSuspended);
  if (_targetHighlightInstance) _targetHighlightInstance->SetActive(_isHighlightShown && !_isSuspended);
}

}  // namespace Tidewell
