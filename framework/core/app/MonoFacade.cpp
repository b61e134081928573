/*
 * Turns the application's focus, pause and quit signals into MonoEventType values and sends them
 * through one subject. Created makes the subscriptions, and each signal passes through Fire, which
 * drops the events that are currently disabled. The Disable and Enable calls share one counter per
 * event, so independent callers can overlap.
 */
#include "framework/core/app/MonoFacade.h"

#include <stdexcept>

#include "engine/host/Application.h"

namespace Zolt::Core {
namespace {
// AppQuit is left out, so the two helpers below don't affect the quit event.
constexpr MonoEventType PauseAndFocus[] = {MonoEventType::FocusGain, MonoEventType::FocusLost, MonoEventType::Paused,
                                           MonoEventType::Resumed};
}

void DisablePauseAndFocusEvents(IMonoFacade& facade) { facade.DisableEvents(PauseAndFocus); }
void EnablePauseAndFocusEvents(IMonoFacade& facade) { facade.EnableEvents(PauseAndFocus); }

void MonoFacade::Created() {
  auto& application = Application::Get();
  _application += application.FocusChanged.Subscribe(
      [this](bool hasFocus) { Fire(hasFocus ? MonoEventType::FocusGain : MonoEventType::FocusLost); });
  _application += application.PauseChanged.Subscribe(
      [this](bool isPaused) { Fire(isPaused ? MonoEventType::Paused : MonoEventType::Resumed); });
  _application += application.Quitting.Subscribe([this] { Fire(MonoEventType::AppQuit); });
}

void MonoFacade::Fire(MonoEventType event) {
  // A suppressed event is dropped, not queued: enabling it later doesn't replay it.
  if (_disabledEvents.contains(event)) return Log(Format("Skip event {0} because it disabled", event));
  Log(Format("Fire event {0}", event));
  _events.Send(event);
}

int MonoFacade::ChangeCounter(MonoEventType event, int by) {
  // Checked before the map is indexed, because operator[] would insert a zero and the counter
  // would become -1.
  if (by < 0 && !_disabledEvents.contains(event))
    throw std::runtime_error(Format("Can't enable event {0} - it is already enabled", event));
  // Two Disable calls give 2; the first Enable gives 1 and the event stays suppressed; the second
  // gives 0 and it fires again.
  const int counter = _disabledEvents[event] += by;
  // Fire tests whether the entry exists, not its count, so an entry left at zero would still
  // suppress the event.
  if (counter == 0) _disabledEvents.erase(event);
  return counter;
}

void MonoFacade::DisableEvent(MonoEventType event) {
  const int counter = ChangeCounter(event, 1);
  Log(Format("{0}: {1} ({2})", "DisableEvent", event, counter));
}

void MonoFacade::EnableEvent(MonoEventType event) {
  const int counter = ChangeCounter(event, -1);
  Log(Format("{0}: {1} ({2})", "EnableEvent", event, counter));
}

void MonoFacade::DisableEvents(std::span<const MonoEventType> events) {
  std::string list;
  for (auto event : events) list += Format("{0} ({1}); ", event, ChangeCounter(event, 1));
  Log(Format("{0}: {1}", "DisableEvents", list));
}

void MonoFacade::EnableEvents(std::span<const MonoEventType> events) {
  std::string list;
  for (auto event : events) list += Format("{0} ({1}); ", event, ChangeCounter(event, -1));
  Log(Format("{0}: {1}", "EnableEvents", list));
}

void MonoFacade::Log([[maybe_unused]] const std::string& message) const {
#ifdef ENABLE_CORE_LOGGING
  Engine::Log::Info(Format("[{0}][Mono]: {1}", Time::Frame(), message));
#endif
}

}  // namespace Zolt::Core
