#pragma once
#include "engine/model/Model.h"

#include <span>
#include <vector>

namespace Engine {

enum class SimplifyFor {
  Shading,  // preserves normals and vertex colours as well as the shape
  Shadow,   // preserves only the shape
};

// Reduces a mesh by quadric-error edge collapses and returns one mesh for each of `tolerances`, which must ascend.
// A tolerance is roughly how far the surface may move, in the mesh's units; details smaller than that disappear.
// The results use a subset of the original vertices, so they are animated by the same part matrices.
std::vector<Model::Mesh> SimplifyMesh(const Model::Mesh& mesh, std::span<const float> tolerances, SimplifyFor purpose);

}  // namespace Engine
