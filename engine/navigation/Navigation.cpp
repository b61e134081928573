/*
 * Keeps a tiled Detour mesh in step with the ground and the obstacles, and answers point and path
 * queries on it. Changes only mark tiles as stale, found by comparing the current ground and
 * footprints with remembered copies. Update() then rebuilds a few tiles per frame, while a query
 * calls Prepare(), which rebuilds all that remain before it searches. Tile data is computed on
 * several threads, but the calling thread alone changes the mesh. Queries share one dtNavMeshQuery
 * and its search state, so they must not run at the same time.
 */
#include "engine/navigation/Navigation.h"

#include "engine/core/Log.h"
#include "engine/navigation/NavigationObstacle.h"
#include "engine/navigation/NavigationTile.h"
#include "engine/physics/Physics.h"

#include <future>
#include <new>

#include <recastnavigation/DetourCommon.h>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshQuery.h>

namespace Engine {
namespace {

// Detour packs tile, polygon and a salt of at least 10 bits into a 32-bit reference. 1024 tiles
// take 10 bits and 4096 polygons 12, which leaves exactly 10, so neither limit can grow without
// lowering the other.
constexpr int MostTiles = 1024;
constexpr int MostNodes = 4096;
// How far off the mesh a path's start or end may lie.
constexpr float Nearby = 0.1f;

const dtQueryFilter AllAreas;

glm::vec3 ToVector(const float* place) { return {place[0], place[1], place[2]}; }

}  // namespace

float NavigationPath::Length() const {
  float length = 0;
  for (std::size_t i = 1; i < Corners.size(); ++i) length += glm::distance(Corners[i - 1], Corners[i]);
  return length;
}

Navigation::Navigation(Physics& physics) : _physics(physics), _mesh(dtAllocNavMesh()), _query(dtAllocNavMeshQuery()) {
  // The origin stays zero, so tile (x, z) begins at (x, z) times the tile size; MarkStale() and
  // ObstaclesNear() count on this.
  dtNavMeshParams parameters{};
  parameters.tileWidth = parameters.tileHeight = NavigationTile::Size;
  parameters.maxTiles = MostTiles;
  parameters.maxPolys = 4096;
  if (dtStatusFailed(_mesh->init(&parameters)) || dtStatusFailed(_query->init(_mesh, MostNodes)))
    throw std::bad_alloc();
}

Navigation::~Navigation() {
  // The query refers to the mesh, so it goes first.
  dtFreeNavMeshQuery(_query);
  dtFreeNavMesh(_mesh);
}

// ---- mesh updates

void Navigation::Add(NavigationObstacle& obstacle) {
  // An empty footprint means that the obstacle isn't in the mesh yet. It differs from any real
  // one, so FindStaleTiles() marks the tiles.
  _obstacles.push_back({&obstacle, {}});
  _hasNews = true;
}

void Navigation::Remove(NavigationObstacle& obstacle) {
  std::erase_if(_obstacles, [&](const Obstacle& one) {
    if (one.Component != &obstacle) return false;
    // The remembered footprint, not the current one, tells which tiles the obstacle was cut out
    // of.
    if (one.Footprint) MarkStale(*one.Footprint);
    return true;
  });
  _hasNews = true;
}

static std::pair<glm::vec2, glm::vec2> BoundsOf(const GroundPlan::Piece& piece) {
  // The outline needs at least one corner.
  glm::vec2 low = piece.Outline.front(), high = low;
  for (const glm::vec2 corner : piece.Outline) low = glm::min(low, corner), high = glm::max(high, corner);
  return {low, high};
}

void Navigation::MarkStale(glm::vec2 low, glm::vec2 high) {
  const glm::vec2 tiles = (high - low) / NavigationTile::Size + 1.0f;
  // Written as negated comparisons so that NaN is rejected too. This comes before the conversion
  // to integers, which is undefined for values out of range.
  if (!(tiles.x * tiles.y < 4 * MostTiles) || !(glm::length(low) < 1e6f))
    return Log::Error("A piece of walkable ground is too large, or too far away, for the navigation mesh");
  // Ground and obstacles also affect tiles within Reach of them, so the range is widened on both
  // sides.
  const glm::ivec2 first = glm::floor((low - NavigationTile::Reach) / NavigationTile::Size);
  const glm::ivec2 last = glm::floor((high + NavigationTile::Reach) / NavigationTile::Size);
  for (int z = first.y; z <= last.y; ++z)
    for (int x = first.x; x <= last.x; ++x) _staleTiles.insert({z, x});
}

void Navigation::MarkStale(const Footprint& footprint) {
  // Only tiles with ground can change, and an obstacle may be of any size.
  for (const auto& piece : _pieces) {
    const auto [low, high] = BoundsOf(piece);
    const glm::vec2 from = glm::max(low - NavigationTile::Reach, footprint.Center - footprint.Reach());
    const glm::vec2 to = glm::min(high + NavigationTile::Reach, footprint.Center + footprint.Reach());
    // Marks just the overlap with each piece. Where pieces lie close together a tile may be marked
    // twice, which the set absorbs.
    if (from.x <= to.x && from.y <= to.y) MarkStale(from, to);
  }
}

void Navigation::FollowGround() {
  const GroundPlan& ground = _physics.Ground();
  if (ground.Version() == _groundVersion) return;
  _groundVersion = ground.Version();
  auto markDifference = [&](const std::vector<GroundPlan::Piece>& pieces,
                            const std::vector<GroundPlan::Piece>& others) {
    for (auto& piece : pieces) {
      if (std::find(others.begin(), others.end(), piece) != others.end()) continue;
      const auto [low, high] = BoundsOf(piece);
      MarkStale(low, high);
    }
  };
  // Compares both ways: the first call finds pieces that are gone, the second those that are new.
  // A changed piece is both, so its old and new places are rebuilt. _pieces must keep the old
  // ground until both are done.
  markDifference(_pieces, ground.Pieces());
  markDifference(ground.Pieces(), _pieces);
  _pieces = ground.Pieces();
}

void Navigation::FindStaleTiles() {
  _hasNews = false;
  // Goes first, because MarkStale() for footprints looks at _pieces.
  FollowGround();
  for (auto& obstacle : _obstacles) {
    const Footprint footprint = obstacle.Component->GetFootprint();
    if (obstacle.Footprint == footprint) continue;
    // A moved obstacle leaves a hole to fill at its old place and needs one at its new place.
    if (obstacle.Footprint) MarkStale(*obstacle.Footprint);
    MarkStale(footprint);
    obstacle.Footprint = footprint;
  }
}

void Navigation::Update() {
  constexpr int TilesPerFrame = 2;  // each takes about a millisecond
  // Read before FindStaleTiles() clears it.
  const bool hadNews = _hasNews;
  FindStaleTiles();
  if (hadNews) return;  // a frame in which a building appears is long enough without its tiles
  // In turn, so that an obstacle which moves in every frame can't keep other tiles waiting.
  std::vector<glm::ivec2> tiles;
  for (int i = 0; i < TilesPerFrame && !_staleTiles.empty(); ++i) {
    // Continues behind the last built tile and wraps around. With (0, 1), (0, 5) and (2, 0) stale
    // and (0, 5) built last, (2, 0) is next, then (0, 1).
    const auto next = _staleTiles.upper_bound(_lastBuiltTile);
    _lastBuiltTile = _staleTiles.extract(next == _staleTiles.end() ? _staleTiles.begin() : next).value();
    tiles.emplace_back(_lastBuiltTile.second, _lastBuiltTile.first);
  }
  if (!tiles.empty()) BuildTiles(tiles);
}

std::vector<Footprint> Navigation::ObstaclesNear(glm::ivec2 tile) const {
  const glm::vec2 half(NavigationTile::Size / 2), middle = glm::vec2(tile) * NavigationTile::Size + half;
  std::vector<Footprint> obstacles;
  for (auto& [component, footprint] : _obstacles) {
    if (!footprint) continue;
    // The gap between the tile's square and the footprint's bounds on each axis, negative where
    // they overlap. Both must be below Reach for the obstacle to matter.
    const glm::vec2 gap = glm::abs(footprint->Center - middle) - half - footprint->Reach();
    if (gap.x < NavigationTile::Reach && gap.y < NavigationTile::Reach) obstacles.push_back(*footprint);
  }
  return obstacles;
}

void Navigation::BuildTiles(const std::vector<glm::ivec2>& tiles) {
  constexpr std::size_t MostThreads = 4;
  const std::size_t threads = std::min(tiles.size(), MostThreads);
  const GroundPlan& ground = _physics.Ground();
  std::vector<unsigned char*> data(tiles.size());
  std::vector<int> lengths(tiles.size());
  // Each share takes every `threads`-th tile: of 5 tiles on 4 threads, share 0 builds tiles 0 and
  // 4. Shares write to different elements, so they need no lock.
  const auto buildShare = [&](std::size_t first) {
    for (std::size_t i = first; i < tiles.size(); i += threads)
      data[i] = NavigationTile::Build(tiles[i], ground, ObstaclesNear(tiles[i]), lengths[i]);
  };
  std::vector<std::future<void>> others;
  for (std::size_t share = 1; share < threads; ++share)
    others.push_back(std::async(std::launch::async, buildShare, share));
  buildShare(0);
  // get() waits and passes on an exception from the thread. The mesh changes only after all
  // threads are done.
  for (auto& other : others) other.get();
  for (std::size_t i = 0; i < tiles.size(); ++i) ReplaceTile(tiles[i], data[i], lengths[i]);
}

void Navigation::ReplaceTile(glm::ivec2 tile, unsigned char* data, int length) {
  ++_buildCount;
  // Detour refuses to add a tile where one exists, so the old one goes first. Without new data the
  // place stays empty.
  if (const dtTileRef old = _mesh->getTileRefAt(tile.x, tile.y, 0)) _mesh->removeTile(old, nullptr, nullptr);
  if (!data || dtStatusSucceed(_mesh->addTile(data, length, DT_TILE_FREE_DATA, 0, nullptr))) return;
  // The mesh owns the data only if adding it succeeded.
  dtFree(data);
  const glm::vec2 middle = (glm::vec2(tile) + 0.5f) * NavigationTile::Size;
  Log::Error("The walkable ground is larger than " + std::to_string(MostTiles) +
             " tiles of the navigation mesh; nobody finds a way around " + std::to_string(static_cast<int>(middle.x)) +
             ", " + std::to_string(static_cast<int>(middle.y)));
}

void Navigation::Prepare() {
  // Moved obstacles alone don't lead to a search here, as that would compare all footprints in
  // each query.
  if (_hasNews || _physics.Ground().Version() != _groundVersion) FindStaleTiles();
  // On a partly rebuilt mesh, a moved obstacle would be in both of its places, or in neither.
  if (_staleTiles.empty()) return;
  std::vector<glm::ivec2> tiles;
  for (auto [z, x] : std::exchange(_staleTiles, {})) tiles.emplace_back(x, z);
  BuildTiles(tiles);
}

// ---- queries

std::optional<glm::vec3> Navigation::NearestPoint(glm::vec3 point, float radius) {
  Prepare();
  // Most points are on the mesh already, and a small search tests far fewer polygons.
  for (const float distance : {std::min(Nearby, radius), radius}) {
    const glm::vec3 reach(distance);
    dtPolyRef polygon = 0;
    glm::vec3 nearest;
    _query->findNearestPoly(&point.x, &reach.x, &AllAreas, &polygon, &nearest.x);
    // Detour searches a box, whose corners are farther away than `distance`. With radius 1, a
    // point 0.9 off along both x and z is in the box but about 1.27 away.
    if (polygon && glm::distance(nearest, point) <= distance) return nearest;
  }
  return {};
}

bool Navigation::CanStand(glm::vec3 point) {
  const auto nearest = NearestPoint(point, 1);
  // Only the horizontal offset counts here, so the point may be somewhat above or below the mesh.
  return nearest && glm::distance(glm::vec2(nearest->x, nearest->z), glm::vec2(point.x, point.z)) < 1e-3f;
}

NavigationPath Navigation::FindPath(glm::vec3 from, glm::vec3 to) {
  Prepare();
  NavigationPath path;
  // Strict sideways but tolerant in height, as the mesh only approximates the ground's height.
  const glm::vec3 reach(Nearby, 1, Nearby);
  dtPolyRef first = 0, last = 0;
  glm::vec3 start, end;
  _query->findNearestPoly(&from.x, &reach.x, &AllAreas, &first, &start.x);
  _query->findNearestPoly(&to.x, &reach.x, &AllAreas, &last, &end.x);
  if (!first || !last) return path;

  // A straight line is the common case and needs no search.
  float reached = 0;
  glm::vec3 wall;
  // Detour reports the fraction of the line before the first wall, or a huge number if there is
  // none, hence the test for more than 1.
  if (dtStatusSucceed(_query->raycast(first, &start.x, &end.x, &AllAreas, &reached, &wall.x, nullptr, nullptr, 0)) &&
      reached > 1) {
    path.Status = PathStatus::Complete;
    path.Corners = {start, end};
    return path;
  }

  path = Search(first, start, last, end);
  if (path.Status != PathStatus::Complete) return path;
  // The search estimates costs from one point per polygon, so with large polygons it sometimes passes a building on the
  // longer side. The reverse search errs in other places; take the shorter result.
  NavigationPath back = Search(last, end, first, start);
  if (back.Status != PathStatus::Complete || back.Length() >= path.Length()) return path;
  // The reverse search ran from end to start.
  std::reverse(back.Corners.begin(), back.Corners.end());
  return back;
}

NavigationPath Navigation::Search(unsigned first, glm::vec3 start, unsigned last, glm::vec3 end) const {
  constexpr int MostPolygons = 1024;
  NavigationPath path;
  dtPolyRef polygons[MostPolygons];
  int count = 0;
  // Without DT_FINDPATH_ANY_ANGLE, paths bend at polygon corners where there is no obstacle.
  _query->initSlicedFindPath(first, last, &start.x, &end.x, &AllAreas, DT_FINDPATH_ANY_ANGLE);
  // Runs the sliced search in one go, with a bound on its steps.
  _query->updateSlicedFindPath(MostNodes * 16, nullptr);
  _query->finalizeSlicedFindPath(polygons, &count, MostPolygons);
  if (count == 0) return path;
  // If the target can't be reached, the polygons lead to the closest one found, and the end moves
  // onto that polygon.
  path.Status = polygons[count - 1] == last ? PathStatus::Complete : PathStatus::Partial;
  if (path.Status == PathStatus::Partial) _query->closestPointOnPoly(polygons[count - 1], &end.x, &end.x, nullptr);

  constexpr int MostCorners = 256;
  float corners[MostCorners * 3];
  int cornerCount = 0;
  _query->findStraightPath(&start.x, &end.x, polygons, count, corners, nullptr, nullptr, &cornerCount, MostCorners);
  for (int i = 0; i < cornerCount; ++i) path.Corners.push_back(ToVector(corners + i * 3));
  // If start and end coincide, Detour returns one corner; callers still get a start and an end.
  if (path.Corners.size() == 1) path.Corners.push_back(end);
  return path;
}

}  // namespace Engine
