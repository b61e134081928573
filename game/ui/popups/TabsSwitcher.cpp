#include "game/ui/popups/TabsSwitcher.h"

#include "engine/ui/widgets/Button.h"
#include "game/ui/animation/TweenAnimationMonos.h"

namespace Tidewell {

void TabsSwitcher::DescribeFields(FieldList<TabsSwitcher>& f) {
  FIELD(_animationClickLeft);
  FIELD(_animationClickRight);
  FIELD(_openLeftButton).Required();
  FIELD(_openRightButton).Required();
}

void TabsSwitcher::Initialize(TabType tabType) {
  _clicks.Clear();
  _clicks += _openRightButton->Clicked().Subscribe([this] { OpenRightTab(false); });
  _clicks += _openLeftButton->Clicked().Subscribe([this] { OpenLeftTab(false); });
  Open(tabType == TabType::Right ? TabType::Right : TabType::Left, true);
}

void TabsSwitcher::Open(TabType tabType, bool isImmediately) {
  if (_currentTabType == tabType) return;
  _currentTabType = tabType;
  auto& click = tabType == TabType::Left ? _animationClickLeft : _animationClickRight;
  if (click && !isImmediately) click->Play(click->Owner());
  _openLeftButton->SetInteractable(tabType != TabType::Left);
  _openRightButton->SetInteractable(tabType != TabType::Right);
  _rxTabSwitched.Send(tabType);
}

}  // namespace Tidewell
