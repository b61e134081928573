/*
 * Declares a condition that compares the buffs collected in the goals profile with the number in
 * its data.
 */
#pragma once
#include "game/conditions/ProgressCondition.h"
#include "game/conditions/kinds/ConditionData.h"

namespace Tidewell {

// Enough for the stored pointer; Initialize reads the profile and is defined in the .cpp.
class GoalsProfile;

class CollectBuffsCondition : public ProgressCondition<CollectBuffsConditionData> {
 public:
  // Must run before Initialize, which dereferences the pointer.
  void Construct(GoalsProfile& goalsProfile) { _goalsProfile = &goalsProfile; }
  int TargetProgress() const override { return Data().CountBuffs(); }

 protected:
  void Initialize() override;

 private:
  GoalsProfile* _goalsProfile = nullptr;
};

}  // namespace Tidewell
