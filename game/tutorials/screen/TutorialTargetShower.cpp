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
  _arrowPosition = position;
  UpdateMarks();
}

void TutorialTargetShower::ShowTargetHighlight(glm::vec3 position) {
  _highlightPosition = position;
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
  _arrowPosition = _highlightPosition = std::nullopt;
  UpdateMarks();
}

void TutorialTargetShower::UpdateMarks() {
  const auto place = [this](const Weak<SceneObject>& mark, const std::optional<glm::vec3>& position) {
    if (!mark) return;
    if (position) mark->SetPosition(*position);
    mark->SetActive(position && !_isSuspended);
  };
  place(_arrowInstance, _arrowPosition);
  place(_targetHighlightInstance, _highlightPosition);
}

}  // namespace Tidewell
