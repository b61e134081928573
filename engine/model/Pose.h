#pragma once
#include "engine/model/Clip.h"

#include <string_view>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Model;

// Selects a model's nodes by index. An empty mask selects all.
using NodeMask = std::vector<bool>;
// Selects `node` and its descendants.
NodeMask MaskBelow(const Model& model, std::string_view node);

// The local transforms of a model's nodes. The model must outlive it.
class Pose {
 public:
  explicit Pose(const Model& model);

  void Reset();  // to the rest pose
  // Sets the pose to `clip` at `time` (seconds). Nodes without a track return to rest.
  void Sample(const Clip& clip, float time);
  // Blends `clip` over the current pose. Nodes without a track are unchanged.
  void Overlay(const Clip& clip, float time, float weight = 1, const NodeMask& mask = {});
  // Interpolates towards another pose of the same model, for cross-fades.
  void Blend(const Pose& other, float weight, const NodeMask& mask = {});

  const std::vector<NodeTransform>& Nodes() const { return _nodes; }
  NodeTransform& At(int node) { return _nodes[node]; }

  // The node's transform in model space.
  glm::mat4 NodeMatrix(int node) const;
  // Computes the model-space matrix of each mesh part, for DrawList::Add.
  void Resolve(std::vector<glm::mat4>& parts) const;

 private:
  const Model* _model;
  std::vector<NodeTransform> _nodes;
};

}  // namespace Engine
