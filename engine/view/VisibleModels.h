#pragma once
#include "engine/view/DetailLevels.h"
#include "engine/view/DrawList.h"

#include <span>
#include <vector>

namespace Engine {

// The acceptable geometric error of a pass, in world units.
struct Tolerance {
  float Ideal = 0;    // not noticeable
  float Reduced = 0;  // at least Ideal; keeps the frame within its triangle budget
};

// The instances of a DrawList that one pass has to draw, grouped by model. Valid as long as the list is unchanged.
class VisibleModels {
 public:
  struct Batch {
    const DrawList::Group* Group;
    DetailLevels* Levels;
    uint32_t First, Count;  // range of FirstParts()
  };
  enum class Pass { Color, Shadow };

  // Frustum-culls `list` by bounding spheres. The batches are ordered by DrawRole, then tallest first.
  void Find(const DrawList& list, const glm::mat4& viewProjection, uint32_t layers, Pass pass,
            const DetailLevels::Context& context);

  const std::vector<Batch>& Batches() const { return _batches; }
  // For each instance, the index of its first part in DrawList::Parts().
  const std::vector<uint32_t>& FirstParts() const { return _firstParts; }

  // The tolerance in model units that selects a batch's level of detail.
  float ToleranceFor(const Batch& batch, Tolerance tolerance) const;
  int CountTriangles(Tolerance tolerance) const;

 private:
  int CountTriangles(const Batch& batch, float modelTolerance) const;

  Pass _pass = Pass::Color;
  std::vector<Batch> _batches;
  std::vector<uint32_t> _firstParts;
};

}  // namespace Engine
