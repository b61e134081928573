#pragma once
#include "engine/core/Random.h"

namespace Tidewell {

// Uniform from `least` up to but not including `end`; `least` if that range is empty.
inline int DrawBelow(int least, int end) { return end > least ? Engine::Random::Range(least, end - 1) : least; }

}  // namespace Tidewell
