#pragma once
#include "game/Game.h"

namespace Tidewell {

class BottomBarButtonView;
class BottomBarPanel;

// What a button of the bottom bar does. Until a derived class unlocks it, a press only tells that it is locked.
//
//   class GoalsHudButtonController : public BottomBarButtonController {
//    public:
//     FIELDS(GoalsHudButtonController) { f.Base<BottomBarButtonController>(); }
class BottomBarButtonController : public Component {
 public:
  FIELDS(BottomBarButtonController);
  // While the bar's screen is shown.
  void Initialize(BottomBarPanel& parentPanel);
  void DeInitialize();

 protected:
  virtual void InitializeInternal() = 0;
  virtual void DeInitializeInternal() = 0;
  virtual void OnButtonClickedInternal() = 0;

  void UpdateUnlockedState(bool isUnlocked);
  void ShowNotification(bool isShown);

 private:
  void OnButtonClicked();

  Link<BottomBarButtonView> _buttonView;
  BottomBarPanel* _parentPanel = nullptr;
  bool _isUnlocked = false;
  Subscription _clicks;
};

}  // namespace Tidewell
