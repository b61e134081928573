#pragma once
#include "framework/services/notifications/INotificationCenter.h"
#include "framework/services/notifications/NotificationsConfig.h"

namespace Zolt::Core {

// What NotificationsService needs of a platform.
struct INotificationsDriver {
  virtual ~INotificationsDriver() = default;
  virtual bool IsPermissionGranted() const = 0;
  // Completes when the player has answered.
  virtual Task<> RequestNotificationsPermissionAsync() = 0;
  virtual void ScheduleNotification(const NotificationInfo& info, TimeSpan interval, bool repeats) = 0;
  virtual void HideAllDisplayedNotifications() = 0;
};

// Schedules notifications on one channel of an INotificationCenter, which must outlive it.
class AndroidNotificationsDriver : public Object, public INotificationsDriver {
 public:
  // Registers the channel unless it exists. Throws std::out_of_range for an unknown importance.
  AndroidNotificationsDriver(AndroidNotificationsConfig config, INotificationCenter& center);

  bool IsPermissionGranted() const override { return _center.Permission() == NotificationPermission::Allowed; }
  Task<> RequestNotificationsPermissionAsync() override;
  void ScheduleNotification(const NotificationInfo& info, TimeSpan interval, bool repeats) override;
  void HideAllDisplayedNotifications() override { _center.CancelAllDisplayed(); }

 private:
  AndroidNotificationsConfig _config;
  INotificationCenter& _center;
};

// Only logs its calls, and grants the permission when asked.
class EditorMockNotificationsDriver : public Object, public INotificationsDriver {
 public:
  bool IsPermissionGranted() const override { return _isPermissionGranted; }
  Task<> RequestNotificationsPermissionAsync() override;
  void ScheduleNotification(const NotificationInfo& info, TimeSpan interval, bool repeats) override;
  void HideAllDisplayedNotifications() override;

 private:
  bool _isPermissionGranted = false;
};

}  // namespace Zolt::Core
