/*
 * Offers two interchangeable ways to draw a BaseProgressBar, so that a bubble can link to either.
 */
#pragma once
#include "game/ui/bubbles/BaseProgressBar.h"

namespace Engine {
class Graphic;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

// Progress bar that sets a Graphic's fill amount.
class BubbleFillImageProgressBar : public BaseProgressBar {
 public:
  DECLARE_FIELDS(BubbleFillImageProgressBar);
  void Report(float value) override;
  void SetActive(bool isActive) override;

 private:
  // Shown and hidden together with the fill, but not changed by Report.
  Link<Graphic> _backgroundImage;
  Link<Graphic> _fillImage;
};

// Progress bar that sets the value of a ProgressBar widget.
class BubbleSliderProgressBar : public BaseProgressBar {
 public:
  DECLARE_FIELDS(BubbleSliderProgressBar);
  void Report(float value) override;
  void SetActive(bool isActive) override;

 private:
  Link<ProgressBar> _slider;
};

}  // namespace Tidewell
