#pragma once
#include "game/Game.h"

namespace Engine {
class Label;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

// The bubble above a goal's row that explains why show-me has no target. It stays until the next touch.
class ShowMeMessageView : public Component {
 public:
  DECLARE_FIELDS(ShowMeMessageView);
  void Update();

  // Hides the bubble.
  void Initialize() { _showMeMessageRoot->SetActive(false); }
  // Shows nothing for an empty message.
  void ShowMessage(const std::string& message, const RectTransform& item);

 private:
  Link<SceneObject> _showMeMessageRoot;
  Link<SceneObject> _messageParentRoot;
  Link<RectTransform> _messageTransform;
  Link<Label> _messsageLabel;
  std::string _messageFormat = "{0}";
  float _offsetY = 10;

  // The touch that opened the bubble is still reported in the frame in which it ends.
  bool _isOpeningTouchOver = true;
};

}  // namespace Tidewell
