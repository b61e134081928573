#pragma once
#include "game/Game.h"

namespace Engine {
class CanvasGroup;
class Label;
}  // namespace Engine

namespace Tidewell {

// Label that shows a container's fill: "3/10", or "x7" without a limit.
class ContainersCounter : public Component {
 public:
  DECLARE_FIELDS(ContainersCounter);
  void UpdateView(int currentCount, int maxCount);
  void UpdateView(int currentCount);

 private:
  void FadeIfEmpty(int currentCount);

  std::string _textFormat = "{0}/{1}";
  std::string _noLimitTextFormat = "x{0}";
  Link<Label> _text;
  Link<CanvasGroup> _fadedGroup;
  float _emptyAlpha = 1;
};

}  // namespace Tidewell
