#pragma once
#include "engine/world/Template.h"
#include "game/characters/npc/IWorkerInteractObject.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"

namespace Tidewell {

class VfxPlaytimeModifier;

// What the player can work at, too: he does so for as long as he stands there.
struct IPlayerInteractObject : IWorkerInteractObject {
  // What to note down when he leaves after so many steps.
  virtual PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const = 0;

  virtual GameSounds InteractionSound() const { return GameSounds::TakeItem; }
  // Held in the hand during the work. Most work needs no tool.
  virtual TemplateRef<SceneObject> InstrumentTemplate() const { return {}; }
  virtual TemplateRef<VfxPlaytimeModifier> VfxTemplate() const { return {}; }
};

}  // namespace Tidewell
