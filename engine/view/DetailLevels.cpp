#include "engine/view/DetailLevels.h"

#include "engine/view/MeshSimplifier.h"

#include <cstddef>

#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr float FinestTolerance = 0.002f;
constexpr float LevelsPerDoubling = 2;

}  // namespace

DetailLevels& DetailLevels::Of(const Model& model, const Context& context) {
  const auto* cached = static_cast<DetailLevels*>(model.OnDevice.get());
  if (!cached || &cached->_model != &model || cached->_context.lock() != context.lock())
    model.OnDevice = std::make_shared<DetailLevels>(model, context);
  return *static_cast<DetailLevels*>(model.OnDevice.get());
}

DetailLevels::~DetailLevels() {
  if (_context.expired()) return;
  for (const Buffers& buffers : _buffers) {
    glDeleteVertexArrays(1, &buffers.Array);
    glDeleteBuffers(2, buffers.Data);
  }
}

int DetailLevels::LevelFor(float tolerance) {
  if (!(tolerance >= FinestTolerance)) return 0;
  return 1 + int(std::min(std::log2(tolerance / FinestTolerance) * LevelsPerDoubling, float(Count - 1)));
}

bool DetailLevels::Prepare() {
  if (!_shaded.empty()) return false;
  std::array<float, Count> tolerances;
  for (int i = 0; i < Count; ++i) tolerances[i] = FinestTolerance * std::exp2(float(i) / LevelsPerDoubling);
  _shaded = SimplifyMesh(_model.Shape(), tolerances, SimplifyFor::Shading);
  // Shadows are never sharp enough to need the finest levels, and starting from a reduced mesh is faster.
  _shadows = SimplifyMesh(_shaded[LevelFor(4 * FinestTolerance) - 1], tolerances, SimplifyFor::Shadow);
  return true;
}

const Model::Mesh& DetailLevels::Shaded(float tolerance) {
  const int level = LevelFor(tolerance);
  if (level == 0) return _model.Shape();
  Prepare();
  return _shaded[level - 1];
}

const Model::Mesh& DetailLevels::Shadow(float tolerance) {
  const int level = LevelFor(tolerance);
  if (level == 0) return _model.Shape();
  Prepare();
  return _shadows[level - 1];
}

void DetailLevels::Bind(float tolerance) {
  Buffers& buffers = _buffers[LevelFor(tolerance)];
  if (buffers.Array) return glBindVertexArray(buffers.Array);

  const auto& [vertices, indices] = Shaded(tolerance);
  glGenVertexArrays(1, &buffers.Array);
  glGenBuffers(2, buffers.Data);
  glBindVertexArray(buffers.Array);
  glBindBuffer(GL_ARRAY_BUFFER, buffers.Data[0]);
  glBufferData(GL_ARRAY_BUFFER, ptrdiff_t(vertices.size() * sizeof(Model::Vertex)), vertices.data(), GL_STATIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers.Data[1]);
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
