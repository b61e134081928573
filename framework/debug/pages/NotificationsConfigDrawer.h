#pragma once
#include "framework/debug/pages/ConfigSectionDrawer.h"
#include "framework/services/notifications/NotificationsConfig.h"

namespace Zolt::Core {

// Edits the platform settings, the notifications and the reminders. Fold states are stored by list position.
class NotificationsConfigDrawer : public ConfigSectionDrawerOf<NotificationsConfig> {
 protected:
  void Draw(Prefs& prefs, NotificationsConfig& config, const ConfigSections& configs) override;
};

}  // namespace Zolt::Core
