#include "engine/view/DetailLevels.h"

#include <algorithm>
#include <chrono>
#include <cstddef>
#include <map>
#include <utility>

#include <SDL.h>
#include <epoxy/gl.h>

namespace Engine {
namespace {

constexpr float FinestShaded = 0.004f, FinestShadow = 0.016f, Coarsest = 0.25f;  // tolerances
constexpr float ToleranceRatio = 1.19f;                                          // from one level to the next
constexpr float LargestShare = 0.82f;  // of the previous level's triangles; a level that saves less is not kept

constexpr float FloorThickness = 0.05f;
constexpr float SmallestFloor = 3;  // square units; a smaller one is not worth a draw call

// A mesh's indices, divided into the triangles that lie flat at height 0 in the rest pose, and all the others.
struct FloorAndRest {
  std::vector<uint32_t> Floor;  // highest first, so that the depth test spares the shading of what lies beneath
  std::vector<uint32_t> Rest;
  float FloorArea = 0;
};

FloorAndRest SeparateFloor(const Model& model, const Model::Mesh& mesh) {
  FloorAndRest result;
  std::multimap<float, const uint32_t*, std::greater<>> floorByHeight;
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
    const uint32_t* triangle = &mesh.Indices[i];
    const auto corner = [&](int number) {
      const Model::Vertex& vertex = mesh.Vertices[triangle[number]];
      return glm::vec3(model.RestParts()[vertex.Part] * glm::vec4(vertex.Position, 1));
    };
    const glm::vec3 a = corner(0), b = corner(1), c = corner(2);
    const float area = glm::cross(b - a, c - a).y / 2;
    if (area > 0 && std::max({std::abs(a.y), std::abs(b.y), std::abs(c.y)}) <= FloorThickness) {
      floorByHeight.emplace(a.y, triangle);
      result.FloorArea += area;
    } else {
      result.Rest.insert(result.Rest.end(), triangle, triangle + 3);
    }
  }
  for (const auto& [height, triangle] : floorByHeight) result.Floor.insert(result.Floor.end(), triangle, triangle + 3);
  return result;
}

}  // namespace

DetailLevels::DetailLevels(const Model& model, Context context)
    : _model(model),
      _context(std::move(context)),
      _hasFloor(SeparateFloor(model, model.Shape()).FloorArea >= SmallestFloor) {}

DetailLevels& DetailLevels::Of(const Model& model, const Context& context) {
  const auto* cached = static_cast<DetailLevels*>(model.OnDevice.get());
  if (!cached || &cached->_model != &model || cached->_context.lock() != context.lock())
    model.OnDevice = std::make_shared<DetailLevels>(model, context);
  auto& levels = *static_cast<DetailLevels*>(model.OnDevice.get());
  if (levels._pending.valid() && levels._pending.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
    levels._levels = levels._pending.get();
  return levels;
}

DetailLevels::~DetailLevels() {
  if (_context.expired()) return;
  const auto release = [](const Level& level) {
    glDeleteVertexArrays(1, &level.Array);
    glDeleteBuffers(2, level.Buffers);
  };
  release(_full);
  for (const Level& level : _levels.Shaded) release(level);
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
  // Simplifying could lift a corner of the floor, which would then shade itself.
  Model::Mesh caster = _model.Shape();
  if (_hasFloor) caster.Indices = SeparateFloor(_model, caster).Rest;
  _levels = Simplify(_model.Shape(), caster);
  return true;
}

bool DetailLevels::PrepareInBackground() {
  if (_hasFloor) return Prepare();
  if (std::exchange(_isPrepared, true)) return false;
  // The thread gets a copy, because the model may be destroyed meanwhile. The destructor of _pending waits for it.
  _pending = std::async(std::launch::async, [mesh = _model.Shape()] {
    // Otherwise a thread of the software driver may have to wait for it, and the frame with that thread.
    SDL_SetThreadPriority(SDL_THREAD_PRIORITY_LOW);
    return Simplify(mesh, mesh);
  });
  return true;
}

DetailLevels::Levels DetailLevels::Simplify(const Model::Mesh& mesh, const Model::Mesh& caster) {
  return {MakeLevels(mesh, SimplifyFor::Shading, FinestShaded), MakeLevels(caster, SimplifyFor::Shadow, FinestShadow)};
}

DetailLevels::Level& DetailLevels::Find(std::vector<Level> Levels::* list, float tolerance) {
  if (tolerance >= FinestShaded) Prepare();
  std::vector<Level>& levels = _levels.*list;
  const auto tooCoarse = std::ranges::upper_bound(levels, tolerance, {}, &Level::Tolerance);
  return tooCoarse == levels.begin() ? _full : *(tooCoarse - 1);
}

const Model::Mesh& DetailLevels::Shaded(float tolerance) { return MeshOf(Find(&Levels::Shaded, tolerance)); }
const Model::Mesh& DetailLevels::Shadow(float tolerance) { return MeshOf(Find(&Levels::Shadows, tolerance)); }

int DetailLevels::Bind(float tolerance) {
  Level& level = Find(&Levels::Shaded, tolerance);
  if (level.Array) {
    glBindVertexArray(level.Array);
    return level.FloorIndices;
  }

  const Model::Mesh& mesh = MeshOf(level);
  const std::vector<Model::Vertex>& vertices = mesh.Vertices;
  std::vector<uint32_t> indices = mesh.Indices;
  if (_hasFloor) {
    const FloorAndRest separated = SeparateFloor(_model, mesh);
    std::ranges::copy(separated.Rest, std::ranges::copy(separated.Floor, indices.begin()).out);
    level.FloorIndices = int(separated.Floor.size());
  }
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
  return level.FloorIndices;
}

}  // namespace Engine
