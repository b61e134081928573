/*
 * Turns configured notifications into calls on a platform's notification center. The Android
 * driver makes sure of its channel when constructed; after that, permission has to be granted
 * before anything is scheduled. Each schedule request is then sent, replaces the pending one, or
 * is dropped, as the notification's behaviour says. The mock driver stands in without a center and
 * logs instead.
 */
#include "framework/services/notifications/NotificationsDrivers.h"

#include <stdexcept>

#include "engine/motion/NameId.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {

namespace {

constexpr const char* MockKey = "EditorMockNotificationsDriver";

}  // namespace

AndroidNotificationsDriver::AndroidNotificationsDriver(AndroidNotificationsConfig config, INotificationCenter& center)
    : _config(std::move(config)), _center(center) {
  // An existing channel is left alone, so a changed name or importance in the config does not
  // reach it.
  if (!_center.GetChannel(_config.ChannelId).Id.empty()) return;
  const int importance = static_cast<int>(_config.ChannelImportance);
  // A configured number need not be an enumerator: 1 lies between None and Low but has no name,
  // and is refused here.
  if (!EnumTableOf(_config.ChannelImportance).Find(importance))
    throw std::out_of_range(Format("The argument \"importance\" is out of range: {0}", importance));
  _center.RegisterChannel({_config.ChannelId, _config.ChannelName, _config.ChannelDescription, importance});
}

Task<> AndroidNotificationsDriver::RequestNotificationsPermissionAsync() {
  // A request that is already pending is joined, not made a second time.
  if (_center.Permission() != NotificationPermission::RequestPending) _center.RequestPermission();
  // The condition reads `_center` through `this`, so the driver must live until the player has
  // answered.
  co_await WaitWhile([this] { return _center.Permission() == NotificationPermission::RequestPending; });
}

void AndroidNotificationsDriver::ScheduleNotification(const NotificationInfo& info, TimeSpan interval, bool repeats) {
  if (!IsPermissionGranted()) {
    return CoreLogger::LogError(
        "AndroidNotificationsDriver",
        "Cannot schedule notification - permission is not granted. You should ask for permission first");
  }
  // The hash must be the same in every run and version, to find the notifications that earlier ones scheduled.
  const std::int32_t id = NameId(info.Id).Number();
  const bool isScheduled = _center.IsScheduled(id);
  // The behaviour matters only while the id is pending; otherwise all three values lead to Send.
  if (isScheduled && info.ScheduleBehaviour == NotificationScheduleBehaviour::KeepLastScheduled) return;
  if (isScheduled && info.ScheduleBehaviour == NotificationScheduleBehaviour::CancelLastScheduled)
    return _center.CancelScheduled(id);

  // The interval is both the delay and the period: 24 hours with `repeats` fires first a day from
  // now and then daily.
  const PlatformNotification notification{
      .ChannelId = _config.ChannelId,
      .Title = info.Title,
      .Text = info.Text,
      .FireTime = Time::UtcNow() + interval,
      .RepeatInterval = repeats ? std::optional(interval) : std::nullopt,
      .SmallIcon = info.SmallIconId.empty() ? _config.DefaultSmallIconId : info.SmallIconId,
      .LargeIcon = info.LargeIconId.empty() ? _config.DefaultLargeIconId : info.LargeIconId,
      .ShowInForeground = false};
  if (isScheduled)
    _center.UpdateScheduled(id, notification);
  else
    _center.Send(id, notification);
}

Task<> EditorMockNotificationsDriver::RequestNotificationsPermissionAsync() {
  _isPermissionGranted = true;
  CoreLogger::Log(MockKey, "RequestNotificationsPermissionAsync called");
  co_return;
}

void EditorMockNotificationsDriver::ScheduleNotification(const NotificationInfo&, TimeSpan, bool) {
  CoreLogger::Log(MockKey, "ScheduleNotification called");
}

void EditorMockNotificationsDriver::HideAllDisplayedNotifications() {
  CoreLogger::Log(MockKey, "HideAllDisplayedNotifications called");
}

}  // namespace Zolt::Core
