#pragma once
#include <span>

#include "framework/ui/PanelAnimator.h"
#include "framework/ui/PanelState.h"

namespace Zolt::Core {

// Knows what a panel is doing and takes it from one state to the next.
class PanelAnimationController : public Object {
 public:
  using Initialize = std::function<Task<>()>;
  using DeInitialize = std::function<void()>;

  const Property<PanelState>& State() const { return _state; }

  // The animators belong to the panel.
  Task<> ShowAsync(Ref<Component> panel, std::span<PanelAnimator> animators, Initialize initialize, bool instantShow);
  Task<> HideAsync(Ref<Component> panel, std::span<PanelAnimator> animators, DeInitialize deInitialize,
                   bool instantHide);
  // To Hide at once, whatever the panel is doing.
  void Terminate(DeInitialize deInitialize);

 private:
  CancellationToken BeginTransition(Component& panel);
  Task<> Play(std::span<PanelAnimator> animators, PanelState target, bool instant, CancellationToken token);

  Property<PanelState> _state{PanelState::Hide};
  CancellationSource _transition;
  Subscriptions _disposable;
  DeInitialize _closing;  // called once, by whoever ends the hide
};

}  // namespace Zolt::Core
