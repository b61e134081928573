#pragma once
#include "game/interactive/cleaning/IReactionToVisitorInteractionStrategy.h"

namespace Tidewell {

// Activates or deactivates one object for each interaction type. A type without an entry restores the default.
class SwitchSingleObjectReactionToVisitorInteraction : public IReactionToVisitorInteractionStrategy {
 public:
  struct TargetObjectStatePerInteractionType {
    DECLARE_FIELDS(TargetObjectStatePerInteractionType);
    CharacterInteractionType InteractionType = CharacterInteractionType::Start;
    bool IsObjectActive = false;
  };

  DECLARE_FIELDS(SwitchSingleObjectReactionToVisitorInteraction);

  void Initialize(DirtableObject*) override { StopActiveReactionsIfAny(); }
  void HandleInteractionClipChange(CharacterInteractionType type, float totalTime, float cycleTime) override;
  void StopActiveReactionsIfAny() override;

 private:
  Link<SceneObject> _targetObject;
  bool _defaultIsObjectActive = false;
  std::vector<TargetObjectStatePerInteractionType> _objectStatesPerInteraction;
};

}  // namespace Tidewell
