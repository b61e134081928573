#pragma once
#include "engine/motion/Sequence.h"
#include "game/Game.h"

namespace Engine {
class Graphic;
}

namespace Tidewell {

// Fades an image or a text in and out while the component is enabled.
class GraphicBlinker : public Component {
 public:
  DECLARE_FIELDS(GraphicBlinker);
  void Enabled() override;
  void Disabled() override;

 private:
  Link<Graphic> graphic{"."};
  float blinkDuration = 0.4f;
  float blinkInterval = 0.2f;
  Sequence sequence;
};

}  // namespace Tidewell
