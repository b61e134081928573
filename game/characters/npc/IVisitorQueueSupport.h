#pragma once
#include "game/Game.h"

namespace Tidewell {

class VisitorCharacter;

// An object that visitors queue at. The code that serves a visitor removes it from the queue.
struct IVisitorQueueSupport {
  virtual ~IVisitorQueueSupport() = default;
  // Index 0 is served next.
  virtual ReactiveList<VisitorCharacter*>& RxVisitorsQueue() = 0;
  virtual const std::vector<Link<SceneObject>>& QueuePositions() const = 0;
};

}  // namespace Tidewell
