#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

// A node's transform relative to its parent.
struct NodeTransform {
  glm::vec3 Position{0};
  glm::quat Rotation{1, 0, 0, 0};
  glm::vec3 Scale{1};

  glm::mat4 Matrix() const;
};

// Keyframe animation of nodes, addressed by name. Any model with nodes of these names can play it.
class Clip {
 public:
  enum class Interpolation : uint8_t { Step, Linear, Cubic };

  // Keyframes of position, rotation or scale. Cubic keys hold three values each: in-tangent, value, out-tangent.
  template <class T>
  struct Curve {
    Interpolation Between = Interpolation::Linear;
    std::vector<float> Times;
    std::vector<T> Values;
  };
  struct Track {
    std::string Node;
    Curve<glm::vec3> Position;
    Curve<glm::quat> Rotation;
    Curve<glm::vec3> Scale;

    // Leaves components without keys unchanged. `time` is in seconds and clamped to the range of the keys.
    void Sample(float time, NodeTransform& transform) const;
  };

  Clip(std::string name, std::vector<Track> tracks);

  const std::string& Name() const { return _name; }
  float Length() const { return _length; }
  const std::vector<Track>& Tracks() const { return _tracks; }
  // Unique within the process, unlike addresses, which are reused. For use as a cache key.
  uint32_t Id() const { return _id; }

 private:
  std::string _name;
  std::vector<Track> _tracks;
  float _length = 0;
  uint32_t _id;
};

}  // namespace Engine
