#pragma once
#include "game/Game.h"

namespace Engine {
class Box;
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

class BaseProgressBar;

// Status bubble above an object, with icon, text and progress bar. All are optional; setting a missing one logs a
// warning.
class BaseBubbleView : public Component {
 public:
  DECLARE_FIELDS(BaseBubbleView);

  // `icon` is a model name.
  void SetIcon(const std::string& icon, bool withBackground);
  void SetBackgroundDefaultImage() { SetBackgroundImage(_bubbleBackgroundDefaultSprite); }
  void SetBackgroundReadyImage() { SetBackgroundImage(_bubbleBackgroundReadySprite); }
  // `sprite` is a box style name.
  void SetBackgroundImage(const std::string& sprite);
  void SetProgress(float progress);
  void SetText(const std::string& text);
  void SetProgressBarActive(bool isActive);

  // Fills the bar over `fillTime` seconds. On cancellation it resets the bar to 0 and returns normally.
  Task<> FillStatusBubbleAsync(float fillTime, CancellationToken token);

 private:
  void WarnOfMissingPart(const char* message) const;

  Link<Image> _iconImage;
  Link<SceneObject> _iconBackgroundImage;
  Link<Box> _bubbleBackgroundImage;
  std::string _bubbleBackgroundDefaultSprite;
  std::string _bubbleBackgroundReadySprite;
  Link<BaseProgressBar> _progressBar;
  Link<Label> _text;
};

}  // namespace Tidewell
