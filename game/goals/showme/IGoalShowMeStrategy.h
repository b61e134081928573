#pragma once
#include "game/Game.h"
#include "game/foundation/config/IConditionData.h"

namespace Tidewell {

// Points the player at a place where a goal can be advanced. An instance serves one press of a show-me button: call
// CanShowShowMe, then either ShowAsync or GetMessage.
struct IGoalShowMeStrategy {
  virtual ~IGoalShowMeStrategy() = default;
  virtual bool CanShowShowMe() = 0;
  // Tells the player why nothing can be shown.
  virtual std::string GetMessage() = 0;
  // Completes at once if there is no target.
  virtual Task<> ShowAsync(CancellationToken token) = 0;
  // `data` must outlive the strategy.
  virtual void Initialize(const IConditionData& data) = 0;
};

}  // namespace Tidewell
