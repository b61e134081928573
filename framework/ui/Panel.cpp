/*
 * Connects a panel's own setup and cleanup to the state machine in PanelAnimationController. A
 * show runs Initialize and the queued initializers before the animators play; a finished hide runs
 * DeInitialize, which undoes the subscriptions. The controller gets these steps as callbacks and
 * decides when they run.
 */
#include "framework/ui/Panel.h"

#include <stdexcept>

#include "engine/ui/widgets/CancelButton.h"

namespace Zolt::Core {

Panel::Panel() : _animationController(New<PanelAnimationController>()) {}

// Each PanelAnimator keeps its own copy of the two configurations. Once the list is filled, later
// shows reuse it and don't search the children again.
void Panel::FindAnimators() {
  for (auto* motion : Owner().GetAllInChildren<PanelMotion>())
    _animators.emplace_back(motion, motion->ShowConfig(), motion->HideConfig());
}

Task<> Panel::ShowAsync() {
  if (!IsAlive()) throw std::runtime_error("Can't show a Panel that is gone");
  if (_animators.empty()) FindAnimators();
  return _animationController->ShowAsync(
      Ref<Component>(this), &_animators, [this] { return RunInitializers(); }, _instantShow);
}

Task<> Panel::HideAsync() {
  if (!IsAlive() || State().Get() == PanelState::Hide) return {};
  // A second hide joins the running one, since the controller would throw in this state.
  if (State().Get() == PanelState::Hiding) return WaitForState(PanelState::Hide);
  return _animationController->HideAsync(Ref<Component>(this), &_animators, [this] { DeInitialize(); }, _instantHide);
}

Task<> Panel::ShowAndWaitForHideAsync() {
  co_await ShowAsync();
  co_await State().WaitFor(PanelState::Hide);
}

Task<> Panel::WaitForState(PanelState requiredState) { co_await State().WaitFor(requiredState); }

void Panel::AddInitializer(Callback initializer) {
  if (_isInited) throw std::runtime_error("Initializer can be added only when panel is hidden.");
  _initializers.push_back(std::move(initializer));
}

Task<> Panel::RunInitializers() {
  Initialize();
  for (std::size_t i = 0; i < _initializers.size(); ++i) {
    // The copy keeps the callable alive across the co_await, even if the vector changes meanwhile.
    const Callback initializer = _initializers[i];
    co_await initializer();
  }
  _initializers.clear();
}

void Panel::Initialize() {
  _isInited = true;
  for (auto& button : _closeButtons) {
    if (!button) continue;
    // Initialize runs on every show, so GetOrAdd avoids piling up components.
    button->Owner().GetOrAdd<Engine::CancelButton>();
    _subscriptions += button->Clicked().Subscribe([this] {
      if (IsShownOrShowing(State().Get())) HideByCloseButton();
    });
  }
}

void Panel::DeInitialize() {
  // Cleared before the deinitializers start, so that they can already queue initializers for the
  // next show.
  _isInited = false;
  _subscriptions.Clear();
  // Unlike the initializers, these stay in the list for later hides. Index and copy allow one to
  // add another while the loop runs.
  for (std::size_t i = 0; i < _deInitializers.size(); ++i) {
    const Callback deInitializer = _deInitializers[i];
    deInitializer().Forget();
  }
}

void Panel::Terminate() {
  _animationController->Terminate([this] { DeInitialize(); });
}

}  // namespace Zolt::Core
