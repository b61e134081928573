#pragma once
#include "game/Game.h"

namespace Tidewell {

// Displays a progress value from 0 to 1.
class BaseProgressBar : public Component {
 public:
  virtual void Report(float value) = 0;
  virtual void SetActive(bool isActive) = 0;
};

}  // namespace Tidewell
