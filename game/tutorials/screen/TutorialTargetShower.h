#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/tutorials/screen/ArrowPointingScreen.h"

namespace Tidewell {

// Points at a world position with a floating arrow, a highlight on the ground and the arrow that circles the player.
// Does nothing until a preparation step has called Initialize().
class TutorialTargetShower : public Object {
 public:
  void Initialize(SceneObject& arrow, SceneObject& highlight, PanelLoader<ArrowPointingScreen>& arrowScreenLoader);

  void ShowTargetArrow(glm::vec3 position);
  void ShowTargetHighlight(glm::vec3 position);
  void ShowTargetHudArrow(glm::vec3 position);
  void HideAll();

 private:
  ArrowPointingScreen* ArrowScreen() const { return _arrowScreenLoader ? _arrowScreenLoader->GetPanel() : nullptr; }

  Weak<SceneObject> _arrowInstance;
  Weak<SceneObject> _targetHighlightInstance;
  PanelLoader<ArrowPointingScreen>* _arrowScreenLoader = nullptr;
};

}  // namespace Tidewell
