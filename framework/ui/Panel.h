#pragma once
#include "engine/ui/widgets/Button.h"
#include "framework/ui/PanelAnimationController.h"

namespace Zolt::Core {

// Base class of screens, HUDs and popups: a UI component with animated show and hide. A PanelLoader instantiates it and
// releases it once it is hidden.
//
//   class GoalsScreen : public Panel {
//    public:
//     FIELDS(GoalsScreen) { f.Base<Panel>(); FIELD(_map); }
//    protected:
//     void Initialize() override {                      // each time it is shown
//       Panel::Initialize();
//       Disposers() += _map->Clicked().Subscribe([this] { OpenMap(); });
//     }
class Panel : public Component {
 public:
  using Callback = std::function<Task<>()>;

  FIELDS(Panel) {
    FIELD(_closeButtons).Tip("buttons that close the panel");
    FIELD(_instantShow);
    FIELD(_instantHide);
    FIELD(_isBannerRequired).Tip("false hides the ad banner while this panel is shown");
    FIELD(_animators).Tip("if empty, every PanelMotion among the children is used");
  }
  Panel();

  const Property<PanelState>& State() const { return _animationController->State(); }

  // Completes when the show animation ends or a hide interrupts it. Throws unless the state is `Hide`.
  Task<> ShowAsync();
  Task<> HideAsync();
  void Show() { ShowAsync().Forget(); }
  void Hide() { HideAsync().Forget(); }
  Task<> ShowAndWaitForHideAsync();
  Task<> WaitForState(PanelState requiredState);

  // The next show awaits `initializer` once. Throws if the panel is already shown.
  void AddInitializer(Callback initializer);
  // Started, without being awaited, after every hide.
  void AddDeInitializer(Callback deInitializer) { _deInitializers.push_back(std::move(deInitializer)); }

  bool InstantShow() const { return _instantShow; }
  void SetInstantShow(bool instant) { _instantShow = instant; }
  bool InstantHide() const { return _instantHide; }
  void SetInstantHide(bool instant) { _instantHide = instant; }
  bool IsBannerRequired() const { return _isBannerRequired; }
  const std::vector<Link<Button>>& CloseButtons() const { return _closeButtons; }

 protected:
  // Called at the start of each show and at the end of each hide. Overrides must call the base first.
  virtual void Initialize();
  virtual void DeInitialize();
  virtual void HideByCloseButton() { Hide(); }

  bool IsInited() const { return _isInited; }
  // Subscriptions that are disposed when the panel has hidden.
  Subscriptions& Disposers() { return _subscriptions; }

 private:
  friend class BasePanelLoader;
  // Hides at once, without animation. Used by the loader when it is disposed or the panel's module unloads.
  void Terminate();
  Task<> RunInitializers();
  void FindAnimators();

  std::vector<Link<Button>> _closeButtons;
  bool _instantShow = false;
  bool _instantHide = false;
  bool _isBannerRequired = true;
  std::vector<PanelAnimator> _animators;

  Ref<PanelAnimationController> _animationController;
  Subscriptions _subscriptions;
  std::vector<Callback> _initializers;
  std::vector<Callback> _deInitializers;
  bool _isInited = false;
};

}  // namespace Zolt::Core
