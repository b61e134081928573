#include "engine/view/VisibleModels.h"

#include <algorithm>
#include <array>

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

float VisibleModels::ToleranceFor(const Batch& batch, Tolerance tolerance) const {
  constexpr float FinerPlayer = 0.6f;  // because he is always looked at
  const float share = batch.Group->Role == DrawRole::Player ? FinerPlayer : 1;
  const float toModel = share / batch.Group->LargestScale;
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
