#include "game/ui/animation/ConfettiBurst.h"

#include "engine/motion/Tween.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Box.h"

namespace Tidewell {

void ConfettiBurst::DescribeFields(FieldList<ConfettiBurst>& f) {
  FIELD(_piece).Required();
  FIELD(_styles).Required().Tip("box styles, used in turn");
  FIELD(_count).Range(1, 200);
  FIELD(_speed).Range(0, 10000).Tip("of the fastest piece");
  FIELD(_gravity).Range(0, 10000);
  FIELD(_seconds).Range(0.1, 10);
}

void ConfettiBurst::Play() {
  for (int i = 0; i < _count; ++i) {
    Box* piece = _piece.Instantiate(*_container, &Owner());
    if (!piece) return;
    piece->SetStyle(_styles[static_cast<std::size_t>(i) % _styles.size()]);
    Throw(piece->Owner(), i);
  }
}

void ConfettiBurst::Throw(SceneObject& piece, int index) const {
  // An even scatter instead of Random, so that decoration doesn't change the numbers that the simulation draws. The
  // steps are no small multiples of each other or of a quarter, or pieces of one colour would fly in strings.
  const auto scatter = [index](float step) { return glm::fract(static_cast<float>(index + 1) * step); };
  constexpr float HalfFanDegrees = 60, FastestSpin = 12, ShrinkingShare = 0.25f;
  const float angle = glm::radians(glm::mix(-HalfFanDegrees, HalfFanDegrees, scatter(0.197f)));
  const glm::vec2 velocity =
      glm::vec2(std::sin(angle), std::cos(angle)) * _speed * glm::mix(0.4f, 1.0f, scatter(0.325f));
  const float spin = glm::mix(-FastestSpin, FastestSpin, scatter(0.7071f));

  const auto fly = [&piece, velocity, spin, gravity = _gravity, seconds = _seconds](float time) {
    piece.Get<RectTransform>()->SetAnchoredPosition(velocity * time - glm::vec2(0, gravity * time * time / 2));
    piece.SetRotation(glm::angleAxis(spin * time, glm::vec3(0, 0, 1)));
    piece.SetLocalScale(std::min(1.0f, (1 - time / seconds) / ShrinkingShare));
  };
  Tween::Value<float>(piece, 0, _seconds, _seconds, fly).SetEase(Ease::Linear).OnComplete([&piece] {
    piece.Destroy();
  });
}

}  // namespace Tidewell
