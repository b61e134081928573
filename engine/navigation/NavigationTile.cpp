/*
 * Computes the Detour data of one tile from the ground and nearby obstacles. A grid of cells
 * starts open, and cells too close to a ground edge or an obstacle are closed. Each open cell
 * becomes a thin span at the ground's height, from which Recast derives regions, contours and
 * polygons. The grid already contains the clearance, so no erosion step follows. Build() keeps no
 * state between calls, which lets Navigation run it for several tiles at once.
 */
#include "engine/navigation/NavigationTile.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>
#include <glm/common.hpp>

namespace Engine {
namespace {

constexpr float Cell = 0.2f;
constexpr float HeightUnit = 0.01f;
constexpr int Border = 4;  // cells shared with adjacent tiles, so that the edges of both match
// Adding 0.5 rounds to the nearest count, since the float division may end just below a whole
// number.
constexpr int Side = static_cast<int>(NavigationTile::Size / Cell + 0.5f) + 2 * Border;
// Contour simplification cuts cell corners; the margin keeps characters clear of walls anyway.
constexpr float Clearance = NavigationTile::WalkerRadius + 0.1f;

// The cells of a tile that a character's centre may enter.
class OpenCells {
 public:
  explicit OpenCells(glm::vec2 low) : _low(low), _cells(Side * Side, 1) {}

  glm::vec2 Middle(int x, int z) const { return _low + (glm::vec2(x, z) + 0.5f) * Cell; }
  bool IsOpen(int x, int z) const { return _cells[static_cast<std::size_t>(z * Side + x)]; }

  // Closes the cells nearer than Clearance to a shape. One distance sample decides a whole run of cells.
  template <class GetDistance>
  void CloseNear(glm::ivec2 from, glm::ivec2 to, GetDistance getDistance) {
    for (int z = from.y; z <= to.y; ++z) {
      for (int x = from.x; x <= to.x;) {
        const float spare = getDistance(Middle(x, z)) - Clearance;
        // A distance can't change by more than the way moved, so cells within |spare| of this one
        // get the same answer. With 0.7 to spare, 0.7 / 0.2 gives 3 more cells to decide at once.
        // The limit of Side keeps a huge distance within the range of int.
        const int end = std::min(to.x, x + static_cast<int>(std::min(std::abs(spare) / Cell, float(Side))));
        if (spare < 0)
          std::fill(&_cells[static_cast<std::size_t>(z * Side + x)],
                    &_cells[static_cast<std::size_t>(z * Side + end)] + 1, 0);
        x = end + 1;
      }
    }
  }

  void Carve(const Footprint& obstacle) {
    const glm::vec2 reach = obstacle.Reach() + Clearance;
    const glm::vec2 from = (obstacle.Center - reach - _low) / Cell, to = (obstacle.Center + reach - _low) / Cell;
    // The different limits leave an empty range for an obstacle beside the grid: from 0 to -1 on
    // the low side, from Side to Side - 1 on the high side.
    CloseNear(glm::ivec2(glm::clamp(from, 0.f, float(Side))), glm::ivec2(glm::clamp(to, -1.f, Side - 1.f)),
              [&](glm::vec2 point) {
                glm::vec2 away;
                return obstacle.Distance(point, away);
              });
  }

 private:
  glm::vec2 _low;
  std::vector<std::uint8_t> _cells;
};

template <class T, void (*Free)(T*)>
struct FreeWith {
  // Lets unique_ptr call Recast's own free functions, so that each early return in Build()
  // releases its objects.
  void operator()(T* object) const { Free(object); }
};
template <class T, void (*Free)(T*)>
using Owned = std::unique_ptr<T, FreeWith<T, Free>>;

}  // namespace

unsigned char* NavigationTile::Build(glm::ivec2 tile, const GroundPlan& ground, const std::vector<Footprint>& obstacles,
                                     int& length) {
  // The grid is larger than the tile by the border on each side.
  const glm::vec2 low = glm::vec2(tile) * Size - Border * Cell, high = low + Side * Cell;
  OpenCells cells(low);
  // Edges just outside the grid can still close cells in it. With no edge near, the tile is all
  // ground or all empty, and its middle tells which.
  if (ground.HasEdgeIn(low - Clearance, high + Clearance)) {
    cells.CloseNear({0, 0}, {Side - 1, Side - 1}, [&](glm::vec2 point) {
      glm::vec2 inward;
      return ground.Distance(point, inward);
    });
  } else if (!ground.Contains((low + high) * 0.5f)) {
    return nullptr;
  }
  for (auto& obstacle : obstacles) cells.Carve(obstacle);

  // Taken over the whole ground, not just this tile, so that adjacent tiles measure heights from
  // the same level.
  float lowest = ground.Pieces().front().Height, highest = lowest;
  for (auto& piece : ground.Pieces()) {
    lowest = std::min(lowest, piece.Height);
    highest = std::max(highest, piece.Height);
  }
  // A span's surface is the top of its cell.
  const float least[3]{low.x, lowest - HeightUnit, low.y}, most[3]{high.x, highest + 1, high.y};

  rcContext context(false);
  Owned<rcHeightfield, rcFreeHeightField> heights(rcAllocHeightfield());
  if (!rcCreateHeightfield(&context, *heights, Side, Side, least, most, Cell, HeightUnit)) return nullptr;
  for (int z = 0; z < Side; ++z) {
    for (int x = 0; x < Side; ++x) {
      if (!cells.IsOpen(x, z)) continue;
      const float height = lowest == highest ? lowest : ground.HeightAt(cells.Middle(x, z)).value_or(lowest);
      // Ground 0.25 above the lowest gives level 25 and a span from 25 to 26. The grid starts one
      // unit below the lowest ground, so the span's top is at 0.25 again.
      const auto level = static_cast<unsigned short>(std::min((height - lowest) / HeightUnit + 0.5f, 60000.f));
      rcAddSpan(&context, *heights, x, z, level, level + 1, RC_WALKABLE_AREA, 1);
    }
  }

  Owned<rcCompactHeightfield, rcFreeCompactHeightfield> surface(rcAllocCompactHeightfield());
  Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
  Owned<rcPolyMesh, rcFreePolyMesh> mesh(rcAllocPolyMesh());
  const int anyStep = static_cast<int>(HighestStep / HeightUnit);
  // A walkable height of 1 is enough, as each column has at most one span and nothing above it. If
  // no polygon remains, the tile counts as empty.
  if (!rcBuildCompactHeightfield(&context, 1, anyStep, *heights, *surface) ||
      !rcBuildLayerRegions(&context, *surface, Border, 0) ||
      !rcBuildContours(&context, *surface, 0.75f, 0, *contours) ||
      !rcBuildPolyMesh(&context, *contours, DT_VERTS_PER_POLYGON, *mesh) || mesh->npolys == 0)
    return nullptr;
  // Detour's default filter rejects polygons without flags.
  std::fill_n(mesh->flags, mesh->npolys, static_cast<unsigned short>(1));

  dtNavMeshCreateParams parameters{};
  parameters.verts = mesh->verts;
  parameters.vertCount = mesh->nverts;
  parameters.polys = mesh->polys;
  parameters.polyAreas = mesh->areas;
  parameters.polyFlags = mesh->flags;
  parameters.polyCount = mesh->npolys;
  parameters.nvp = mesh->nvp;
  parameters.tileX = tile.x;
  parameters.tileY = tile.y;
  // Recast has already taken the border off these bounds, unlike `low` and `high`.
  std::copy_n(mesh->bmin, 3, parameters.bmin);
  std::copy_n(mesh->bmax, 3, parameters.bmax);
  parameters.walkableHeight = 1;
  parameters.walkableRadius = WalkerRadius;
  parameters.walkableClimb = HighestStep;
  parameters.cs = Cell;
  parameters.ch = HeightUnit;
  parameters.buildBvTree = true;
  unsigned char* data = nullptr;
  // The caller owns the data and must release it with dtFree() or hand it to the mesh.
  return dtCreateNavMeshData(&parameters, &data, &length) ? data : nullptr;
}

}  // namespace Engine
