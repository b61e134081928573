#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

// Puts on a visitor what he was given at a stand.
struct IVisitorStandAccessoriesController {
  virtual ~IVisitorStandAccessoriesController() = default;
  virtual void TryAddAccessoryFromStand(const TemplateRef<SceneObject>& accessory) = 0;
};

}  // namespace Tidewell
