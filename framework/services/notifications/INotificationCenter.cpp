/*
 * Describes a platform notification field by field, which lets a schedule of them be kept as JSON.
 */
#include "framework/services/notifications/INotificationCenter.h"

namespace Zolt::Core {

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
