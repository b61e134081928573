#pragma once
#include <vector>
#include "engine/core/EnumNames.h"

#include "framework/ui/PanelAnimator.h"

namespace Zolt::Core {

enum class PanelState { Hide = 0, Show = 1, Hiding = 2, Showing = 3 };
ENUM_NAMES(PanelState, Hide, Show, Hiding, Showing)

inline bool IsShownOrShowing(PanelState state) { return state == PanelState::Show || state == PanelState::Showing; }
inline bool IsHiddenOrHiding(PanelState state) { return state == PanelState::Hide || state == PanelState::Hiding; }

// The state machine of one Panel. Plays its animators; a new transition cancels the running one.
class PanelAnimationController : public Object {
 public:
  using Initialize = std::function<Task<>()>;
  using DeInitialize = std::function<void()>;

  const Property<PanelState>& State() const { return _state; }

  // `animators` is owned by `panel`, which the task keeps alive.
  Task<> ShowAsync(Ref<Component> panel, std::vector<PanelAnimator>* animators, Initialize initialize,
                   bool instantShow);
  Task<> HideAsync(Ref<Component> panel, std::vector<PanelAnimator>* animators, DeInitialize deInitialize,
                   bool instantHide);
  // Switches to `Hide` at once from any state.
  void Terminate(DeInitialize deInitialize);

 private:
  CancellationToken BeginTransition(Component& panel);
  Task<> Play(std::vector<PanelAnimator>* animators, PanelState target, bool instant, CancellationToken token);

  Property<PanelState> _state{PanelState::Hide};
  CancellationSource _transition;
  Subscriptions _disposable;
  DeInitialize _closing;  // called exactly once, by HideAsync or Terminate
};

}  // namespace Zolt::Core
