#pragma once
#include "engine/data/Problem.h"

namespace Tidewell {

// Checks that the shipped product catalogue, the local store's prices and the offers agree. A product that breaks one
// of these rules cannot be bought, or is paid for without the right grant.
Engine::Problems CheckStore();

}  // namespace Tidewell
