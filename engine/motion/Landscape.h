#pragma once
#include "engine/physics/Footprint.h"
#include "engine/view/DrawList.h"
#include "engine/view/Model.h"
#include "engine/world/SceneObject.h"

#include <memory>
#include <random>
#include <string>
#include <vector>

namespace Engine {

class GroundView;

// Plants that grow wherever there is room for them.
struct Sowing {
  FIELDS(Sowing) {
    FIELD(Models).Required().Tip(
        "files in assets/models, one after another; a name that comes twice grows twice as often");
    FIELD(From).Tip("x and z of the corner at the lower left of the screen");
    FIELD(To);
    FIELD(Count).Range(0, 5000).Tip("how many places are tried; where there is no room nothing grows");
    FIELD(Room).Range(-1, 20).Tip("to everything that stands there, and to the ways; less than 0: also on their rims");
    FIELD(Distance).Range(0, 20).Tip("to the next one of its kind");
    FIELD(Scale).Tip("from and to");
    FIELD(Shade).Range(0, 20).Tip("how wide the grass around it is darker");
  }
  std::vector<std::string> Models;
  glm::vec2 From{0}, To{0};
  int Count = 0;
  float Room = 0.25f;
  float Distance = 0;
  glm::vec2 Scale{0.8f, 1.15f};
  float Shade = 0;
};

// A fence along these points, with a post at its end.
struct FenceLine {
  FIELDS(FenceLine) { FIELD(Points).Required(); }
  std::vector<glm::vec2> Points;
};

// What stands in the world and never moves: all models below its object, whatever has been sown, and fences. Each part
// of the land is drawn as one thing. It looks for room when it is created, so that later buildings find their place
// free.
class Landscape : public Component {
 public:
  FIELDS(Landscape);

  // Of each model where it stands.
  struct Thing {
    std::string model;
    glm::mat4 place;
  };
  const std::vector<Thing>& Things() const { return _things; }
  void AddTo(DrawList& list);

  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  void TakeModelsBelow();
  void ShadeWhatStands();
  void Build(const FenceLine& fence);
  void Sow(const Sowing& sowing, std::mt19937& chance);
  bool IsFree(glm::vec2 point, float room) const;
  void Merge();

  Link<GroundView> _ground;
  std::vector<Sowing> _sowings;
  std::vector<FenceLine> _fences;
  std::vector<Thing> _things;
  std::vector<Footprint> _standing;
  std::vector<std::shared_ptr<Model>> _parts;  // merged when they are first seen
};

}  // namespace Engine
