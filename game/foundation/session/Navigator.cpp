/*
 * Snaps both ends of a requested route to the current world's navigation and asks it for a path
 * between them. A failed snap is logged but doesn't stop the search, so callers must read the
 * status of the returned path.
 */
#include "game/foundation/session/Navigator.h"

#include "engine/world/World.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {
namespace {

std::string Describe(glm::vec3 place) {
  char text[96];
  std::snprintf(text, sizeof text, "(%.5f, %.5f, %.5f)", place.x, place.y, place.z);
  return text;
}

}  // namespace

// Falls back to the unchanged position when nothing walkable lies within the search distance;
// `name` only tells in the log which end failed.
glm::vec3 Navigator::FindNearby(glm::vec3 position, const char* name) const {
  if (const auto near = World::Current().GetNavigation().NearestPoint(position, _maxDistanceToSearchNearbyPoint))
    return *near;
  CoreLogger::LogError("Navigator", std::string("No ground to walk on near ") + name + " " + Describe(position));
  return position;
}

NavigationPath Navigator::PreparePath(glm::vec3 startPosition, glm::vec3 endPosition) const {
  const glm::vec3 start = FindNearby(startPosition, "startPosition");
  const glm::vec3 end = FindNearby(endPosition, "endPosition");
  return World::Current().GetNavigation().FindPath(start, end);
}

}  // namespace Tidewell
