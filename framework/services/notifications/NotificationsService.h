#pragma once
#include "framework/core/app/IBeginable.h"
#include "framework/core/app/Service.h"
#include "framework/services/notifications/NotificationsDrivers.h"

namespace Zolt::Core {

// Schedules the configured local notifications. Whenever a module begins it hides those on display and moves the
// reminders, so that one is delivered only after a full interval without play. Does nothing unless it has initialized.
class NotificationsService : public Service, public IBeginable {
 public:
  void Construct(NotificationsConfig& config, INotificationCenter& center);
  std::vector<RequireService> Requirements() const override;
  void Begin() override;

  // Completes at once if the permission is granted, otherwise when the player has answered.
  Task<> TryRequestNotificationsPermissionAsync();
  // Asks for the permission first, and schedules nothing if it is refused. An unknown `id` is logged as an error.
  void ScheduleNotification(std::string id, TimeSpan interval, bool repeats);

 protected:
  Task<> InitializeAsync() override;

 private:
  bool IsPermissionGranted() const { return _driver && _driver->IsPermissionGranted(); }
  Task<> Schedule(std::string id, TimeSpan interval, bool repeats);
  Task<> ScheduleReminders();

  NotificationsConfig* _config = nullptr;
  INotificationCenter* _center = nullptr;
  Ref<INotificationsDriver> _driver;
};

}  // namespace Zolt::Core
