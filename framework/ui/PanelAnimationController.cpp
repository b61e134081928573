/*
 * Moves a panel through Hide, Showing, Show and Hiding, and starts its animators along the way.
 * Each transition takes a fresh token from the shared `_transition`; an older task sees its token
 * cancelled and stops without setting the state. `_closing` holds the cleanup of a hide in
 * progress, so that either HideAsync or Terminate can take it and run it.
 */
#include "framework/ui/PanelAnimationController.h"

#include <stdexcept>

namespace Zolt::Core {

CancellationToken PanelAnimationController::BeginTransition(Component& panel) {
  _disposable.Clear();
  const CancellationToken token = _transition.Renew();
  // Cancels the transition when the panel's owner is destroyed, so Play stops polling the
  // animators.
  _disposable += panel.Owner().WhenDestroyed().Subscribe([this] {
    _disposable.Clear();
    _transition.Cancel();
  });
  return token;
}

Task<> PanelAnimationController::ShowAsync(Ref<Component> panel, std::vector<PanelAnimator>* animators,
                                           Initialize initialize, bool instantShow) {
  if (_state.Get() != PanelState::Hide)
    throw std::runtime_error(Format("Can't show Panel {0} from state {1}", panel->Owner().Name(), _state.Get()));
  const CancellationToken token = BeginTransition(*panel);
  // Set before the initializers run, so a hide that arrives while they are awaited finds Showing
  // and can interrupt.
  _state = PanelState::Showing;
  panel->Owner().SetActive(true);
  if (initialize) co_await initialize();
  // A hide or Terminate may have come during the initializers; playing now would start the show
  // animation over it.
  if (token.IsCancelled()) co_return;
  co_await Play(animators, PanelState::Show, instantShow, token);
}

Task<> PanelAnimationController::HideAsync(Ref<Component> panel, std::vector<PanelAnimator>* animators,
                                           DeInitialize deInitialize, bool instantHide) {
  if (_state.Get() == PanelState::Showing) {
    // Cancels the running show. The state passes through Show for one frame, and then the normal
    // hide below begins. If two calls hide the panel in that time, the first to continue does the
    // work and the other waits for Hide.
    _transition.Renew();
    _state = PanelState::Show;
    co_await NextFrame();
    if (!panel->IsAlive()) co_return;
    // Another call found the state Show during that frame, and hides the panel.
    if (IsHiddenOrHiding(_state.Get())) {
      co_await _state.WaitFor(PanelState::Hide);
      co_return;
    }
  }
  if (_state.Get() != PanelState::Show)
    throw std::runtime_error(Format("Can't hide Panel {0} from state {1}", panel->Owner().Name(), _state.Get()));
  const CancellationToken token = BeginTransition(*panel);
  _closing = std::move(deInitialize);
  _state = PanelState::Hiding;
  co_await Play(animators, PanelState::Hide, instantHide, token);
  // The loader has already destroyed the panel, but its object stays alive until the end of the frame.
  if (!panel->IsAlive()) co_return;
  // Empty if Terminate ran during the animation, as it has then already taken the callback.
  if (auto close = std::exchange(_closing, nullptr)) close();
}

Task<> PanelAnimationController::Play(std::vector<PanelAnimator>* animators, PanelState target, bool instant,
                                      CancellationToken token) {
  const bool isShow = target == PanelState::Show;
  std::vector<PanelAnimator*> waiting;
  for (auto& animator : *animators) waiting.push_back(&animator);
  float elapsed = 0;
  while (!token.IsCancelled()) {
    // The predicate also starts the animators: each one that is due plays and leaves the list.
    // With delays 0 and 0.25 and frames of 0.1 seconds, the first starts at once, the second after
    // three frames.
    std::erase_if(waiting, [&](PanelAnimator* animator) {
      const float delay = isShow ? animator->ShowConfig().Delay : animator->HideConfig().Delay;
      if (!instant && delay > elapsed) return false;
      isShow ? animator->PlayShow(instant) : animator->PlayHide(instant);
      return true;
    });
    if (waiting.empty()) break;
    co_await NextFrame();
    elapsed += Time::Delta();
  }
  // With no animators this holds at once, so the state changes without waiting a frame.
  const auto isDone = [&](PanelAnimator& animator) { return isShow ? animator.IsShowed() : animator.IsHidden(); };
  while (!token.IsCancelled() && !std::all_of(animators->begin(), animators->end(), isDone)) co_await NextFrame();
  // If another transition interrupted this one, that transition sets the state.
  if (token.State() == _transition.Token().State()) _state = target;
}

void PanelAnimationController::Terminate(DeInitialize deInitialize) {
  if (_state.Get() == PanelState::Hide) return;
  if (_state.Get() == PanelState::Hiding) {
    // The cleanup stored by the running HideAsync is kept, and the one passed in here is ignored.
    Log::Error("Panel state is hiding, and you are trying to terminate it.");
  } else {
    _closing = std::move(deInitialize);
    _state = PanelState::Hiding;
  }
  // Renewed before the state changes, so the interrupted Play can't set a state afterwards.
  _transition.Renew();
  _disposable.Clear();
  _state = PanelState::Hide;
  if (auto close = std::exchange(_closing, nullptr)) close();
}

}  // namespace Zolt::Core
