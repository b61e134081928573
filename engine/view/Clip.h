#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine {

// Where a node stands in its parent.
struct NodeTransform {
  glm::vec3 Position{0};
  glm::quat Rotation{1, 0, 0, 0};
  glm::vec3 Scale{1};

  glm::mat4 Matrix() const;
};

// A movement of named nodes. It belongs to no model: whatever has nodes of these names can play it.
class Clip {
 public:
  enum class Interpolation : uint8_t { Step, Linear, Cubic };

  // One of the three parts of a node's transform over time. Cubic keys hold three values each:
  // the slope before, the value, the slope after.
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

    // Parts without keys stay as they are. Before the first key and after the last their values hold.
    void Sample(float time, NodeTransform& transform) const;
  };

  Clip(std::string name, std::vector<Track> tracks);

  const std::string& Name() const { return _name; }
  float Length() const { return _length; }
  const std::vector<Track>& Tracks() const { return _tracks; }
  // Differs for every clip ever made, unlike addresses.
  uint32_t Id() const { return _id; }

 private:
  std::string _name;
  std::vector<Track> _tracks;
  float _length = 0;
  uint32_t _id;
};

}  // namespace Engine
