#include "game/tutorials/screen/TutorialTargetShower.h"

namespace Tidewell {

namespace {

void ShowAt(SceneObject* object, glm::vec3 position) {
  if (!object) return;
  object->SetPosition(position);
  object->SetActive(true);
}

}  // namespace

void TutorialTargetShower::Initialize(SceneObject& arrow, SceneObject& highlight,
                                      PanelLoader<ArrowPointingScreen>& arrowScreenLoader) {
  _arrowInstance = arrow;
  _targetHighlightInstance = highlight;
  _arrowScreenLoader = &arrowScreenLoader;
}

void TutorialTargetShower::ShowTargetArrow(glm::vec3 position) { ShowAt(_arrowInstance.Get(), position); }

void TutorialTargetShower::ShowTargetHighlight(glm::vec3 position) { ShowAt(_targetHighlightInstance.Get(), position); }

void TutorialTargetShower::ShowTargetHudArrow(glm::vec3 position) {
  ArrowPointingScreen* screen = ArrowScreen();
  if (!screen) return;
  screen->Initialize(position);
  screen->ShowArrow();
}

void TutorialTargetShower::HideAll() {
  if (ArrowPointingScreen* screen = ArrowScreen()) screen->HideArrow();
  if (_arrowInstance) _arrowInstance->SetActive(false);
  if (_targetHighlightInstance) _targetHighlightInstance->SetActive(false);
}

}  // namespace Tidewell
