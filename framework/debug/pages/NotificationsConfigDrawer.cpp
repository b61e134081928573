/*
 * Draws an editor for the notifications config: the two platform blocks, the list of
 * notifications, then the list of reminders, which refer to notifications by id. Each list takes a
 * title function and a content function for its elements. The title draws a foldout under a prefs
 * key, and the content function reads the same key to decide whether to draw the element's fields.
 * The ids offered to the reminders are gathered after the notification list has been drawn, so
 * they include what was edited there in the same pass.
 */
#include "framework/debug/pages/NotificationsConfigDrawer.h"

#include "framework/core/saves/Prefs.h"
#include "framework/debug/editors/GUITools.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;

// Index 0 gives "NotificationsConfigDrawer.0" here and "NotificationsConfigDrawer.reminder.0"
// below, so a notification and a reminder at the same position fold independently.
std::string NotificationKey(int index) { return Format("NotificationsConfigDrawer.{0}", index); }
std::string ReminderKey(int index) { return Format("NotificationsConfigDrawer.reminder.{0}", index); }

template <class Settings>
void DrawPlatformSettings(std::string_view title, Settings& settings) {
  Gui::Label(title, 0, GuiStyle::Heading);
  GUITools::BeginSection();
  GUITools::DrawSimpleFields(settings);
  GUITools::EndSection();
  Gui::Space(10);
}

// An element without an id is titled by its position counted from one: index 0 becomes
// "Notification #1". The key keeps the zero-based index, so editing the id does not change the
// fold state.
void DrawTitle(NotificationsConfig& config, Prefs& prefs, int index) {
  const std::string& id = config.NotificationsInfo[index].Id;
  GUITools::DrawStoredFoldout(id.empty() ? Format("Notification #{0}", index + 1) : id + " notification", prefs,
                              NotificationKey(index));
}

bool DrawContent(NotificationsConfig& config, Prefs& prefs, int index) {
  // A folded element draws nothing, and the result tells the list so.
  if (!prefs.GetBool(NotificationKey(index))) return false;
  GUITools::DrawSimpleFields(config.NotificationsInfo[index]);
  return true;
}

void DrawReminderNotificationTitle(NotificationsConfig& config, Prefs& prefs, int index) {
  const std::string& id = config.ReminderNotifications[index].NotificationId;
  GUITools::DrawStoredFoldout(
      id.empty() ? Format("Reminder notification #{0}", index + 1) : id + " reminder notification", prefs,
      ReminderKey(index));
}

// The four fields stand below one another: side by side they do not fit a phone's width.
void DrawInterval(TimeSpan& interval) {
  constexpr int LabelWidth = 60;
  Gui::Row row;
  Gui::Label("TimeInterval", GUITools::LabelSize);
  Gui::Column column;
  double seconds = 0;
  // The parts are added up again in seconds: 1 day, 2 hours, 3 minutes and 4 seconds give 86400 +
  // 7200 + 180 + 4 = 93784. The sum replaces the interval after an edit, so merely drawing it
  // leaves the stored value as it was.
  const bool wasEdited = Gui::WasEdited([&] {
    seconds += 86400.0 * GUITools::DrawField("Days", interval.Days(), 0, 0, LabelWidth);
    seconds += 3600.0 * GUITools::DrawField("Hours", interval.Hours(), 0, 0, LabelWidth);
    seconds += 60.0 * GUITools::DrawField("Minutes", interval.Minutes(), 0, 0, LabelWidth);
    seconds += GUITools::DrawField("Seconds", interval.Seconds(), 0, 0, LabelWidth);
  });
  if (wasEdited) interval = TimeSpan::FromSeconds(seconds);
}

bool DrawReminderNotificationContent(NotificationsConfig& config,
                                     const std::vector<std::string>& configuredNotificationIds, Prefs& prefs,
                                     int index) {
  if (!prefs.GetBool(ReminderKey(index))) return false;
  ReminderNotificationInfo& reminder = config.ReminderNotifications[index];
  reminder.NotificationId =
      GUITools::DrawChoice("Notification id", reminder.NotificationId, configuredNotificationIds, &reminder);
  DrawInterval(reminder.TimeInterval);
  // The two named fields have their own editors above and are left out here, or they would appear
  // twice.
  GUITools::DrawSimpleFields(reminder, {"NotificationId", "TimeInterval"});
  return true;
}

}  // namespace

void NotificationsConfigDrawer::Draw(Prefs& prefs, NotificationsConfig& config, const ConfigSections&) {
  DrawPlatformSettings("Android specific settings", config.AndroidSettings);
  DrawPlatformSettings("iOS specific settings", config.IosSettings);
  {
    // The enclosing braces end this column before the space below, so that the reminders get a
    // column of their own.
    Gui::Column column;
    Gui::Label("Notifications info", 0, GuiStyle::Heading);
    GUITools::DrawListFieldManaged(
        "", "", config.NotificationsInfo, GUITools::CreateInstance<NotificationInfo>,
        [&](int index) { DrawTitle(config, prefs, index); },
        [&](int index) { return DrawContent(config, prefs, index); });
  }
  Gui::Space(10);

  std::vector<std::string> ids;
  // Ids are copied in list order, including empty and repeated ones.
  for (const NotificationInfo& notification : config.NotificationsInfo) ids.push_back(notification.Id);
  Gui::Column column;
  Gui::Label("Reminder notifications", 0, GuiStyle::Heading);
  GUITools::DrawListFieldManaged(
      "", "", config.ReminderNotifications, GUITools::CreateInstance<ReminderNotificationInfo>,
      [&](int index) { DrawReminderNotificationTitle(config, prefs, index); },
      [&](int index) { return DrawReminderNotificationContent(config, ids, prefs, index); });
}

}  // namespace Zolt::Core
