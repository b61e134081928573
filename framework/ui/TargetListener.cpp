/*
 * Watches one target with a check that runs each update and ends itself.
 */
#include "framework/ui/TargetListener.h"

#include "engine/core/FrameLoop.h"

namespace Zolt::Core {

void TargetListener::SetTarget(Object* target) {
  _target = Weak<Object>(target);
  // A new target reuses the running subscription.
  if (!_updateDisposable) _updateDisposable = FrameLoop::Get().EveryUpdate.Subscribe([this] { Check(); });
}

void TargetListener::Check() {
  if (Object* target = _target.Get()) {
    auto* component = dynamic_cast<Component*>(target);
    if (!component || component->Owner().IsActiveInHierarchy()) return;
  }
  // Cleared before sending, so a listener may set a new target.
  _updateDisposable.Dispose();
  _target = nullptr;
  _listeners.Send();
}

}  // namespace Zolt::Core
