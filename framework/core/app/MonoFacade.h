#pragma once
#include <span>

#include "engine/core/OrderedMap.h"
#include "framework/Framework.h"

namespace Zolt::Core {

enum class MonoEventType { FocusLost = 0, FocusGain = 1, Paused = 2, Resumed = 3, AppQuit = 4 };
ENUM_NAMES(MonoEventType, FocusLost, FocusGain, Paused, Resumed, AppQuit)

// Focus, pause and quit events as one observable. Events can be suppressed temporarily, for example while an
// advertisement covers the game. Disable and Enable calls are counted.
struct IMonoFacade {
  virtual ~IMonoFacade() = default;
  virtual const Subject<MonoEventType>& OnEventFired() const = 0;
  virtual void DisableEvent(MonoEventType event) = 0;
  virtual void DisableEvents(std::span<const MonoEventType> events) = 0;
  // Throws if the event isn't disabled.
  virtual void EnableEvent(MonoEventType event) = 0;
  virtual void EnableEvents(std::span<const MonoEventType> events) = 0;
};

void DisablePauseAndFocusEvents(IMonoFacade& facade);
void EnablePauseAndFocusEvents(IMonoFacade& facade);

class MonoFacade : public Component, public IMonoFacade {
 public:
  const Subject<MonoEventType>& OnEventFired() const override { return _events; }
  void DisableEvent(MonoEventType event) override;
  void DisableEvents(std::span<const MonoEventType> events) override;
  void EnableEvent(MonoEventType event) override;
  void EnableEvents(std::span<const MonoEventType> events) override;

  void Created() override;

 private:
  void Fire(MonoEventType event);
  int ChangeCounter(MonoEventType event, int by);
  void Log(const std::string& message) const;

  Subject<MonoEventType> _events;
  std::map<MonoEventType, int> _disabledEvents;
  Subscriptions _application;
};

}  // namespace Zolt::Core
