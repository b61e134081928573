#pragma once
#include <string>

namespace Tidewell {

class BaseCharacterWithProductHolder;

// Where the player has something to do while he stays in a CancellablePlayerTrigger.
struct IPlayerWorkplace {
  virtual ~IPlayerWorkplace() = default;
  // Whether there is any now, with what he carries.
  virtual bool HasWorkFor(const BaseCharacterWithProductHolder& player) const = 0;
  // Asked while there is none: whether he is told why. Work is waiting that needs other products or empty hands, or
  // there is no room for what he brings.
  virtual bool Refuses(const BaseCharacterWithProductHolder& /*player*/) const { return false; }
  // The product that it hands out; empty if none.
  virtual std::string GivenProductId() const { return {}; }
};

}  // namespace Tidewell
