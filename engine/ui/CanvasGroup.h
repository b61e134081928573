#pragma once
#include "engine/world/Component.h"

namespace Engine {

// Sets opacity, interactability and hit testing for a whole UI subtree.
class CanvasGroup : public Component {
 public:
  FIELDS(CanvasGroup) {
    FIELD(_alpha).Range(0, 1);
    FIELD(_isInteractable).Tip("false disables the buttons and sliders in this subtree");
    FIELD(_blocksPointers).Tip("false lets touches pass through this subtree");
  }

  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { _alpha = std::clamp(alpha, 0.0f, 1.0f); }
  bool IsInteractable() const { return _isInteractable; }
  void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
  bool BlocksPointers() const { return _blocksPointers; }
  void SetBlocksPointers(bool blocks) { _blocksPointers = blocks; }
  // Nobody can have aimed at what is still appearing, so a touch that begins there clicks nothing.
  void SetAppearing(bool isAppearing) { _isAppearing = isAppearing; }

  // The combined values of all enabled groups on the object and its ancestors.
  static bool IsInteractableAt(const SceneObject& object);
  static float AlphaAt(const SceneObject& object);
  static bool IsAppearingAt(const SceneObject& object);

 private:
  float _alpha = 1;
  bool _isInteractable = true;
  bool _blocksPointers = true;
  bool _isAppearing = false;
};

}  // namespace Engine
