#pragma once
#include "engine/data/KindList.h"
#include "game/characters/animation/CharacterInteractionData.h"
#include "game/farm/states/IState.h"

namespace Tidewell {

// Base of the authored data of an animal's state.
class BaseAnimalStateData : public IStateData {
 public:
  FIELDS(BaseAnimalStateData);
  static const KindList<BaseAnimalStateData>& Kinds();
  const std::string& StateName() const override { return _stateName; }

 private:
  std::string _stateName;
};

// The walk time is an upgradable stat of the yard.
class AnimalWalkingStateData : public BaseAnimalStateData {
 public:
  FIELDS(AnimalWalkingStateData);
};

class AnimalEatingStateData : public BaseAnimalStateData {
 public:
  FIELDS(AnimalEatingStateData);
  int RequiredProductCount() const { return _requiredProductCount; }
  float EatingTimeSeconds() const { return _eatingTimeSeconds; }

 private:
  int _requiredProductCount = 1;
  float _eatingTimeSeconds = 0;
};

class AnimalDrinkingStateData : public AnimalEatingStateData {
 public:
  FIELDS(AnimalDrinkingStateData);
};

// The total time of the collector's animation is the collection time.
class AnimalCollectResourceStateData : public BaseAnimalStateData {
 public:
  FIELDS(AnimalCollectResourceStateData);
  const SimpleCharacterFixedTimeInteractionData& NpcInteractionAnimationData() const {
    return _npcInteractionAnimationData;
  }
  const SimpleCharacterFixedTimeInteractionData& PlayerInteractionAnimationData() const {
    return _playerInteractionAnimationData;
  }

 private:
  SimpleCharacterFixedTimeInteractionData _npcInteractionAnimationData;
  SimpleCharacterFixedTimeInteractionData _playerInteractionAnimationData;
};

}  // namespace Tidewell
