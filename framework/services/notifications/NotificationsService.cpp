/*
 * Connects the notification config to a platform driver and asks for permission where it is
 * needed. Construct must come first, since InitializeAsync builds the driver from what it stored.
 * Both the public scheduling call and the reminders started by Begin run as detached coroutines,
 * so their callers do not wait for the player's answer.
 */
#include "framework/services/notifications/NotificationsService.h"

#include "framework/core/config/ConfigService.h"
#include "framework/core/saves/ProfileService.h"

namespace Zolt::Core {

void NotificationsService::Construct(NotificationsConfig& config, INotificationCenter& center) {
  _config = &config;
  _center = &center;
}

std::vector<RequireService> NotificationsService::Requirements() const {
  return {RequireService::Of<ConfigService>(), RequireService::Of<ProfileService>()};
}

Task<> NotificationsService::InitializeAsync() {
  // A non-null driver is the sign of a finished initialization. If the constructor throws, it
  // stays null and the other methods do nothing.
  _driver = New<AndroidNotificationsDriver>(_config->AndroidSettings, *_center);
  Log("Notifications service initialized");
  co_return;
}

void NotificationsService::Begin() {
  if (!_driver) return;
  _driver->HideAllDisplayedNotifications();
  ScheduleReminders().Forget();
}

Task<> NotificationsService::TryRequestNotificationsPermissionAsync() {
  // Also returns without a driver, so callers must check the permission afterwards.
  if (!_driver || IsPermissionGranted()) co_return;
  Log("Requesting notifications permission");
  co_await _driver->RequestNotificationsPermissionAsync();
  Log(Format("Notifications permission granted: {0}", IsPermissionGranted()));
}

void NotificationsService::ScheduleNotification(std::string id, TimeSpan interval, bool repeats) {
  // The id is moved into the coroutine, which may still be waiting for an answer after this call
  // has returned.
  Schedule(std::move(id), interval, repeats).Forget();
}

Task<> NotificationsService::Schedule(std::string id, TimeSpan interval, bool repeats) {
  co_await TryRequestNotificationsPermissionAsync();
  if (!IsPermissionGranted()) co_return;
  if (const NotificationInfo* info = _config->FindNotification(id))
    _driver->ScheduleNotification(*info, interval, repeats);
  else
    LogError("Do not have notification info in config with id: " + id);
}

Task<> NotificationsService::ScheduleReminders() {
  // Without reminders the player is not asked for permission when a module begins.
  if (_config->ReminderNotifications.empty()) co_return;
  // Asked once before the loop, so that the calls below find the permission granted and do not
  // each request it.
  co_await TryRequestNotificationsPermissionAsync();
  if (!IsPermissionGranted()) co_return;
  for (const ReminderNotificationInfo& reminder : _config->ReminderNotifications)
    ScheduleNotification(reminder.NotificationId, reminder.TimeInterval, reminder.Repeats);
}

}  // namespace Zolt::Core
