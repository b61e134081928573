#pragma once
#include "game/Game.h"

namespace Engine {
class Box;
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

class BaseProgressBar;

// Says over a thing what it waits for, and how far it is. Not every bubble has all the parts.
class BaseBubbleView : public Component {
 public:
  FIELDS(BaseBubbleView);

  // The name of a model.
  void SetIcon(const std::string& icon, bool withBackground);
  void SetBackgroundDefaultImage() { SetBackgroundImage(_bubbleBackgroundDefaultSprite); }
  void SetBackgroundReadyImage() { SetBackgroundImage(_bubbleBackgroundReadySprite); }
  // The name of a box style.
  void SetBackgroundImage(const std::string& sprite);
  void SetProgress(float progress);
  void SetText(const std::string& text);
  void SetProgressBarActive(bool isActive);

  // From 0 to full in that time. Cancelling empties it again and ends the task without an error.
  Task<> FillStatusBubbleAsync(float fillTime, CancellationToken token);

 private:
  void Complain(const char* message) const;

  Link<Image> _iconImage;
  Link<SceneObject> _iconBackgroundImage;
  Link<Box> _bubbleBackgroundImage;
  std::string _bubbleBackgroundDefaultSprite;
  std::string _bubbleBackgroundReadySprite;
  Link<BaseProgressBar> _progressBar;
  Link<Label> _text;
};

}  // namespace Tidewell
