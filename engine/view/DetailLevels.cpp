#include "engine/view/DetailLevels.h"

#include <algorithm>
#include <cstddef>
#include <utility>

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr float FinestShaded = 0.004f, FinestShadow = 0.016f, Coarsest = 0.25f;  // tolerances
constexpr float ToleranceRatio = 1.19f;                                          // from one level to the next
constexpr float LargestShare = 0.82f;  // of the previous level's triangles; a level that saves less is not kept

}  // namespace

DetailLevels& DetailLevels::Of(const Model& model, const Context& context) {
  const auto* cached = static_cast<DetailLevels*>(model.OnDevice.get());
  if (!cached || &cached->_model != &model || cached->_context.lock() != context.lock())
    model.OnDevice = std::make_shared<DetailLevels>(model, context);
  return *static_cast<DetailLevels*>(model.OnDevice.get());
}

DetailLevels::~DetailLevels() {
  if (_context.expired()) return;
  const auto release = [](const Level& level) {
    glDeleteVertexArrays(1, &level.Array);
    glDeleteBuffers(2, level.Buffers);
  };
  release(_full);
  for (const Level& level : _shaded) release(level);
}

std::vector<DetailLevels::Level> DetailLevels::MakeLevels(const Model::Mesh& mesh, SimplifyFor purpose,
                                                          float finestTolerance) {
  std::vector<float> tolerances;
  for (float tolerance = finestTolerance; tolerance < Coarsest; tolerance *= ToleranceRatio)
    tolerances.push_back(tolerance);
  std::vector<Model::Mesh> meshes = SimplifyMesh(mesh, tolerances, purpose);
  std::vector<Level> levels;
  size_t indices = mesh.Indices.size();
  for (size_t i = 0; i < meshes.size(); ++i) {
    if (float(meshes[i].Indices.size()) >= float(indices) * LargestShare) continue;
    indices = meshes[i].Indices.size();
    levels.push_back({tolerances[i], std::move(meshes[i])});
  }
  return levels;
}

bool DetailLevels::Prepare() {
  if (std::exchange(_isPrepared, true)) return false;
  _shaded = MakeLevels(_model.Shape(), SimplifyFor::Shading, FinestShaded);
  _shadows = MakeLevels(_model.Shape(), SimplifyFor::Shadow, FinestShadow);
  return true;
}

DetailLevels::Level& DetailLevels::Find(std::vector<Level>& levels, float tolerance) {
  if (tolerance >= FinestShaded) Prepare();
  const auto tooCoarse = std::ranges::upper_bound(levels, tolerance, {}, &Level::Tolerance);
  return tooCoarse == levels.begin() ? _full : *(tooCoarse - 1);
}

const Model::Mesh& DetailLevels::Shaded(float tolerance) { return MeshOf(Find(_shaded, tolerance)); }
const Model::Mesh& DetailLevels::Shadow(float tolerance) { return MeshOf(Find(_shadows, tolerance)); }

void DetailLevels::Bind(float tolerance) {
  Level& level = Find(_shaded, tolerance);
  if (level.Array) return glBindVertexArray(level.Array);

  const auto& [vertices, indices] = MeshOf(level);
  glGenVertexArrays(1, &level.Array);
  glGenBuffers(2, level.Buffers);
  glBindVertexArray(level.Array);
  glBindBuffer(GL_ARRAY_BUFFER, level.Buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(vertices.size() * sizeof(Model::Vertex)), vertices.data(), GL_STATIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, level.Buffers[1]);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, ptrdiff_t(indices.size() * sizeof(uint32_t)), indices.data(), GL_STATIC_DRAW);
  const auto at = [](size_t offset) { return reinterpret_cast<void*>(offset); };
  for (unsigned i = 0; i <= 4; ++i) glEnableVertexAttribArray(i);
  constexpr int Stride = sizeof(Model::Vertex);
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, Stride, at(offsetof(Model::Vertex, Position)));
  glVertexAttribPointer(1, 4, GL_INT_2_10_10_10_REV, GL_TRUE, Stride, at(offsetof(Model::Vertex, Normal)));
  glVertexAttribPointer(2, 3, GL_UNSIGNED_BYTE, GL_TRUE, Stride, at(offsetof(Model::Vertex, Color)));
  glVertexAttribIPointer(3, 1, GL_UNSIGNED_BYTE, Stride, at(offsetof(Model::Vertex, Part)));
  glVertexAttribDivisor(4, 1);
}

}  // namespace Engine
