/*
 * Carries one currency's balance from before and after a change, so a subscriber can work out the
 * difference itself: 100 to 130 is a gain of 30, and 100 to 70 is a payment of 30.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// The old and new value of one balance change.
class ResourceChangeInfo {
 public:
  ResourceChangeInfo(ConsumableCurrencyTypes type, int oldValue, int newValue)
      : _type(type), _oldValue(oldValue), _newValue(newValue) {}

  ConsumableCurrencyTypes Type() const { return _type; }
  int OldValue() const { return _oldValue; }
  int NewValue() const { return _newValue; }
  friend bool operator==(const ResourceChangeInfo&, const ResourceChangeInfo&) = default;

 private:
  ConsumableCurrencyTypes _type;
  int _oldValue;
  int _newValue;
};

}  // namespace Tidewell
