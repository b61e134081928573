#pragma once
#include "game/mall/activities/BaseActivityStrategy.h"

namespace Tidewell {

class CurrencyStack;
class InGameTimer;
class ThiefCharacter;

// A thief walks to a shop's money pile and blocks it, until the player has stayed beside him for long enough.
class ThiefStrategy : public BaseActivityStrategy {
 public:
  using Super = BaseActivityStrategy;
  void Construct(InGameTimer& inGameTimer) { _inGameTimer = &inGameTimer; }

  ActivityTypes Type() const override { return ActivityTypes::Thief; }
  // Returns Failed if the strategy is disposed meanwhile.
  Task<Result> StartActivity() override;
  Task<Result> LoadActivity() override;
  void Dispose() override;

 private:
  const IConditionData& Condition() const override;

  // Null if no shop has a cash box.
  CurrencyStack* ChoosePile() const;
  Task<> ShowFollowingArrow(Ref<ThiefCharacter> thief);
  // The result is set when the player has caught the thief.
  Completion<> StartCatchWatch(ThiefCharacter& thief);
  Task<> BlockUntilCaught(Ref<CurrencyStack> pile, Completion<> caught);
  void EndWatches();
  void PayReward(glm::vec3 position);

  InGameTimer* _inGameTimer = nullptr;
  Property<glm::vec3> _thiefPosition;
  Subscription _positionSampling;
  Subscription _interactionSubscription;
  Subscription _catchCountdown;
};

}  // namespace Tidewell
