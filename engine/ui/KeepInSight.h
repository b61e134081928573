#pragma once
#include <set>

#include "engine/draw/Rect.h"
#include "engine/world/SceneObject.h"

namespace Engine {

class Canvas;

// Marks the player's character. Its models, and those below it, are drawn over all signs (world canvases). While it
// stands still, the signs that it covers move up, over its head, unless another sign is in the way. Its own signs lie
// above them, in their order. The one enabled last counts.
class KeepInSight : public Component {
 public:
  static KeepInSight* Current();  // null if none is enabled

  // Advances the signs' Canvas::Shift. Only drawn frames need it: `seconds` is the time since the last call.
  static void LiftSigns(float seconds);

  void Update();
  void Enabled() override;
  void Disabled() override;

 private:
  Rect BodyOnScreen() const;

  glm::vec3 _lastPosition{0};
  float _secondsStill = 0;
  std::set<const Canvas*> _lifted;  // in the last frame; only for comparison, since they may have been destroyed
};

}  // namespace Engine
