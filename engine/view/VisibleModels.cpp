#include "engine/view/VisibleModels.h"

#include <algorithm>
#include <array>

namespace Engine {
namespace {

// World units. The shadows of grass and pebbles would cover only a few pixels.
constexpr float SmallestCasterRadius = 0.24f;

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
  std::stable_sort(_batches.begin(), _batches.end(),
                   [](const Batch& a, const Batch& b) { return a.Group->Role < b.Group->Role; });
}

float VisibleModels::ToleranceFor(const Batch& batch, float worldTolerance) {
  const float importance = batch.Group->Role == DrawRole::Player ? 2 : 1;
  return worldTolerance / (batch.Group->LargestScale * importance);
}

int VisibleModels::CountTriangles(float worldTolerance) const {
  size_t indices = 0;
  for (const Batch& batch : _batches) {
    const float tolerance = ToleranceFor(batch, worldTolerance);
    const Model::Mesh& mesh = _pass == Pass::Shadow ? batch.Levels->Shadow(tolerance) : batch.Levels->Shaded(tolerance);
    indices += mesh.Indices.size() * batch.Count;
  }
  return int(indices / 3);
}

}  // namespace Engine
