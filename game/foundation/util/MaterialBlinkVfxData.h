#pragma once
#include "engine/motion/Easing.h"
#include "game/Game.h"

namespace Tidewell {

// Colours and timing for MaterialBlinkVfxController.
class MaterialBlinkVfxData {
 public:
  FIELDS(MaterialBlinkVfxData);
  const Color& StartColor() const { return _startColor; }
  const Color& EndColor() const { return _endColor; }
  float SingleBlinkTime() const { return _singleBlinkTime; }
  Ease BlinkEase() const { return _blinkEase; }

 private:
  Color _startColor;
  Color _endColor;
  float _singleBlinkTime = 1;
  Ease _blinkEase = Ease::Linear;
};

}  // namespace Tidewell
