#pragma once
#include "engine/core/EnumNames.h"
#include "engine/physics/Footprint.h"
#include "engine/physics/GroundPlan.h"

#include <memory>
#include <optional>
#include <set>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

class dtNavMesh;
class dtNavMeshQuery;

namespace Engine {

class NavigationObstacle;
class Physics;

enum class PathStatus {
  Complete,
  Partial,  // ends at the reachable point closest to the target
  Invalid,  // the start or the end is off the mesh; there are no corners
};
ENUM_NAMES(PathStatus, Complete, Partial, Invalid)

struct NavigationPath {
  PathStatus Status = PathStatus::Invalid;
  std::vector<glm::vec3> Corners;  // the first is the start, the last is the end

  float Length() const;
};

// Pathfinding on a tiled navigation mesh, built from the walkable ground minus the obstacles, for one agent radius.
// Added and removed obstacles and ground changes apply to the next query; moved obstacles after the next Update().
class Navigation {
 public:
  explicit Navigation(Physics& physics);
  ~Navigation();
  Navigation(const Navigation&) = delete;
  Navigation& operator=(const Navigation&) = delete;

  // The nearest point on the mesh within `radius`, if any.
  std::optional<glm::vec3> NearestPoint(glm::vec3 point, float radius);
  bool CanStand(glm::vec3 point);
  // Both ends must be on the mesh (see NearestPoint), or the path is Invalid.
  NavigationPath FindPath(glm::vec3 from, glm::vec3 to);

  void Add(NavigationObstacle& obstacle);
  void Remove(NavigationObstacle& obstacle);
  // Call once a frame. Rebuilds a few of the tiles that changes have affected, but none in a frame that has added or
  // removed obstacles; a query first rebuilds the rest.
  void Update();
  // Number of tile builds so far.
  int BuildCount() const { return _buildCount; }

 private:
  struct Obstacle {
    NavigationObstacle* Component;
    std::optional<Footprint> Footprint;  // as last built into the mesh
  };
  void FollowGround();
  void MarkStale(glm::vec2 low, glm::vec2 high);
  void MarkStale(const Footprint& footprint);
  std::vector<Footprint> ObstaclesNear(glm::ivec2 tile) const;
  // Several tiles are computed on several threads; the result is the same.
  void BuildTiles(const std::vector<glm::ivec2>& tiles);
  // Takes ownership of `data`, which is null for a tile without ground.
  void ReplaceTile(glm::ivec2 tile, unsigned char* data, int length);
  void FindStaleTiles();
  void Prepare();
  // `start` lies on polygon `first`, `end` on polygon `last`.
  NavigationPath Search(unsigned first, glm::vec3 start, unsigned last, glm::vec3 end) const;

  Physics& _physics;
  std::vector<Obstacle> _obstacles;
  bool _hasNews = false;
  int _groundVersion = 0;
  std::vector<GroundPlan::Piece> _pieces;  // the ground as last built into the mesh
  std::set<std::pair<int, int>> _staleTiles;
  std::pair<int, int> _lastBuiltTile{};
  int _buildCount = 0;
  dtNavMesh* _mesh;
  dtNavMeshQuery* _query;
};

}  // namespace Engine
