#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

enum class NotificationPermission { NotRequested, RequestPending, Allowed, Denied };

struct NotificationChannel {
  FIELDS(NotificationChannel) {
    FIELD(Id);
    FIELD(Name);
    FIELD(Description);
    FIELD(Importance).Range(0, 4);
  }
  std::string Id;
  std::string Name;
  std::string Description;
  int Importance = 0;  // the platform's level; 0 shows nothing
};

struct PlatformNotification {
  FIELDS(PlatformNotification) {
    FIELD(ChannelId);
    FIELD(Title);
    FIELD(Text);
    FIELD(FireTime);
    FIELD(RepeatInterval);
    FIELD(SmallIcon);
    FIELD(LargeIcon);
    FIELD(ShowInForeground);
  }
  std::string ChannelId;
  std::string Title;
  std::string Text;
  DateTime FireTime;  // by the device's clock
  std::optional<TimeSpan> RepeatInterval;
  std::string SmallIcon;
  std::string LargeIcon;
  bool ShowInForeground = false;
};

// The platform's local notifications, implemented by a publisher for each platform. Channels and scheduled
// notifications outlast the run. All calls are made on the main thread and must return at once.
struct INotificationCenter {
  virtual ~INotificationCenter() = default;
  // Has an empty Id if there is no such channel.
  virtual NotificationChannel GetChannel(const std::string& id) = 0;
  virtual void RegisterChannel(const NotificationChannel& channel) = 0;

  virtual NotificationPermission Permission() = 0;
  // Permission() is RequestPending from this call until the player has answered.
  virtual void RequestPermission() = 0;

  virtual bool IsScheduled(std::int32_t id) = 0;
  virtual void Send(std::int32_t id, const PlatformNotification& notification) = 0;
  virtual void UpdateScheduled(std::int32_t id, const PlatformNotification& notification) = 0;
  virtual void CancelScheduled(std::int32_t id) = 0;
  virtual void CancelAllDisplayed() = 0;
};

}  // namespace Zolt::Core
