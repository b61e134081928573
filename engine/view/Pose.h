#pragma once
#include "engine/view/Clip.h"

#include <string_view>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

class Model;

// Which nodes of a model something applies to; all of them where it is empty.
using NodeMask = std::vector<bool>;
// A node and all that hangs below it: the upper body, an arm.
NodeMask MaskBelow(const Model& model, std::string_view node);

// How the nodes of one model stand at a moment. The model must outlive it.
class Pose {
 public:
  explicit Pose(const Model& model);

  void Reset();  // to rest
  // The clip at a time; nodes that it doesn't move are at rest.
  void Sample(const Clip& clip, float time);
  // The clip on top of what is there; nodes that it doesn't move stay as they are.
  void Overlay(const Clip& clip, float time, float weight = 1, const NodeMask& mask = {});
  // A part of the way to another pose of the same model: cross-fades.
  void Blend(const Pose& other, float weight, const NodeMask& mask = {});

  const std::vector<NodeTransform>& Nodes() const { return _nodes; }
  NodeTransform& At(int node) { return _nodes[node]; }

  // The node in the model's space, for things that hang on it.
  glm::mat4 NodeMatrix(int node) const;
  // What drawing wants: one matrix for each part of the mesh, in the model's space.
  void Resolve(std::vector<glm::mat4>& parts) const;

 private:
  const Model* _model;
  std::vector<NodeTransform> _nodes;
};

}  // namespace Engine
