#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// The one channel that the game posts to, and the icons of notifications that name none.
struct AndroidNotificationsConfig {
  enum class Importance { None = 0, Low = 2, Default = 3, High = 4 };

  FIELDS(AndroidNotificationsConfig) {
    FIELD(ChannelId);
    FIELD(ChannelName);
    FIELD(ChannelDescription);
    FIELD(ChannelImportance);
    FIELD(DefaultSmallIconId);
    FIELD(DefaultLargeIconId);
  }
  std::string ChannelId;
  std::string ChannelName;
  std::string ChannelDescription;
  Importance ChannelImportance = Importance::Default;
  std::string DefaultSmallIconId;
  std::string DefaultLargeIconId;
};
ENUM_NAMES(AndroidNotificationsConfig::Importance, None, Low, Default, High)

struct IosNotificationsConfig {
  FIELDS(IosNotificationsConfig) { FIELD(ThreadId); }
  std::string ThreadId;
};

// What scheduling does while a notification with the same id is pending.
enum class NotificationScheduleBehaviour {
  KeepLastScheduled = 0,    // drops the new request
  UpdateLastScheduled = 1,  // replaces the pending one
  CancelLastScheduled = 2,  // cancels the pending one and schedules nothing
};
ENUM_NAMES(NotificationScheduleBehaviour, KeepLastScheduled, UpdateLastScheduled, CancelLastScheduled)

struct NotificationInfo {
  FIELDS(NotificationInfo) {
    FIELD(Id);
    FIELD(Title);
    FIELD(Text);
    FIELD(SmallIconId).Tip("empty: the default icon");
    FIELD(LargeIconId).Tip("empty: the default icon");
    FIELD(ScheduleBehaviour);
  }
  std::string Id;
  std::string Title;
  std::string Text;
  std::string SmallIconId;
  std::string LargeIconId;
  NotificationScheduleBehaviour ScheduleBehaviour = NotificationScheduleBehaviour::UpdateLastScheduled;
};

// A notification that is scheduled anew whenever a module begins.
struct ReminderNotificationInfo {
  DECLARE_FIELDS(ReminderNotificationInfo);
  std::string NotificationId;
  TimeSpan TimeInterval;
  bool Repeats = false;
};

// Marks a text field that holds a NotificationInfo::Id, for the configuration editor:
//   FIELD(_notification).Tip(NotificationIdAttribute);
inline constexpr char NotificationIdAttribute[] = "the Id of a configured notification";

class NotificationsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(NotificationsConfig);
  std::string Name() const override { return "Notifications"; }
  // The first one with that id; null if there is none.
  const NotificationInfo* FindNotification(const std::string& id) const;

  AndroidNotificationsConfig AndroidSettings;
  IosNotificationsConfig IosSettings;
  std::vector<NotificationInfo> NotificationsInfo;
  std::vector<ReminderNotificationInfo> ReminderNotifications;
};

}  // namespace Zolt::Core
