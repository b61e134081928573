/*
 * Holds the settings that map interaction phases to states of the shared animator graph.
 * CharacterInteractionsAnimationSystem puts an interaction's clip in place of a state's default
 * clip and then fades to that state. FindMissingState is registered as a check on the loaded
 * config.
 */
#pragma once
#include "game/characters/animation/AnimatorName.h"
#include "game/characters/animation/CharacterInteractionData.h"

namespace Tidewell {

// A state of the shared character animator whose clip an interaction overrides.
struct CharacterInteractionAnimatorStateData {
  FIELDS(CharacterInteractionAnimatorStateData) {
    CONFIG_FIELD(LayerIndex).Range(0, 100);
    // The text is stored under its own name, and AnimatorName derives the NameId from it.
    // FindMissingState compares that id with the state's full id, so the text must include the
    // layer and not just the state.
    FIELD(StateAndLayerNameHash).Name("_stateAndLayerName").Required();
    FIELD(MotionNameHash).Name("_motionName").Tip("the state's default clip, which interactions override");
  }
  int LayerIndex = 0;
  AnimatorName StateAndLayerNameHash;
  // Key under which the clip is overridden. It has to name the clip that the state uses by
  // default, not the state itself.
  AnimatorName MotionNameHash;
};

struct CharacterInteractionAnimationsConfig {
  FIELDS(CharacterInteractionAnimationsConfig) {
    CONFIG_FIELD(OriginAnimatorController).Required().Tip("the animator graph shared by all human characters");
    // Used on entering an interaction state; the return to idle does not fade.
    CONFIG_FIELD(CrossFadeTransitionDurationSeconds).Range(0, 10);
    CONFIG_FIELD(IdleInteractionStateData).Required();
    CONFIG_FIELD(StartInteractionStateData).Required();
    CONFIG_FIELD(LoopInteractionStateData).Required();
    CONFIG_FIELD(EndInteractionStateData).Required();
    f.Check(&CharacterInteractionAnimationsConfig::FindMissingState);
  }
  std::string OriginAnimatorController;
  float CrossFadeTransitionDurationSeconds = 0.15f;
  // State played when an interaction ends; its clip is not overridden.
  CharacterInteractionAnimatorStateData IdleInteractionStateData;
  CharacterInteractionAnimatorStateData StartInteractionStateData;
  CharacterInteractionAnimatorStateData LoopInteractionStateData;
  CharacterInteractionAnimatorStateData EndInteractionStateData;

  std::string FindMissingState() const;
};

}  // namespace Tidewell
