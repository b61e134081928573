/*
 * Weighs the message's two places against each other in each frame and slides it to the one that
 * covers less. IsBetterElsewhere() compares the counts of CountCovered(), Update() waits until the
 * answer has lasted, and a tween then moves _way between 0 and 1. DrawOffset follows from _way
 * alone.
 */
#include "game/tutorials/screen/TutorialMessagePlace.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/KeepInSight.h"
#include "engine/ui/Overlap.h"
#include "engine/ui/RectTransform.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"

namespace Tidewell {
namespace {

Rect OnScreen(const RectTransform& element) { return RectBetween(element.WorldCorners()); }

// Whether more than an eighth is covered of a mark at `place` and of what stands there, `height` units high.
bool Covers(const Rect& message, glm::vec3 place, float height) {
  constexpr float Width = 2, MarkRadius = 0.8f;
  const glm::vec2 foot = Canvas::WorldToScreen(place - glm::vec3(0, 0, MarkRadius));
  const glm::vec2 top = Canvas::WorldToScreen(place + glm::vec3(0, height, 0));
  const glm::vec2 side = Canvas::WorldToScreen(place + glm::vec3(1, 0, -MarkRadius));
  // Foot to side is the screen length of one world unit. At 100 pixels a unit and 320 from foot to
  // top, the object is 200 by 320, so more than 8000 covered pixels count.
  const float width = Width * glm::distance(foot, side);
  const Rect object = Rect::Around((foot + top) / 2.0f, {width, std::abs(top.y - foot.y)});
  return OverlapArea(message, object) > object.Width * object.Height / 8;
}

}  // namespace

void TutorialMessagePlace::Enabled() {
  _isAtOtherPlace = false;
  // The flag must be false before this call, which judges from the place that the flag names.
  _isAtOtherPlace = IsBetterElsewhere();
  _coveredSince = Time::UnscaledNow();
  _way = _isAtOtherPlace ? 1 : 0;
  Owner().Get<RectTransform>()->DrawOffset = _way * WayToOtherPlace();
}

void TutorialMessagePlace::Update() {
  constexpr double PatienceSeconds = 0.5;  // he may only be walking past
  constexpr float MoveSeconds = 0.25f;
  // The way changes with the size of the screen.
  Owner().Get<RectTransform>()->DrawOffset = _way * WayToOtherPlace();
  if (!IsBetterElsewhere()) _coveredSince = Time::UnscaledNow();
  if (Time::UnscaledNow() - _coveredSince < PatienceSeconds) return;
  // From here on the comparison runs the other way, so equal counts never swing the message back.
  _isAtOtherPlace = !_isAtOtherPlace;
  _move.Kill();
  _move = Tween::Value<float>(*this, _way, _isAtOtherPlace ? 1 : 0, MoveSeconds, [this](float way) { _way = way; });
}

int TutorialMessagePlace::CountCovered(const Rect& message) const {
  constexpr float ArrowHeight = 3.2f, PlayerHeight = 3.5f;  // with the words over his head
  const KeepInSight* player = KeepInSight::Current();
  const bool coversMark = _playState->MarkedPlace && Covers(message, *_playState->MarkedPlace, ArrowHeight);
  // The mark outweighs the player: a place that covers only him (1) beats one that covers only the
  // mark (2).
  return 2 * coversMark + (player && Covers(message, player->Owner().Position(), PlayerHeight));
}

glm::vec2 TutorialMessagePlace::WayToOtherPlace() const {
  const glm::vec2 way = OnScreen(*_otherPlace).Center() - OnScreen(*Owner().Get<RectTransform>()).Center();
  return way / glm::vec2(Owner().Get<RectTransform>()->GetCanvas()->Owner().WorldScale());
}

bool TutorialMessagePlace::IsBetterElsewhere() const {
  const Rect own = OnScreen(*Owner().Get<RectTransform>()), other = OnScreen(*_otherPlace);
  return CountCovered(_isAtOtherPlace ? own : other) < CountCovered(_isAtOtherPlace ? other : own);
}

}  // namespace Tidewell
