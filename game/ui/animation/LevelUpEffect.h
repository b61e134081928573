#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Tidewell {

class ConfettiBurst;

// Celebrates a bought level on the row that sold it, because the popup hides the world.
class LevelUpEffect : public Component {
 public:
  DECLARE_FIELDS(LevelUpEffect);

  // Plays the effect if `level` is higher than in the previous call.
  void ShowLevel(int level);

 private:
  Link<SceneObject> _punchedObject;
  Link<ConfettiBurst> _confetti;

  std::optional<int> _level;
  Tween _punch;
};

}  // namespace Tidewell
