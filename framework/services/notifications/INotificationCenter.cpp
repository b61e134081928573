#include "framework/services/notifications/INotificationCenter.h"

namespace Zolt::Core {

void NotificationChannel::DescribeFields(FieldList<NotificationChannel>& f) {
  FIELD(Id);
  FIELD(Name);
  FIELD(Description);
  FIELD(Importance).Range(0, 4);
}

void PlatformNotification::DescribeFields(FieldList<PlatformNotification>& f) {
  FIELD(ChannelId);
  FIELD(Title);
  FIELD(Text);
  FIELD(FireTime);
  FIELD(RepeatInterval);
  FIELD(SmallIcon);
  FIELD(LargeIcon);
  FIELD(ShowInForeground);
}

}  // namespace Zolt::Core
