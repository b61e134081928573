#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Box;
}

namespace Tidewell {

// Throws confetti from its position on a screen canvas, where Particles cannot draw. Lengths are in canvas units.
class ConfettiBurst : public Component {
 public:
  DECLARE_FIELDS(ConfettiBurst);
  void Construct(Container& container) { _container = &container; }

  // The pieces are children of this object and destroy themselves. Bursts may overlap.
  void Play();

 private:
  void Throw(SceneObject& piece, int index) const;

  TemplateRef<Box> _piece;
  std::vector<std::string> _styles;
  int _count = 16;
  float _speed = 900;
  float _gravity = 2400;
  float _seconds = 0.9f;

  Container* _container = nullptr;
};

}  // namespace Tidewell
