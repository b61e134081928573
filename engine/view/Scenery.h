#pragma once
#include <memory>

#include "engine/view/DrawList.h"
#include "engine/view/Ground.h"
#include "engine/view/SceneLight.h"
#include "engine/world/SceneObject.h"

namespace Engine {

// What a scene stands on. Painted once, when it is first drawn.
class GroundView : public Component {
 public:
  FIELDS(GroundView) {
    FIELD(_lowest).Tip("x and z of the corner at the lower left of the screen");
    FIELD(_highest);
    FIELD(_paths);
    FIELD(_areas);
    FIELD(_shades).Tip("darker grass around what stands there");
  }

  struct Path {
    FIELDS(Path) {
      FIELD(points);
      FIELD(width).Range(0.1, 100);
      FIELD(surface);
    }
    std::vector<glm::vec2> points;
    float width = 1.3f;
    GroundSurface surface = GroundSurface::Sand;
  };
  struct Area {
    FIELDS(Area) {
      FIELD(center);
      FIELD(size);
      FIELD(turn);
      FIELD(radius);
      FIELD(surface);
    }
    glm::vec2 center{0}, size{1};
    float turn = 0, radius = 0.5f;
    GroundSurface surface = GroundSurface::Sand;
  };
  struct Shade {
    FIELDS(Shade) {
      FIELD(center);
      FIELD(size);
      FIELD(turn);
      FIELD(strength);
    }
    glm::vec2 center{0}, size{1};
    float turn = 0, strength = 0.55f;
  };

  // A building that appears darkens the grass around it.
  void AddShade(const Shade& shade);
  const Ground& GetGround();

  void Enabled() override;
  void Disabled() override;

 private:
  glm::vec2 _lowest{-20}, _highest{20};
  std::vector<Path> _paths;
  std::vector<Area> _areas;
  std::vector<Shade> _shades;
  std::shared_ptr<Ground> _ground;
};

// The light of the scene that was loaded last.
class LightView : public Component {
 public:
  FIELDS(LightView) {
    FIELD(_sunDirection).Tip("where the light travels");
    FIELD(_sunColor);
    FIELD(_background);
    FIELD(_mist).Range(0, 1).Tip("at the top of the screen");
  }
  SceneLight Light() const;
  void Enabled() override;
  void Disabled() override;

 private:
  glm::vec3 _sunDirection{0.45f, -0.65f, 0.61f};
  glm::vec3 _sunColor{0.96f, 0.87f, 0.73f};
  Color _background{0x67AE42};
  float _mist = 0;
};

class Scenery {
 public:
  static void Fill(DrawList& list);
  static SceneLight Light();
};

}  // namespace Engine
