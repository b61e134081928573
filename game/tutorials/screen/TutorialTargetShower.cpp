/*
 * Places and shows the world arrow, the ground highlight and the arrow screen, each independently
 * of the others. The two marks are held weakly, so one that is gone is skipped.
 */
#include "game/tutorials/screen/TutorialTargetShower.h"

namespace Tidewell {
namespace {

void ShowAt(glm::vec3 position, const Weak<SceneObject>& mark) {
  if (!mark) return;
  // Moved before it is activated, so it does not appear at its previous target.
  mark->SetPosition(position);
  mark->SetActive(true);
}

}  // namespace

void TutorialTargetShower::Initialize(SceneObject& arrow, SceneObject& highlight,
                                      PanelLoader<ArrowPointingScreen>& arrowScreenLoader) {
  _arrowInstance = arrow;
  _targetHighlightInstance = highlight;
  _arrowScreenLoader = &arrowScreenLoader;
}

void TutorialTargetShower::ShowTargetArrow(glm::vec3 position) { ShowAt(position, _arrowInstance); }

void TutorialTargetShower::ShowTargetHighlight(glm::vec3 position) { ShowAt(position, _targetHighlightInstance); }

void TutorialTargetShower::ShowTargetHudArrow(glm::vec3 position) {
  // Looked up at each call, since the loader may have no panel yet. The request is then dropped,
  // not kept for later.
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
