#pragma once
#include "engine/model/Model.h"
#include "engine/physics/Footprint.h"
#include "engine/view/DrawList.h"
#include "engine/world/SceneObject.h"

#include <memory>
#include <random>
#include <string>
#include <vector>

namespace Engine {

class GroundView;

// A rule for scattering plant models at random free positions in a rectangle.
struct Sowing {
  DECLARE_FIELDS(Sowing);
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
  FIELDS(FenceLine) { FIELD(Points).Range(-1000, 1000).Required(); }
  std::vector<glm::vec2> Points;
};

// Static scenery: the unanimated models below this object, scattered plants and fences, drawn without a scene object
// each. Placement is deterministic and happens in Created(); it keeps clear of inactive buildings too.
class Landscape : public Component {
 public:
  DECLARE_FIELDS(Landscape);

  // One model instance and its world transform.
  struct Thing {
    std::string Model;
    glm::mat4 Place;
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

  Link<GroundView> _ground;
  std::vector<Sowing> _sowings;
  std::vector<FenceLine> _fences;
  std::vector<Thing> _things;
  std::vector<Footprint> _standing;
  std::vector<std::shared_ptr<const Model>> _models;  // of _things; loaded on the first AddTo()
};

}  // namespace Engine
