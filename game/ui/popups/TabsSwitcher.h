#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
}

namespace Tidewell {

class BaseTweenAnimationMono;

enum class TabType { None = 0, Left = 1, Right = 2 };
ENUM_NAMES(TabType, None, Left, Right)

// Switches between a left and a right tab.
class TabsSwitcher : public Component {
 public:
  DECLARE_FIELDS(TabsSwitcher);
  void Initialize(TabType tabType);
  void OpenLeftTab(bool isImmediately) { Open(TabType::Left, isImmediately); }
  void OpenRightTab(bool isImmediately) { Open(TabType::Right, isImmediately); }
  const Subject<TabType>& RxTabSwitched() const { return _rxTabSwitched; }

 private:
  void Open(TabType tabType, bool isImmediately);

  Link<BaseTweenAnimationMono> _animationClickLeft;
  Link<BaseTweenAnimationMono> _animationClickRight;
  Link<Button> _openLeftButton;
  Link<Button> _openRightButton;
  TabType _currentTabType = TabType::None;
  Subject<TabType> _rxTabSwitched;
  Subscriptions _clicks;
};

}  // namespace Tidewell
