#pragma once
#include "engine/ui/Button.h"
#include "framework/ui/PanelAnimationController.h"

namespace Zolt::Core {

// A screen, a heads-up display, a popup: something that comes, is there for a while, and goes. Its loader makes it, and
// puts it away once it has hidden.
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

  FIELDS(Panel);
  Panel();

  const Property<PanelState>& State() const { return _animationController->State(); }

  // Over when the panel is there, or somebody has hidden it meanwhile. Throws unless it was hidden.
  Task<> ShowAsync();
  Task<> HideAsync();
  void Show() { ShowAsync().Forget(); }
  void Hide() { HideAsync().Forget(); }
  Task<> ShowAndWaitForHideAsync();
  Task<> WaitForState(PanelState requiredState);

  // Waited for when the panel is shown next, once.
  void AddInitializer(Callback initializer);
  // Started after each hide.
  void AddDeInitializer(Callback deInitializer) { _deInitializers.push_back(std::move(deInitializer)); }

  bool InstantShow() const { return _instantShow; }
  void SetInstantShow(bool instant) { _instantShow = instant; }
  bool InstantHide() const { return _instantHide; }
  void SetInstantHide(bool instant) { _instantHide = instant; }
  bool IsBannerRequired() const { return _isBannerRequired; }
  const std::vector<Link<Button>>& CloseButtons() const { return _closeButtons; }

 protected:
  // Around the time in which the panel is seen. Overrides call the base first.
  virtual void Initialize();
  virtual void DeInitialize();
  virtual void HideByCloseButton() { Hide(); }

  bool IsInited() const { return _isInited; }
  // They end when the panel has hidden.
  Subscriptions& Disposers() { return _disposers; }
  void SetCloseButtons(std::vector<Link<Button>> buttons) { _closeButtons = std::move(buttons); }

 private:
  friend class BasePanelLoader;
  // For its loader, which is about to go.
  void Terminate();
  Task<> RunInitializers();
  void FindAnimators();

  std::vector<Link<Button>> _closeButtons;
  bool _instantShow = false;
  bool _instantHide = false;
  bool _isBannerRequired = true;
  std::vector<PanelAnimator> _animators;

  Ref<PanelAnimationController> _animationController;
  Subscriptions _disposers;
  std::vector<Callback> _initializers;
  std::vector<Callback> _deInitializers;
  bool _isInited = false;
};

}  // namespace Zolt::Core
