#pragma once
#include "game/mall/activities/BaseActivityStrategy.h"

namespace Tidewell {

class Shop;
class WorkerCharacter;
class WorkersStrikeZone;

// A shop's workers gather and protest, until the player has stayed in their zone for long enough.
class WorkersStrikeStrategy : public BaseActivityStrategy {
 public:
  ActivityTypes Type() const override { return ActivityTypes::WorkersStrike; }
  Task<Result> StartActivity() override;

  // Null if no shop has a worker.
  Shop* TryGetRandomShopForStrike() const;

 private:
  using Workers = std::vector<Ref<WorkerCharacter>>;

  const IConditionData& Condition() const override;

  Task<> Gather(Workers workers, Ref<WorkersStrikeZone> zone);
  // Completes when the player has calmed the workers.
  Task<> Protest(Workers workers, Ref<WorkersStrikeZone> zone);
  Task<> JoinProtest(Ref<WorkerCharacter> worker, float delay, CancellationToken token);
  void PayReward(const std::string& shopName, glm::vec3 position);
};

}  // namespace Tidewell
