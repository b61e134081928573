#include "engine/platform/AtomicFile.h"
#include "framework/services/notifications/NotificationsService.h"
#include "framework/services/notifications/local/LocalNotificationCenter.h"
#include "tests/framework/services/FakeSdks.h"
#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

const TimeSpan Hour = TimeSpan::FromHours(1);

class NotificationsTest : public ServiceTest {
 protected:
  NotificationsTest() {
    config.AndroidSettings = {.ChannelId = "news", .DefaultSmallIconId = "small", .DefaultLargeIconId = "large"};
    config.NotificationsInfo = {{.Id = "a", .Title = "Title", .LargeIconId = "own"}};
    config.ReminderNotifications = {{"a", Hour, true}};
  }

  NotificationsConfig& config = Add<NotificationsConfig>();
  FakeNotificationCenter& center = Add<FakeNotificationCenter>();
  NotificationsService& service = Add<NotificationsService>();
};

TEST_F(NotificationsTest, RemindersWaitForThePermissionAndUseDefaultIconsAndAStableId) {
  Load<NotificationsService>().Begin();
  Advance(1);
  EXPECT_THAT(center.Pending, IsEmpty());
  center.Status = NotificationPermission::Allowed;
  Advance(Frame);

  const PlatformNotification& reminder = center.Pending.at(static_cast<std::int32_t>(0xE40C292C));
  EXPECT_EQ(reminder.ChannelId + " " + reminder.SmallIcon + " " + reminder.LargeIcon, "news small own");
  EXPECT_EQ(reminder.RepeatInterval, Hour);
  EXPECT_EQ(center.Channel.Importance, 3);

  config.NotificationsInfo[0].LargeIconId.clear();
  service.ScheduleNotification("a", Hour, false);
  EXPECT_EQ(reminder.LargeIcon, "large");
}

TEST_F(NotificationsTest, RefusedPermissionSchedulesNothingButStillHidesDisplayedOnes) {
  Load<NotificationsService>().Begin();
  center.Status = NotificationPermission::Denied;
  Advance(Frame);

  EXPECT_THAT(center.Pending, IsEmpty());
  EXPECT_EQ(center.HideCount, 1);
  EXPECT_EQ(Count(lines, "Notifications permission granted: False"), 1);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(NotificationsTest, SchedulingAPendingIdFollowsItsBehaviour) {
  using enum NotificationScheduleBehaviour;
  center.Status = NotificationPermission::Allowed;
  Load<NotificationsService>();
  const std::pair<NotificationScheduleBehaviour, std::vector<DateTime>> cases[] = {
      {KeepLastScheduled, {Noon + Hour}}, {UpdateLastScheduled, {Noon + Hour + Hour}}, {CancelLastScheduled, {}}};
  for (const auto& [behaviour, expected] : cases) {
    center.Pending.clear();
    config.NotificationsInfo[0].ScheduleBehaviour = behaviour;
    service.ScheduleNotification("a", Hour, false);
    service.ScheduleNotification("a", Hour + Hour, false);
    std::vector<DateTime> times;
    for (const auto& [id, notification] : center.Pending) times.push_back(notification.FireTime);
    EXPECT_EQ(times, expected) << EnumName(behaviour);
  }
  service.ScheduleNotification("b", Hour, false);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Do not have notification info in config with id: b")));
}

TEST_F(NotificationsTest, UnknownImportanceFailsTheStartAndLaterCallsDoNothing) {
  config.AndroidSettings.ChannelImportance = static_cast<AndroidNotificationsConfig::Importance>(1);
  Load<NotificationsService>().Begin();
  service.ScheduleNotification("a", Hour, false);

  EXPECT_EQ(service.State(), ServiceState::Failed);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("importance")));
}

TEST_F(NotificationsTest, MockDriverGrantsThePermissionOnlyOnRequestAndLogsItsCalls) {
  const auto driver = New<EditorMockNotificationsDriver>();
  EXPECT_FALSE(driver->IsPermissionGranted());
  EXPECT_TRUE(driver->RequestNotificationsPermissionAsync().IsDone());
  driver->ScheduleNotification(config.NotificationsInfo[0], Hour, false);
  driver->HideAllDisplayedNotifications();

  EXPECT_TRUE(driver->IsPermissionGranted());
  EXPECT_EQ(Count(lines, "EditorMockNotificationsDriver"), 3);
}

TEST_F(NotificationsTest, LocalScheduleOutlastsTheRunAndDisplaysOnlyWithoutFocus) {
  auto local = New<LocalNotificationCenter>();
  local->RegisterChannel({.Id = "news", .Importance = 3});
  local->Send(1, {.ChannelId = "news", .Title = "while closed", .FireTime = Noon + Hour});
  local->Send(-2, {.ChannelId = "news", .Title = "hourly", .FireTime = Noon + Hour, .RepeatInterval = Hour});
  local->Dispose();
  const auto tickAt = [&](double hours) {
    clockShift = hours * 3600;
    local->Tick();
  };

  application.SetFocus(false);
  clockShift = 5.5 * 3600;
  local = New<LocalNotificationCenter>();
  tickAt(5.9);
  EXPECT_FALSE(local->IsScheduled(1));
  tickAt(6.1);
  tickAt(6.2);
  application.SetFocus(true);
  tickAt(7.1);
  local->Dispose();

  EXPECT_THAT(lines, ElementsAre(HasSubstr("Notification: hourly")));
}

TEST_F(NotificationsTest, DamagedLocalScheduleIsReportedSetAsideAndReplaced) {
  const std::string damaged = R"({"Pending": {"1": {"FireTime": )";
  AtomicFile::Write(folder / "notifications.json", damaged);
  auto local = New<LocalNotificationCenter>();
  EXPECT_FALSE(local->IsScheduled(1));
  EXPECT_EQ(problems.size(), 1u);

  local->Send(2, {.FireTime = Noon + Hour});
  local->Dispose();
  EXPECT_TRUE(New<LocalNotificationCenter>()->IsScheduled(2));
  EXPECT_EQ(AtomicFile::Read(folder / "notifications.json.damaged"), damaged);
}

}  // namespace

}  // namespace Zolt::Core
