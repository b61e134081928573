#pragma once
#include "engine/core/Color.h"
#include "engine/core/EnumNames.h"
#include "engine/data/Fields.h"
#include "engine/gpu/Picture.h"

#include <cstdint>
#include <memory>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

enum class GroundSurface : uint8_t { Sand, Soil, WetSoil, Water };
ENUM_NAMES(GroundSurface, Sand, Soil, WetSoil, Water)

// Authored description of a scene's ground. Positions are world (x, z).
struct GroundDescription {
  DECLARE_FIELDS(GroundDescription);
  using Surface = GroundSurface;

  // A smooth path through its points.
  struct Path {
    FIELDS(Path) {
      FIELD(Points).Range(-1000, 1000);
      FIELD(Width).Range(0.1, 100);
      FIELD(Of);
    }
    std::vector<glm::vec2> Points;
    float Width = 1.3f;
    Surface Of = Surface::Sand;
  };
  // A rounded rectangle with a slightly irregular edge.
  struct Area {
    FIELDS(Area) {
      FIELD(Center).Range(-1000, 1000);
      FIELD(Size).Range(-1000, 1000);
      FIELD(Turn).Tip("degrees");
      FIELD(Radius).Tip("of the corners");
      FIELD(Of);
    }
    glm::vec2 Center{0}, Size{1};
    float Turn = 0, Radius = 0.5f;
    Surface Of = Surface::Sand;
  };
  // A patch of darker grass around an object.
  struct Blot {
    FIELDS(Blot) {
      FIELD(Center).Range(-1000, 1000);
      FIELD(Size).Range(-1000, 1000);
      FIELD(Turn).Tip("degrees");
      FIELD(Strength).Range(0, 1);
    }
    glm::vec2 Center{0}, Size{1};
    float Turn = 0;
    float Strength = 0.55f;
  };

  glm::vec2 Minimum{-20}, Maximum{20};
  float Height = 0;
  Color Grass{0x98D257}, SunnyGrass{0xB0DF68}, ShadyGrass{0x7FC24B}, EdgeGrass{0x67AE42};
  Color Sand{0xF6E0A8}, DarkSand{0xEBCB8C}, SandRim{0xD9B06C};
  Color Soil{0xA66B45}, WetSoil{0x734530}, Water{0x45BDF7}, DeepWater{0x2A9FE0};
  std::vector<Path> Paths;
  std::vector<Area> Areas;
  std::vector<Blot> Blots;
};

// The ground's colour texture, computed on the CPU by the constructor. Only drawing needs a graphics device.
// A scene's only ground is drawn without an edge: the texture's border continues outwards.
class Ground {
 public:
  explicit Ground(const GroundDescription& description);

  glm::vec2 Minimum() const { return _minimum; }
  glm::vec2 Maximum() const { return _maximum; }
  float Height() const { return _height; }
  const Picture& Colors() const { return _colors; }  // first row at the smallest z

  mutable std::shared_ptr<void> OnDevice;  // the Renderer's cached texture

 private:
  glm::vec2 _minimum, _maximum;
  float _height;
  Picture _colors;
};

}  // namespace Engine
