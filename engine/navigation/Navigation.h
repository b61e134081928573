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
  Partial,  // leads as close as one can get
  Invalid,  // one of the ends is not on the ground; there are no corners
};
ENUM_NAMES(PathStatus, Complete, Partial, Invalid)

struct NavigationPath {
  PathStatus Status = PathStatus::Invalid;
  std::vector<glm::vec3> Corners;  // the first is the start, the last is the end

  float Length() const;
};

// Finds ways over the walkable ground and around obstacles, for somebody as wide as a person. What has come, gone or
// moved by the end of a frame counts in the next one; what is new or gone counts at once.
class Navigation {
 public:
  explicit Navigation(Physics& physics);
  ~Navigation();
  Navigation(const Navigation&) = delete;
  Navigation& operator=(const Navigation&) = delete;

  // The nearest place where one can stand, if there is one so close.
  std::optional<glm::vec3> NearestPoint(glm::vec3 point, float radius);
  bool CanStand(glm::vec3 point);
  // Both ends should be places where one can stand.
  NavigationPath FindPath(glm::vec3 from, glm::vec3 to);

  void Add(NavigationObstacle& obstacle);
  void Remove(NavigationObstacle& obstacle);
  // Brings the mesh up to date, only where something has changed.
  void Update();
  // How many tiles were built so far.
  int BuildCount() const { return _buildCount; }

 private:
  struct Obstacle {
    NavigationObstacle* Component;
    std::optional<Footprint> Footprint;  // as the mesh knows it
  };
  void FollowGround();
  void MarkStale(glm::vec2 low, glm::vec2 high);
  void MarkStale(const Footprint& footprint);
  void BuildTile(glm::ivec2 tile);
  void Prepare();
  // Between two places on polygons of the mesh.
  NavigationPath Search(unsigned first, glm::vec3 start, unsigned last, glm::vec3 end) const;

  Physics& _physics;
  std::vector<Obstacle> _obstacles;
  bool _hasNews = false;
  int _groundVersion = 0;
  std::vector<GroundPlan::Piece> _pieces;  // of the ground, as the mesh knows it
  std::set<std::pair<int, int>> _staleTiles;
  int _buildCount = 0;
  dtNavMesh* _mesh;
  dtNavMeshQuery* _query;
};

}  // namespace Engine
