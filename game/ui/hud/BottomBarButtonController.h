#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseStaticConditionData;
class BottomBarButtonView;
class BottomBarPanel;

// Base class for the logic of a bottom bar button. Until the subclass unlocks it, a click shows the locked tooltip.
//
//   class GoalsHudButtonController : public BottomBarButtonController {
//    public:
//     FIELDS(GoalsHudButtonController) { f.Base<BottomBarButtonController>(); }
class BottomBarButtonController : public Component {
 public:
  DECLARE_FIELDS(BottomBarButtonController);
  // Call when the bar's screen is shown and hidden.
  void Initialize(BottomBarPanel& parentPanel);
  void DeInitialize();

 protected:
  virtual void InitializeInternal() = 0;
  virtual void DeInitializeInternal() = 0;
  virtual void OnButtonClickedInternal() = 0;
  // The condition that the locked tooltip explains; null if the button is not unlocked by one.
  virtual const BaseStaticConditionData* UnlockCondition() const { return nullptr; }

  void UpdateUnlockedState(bool isUnlocked);
  void ShowNotification(bool isShown);

 private:
  void OnButtonClicked();

  Link<BottomBarButtonView> _buttonView;
  std::string _lockedText;
  BottomBarPanel* _parentPanel = nullptr;
  bool _isUnlocked = false;
  Subscription _clicks;
};

}  // namespace Tidewell
