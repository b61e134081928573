#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

// A picture over a thing of a shop, and a bar that fills up.
class FillableBubble : public Component {
 public:
  FIELDS(FillableBubble);
  void SetIcon(const std::string& icon, float initialProgress);
  // From 0 to full in that time. Cancelling empties it again and ends the task without an error.
  Task<> FillStatusBubbleAsync(float fillTime, CancellationToken token);

 private:
  Link<ProgressBar> _progressSlider;
  Link<Image> _imageIcon;
};

}  // namespace Tidewell
