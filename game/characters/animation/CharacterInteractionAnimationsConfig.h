#pragma once
#include "game/characters/animation/AnimatorName.h"
#include "game/characters/animation/CharacterInteractionData.h"

namespace Tidewell {

// A state of the shared character animator whose clip an interaction overrides.
class CharacterInteractionAnimatorStateData {
 public:
  FIELDS(CharacterInteractionAnimatorStateData);
  int LayerIndex() const { return _layerIndex; }
  const AnimatorName& StateAndLayerNameHash() const { return _stateAndLayerNameHash; }
  const AnimatorName& MotionNameHash() const { return _motionNameHash; }

 private:
  int _layerIndex = 0;
  AnimatorName _stateAndLayerNameHash;
  AnimatorName _motionNameHash;
};

class CharacterInteractionAnimationsConfig {
 public:
  FIELDS(CharacterInteractionAnimationsConfig);
  float CrossFadeTransitionDurationSeconds() const { return _crossFadeTransitionDurationSeconds; }
  const CharacterInteractionAnimatorStateData& IdleInteractionStateData() const { return _idleInteractionStateData; }
  const CharacterInteractionAnimatorStateData& StartInteractionStateData() const { return _startInteractionStateData; }
  const CharacterInteractionAnimatorStateData& LoopInteractionStateData() const { return _loopInteractionStateData; }
  const CharacterInteractionAnimatorStateData& EndInteractionStateData() const { return _endInteractionStateData; }

 private:
  std::string FindMissingState() const;

  std::string _originAnimatorController;
  float _crossFadeTransitionDurationSeconds = 0.15f;
  CharacterInteractionAnimatorStateData _idleInteractionStateData;
  CharacterInteractionAnimatorStateData _startInteractionStateData;
  CharacterInteractionAnimatorStateData _loopInteractionStateData;
  CharacterInteractionAnimatorStateData _endInteractionStateData;
};

}  // namespace Tidewell
