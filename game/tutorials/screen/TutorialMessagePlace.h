#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"

namespace Engine {
struct Rect;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

class TutorialPlayStateProxy;

// Keeps the tutorial's message off the place in the world that the tutorial marks, and off the player. Where it covers
// more of them than it would at `_otherPlace`, it is drawn there, until the same holds there.
class TutorialMessagePlace : public Component {
 public:
  FIELDS(TutorialMessagePlace) { FIELD(_otherPlace).Required().Tip("an element without content"); }
  void Construct(TutorialPlayStateProxy& playState) { _playState = &playState; }

  void Enabled() override;
  void Update();
  void Disabled() override { _move.Kill(); }

 private:
  // 0: nothing, 1: the player, 2: the marked place, 3: both.
  int CountCovered(const Rect& message) const;
  // In canvas units, from the message's own place to the other one.
  glm::vec2 WayToOtherPlace() const;
  bool IsBetterElsewhere() const;

  Link<RectTransform> _otherPlace;
  TutorialPlayStateProxy* _playState = nullptr;
  bool _isAtOtherPlace = false;
  float _way = 0;  // 1 once it is at the other place
  double _coveredSince = 0;
  Tween _move;
};

}  // namespace Tidewell
