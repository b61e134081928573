#pragma once
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

#include <glm/vec3.hpp>

namespace Tidewell {

// Displays the balance of one currency.
struct ICurrencyWidget {
  virtual ~ICurrencyWidget() = default;
  virtual ConsumableCurrencyTypes Type() const = 0;
  // End position of the fly animation, and its scale while it pauses at the screen centre.
  virtual glm::vec3 FlyTargetPos() const = 0;
  virtual float OnScreenCenterScaleWhenFlying() const = 0;
  virtual void UpdateValue(int oldValue, int newValue, glm::vec3 flyMidScreenPos, bool flyModeEnabled) = 0;
  virtual void UpdateValueImmediate(int newValue) = 0;
};

}  // namespace Tidewell
