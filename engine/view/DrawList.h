#pragma once
#include "engine/view/FlatShape.h"
#include "engine/view/ParticleBatch.h"

#include <cstdint>
#include <span>
#include <unordered_map>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Ground;
class Model;

struct DrawStyle {
  glm::vec3 Tint{1};      // multiplies the colours
  glm::vec4 Blink{0};     // a colour, and how much of it covers the thing
  uint8_t Layer = 0;      // cameras choose layers
  bool HasShadow = true;  // whether it throws one
};

// All that is to be seen in one frame. Filled anew each frame, drawn by any number of cameras. What is added must
// live until it is drawn.
class DrawList {
 public:
  void Clear();

  void Add(const Model& model, const glm::mat4& matrix, const DrawStyle& style = {});
  // As it stands in a pose: `parts` comes from Pose::Resolve. A part with a matrix of zeros is not seen.
  void Add(const Model& model, const glm::mat4& matrix, std::span<const glm::mat4> parts, const DrawStyle& style = {});
  void Add(const Ground& ground, uint8_t layer = 0);
  void Add(const ParticleBatch& batch);
  void Add(const FlatShape& shape) { _flatShapes.push_back(shape); }

 private:
  friend class Renderer;

  // As the graphics card reads it: the rows of a matrix, then colours.
  struct Part {
    glm::vec4 Rows[3];
    uint32_t Tint, Blink, Spare[2];
  };
  struct Instance {
    uint32_t FirstPart;
    glm::vec3 Center;
    float Radius;
  };
  // Things that can be drawn together.
  struct Group {
    const Model* Shape;
    uint8_t Layer;
    bool HasShadow;
    std::vector<Instance> Instances;
  };
  struct GroundPlace {
    const Ground* Shape;
    uint8_t Layer;
  };

  std::vector<Part> _parts;
  std::vector<Group> _groups;
  std::unordered_map<uint64_t, uint32_t> _groupsByKey;
  std::vector<GroundPlace> _grounds;
  std::vector<FlatShape> _flatShapes;
};

}  // namespace Engine
