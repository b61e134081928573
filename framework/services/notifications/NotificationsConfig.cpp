/*
 * Describes the notification settings field by field and finds a configured notification by its
 * id.
 */
#include "framework/services/notifications/NotificationsConfig.h"

namespace Zolt::Core {

void ReminderNotificationInfo::DescribeFields(FieldList<ReminderNotificationInfo>& f) {
  FIELD(NotificationId).Tip(NotificationIdAttribute);
  FIELD(TimeInterval).Tip("the delay, and the period if it repeats");
  FIELD(Repeats);
}

void NotificationsConfig::DescribeFields(FieldList<NotificationsConfig>& f) {
  FIELD(AndroidSettings);
  FIELD(IosSettings);
  FIELD(NotificationsInfo);
  FIELD(ReminderNotifications);
}

const NotificationInfo* NotificationsConfig::FindNotification(const std::string& id) const {
  // Searches in configured order, so the first of two equal ids wins. The pointer goes into the
  // vector and is invalid once that reallocates.
  const auto found = std::ranges::find(NotificationsInfo, id, &NotificationInfo::Id);
  return found == NotificationsInfo.end() ? nullptr : &*found;
}

}  // namespace Zolt::Core
