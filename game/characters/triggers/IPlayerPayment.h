#pragma once

namespace Tidewell {

// Takes money from a player who stays in the CancellablePlayerTrigger on its object or below it.
struct IPlayerPayment {
  virtual ~IPlayerPayment() = default;
  // Whether the player has money, but not enough for what is sold.
  virtual bool WouldTakeOnlyPart() const = 0;
};

}  // namespace Tidewell
