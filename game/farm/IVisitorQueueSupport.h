#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorCharacter;

// Where visitors stand in line. Whoever serves them takes the first one out, and the others move up.
struct IVisitorQueueSupport {
  virtual ~IVisitorQueueSupport() = default;
  // The first one is served next.
  virtual ReactiveList<VisitorCharacter*>& RxVisitorsQueue() = 0;
  virtual const std::vector<Link<SceneObject>>& QueuePositions() const = 0;
};

}  // namespace Tidewell
