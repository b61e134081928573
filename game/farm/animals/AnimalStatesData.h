#pragma once
#include "engine/data/KindList.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/farm/states/IState.h"

namespace Tidewell {

// Base of the authored data of an animal's state.
class BaseAnimalStateData : public IStateData {
 public:
  FIELDS(BaseAnimalStateData) { FIELD(_stateName).Required().Tip("appears in analytics events"); }
  static const KindList<BaseAnimalStateData>& Kinds();
  const std::string& StateName() const override { return _stateName; }

 private:
  std::string _stateName;
};

// The walk time is an upgradable stat of the yard.
class AnimalWalkingStateData : public BaseAnimalStateData {
 public:
  FIELDS(AnimalWalkingStateData) { f.Base<BaseAnimalStateData>(); }
};

struct AnimalEatingStateData : public BaseAnimalStateData {
  FIELDS(AnimalEatingStateData) {
    f.Base<BaseAnimalStateData>();
    CONFIG_FIELD(RequiredProductCount).Range(0, 1000).Tip("products taken from the trough for one meal");
    CONFIG_FIELD(EatingTimeSeconds).Range(0, 600).Required();
  }
  int RequiredProductCount = 1;
  float EatingTimeSeconds = 0;
};

class AnimalDrinkingStateData : public AnimalEatingStateData {
 public:
  FIELDS(AnimalDrinkingStateData) { f.Base<AnimalEatingStateData>(); }
};

// The total time of the collector's animation is the collection time.
struct AnimalCollectResourceStateData : public BaseAnimalStateData {
  FIELDS(AnimalCollectResourceStateData) {
    f.Base<BaseAnimalStateData>();
    CONFIG_FIELD(NpcInteractionAnimationData).Required();
    CONFIG_FIELD(PlayerInteractionAnimationData).Required();
  }
  SimpleCharacterFixedTimeInteractionData NpcInteractionAnimationData;
  SimpleCharacterFixedTimeInteractionData PlayerInteractionAnimationData;
};

}  // namespace Tidewell
