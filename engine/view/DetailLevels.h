#pragma once
#include "engine/model/MeshSimplifier.h"
#include "engine/model/Model.h"

#include <future>
#include <memory>
#include <vector>

namespace Engine {

// A model's automatically simplified meshes (levels of detail) and their GPU buffers. They are computed on first use,
// which takes some milliseconds, and cached in Model::OnDevice. A tolerance is the acceptable error in model units.
class DetailLevels {
 public:
  // Expires with the OpenGL context, which a model may outlive.
  using Context = std::weak_ptr<void>;

  // Takes over what PrepareInBackground() has finished, which replaces the meshes that Shaded() and Shadow() return.
  static DetailLevels& Of(const Model& model, const Context& context);
  DetailLevels(const Model& model, Context context);
  ~DetailLevels();
  DetailLevels(const DetailLevels&) = delete;
  DetailLevels& operator=(const DetailLevels&) = delete;

  // The coarsest mesh within `tolerance`; the model's own if there is none.
  const Model::Mesh& Shaded(float tolerance);
  const Model::Mesh& Shadow(float tolerance);
  // Binds the vertex array of Shaded(tolerance). Attribute 4 is enabled per instance and left for the caller to set.
  // Returns how many indices, at the start of the index buffer, belong to the floor.
  int Bind(float tolerance);
  // Whether a large part of the model lies flat at height 0.
  bool HasFloor() const { return _hasFloor; }

  // Simplifies now instead of on first use. Returns false if that had already been done or begun.
  bool Prepare();
  // The same on another thread. Until it has ended, the model's own mesh is used. A model with a floor is simplified
  // now, because its own mesh would cast a shadow on that floor.
  bool PrepareInBackground();
  bool IsNew() const { return !_isPrepared; }

 private:
  struct Level {
    float Tolerance;
    Model::Mesh Mesh;
    unsigned Array = 0, Buffers[2]{};
    int FloorIndices = 0;
  };
  struct Levels {
    std::vector<Level> Shaded, Shadows;  // finest first
  };
  static std::vector<Level> MakeLevels(const Model::Mesh& mesh, SimplifyFor purpose, float finestTolerance);
  static Levels Simplify(const Model::Mesh& mesh, const Model::Mesh& caster);
  Level& Find(std::vector<Level> Levels::* list, float tolerance);
  const Model::Mesh& MeshOf(const Level& level) const { return &level == &_full ? _model.Shape() : level.Mesh; }

  const Model& _model;
  Context _context;
  Level _full{0, {}};  // stands for the model's own mesh
  Levels _levels;
  std::future<Levels> _pending;
  bool _isPrepared = false, _hasFloor = false;
};

}  // namespace Engine
