/*
 * Remembers the last level and, when a higher one comes, punches the row and throws confetti.
 */
#include "game/ui/animation/LevelUpEffect.h"

#include "game/ui/animation/ConfettiBurst.h"

namespace Tidewell {

void LevelUpEffect::DescribeFields(FieldList<LevelUpEffect>& f) {
  FIELD(_punchedObject).Required();
  FIELD(_confetti).Required();
}

void LevelUpEffect::ShowLevel(int level) {
  // With nothing stored yet, `level` is compared with itself, so the first call just records it.
  if (level <= std::exchange(_level, level).value_or(level)) return;
  _punch.Complete();
  _punch = Tween::PunchScale(*_punchedObject, glm::vec3(0.3f, 0.3f, 0), 0.45f, 3);
  _confetti->Play();
}

}  // namespace Tidewell
