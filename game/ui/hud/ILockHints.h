#pragma once
#include <string>

namespace Tidewell {

class BaseStaticConditionData;

// Words a mode's conditions for the player.
struct ILockHints {
  virtual ~ILockHints() = default;
  // What the player has to do to meet the unmet `condition`, as rich text. Empty if there are no words for it.
  virtual std::string GetHint(const BaseStaticConditionData& condition) const = 0;
};

}  // namespace Tidewell
