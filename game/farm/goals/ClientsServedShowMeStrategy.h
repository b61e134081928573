#pragma once
#include "game/farm/goals/FarmConditionData.h"
#include "game/goals/showme/BaseGoalShowMeStrategy.h"
#include "game/goals/showme/GoalsShowMeConfig.h"

namespace Tidewell {

// Never has a target, and so only gives its message. GoalsShowMeFactory creates it for no kind of goal.
class ClientsServedShowMeStrategy : public BaseGoalShowMeStrategy<HotelClientsServedConditionData> {
 public:
  using Config = ClientsServedShowMeConfig;
  void Construct(GoalsShowMeConfig& config) { _config = &config.ClientsServedShowMeConfig; }

  bool CanShowShowMe() override { return false; }
  std::string GetMessage() override { return _config->MessageWhenShowMeUnavailable; }
  Task<> ShowAsync(CancellationToken) override { return {}; }

 private:
  const Config* _config = nullptr;
};

}  // namespace Tidewell
