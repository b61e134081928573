#pragma once
#include "engine/view/CameraView.h"
#include "game/Game.h"

namespace Tidewell {

// The part of a level that is worth showing, as a rectangle on the ground. A following VirtualCamera stops scrolling
// where an edge of it reaches the edge of the screen's free area, between the counters and the bottom bar. Put one on
// each level; the one enabled last counts.
//
// Parts of the level outside the rectangle are annexes. The bounds grow to include one as the target approaches it. In
// a room, the view is fitted to that from top to bottom, whatever lies around it.
class CameraBounds : public Component {
 public:
  FIELDS(CameraBounds) {
    FIELD(_minimum).Range(-1000, 1000).Tip("world x and z of the corner at the lower left of the screen");
    FIELD(_maximum).Range(-1000, 1000).Tip("world x and z of the corner at the upper right");
    FIELD(_annexes).Tip("parts of the level outside that rectangle, shown only to a target that is near");
    FIELD(_rooms).Tip("places to which the view is fitted from top to bottom while the target is inside");
    FIELD(_lean).Range(0, 5).Tip(
        "how far the camera shifts towards the lower edge, to keep the queues above the bottom bar");
    FIELD(_leanBelowZ).Range(-1000, 1000).Tip("the shift fades out as the target walks up from this world z");
  }

  static const CameraBounds* Current();  // null if none is enabled

  // How far to move `view` along the ground to respect the bounds. Bounds smaller than the free area are centred in it.
  // `target` stays well inside the screen even if it leaves the bounds. The view must look along +z.
  glm::vec3 Correction(const CameraView& view, float aspect, glm::vec3 target) const;

  void Enabled() override;
  void Disabled() override;

 private:
  struct Rectangle {
    FIELDS(Rectangle) {
      FIELD(Minimum).Range(-1000, 1000);
      FIELD(Maximum).Range(-1000, 1000);
    }
    glm::vec2 Minimum{0}, Maximum{0};  // world (x, z)
  };
  struct Room {
    FIELDS(Room) {
      FIELD(Minimum).Range(-1000, 1000);
      FIELD(Maximum).Range(-1000, 1000);
      FIELD(Below).Range(0, 100).Tip("how much is shown beyond the room's lower edge");
      FIELD(Above).Range(0, 100).Tip("how much is shown beyond its upper edge, for what stands high there");
    }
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
