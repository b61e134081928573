/*
 * Simulates a platform's notification center with a schedule in memory that is mirrored to a JSON
 * file. The constructor loads the file and drops what fell due while the game was closed. Changes
 * only set a flag; Tick shows what is due and then writes the schedule in the background, one
 * write at a time. Dispose must run last to get the latest state onto the disk.
 */
#include "framework/services/notifications/local/LocalNotificationCenter.h"

#include "engine/data/JsonText.h"
#include "engine/data/ProblemLog.h"
#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {

namespace {

constexpr const char* LogKey = "LocalNotificationCenter";

}  // namespace

LocalNotificationCenter::LocalNotificationCenter()
    : _path(Application::Get().PersistentDataPath() + "/notifications.json") {
  try {
    // A file that does not exist is no problem: the schedule just starts empty, without a warning.
    const auto text = AtomicFile::Read(_path);
    const Problems problems = text ? ReadJson(*text, _schedule, JsonMode::Replace, _path) : Problems();
    if (!problems.empty())
      throw std::runtime_error(Summarize(problems) + ". The damaged file is now " + AtomicFile::KeepSideCopy(_path));
  } catch (const std::exception& failure) {
    CoreLogger::Warning(LogKey, std::string("Starting with an empty schedule: ") + failure.what());
    // Reading may have filled part of the schedule before it failed.
    _schedule = {};
  }
  // Notifications that came due between runs are dropped or moved on, but not displayed.
  ExpireDue(false);
}

NotificationChannel LocalNotificationCenter::GetChannel(const std::string& id) {
  const auto channel = _schedule.Channels.find(id);
  return channel == _schedule.Channels.end() ? NotificationChannel() : channel->second;
}

void LocalNotificationCenter::RegisterChannel(const NotificationChannel& channel) {
  _schedule.Channels[channel.Id] = channel;
  _isChanged = true;
}

void LocalNotificationCenter::Send(std::int32_t id, const PlatformNotification& notification) {
  _schedule.Pending[id] = notification;
  _isChanged = true;
}

void LocalNotificationCenter::Tick() {
  // Comes first, so that what it changes can go into this tick's write.
  ExpireDue(true);
  // While a write is running, changes gather under the flag. Assigning a new future over a running
  // one would block this thread.
  if (_write.valid() && _write.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
  FinishWrite();
  StartWrite();
}

void LocalNotificationCenter::Dispose() {
  // Waits for the running write, writes what changed since, and waits for that too.
  FinishWrite();
  StartWrite();
  FinishWrite();
}

void LocalNotificationCenter::ExpireDue(bool isRunning) {
  const DateTime now = Time::UtcNow();
  // No increment here, because erase already returns the next entry.
  for (auto entry = _schedule.Pending.begin(); entry != _schedule.Pending.end();) {
    PlatformNotification& notification = entry->second;
    if (notification.FireTime > now) {
      ++entry;
      continue;
    }
    _isChanged = true;
    if (isRunning) Display(notification);
    // No interval counts as zero, which means once only and keeps zero out of the modulo below.
    // Repeats stay on their grid: due at 10:00 with a period of 60 minutes and seen at 12:25, 145
    // % 60 = 25 minutes have passed, so the next is in 35, at 13:00.
    const std::int64_t period = notification.RepeatInterval.value_or(TimeSpan()).Ticks();
    if (period <= 0) {
      entry = _schedule.Pending.erase(entry);
      continue;
    }
    // Periods that were missed are skipped, not delivered in a burst.
    notification.FireTime = now + TimeSpan::FromTicks(period - (now - notification.FireTime).Ticks() % period);
    ++entry;
  }
}

void LocalNotificationCenter::Display(const PlatformNotification& notification) {
  const Application& application = Application::Get();
  if (application.HasFocus() && !notification.ShowInForeground) return;
  if (GetChannel(notification.ChannelId).Importance == 0) return;
  CoreLogger::Log(LogKey, "Notification: " + notification.Title);
  if (application.HasDevice()) _desktop.Show(application.ProductName(), notification.Title, notification.Text);
}

// On another thread, because flushing the file takes milliseconds.
void LocalNotificationCenter::StartWrite() {
  if (!std::exchange(_isChanged, false)) return;
  // Serialized on the calling thread, so the worker holds only its own copies and never touches
  // `_schedule`.
  std::string text = WriteJson(_schedule, JsonMode::Replace, JsonLayout::Indented);
  _write = std::async(std::launch::async, [path = _path, text = std::move(text)] { AtomicFile::Write(path, text); });
}

void LocalNotificationCenter::FinishWrite() {
  try {
    // Rethrows a failure of the write, and leaves the future invalid, which Tick takes as no write
    // running.
    if (_write.valid()) _write.get();
  } catch (const std::exception& failure) {
    CoreLogger::Warning(LogKey, failure.what());
  }
}

}  // namespace Zolt::Core
