#pragma once
#include "engine/view/Clip.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// A thing to look at: nodes with names, their shapes, and the clips that came with them. Loading and posing need no
// graphics device; the first drawing brings the shapes there.
class Model {
 public:
  struct Node {
    std::string Name;
    int Parent = -1;  // always stands earlier in the list
    NodeTransform Rest;
    int Part = -1;  // which part of the mesh hangs here; -1: none
  };

  // Small, because thousands of them pass through the processor where there is no graphics card.
  struct Vertex {
    glm::vec3 Position;
    uint32_t Normal;   // ten bits each
    uint8_t Color[3];  // roots of the linear values: eight bits are enough for the dark ones, too
    uint8_t Part;
  };
  static Vertex MakeVertex(glm::vec3 position, glm::vec3 normal, glm::vec3 linearColor, int part = 0);
  static constexpr int MaximumParts = 256;

  struct Mesh {
    std::vector<Vertex> Vertices;
    std::vector<uint32_t> Indices;  // triangles; their normals by the cross product point outwards
  };

  // For shapes made by code; files come through LoadModel.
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
  // For each track of a clip, also of another model's clip, the node that it moves here; -1: none.
  const std::vector<int>& NodesOf(const Clip& clip) const;

  // At rest, in the model's own space.
  glm::vec3 Minimum() const { return _minimum; }
  glm::vec3 Maximum() const { return _maximum; }
  // Matrices of all parts at rest.
  std::span<const glm::mat4> RestParts() const { return _restParts; }

  // What the renderer keeps here, so that it goes with the model.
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

// Many things that never move, as one: a whole landscape for the price of a single drawing.
struct ModelPlace {
  std::shared_ptr<const Model> Model;
  glm::mat4 Matrix{1};
};
std::shared_ptr<Model> MergeModels(std::string name, std::span<const ModelPlace> places);

}  // namespace Engine
