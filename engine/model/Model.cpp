/*
 * Assembles a model from nodes, mesh and clips, and answers lookups by name. The constructor first
 * maps parts to nodes, then has Pose resolve the matrices of the parts at rest, and last derives
 * the bounds from these matrices. Name lookups are linear and the first match wins, so the node
 * indices for a clip's tracks are searched once and then kept.
 */
#include "engine/model/Model.h"

#include "engine/model/Pose.h"

#include <glm/gtc/packing.hpp>

namespace Engine {
namespace {

uint32_t PackNormal(glm::vec3 normal) {
  const float length = glm::length(normal);
  // A zero or non-finite normal, such as that of a degenerate triangle, becomes straight up
  // instead of NaN.
  return glm::packSnorm3x10_1x2(length > 0 && std::isfinite(length) ? glm::vec4(normal / length, 0)
                                                                    : glm::vec4(0, 1, 0, 0));
}

}  // namespace

Model::Vertex Model::MakeVertex(glm::vec3 position, glm::vec3 normal, glm::vec3 linearColor, int part) {
  Vertex vertex{position, PackNormal(normal), {}, uint8_t(part)};
  // Negative and NaN components fail the comparison and stay 0. A linear 0.25 has the root 0.5 and
  // is stored as 128.
  for (int i = 0; i < 3; ++i)
    if (linearColor[i] > 0) vertex.Color[i] = uint8_t(std::sqrt(std::min(linearColor[i], 1.f)) * 255 + 0.5f);
  return vertex;
}

Model::Model(std::string name, Mesh mesh) : Model(name, {{.Name = name, .Part = 0}}, std::move(mesh)) {}

Model::Model(std::string name, std::vector<Node> nodes, Mesh mesh, std::vector<std::shared_ptr<const Clip>> clips)
    : _name(std::move(name)), _nodes(std::move(nodes)), _mesh(std::move(mesh)), _clips(std::move(clips)) {
  for (size_t i = 0; i < _nodes.size(); ++i)
    if (_nodes[i].Part >= 0) {
      if (size_t(_nodes[i].Part) >= _partNodes.size()) _partNodes.resize(_nodes[i].Part + 1);
      _partNodes[_nodes[i].Part] = int(i);
    }
  Pose(*this).Resolve(_restParts);
  if (_mesh.Vertices.empty()) return;
  _minimum = glm::vec3(std::numeric_limits<float>::max());
  _maximum = -_minimum;
  for (const Vertex& vertex : _mesh.Vertices) {
    const glm::vec3 position = _restParts[vertex.Part] * glm::vec4(vertex.Position, 1);
    _minimum = glm::min(_minimum, position);
    _maximum = glm::max(_maximum, position);
  }
}

int Model::FindNode(std::string_view name) const {
  for (size_t i = 0; i < _nodes.size(); ++i)
    if (_nodes[i].Name == name) return int(i);
  return -1;
}

std::shared_ptr<const Clip> Model::FindClip(std::string_view name) const {
  for (const auto& clip : _clips)
    if (clip->Name() == name) return clip;
  return nullptr;
}

const std::vector<int>& Model::NodesOf(const Clip& clip) const {
  // References into an unordered_map survive later insertions, so lists returned earlier stay
  // valid.
  const auto [entry, isNew] = _nodesOfClips.try_emplace(clip.Id());
  if (isNew)
    for (const Clip::Track& track : clip.Tracks()) entry->second.push_back(FindNode(track.Node));
  return entry->second;
}

}  // namespace Engine
