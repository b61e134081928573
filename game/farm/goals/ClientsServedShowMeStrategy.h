#pragma once
#include "game/conditions/showme/BaseGoalShowMeStrategy.h"
#include "game/conditions/showme/GoalsShowMeConfig.h"
#include "game/farm/goals/FarmConditionData.h"

namespace Tidewell {

// Never has a target, and so only gives its message. GoalsShowMeFactory does not offer it: a goal about guests has no
// show-me button.
class ClientsServedShowMeStrategy : public BaseGoalShowMeStrategy<HotelClientsServedConditionData> {
 public:
  using Config = ClientsServedShowMeConfig;
  void Construct(GoalsShowMeConfig& config) { _config = &config.ClientsServedShowMeConfig(); }

  bool CanShowShowMe() override { return false; }
  std::string GetMessage() override { return _config->MessageWhenShowMeUnavailable(); }
  Task<> ShowAsync(CancellationToken) override { return {}; }

 private:
  const Config* _config = nullptr;
};

}  // namespace Tidewell
