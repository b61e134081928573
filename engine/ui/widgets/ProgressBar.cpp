#include "engine/ui/widgets/ProgressBar.h"

namespace Engine {

void ProgressBar::Created() {
  if (auto* track = _filling ? _filling->ParentRect() : nullptr)
    _sizeChanged = track->SizeChanged().Subscribe([this] { Show(); });
  Show();
}

float ProgressBar::Share() const {
  return _most > _least ? std::clamp((_value - _least) / (_most - _least), 0.0f, 1.0f) : 0;
}

void ProgressBar::SetValue(float value) {
  value = std::clamp(value, _least, std::max(_least, _most));
  if (value == _value) return;
  _value = value;
  Show();
  _changed.Send(value);
}

void ProgressBar::SetRange(float least, float most) {
  _least = least;
  _most = most;
  SetValue(_value);
  Show();
}

void ProgressBar::Show() {
  if (!_filling || !_filling->ParentRect()) return;
  const float share = Share();
  const glm::vec2 room = _filling->ParentRect()->Size();
  _filling->SetPivot({1, 0.5f});
  _filling->SetAnchors({share, 0}, {share, 1});
  // Keep the width at least the height, so that the end stays round. The mask clips the excess on the left.
  _filling->SetWidth(std::max(share * room.x, room.y));
  _filling->SetAnchoredPosition({0, 0});
}

}  // namespace Engine
