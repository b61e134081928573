/*
 * Combines clips and poses as local transforms, one for each node of the model and under the same
 * index. Matrices are computed only on request, in NodeMatrix() and Resolve(). MaskBelow() and
 * Resolve() pass over the nodes once in index order, so both need parents to come before their
 * children.
 */
#include "engine/model/Pose.h"

#include "engine/model/Model.h"

namespace Engine {
namespace {

void MixInto(NodeTransform& transform, const NodeTransform& other, float weight) {
  transform.Position = glm::mix(transform.Position, other.Position, weight);
  transform.Rotation = glm::slerp(transform.Rotation, other.Rotation, weight);
  transform.Scale = glm::mix(transform.Scale, other.Scale, weight);
}

}  // namespace

NodeMask MaskBelow(const Model& model, std::string_view node) {
  const auto& nodes = model.Nodes();
  // If no node has this name, every flag stays false; unlike an empty mask, that selects nothing.
  NodeMask mask(nodes.size());
  for (size_t i = 0; i < nodes.size(); ++i)
    mask[i] = nodes[i].Name == node || (nodes[i].Parent >= 0 && mask[nodes[i].Parent]);
  return mask;
}

Pose::Pose(const Model& model) : _model(&model) { Reset(); }

void Pose::Reset() {
  const auto& nodes = _model->Nodes();
  _nodes.resize(nodes.size());
  for (size_t i = 0; i < nodes.size(); ++i) _nodes[i] = nodes[i].Rest;
}

void Pose::Sample(const Clip& clip, float time) {
  Reset();
  Overlay(clip, time);
}

void Pose::Overlay(const Clip& clip, float time, float weight, const NodeMask& mask) {
  if (weight <= 0) return;
  const std::vector<int>& moved = _model->NodesOf(clip);
  for (size_t track = 0; track < moved.size(); ++track) {
    const int node = moved[track];
    if (node < 0 || (!mask.empty() && !mask[node])) continue;
    if (weight >= 1) {
      clip.Tracks()[track].Sample(time, _nodes[node]);
    } else {
      // Sampling into a copy keeps the current transform as the start of the mix: weight 0.25
      // moves the node a quarter of the way to the clip.
      NodeTransform sampled = _nodes[node];
      clip.Tracks()[track].Sample(time, sampled);
      MixInto(_nodes[node], sampled, weight);
    }
  }
}

void Pose::Blend(const Pose& other, float weight, const NodeMask& mask) {
  if (weight <= 0) return;
  for (size_t i = 0; i < _nodes.size(); ++i)
    if (mask.empty() || mask[i]) MixInto(_nodes[i], other._nodes[i], glm::min(weight, 1.f));
}

glm::mat4 Pose::NodeMatrix(int node) const {
  glm::mat4 matrix = _nodes[node].Matrix();
  // Climbs to the root, multiplying each parent from the left because its transform applies after
  // the child's.
  for (int parent = _model->Nodes()[node].Parent; parent >= 0; parent = _model->Nodes()[parent].Parent)
    matrix = _nodes[parent].Matrix() * matrix;
  return matrix;
}

void Pose::Resolve(std::vector<glm::mat4>& parts) const {
  const auto& nodes = _model->Nodes();
  // Kept between calls on the same thread to save allocations; every element is rewritten before a
  // child reads it.
  thread_local std::vector<glm::mat4> matrices;
  matrices.resize(nodes.size());
  parts.resize(_model->PartCount());
  for (size_t i = 0; i < nodes.size(); ++i) {
    matrices[i] = nodes[i].Parent < 0 ? _nodes[i].Matrix() : matrices[nodes[i].Parent] * _nodes[i].Matrix();
    if (nodes[i].Part >= 0) parts[nodes[i].Part] = matrices[i];
  }
}

}  // namespace Engine
