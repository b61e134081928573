/*
 * Shrinks the parts, then scales them back with staggered tweens while the navigation obstacles
 * hold their footprints. Completion, disabling and a new Play all end in StopGrowing, which
 * restores the final scales before it releases the footprints.
 */
#include "game/interactive/purchase/GrowInAnimation.h"

#include "engine/navigation/NavigationObstacle.h"

namespace Tidewell {

void GrowInAnimation::Play(const SceneObject& object) {
  if (auto* animation = object.Get<GrowInAnimation>()) animation->Play();
}

void GrowInAnimation::Play() {
  // Restores the final scales first, because Grow takes a part's current scale as its target.
  StopGrowing();
  for (auto* obstacle : Owner().GetAllInChildren<NavigationObstacle>()) {
    obstacle->HoldFootprint(true);
    _obstacles.emplace_back(obstacle);
  }
  float delay = _delay;
  const auto grow = [&](SceneObject& part) {
    Grow(part, delay);
    // Inactive parts take no turn: with the default 0.07, active ones start at 0, 0.07 and 0.14 s.
    if (part.IsActive()) delay += _partDelay;
  };
  if (_parts.empty())
    for (auto& child : Owner().Children()) grow(*child);
  else
    for (auto& part : _parts) grow(*part);
  // The last part starts no earlier than the others and grows equally long, so its end is the end
  // of all.
  if (_growing.empty())
    StopGrowing();
  else
    _growing.back().Growth.OnComplete([this] { StopGrowing(); });
}

void GrowInAnimation::Grow(SceneObject& part, float delay) {
  const glm::vec3 scale = part.LocalScale();
  part.SetLocalScale(scale * _startScale);
  _growing.push_back(
      {part, scale, Tween::Scale(part, scale, _seconds).SetDelay(delay).SetEase(Ease::OutBack).LiveWith(*this)});
}

void GrowInAnimation::Disabled() { StopGrowing(); }

void GrowInAnimation::StopGrowing() {
  for (Part& part : std::exchange(_growing, {})) {
    part.Growth.Kill();
    if (part.Object) part.Object->SetLocalScale(part.Scale);
  }
  for (auto& obstacle : std::exchange(_obstacles, {}))
    if (obstacle) obstacle->HoldFootprint(false);
}

}  // namespace Tidewell
