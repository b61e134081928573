#pragma once
#include <future>

#include "engine/platform/DesktopNotifier.h"
#include "framework/services/notifications/INotificationCenter.h"

namespace Zolt::Core {

// Desktop implementation. The schedule is kept in notifications.json in the data folder. A notification that falls due
// while the game runs without focus goes to the desktop; one that falls due otherwise passes unseen. A desktop has no
// permission to ask for, and expires displayed notifications itself.
class LocalNotificationCenter : public Object, public INotificationCenter, public ITickable, public IDisposable {
 public:
  LocalNotificationCenter();

  NotificationChannel GetChannel(const std::string& id) override;
  void RegisterChannel(const NotificationChannel& channel) override;
  NotificationPermission Permission() override { return NotificationPermission::Allowed; }
  void RequestPermission() override {}
  bool IsScheduled(std::int32_t id) override { return _schedule.Pending.contains(id); }
  void Send(std::int32_t id, const PlatformNotification& notification) override;
  void UpdateScheduled(std::int32_t id, const PlatformNotification& notification) override { Send(id, notification); }
  void CancelScheduled(std::int32_t id) override { _isChanged |= _schedule.Pending.erase(id) > 0; }
  void CancelAllDisplayed() override {}

  void Tick() override;
  // Waits until the schedule is on the disk.
  void Dispose() override;

 private:
  struct Schedule {
    FIELDS(Schedule) {
      FIELD(Channels);
      FIELD(Pending);
    }
    std::map<std::string, NotificationChannel> Channels;
    std::map<std::int32_t, PlatformNotification> Pending;
  };

  void ExpireDue(bool isRunning);
  void Display(const PlatformNotification& notification);
  void StartWrite();
  void FinishWrite();

  std::string _path;
  Schedule _schedule;
  bool _isChanged = false;
  std::future<void> _write;
  DesktopNotifier _desktop;
};

}  // namespace Zolt::Core
