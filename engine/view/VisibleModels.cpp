#include "engine/view/VisibleModels.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <limits>

namespace Engine {
namespace {

// World units. The shadows of grass and pebbles would cover only a few pixels.
constexpr float SmallestCasterRadius = 0.24f;
// A batch with fewer triangles gets more detail: reducing it would show, and save next to nothing.
constexpr int CheapBatch = 700;

class Frustum {
 public:
  explicit Frustum(const glm::mat4& viewProjection) {
    const glm::mat4 rows = glm::transpose(viewProjection);
    for (int i = 0; i < 6; ++i) {
      const glm::vec4 plane = rows[3] + (i % 2 ? -rows[i / 2] : rows[i / 2]);
      _planes[size_t(i)] = plane / glm::length(glm::vec3(plane));
    }
  }
  bool Touches(glm::vec3 center, float radius) const {
    for (const glm::vec4& plane : _planes)
      if (glm::dot(glm::vec3(plane), center) + plane.w < -radius) return false;
    return true;
  }

 private:
  std::array<glm::vec4, 6> _planes;  // their normals point inwards
};

// Points of the player's figure, as seen by an eye that looks at its middle.
class FigureInView {
 public:
  FigureInView(glm::vec3 middle, glm::vec3 half, glm::vec3 eye) : _eye(eye) {
    _forward = glm::normalize(middle - eye);
    _right = glm::normalize(glm::cross(glm::vec3(0, 1, 0), _forward));
    _up = glm::cross(_forward, _right);
    for (size_t i = 0; i < _points.size(); ++i) {
      // Spread evenly, with no two in a row, so that the share changes in small steps as he walks behind an edge.
      const glm::vec2 at = glm::fract(float(i) * glm::vec2(0.7549f, 0.5698f)) * 2.f - 1.f;
      const glm::vec3 place = middle + _right * (at.x * half.x * Inside) + glm::vec3(0, at.y * half.y * Inside, 0);
      _points[i] = Project(place - _forward * Thickness);
      _least = glm::min(_least, glm::vec2(_points[i]));
      _most = glm::max(_most, glm::vec2(_points[i]));
    }
  }

  // Perspective coordinates, and the reciprocal of the distance, which is linear in them; 0 behind the eye.
  glm::vec3 Project(glm::vec3 place) const {
    const glm::vec3 way = place - _eye;
    const float distance = glm::dot(way, _forward);
    const float near = distance > 0 ? 1 / distance : 0;
    return {glm::dot(way, _right) * near, glm::dot(way, _up) * near, near};
  }

  void HideBehind(glm::vec3 a, glm::vec3 b, glm::vec3 c) {
    if (a.z == 0 || b.z == 0 || c.z == 0) return;
    const glm::vec2 least = glm::min(glm::min(glm::vec2(a), glm::vec2(b)), glm::vec2(c));
    const glm::vec2 most = glm::max(glm::max(glm::vec2(a), glm::vec2(b)), glm::vec2(c));
    if (glm::any(glm::greaterThan(least, _most)) || glm::any(glm::lessThan(most, _least))) return;
    const auto area = [](glm::vec2 u, glm::vec2 v) { return u.x * v.y - u.y * v.x; };
    for (size_t i = 0; i < _points.size(); ++i) {
      const glm::vec2 point(_points[i]), toA = glm::vec2(a) - point, toB = glm::vec2(b) - point,
                                         toC = glm::vec2(c) - point;
      const glm::vec3 weights(area(toB, toC), area(toC, toA), area(toA, toB));
      const float sum = weights.x + weights.y + weights.z;
      if (sum == 0 || glm::any(glm::lessThan(weights * sum, glm::vec3(0)))) continue;
      if (glm::dot(weights, {a.z, b.z, c.z}) / sum > _points[i].z) _isHidden.set(i);
    }
  }

  float HiddenShare() const { return float(_isHidden.count()) / float(_points.size()); }

 private:
  static constexpr float Inside = 0.8f;      // of the bounds, whose corners are empty
  static constexpr float Thickness = 0.35f;  // world units from his middle to his front

  glm::vec3 _eye, _forward, _right, _up;
  std::array<glm::vec3, 32> _points;
  std::bitset<32> _isHidden;
  glm::vec2 _least{std::numeric_limits<float>::max()}, _most{std::numeric_limits<float>::lowest()};
};

}  // namespace

void VisibleModels::Find(const DrawList& list, const glm::mat4& viewProjection, uint32_t layers, Pass pass,
                         const DetailLevels::Context& context) {
  const Frustum frustum(viewProjection);
  const float smallestRadius = pass == Pass::Shadow ? SmallestCasterRadius : 0;
  _pass = pass;
  _batches.clear();
  _firstParts.clear();
  for (const DrawList::Group& group : list.Groups()) {
    if (!(layers >> group.Layer & 1) || (pass == Pass::Shadow && !group.HasShadow)) continue;
    const auto first = uint32_t(_firstParts.size());
    for (const DrawList::Instance& instance : group.Instances)
      if (instance.Radius > smallestRadius && frustum.Touches(instance.Center, instance.Radius))
        _firstParts.push_back(instance.FirstPart);
    const auto count = uint32_t(_firstParts.size()) - first;
    if (count > 0) _batches.push_back({&group, &DetailLevels::Of(*group.Shape, context), first, count});
  }
  // Seen from above, tall things cover low ones, whose pixels then fail the depth test before they are shaded.
  const auto order = [](const Batch& batch) { return std::pair(batch.Group->Role, -batch.Group->Shape->Maximum().y); };
  std::ranges::stable_sort(_batches, {}, order);
}

float VisibleModels::HiddenShareOfPlayer(const DrawList& list, glm::vec3 eye) const {
  constexpr float Tolerance = 0.1f;  // world units
  const auto player =
      std::ranges::find(_batches, DrawRole::Player, [](const Batch& batch) { return batch.Group->Role; });
  if (player == _batches.end()) return 0;
  const DrawList::Instance& body = player->Group->Instances.front();  // the tallest of his models
  const Model& shape = *player->Group->Shape;
  FigureInView figure(body.Center, (shape.Maximum() - shape.Minimum()) * 0.5f * player->Group->LargestScale, eye);

  const float distance = glm::distance(eye, body.Center);
  const glm::vec3 forward = (body.Center - eye) / distance;
  thread_local std::vector<glm::vec3> corners;
  for (const Batch& batch : _batches) {
    if (batch.Group->Role >= DrawRole::Character) break;
    for (const DrawList::Instance& thing : batch.Group->Instances) {
      const float along = glm::dot(thing.Center - eye, forward);
      if (along - thing.Radius > distance || along + thing.Radius < 0 ||
          glm::distance(thing.Center, eye + forward * along) > thing.Radius + body.Radius)
        continue;
      const Model::Mesh& mesh = batch.Levels->Shadow(Tolerance / batch.Group->LargestScale);
      corners.clear();
      for (const Model::Vertex& vertex : mesh.Vertices) {
        const auto& rows = list.Parts()[thing.FirstPart + vertex.Part].Rows;
        const glm::vec4 place(vertex.Position, 1);
        corners.push_back(
            figure.Project({glm::dot(rows[0], place), glm::dot(rows[1], place), glm::dot(rows[2], place)}));
      }
      for (size_t i = 0; i < mesh.Indices.size(); i += 3)
        figure.HideBehind(corners[mesh.Indices[i]], corners[mesh.Indices[i + 1]], corners[mesh.Indices[i + 2]]);
    }
  }
  return figure.HiddenShare();
}

float VisibleModels::ToleranceFor(const Batch& batch, Tolerance tolerance) const {
  const bool isPlayer = batch.Group->Role == DrawRole::Player;
  const float toModel = (isPlayer ? 0.6f : 1) / batch.Group->LargestScale;
  if (_pass == Pass::Color)
    for (const float finer : {tolerance.Ideal / 2, tolerance.Ideal})
      if (CountTriangles(batch, finer * toModel) < CheapBatch) return finer * toModel;
  return tolerance.Reduced * toModel;
}

int VisibleModels::CountTriangles(const Batch& batch, float modelTolerance) const {
  DetailLevels& levels = *batch.Levels;
  const Model::Mesh& mesh = _pass == Pass::Shadow ? levels.Shadow(modelTolerance) : levels.Shaded(modelTolerance);
  return int(mesh.Indices.size() / 3 * batch.Count);
}

int VisibleModels::CountTriangles(Tolerance tolerance) const {
  int triangles = 0;
  for (const Batch& batch : _batches) triangles += CountTriangles(batch, ToleranceFor(batch, tolerance));
  return triangles;
}

}  // namespace Engine
