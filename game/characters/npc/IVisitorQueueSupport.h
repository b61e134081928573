#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorCharacter;

// Something that visitors queue for. Whoever serves them takes them out of the queue.
struct IVisitorQueueSupport {
  virtual ~IVisitorQueueSupport() = default;
  // The first one is served next.
  virtual ReactiveList<VisitorCharacter*>& RxVisitorsQueue() = 0;
  virtual const std::vector<Link<SceneObject>>& QueuePositions() const = 0;
};

}  // namespace Tidewell
