#pragma once
#include "engine/data/JsonValue.h"

#include <random>

namespace Tidewell {

// Changes one value of `document`, chosen by `random`, into something that is still JSON but wrong for its place: null,
// a missing or misspelt key, an extreme number, a misspelt name, an empty list. Returns a description of the change.
std::string DamageOneValue(Engine::JsonValue& document, std::mt19937& random);

}  // namespace Tidewell
