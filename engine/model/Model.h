#pragma once
#include "engine/model/Clip.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// An immutable model: a hierarchy of named nodes, a mesh and animation clips. Loading and posing need no graphics
// device; the mesh is uploaded when it is first drawn.
class Model {
 public:
  struct Node {
    std::string Name;
    int Parent = -1;  // a parent precedes its children in Nodes()
    NodeTransform Rest;
    int Part = -1;  // the mesh part attached to this node; -1: none
  };

  // Kept small, because a software driver processes every vertex on the CPU.
  struct Vertex {
    glm::vec3 Position;
    uint32_t Normal;   // packed 10:10:10
    uint8_t Color[3];  // square roots of the linear values, which keeps dark colours precise
    uint8_t Part;
  };
  static Vertex MakeVertex(glm::vec3 position, glm::vec3 normal, glm::vec3 linearColor, int part = 0);
  static constexpr int MaximumParts = 256;

  struct Mesh {
    std::vector<Vertex> Vertices;
    std::vector<uint32_t> Indices;  // triangles; cross(b - a, c - a) points outwards
  };

  // For generated meshes; files are read by LoadModel.
  Model(std::string name, std::vector<Node> nodes, Mesh mesh, std::vector<std::shared_ptr<const Clip>> clips = {});
  Model(std::string name, Mesh mesh);  // one node

  const std::string& Name() const { return _name; }
  const std::vector<Node>& Nodes() const { return _nodes; }
  int FindNode(std::string_view name) const;  // -1: none
  const Mesh& Shape() const { return _mesh; }
  int PartCount() const { return int(_partNodes.size()); }
  int NodeOfPart(int part) const { return _partNodes[part]; }

  const std::vector<std::shared_ptr<const Clip>>& Clips() const { return _clips; }
  std::shared_ptr<const Clip> FindClip(std::string_view name) const;
  // The node index for each track of `clip`, which may be another model's; -1 where no node matches. Cached.
  const std::vector<int>& NodesOf(const Clip& clip) const;

  // Bounds of the rest pose, in model space.
  glm::vec3 Minimum() const { return _minimum; }
  glm::vec3 Maximum() const { return _maximum; }
  // Matrices of all parts at rest.
  std::span<const glm::mat4> RestParts() const { return _restParts; }

  // The Renderer's cached DetailLevels, freed with the model.
  mutable std::shared_ptr<void> OnDevice;

 private:
  std::string _name;
  std::vector<Node> _nodes;
  Mesh _mesh;
  std::vector<std::shared_ptr<const Clip>> _clips;
  std::vector<int> _partNodes;
  std::vector<glm::mat4> _restParts;
  glm::vec3 _minimum{0}, _maximum{0};
  mutable std::unordered_map<uint32_t, std::vector<int>> _nodesOfClips;
};

}  // namespace Engine
