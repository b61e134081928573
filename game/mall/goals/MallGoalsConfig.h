#pragma once
#include "game/conditions/BaseGoalsConfig.h"

namespace Tidewell {

// The goals of one mall.
class MallGoalsConfig : public BaseGoalsConfig {
 public:
  FIELDS(MallGoalsConfig);
  bool HasNextMall() const { return HasNextLevel(); }
};

}  // namespace Tidewell
