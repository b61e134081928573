/*
 * Disables the event system or one UI raycaster for as long as somebody holds it. Each target has
 * its own SharedHold at file scope, which counts the holds: the first disables the target, and the
 * last release enables it again. The returned Subscription performs the release.
 * SetUiGraphicRaycaster must have supplied a raycaster before the first UI hold is taken.
 */
#include "framework/core/util/InputUtility.h"

#include <stdexcept>

#include "engine/input/EventSystem.h"
#include "engine/ui/GraphicRaycaster.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {
namespace {

void Say(const std::string& message) { CoreLogger::Log("InputUtility", message); }

// Keeps a target disabled while at least one hold on it exists.
template <class Target>
class SharedHold {
 public:
  explicit SharedHold(const char* name) : _name(name) {}

  Subscription Take(Target* target, const char* targetName) {
    // Only the first hold looks at `target`; later ones join the hold on the target already
    // disabled. The throw comes before the counter changes, so a failed call leaves nothing to
    // release.
    if (_counter == 0) {
      if (!target) throw std::runtime_error(Format("Can't find current {0}", targetName));
      _target = Weak<Target>(target);
      target->SetEnabled(false);
    }
    ++_counter;
    return Subscription([this] { Release(); });
  }

  void Release() {
    // A forced release may already have removed this hold.
    if (_counter == 0) return Say(Format("{0} is not blocked any more", _name));
    --_counter;
    Say(Format("Try enable {0}; count blockers left:{1}", _name, _counter));
    if (_counter > 0) return;
    Say(Format("Enabled {0}", _name));
    // The target may have been destroyed during the hold, in which case there is nothing to
    // enable.
    if (_target) _target->SetEnabled(true);
    _target = nullptr;
  }

  bool IsHeld() const { return _counter > 0; }

 private:
  const char* _name;
  Weak<Target> _target;
  int _counter = 0;
};

SharedHold<EventSystem> eventSystem("EventSystem");
SharedHold<GraphicRaycaster> uiInput("UiInput");
Weak<GraphicRaycaster> uiGraphicRaycaster;

}  // namespace

Subscription InputUtility::DisableEventSystem() {
  Say("Disable event system");
  return eventSystem.Take(EventSystem::Current(), "EventSystem");
}
Subscription InputUtility::DisableUiInput() {
  Say("Disable ui input");
  return uiInput.Take(uiGraphicRaycaster.Get(), "_uiGraphicRaycaster");
}
void InputUtility::SetUiGraphicRaycaster(GraphicRaycaster* raycaster) { uiGraphicRaycaster = raycaster; }

void InputUtility::ForceDebugDisposeEventSystem() {
  if (eventSystem.IsHeld()) eventSystem.Release();
}
void InputUtility::ForceDebugUiRaycastingDispose() {
  if (uiInput.IsHeld()) uiInput.Release();
}

DisposableCounter::DisposableCounter(Property<int>& counter) : _counter(counter) { _counter = _counter + 1; }

void DisposableCounter::Dispose() {
  // Dispose followed by the destructor must lower the counter only once.
  if (std::exchange(_disposed, true)) return;
  // Other code can change the shared property too, so it may already be at zero here.
  if (_counter < 1)
    return CoreLogger::LogError("DisposableCounter - unable to decrease value because it will be negative!");
  _counter = _counter - 1;
}

}  // namespace Zolt::Core
