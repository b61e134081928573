#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

// Bubble with an icon and a progress bar, shown above a shop object.
class FillableBubble : public Component {
 public:
  DECLARE_FIELDS(FillableBubble);
  void SetIcon(const std::string& icon, float initialProgress);
  // Fills the bar over `fillTime` seconds. On cancellation it resets the bar to 0 and returns normally.
  Task<> FillStatusBubbleAsync(float fillTime, CancellationToken token);

 private:
  Link<ProgressBar> _progressSlider;
  Link<Image> _imageIcon;
};

}  // namespace Tidewell
