#include "framework/ui/PanelMotion.h"

#include "engine/data/Assets.h"
#include "engine/ui/CanvasGroup.h"

namespace Zolt::Core {

void PanelMotion::Created() {
  _rect = Owner().Get<RectTransform>();
  Pose();  // invisible until the first show
}

int& PanelMotion::Parameter(std::string_view name) {
  const auto found = _parameters.find(name);
  return found != _parameters.end() ? found->second : _parameters[std::string(name)];
}

int PanelMotion::GetInteger(std::string_view name) const {
  const auto found = _parameters.find(name);
  return found != _parameters.end() ? found->second : 0;
}

std::string_view PanelMotion::State() const {
  // A part that is switched off gets no updates, and its panel would wait for it for ever.
  if (_time < 1 && IsActiveAndEnabled()) return {};
  return _isShown ? ShownState : HiddenState;
}

void PanelMotion::Evaluate(float seconds) {
  if (TakeTrigger(PlayShow)) Begin(true);
  if (TakeTrigger(PlayHide)) Begin(false);
  if (_time >= 1) return;
  const auto& config = Assets::Load<PanelMotionConfig>(_config);
  const float whole = _isShown ? config.ShowSeconds : config.HideSeconds;
  _time = whole > 0 ? std::min(1.0f, _time + seconds * _speed / whole) : 1;
  const EaseFunction ease(_isShown ? config.ShowEase : config.HideEase);
  _shown = glm::mix(_start, _isShown ? 1.0f : 0.0f, _time < 1 ? ease(_time) : 1.0f);
  Pose();
}

void PanelMotion::Update() { Evaluate(Time::UnscaledDelta()); }

void PanelMotion::Begin(bool isShown) {
  _isShown = isShown;
  _start = _shown;
  _time = GetInteger(UseInstance) ? 1.0f : 0.0f;
  _grows = GetInteger(UseScale) != 0;
  _slide = SlideFrom();
  if (_time < 1) return;
  _shown = isShown ? 1 : 0;
  Pose();
}

glm::vec2 PanelMotion::SlideFrom() const {
  if (!_rect) return {0, 0};
  const float margin = Assets::Load<PanelMotionConfig>(_config).SlideMargin;
  const glm::vec2 way = _rect->Size() + margin;
  constexpr float Sides[] = {0, -1, 1};    // Center, Left, Right
  constexpr float Heights[] = {0, 1, -1};  // Center, Top, Bottom
  return way * glm::vec2(Sides[GetInteger(HorizontalAlign)], Heights[GetInteger(VerticalAlign)]);
}

void PanelMotion::Pose() {
  const bool slides = _slide != glm::vec2(0);
  // Sliding parts are opaque at once. Scaling parts fade quickly, since a translucent window shows its layers.
  const float haste = slides ? 1000.0f : _grows ? 2.5f : 1.0f;
  auto& group = Owner().GetOrAdd<CanvasGroup>();
  group.SetAlpha(_shown * haste);
  group.SetAppearing(_isShown ? _time < 1 : _time >= 1);  // hidden, it waits for its panel's initializers
  if (_grows) {
    const auto& config = Assets::Load<PanelMotionConfig>(_config);
    const float grown = _isShown ? EaseFunction(config.GrowEase)(_shown) : _shown;
    Owner().SetLocalScale(glm::mix(config.GrowsFrom, 1.0f, grown));
  }
  if (!_rect) return;
  const glm::vec2 offset = _slide * (1 - _shown);
  if (offset == _offset) return;
  // Other code may move the rect too, so apply only the change of `_offset`.
  _rect->SetAnchoredPosition(_rect->AnchoredPosition() - _offset + offset);
  _offset = offset;
}

}  // namespace Zolt::Core
