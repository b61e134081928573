#pragma once
#include "game/Game.h"

namespace Tidewell {

// Calls `action` once, when `value` first is true: inside this call if it is true already.
[[nodiscard]] inline Subscription WhenTrue(const Property<bool>& value, std::function<void()> action) {
  return value.AsStream().Where(std::identity()).First().Subscribe([action = std::move(action)](bool) { action(); });
}

}  // namespace Tidewell
