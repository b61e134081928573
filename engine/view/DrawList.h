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

// How a model and the signs (world canvases) hide each other, and whether a player behind it shows through.
enum class DrawRole : uint8_t {
  Scenery,    // signs are drawn over it; the player shows through
  Machine,    // hides the signs behind it; the player shows through
  Character,  // hides the signs behind it, and the player
  Player,     // hides all signs
};

struct DrawStyle {
  glm::vec3 Tint{1};      // multiplies the colours
  glm::vec4 Blink{0};     // rgb: an overlay colour; a: its strength
  uint8_t Layer = 0;      // 0 to 31; see CameraView::Layers
  bool HasShadow = true;  // whether it casts a shadow
  DrawRole Role = DrawRole::Scenery;
};

// Everything to render in one frame. Refilled each frame and drawn by any number of cameras. Stores pointers: models
// and grounds must outlive the drawing.
class DrawList {
 public:
  void Clear();

  void Add(const Model& model, const glm::mat4& matrix, const DrawStyle& style = {});
  // A posed model: `parts` comes from Pose::Resolve. A zero matrix hides its part.
  void Add(const Model& model, const glm::mat4& matrix, std::span<const glm::mat4> parts, const DrawStyle& style = {});
  void Add(const Ground& ground, uint8_t layer = 0);
  void Add(const ParticleBatch& batch);
  void Add(const FlatShape& shape) { _flatShapes.push_back(shape); }

  // ---- for the Renderer
  // GPU layout of one part: three matrix rows, then packed colours.
  struct Part {
    glm::vec4 Rows[3];
    uint32_t Tint, Blink, Spare[2];
  };
  struct Instance {
    uint32_t FirstPart;
    glm::vec3 Center;
    float Radius;
  };
  // Instances that share one instanced draw call.
  struct Group {
    const Model* Shape;
    uint8_t Layer;
    bool HasShadow;
    DrawRole Role;
    float LargestScale;   // selects the level of detail
    float HighestOrigin;  // world y
    std::vector<Instance> Instances;
  };
  struct GroundPlace {
    const Ground* Shape;
    uint8_t Layer;
  };

  const std::vector<Part>& Parts() const { return _parts; }
  const std::vector<Group>& Groups() const { return _groups; }
  const std::vector<GroundPlace>& Grounds() const { return _grounds; }
  const std::vector<FlatShape>& FlatShapes() const { return _flatShapes; }

 private:
  std::vector<Part> _parts;
  std::vector<Group> _groups;
  std::unordered_map<uint64_t, uint32_t> _groupsByKey;
  std::vector<GroundPlace> _grounds;
  std::vector<FlatShape> _flatShapes;
};

}  // namespace Engine
