#pragma once
#include "engine/view/CameraView.h"
#include "game/Game.h"

namespace Tidewell {

// The part of a level that is worth showing, as a rectangle on the ground. A following VirtualCamera stops scrolling
// where an edge of it reaches the edge of the screen's free area, between the counters and the bottom bar. Put one on
// each level; the one enabled last counts.
//
// The target's place changes them: near an annex they grow to include it, and in a room the view is fitted to that from
// top to bottom.
class CameraBounds : public Component {
 public:
  FIELDS(CameraBounds) {
    FIELD(_minimum).Range(-1000, 1000).Tip("world x and z of the corner at the lower left of the screen");
    FIELD(_maximum).Range(-1000, 1000).Tip("world x and z of the corner at the upper right");
    FIELD(_annexes).Tip("parts of the level outside that rectangle, shown only to a target that is near");
    FIELD(_rooms).Tip("places to which the view is fitted from top to bottom while the target is inside");
    FIELD(_leanBelowZ)
        .Range(-1000, 1000)
        .Tip(
            "while the target is below this world z, the camera looks further down, to keep the queues above the "
            "bottom bar");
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
  struct Room : Rectangle {
    FIELDS(Room) {
      f.Base<Rectangle>();
      FIELD(Bottom).Range(-1000, 1000).Tip("the lowest world z that is shown");
      FIELD(Top).Range(-1000, 1000).Tip("the highest one; leave room for what stands high there");
    }
    float Bottom = 0, Top = 0;
  };

  glm::vec2 _minimum{-1000}, _maximum{1000};
  std::vector<Rectangle> _annexes;
  std::vector<Room> _rooms;
  float _leanBelowZ = -1000;
};

}  // namespace Tidewell
