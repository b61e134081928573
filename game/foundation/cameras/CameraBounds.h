#pragma once
#include "engine/view/CameraView.h"
#include "game/Game.h"

namespace Tidewell {

// The part of a level that is worth showing, as a rectangle on the ground. A following VirtualCamera stops scrolling
// where an edge of it reaches the edge of the screen's free area, between the counters and the bottom bar. Put one on
// each level; the one enabled last counts.
//
// Parts of the level outside the rectangle are annexes. The bounds grow to include one as the target approaches it. In a
// room, the view is fitted to that from top to bottom, whatever lies around it.
class CameraBounds : public Component {
 public:
  FIELDS(CameraBounds);

  static const CameraBounds* Current();  // null if none is enabled

  // How far to move `view` along the ground to respect the bounds. Bounds smaller than the free area are centred in it.
  // `target` stays well inside the screen even if it leaves the bounds. The view must look along +z.
  glm::vec3 Correction(const CameraView& view, float aspect, glm::vec3 target) const;

  void Enabled() override;
  void Disabled() override;

 private:
  struct Rectangle {
    FIELDS(Rectangle);
    glm::vec2 Minimum{0}, Maximum{0};  // world (x, z)
  };
  struct Room {
    FIELDS(Room);
    glm::vec2 Minimum{0}, Maximum{0};  // world (x, z)
    float Below = 0, Above = 0;
  };
  // The bounds for a target at `feet`.
  Rectangle BoundsAt(glm::vec2 feet) const;

  glm::vec2 _minimum{-1000}, _maximum{1000};
  std::vector<Rectangle> _annexes;
  std::vector<Room> _rooms;
  float _lean = 0, _leanBelowZ = 0;
};

}  // namespace Tidewell
