#pragma once
#include "engine/world/Template.h"
#include "game/characters/npc/IWorkerInteractObject.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/bridges/SoundKeys.h"

namespace Tidewell {

class VfxPlaytimeModifier;

// An IWorkerInteractObject that the player can use too. The player repeats steps while standing in its trigger.
struct IPlayerInteractObject : IWorkerInteractObject {
  // The analytics event logged when the player leaves after `totalInteractions` steps.
  virtual PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const = 0;

  // The product that it hands out; empty if none.
  virtual std::string GivenProductId() const { return {}; }

  // Asked while `player` cannot interact. If work is waiting that needs other products or empty hands, or there is no
  // room for what he brings, returns the bubble or sign that shakes; otherwise null.
  virtual SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& /*player*/) const { return nullptr; }

  // What to tell the player together with that sign.
  virtual std::string RefusalText(const BaseCharacterWithProductHolder& /*player*/) const { return "Empty your hands"; }

  virtual GameSounds InteractionSound() const { return GameSounds::TakeItem; }
  // The instrument held during the interaction; empty for none.
  virtual TemplateRef<SceneObject> InstrumentTemplate() const { return {}; }
  virtual TemplateRef<VfxPlaytimeModifier> VfxTemplate() const { return {}; }
};

}  // namespace Tidewell
