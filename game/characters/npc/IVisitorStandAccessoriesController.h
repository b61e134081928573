#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

// Attaches accessories received at stands to a visitor.
struct IVisitorStandAccessoriesController {
  virtual ~IVisitorStandAccessoriesController() = default;
  virtual void TryAddAccessoryFromStand(const TemplateRef<SceneObject>& accessory) = 0;
};

}  // namespace Tidewell
