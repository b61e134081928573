#pragma once
#include "game/Game.h"

namespace Tidewell {

// The targets of `links`, in order. Throws std::runtime_error if one is empty.
template <class T>
std::vector<T*> TargetsOf(const std::vector<Link<T>>& links) {
  std::vector<T*> targets;
  for (const Link<T>& link : links) targets.push_back(&*link);
  return targets;
}

}  // namespace Tidewell
