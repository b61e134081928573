#pragma once
#include "framework/debug/pages/ConfigSectionDrawer.h"
#include "framework/services/analytics/AnalyticsConfig.h"

namespace Zolt::Core {

// Edits each analytics driver: its settings, its user properties, and which of the declared events and parameters it
// sends. Drawing a driver removes its filters that have no effect or name no declared event.
class AnalyticsConfigDrawer : public ConfigSectionDrawerOf<AnalyticsConfig> {
 protected:
  void Draw(Prefs& prefs, AnalyticsConfig& config, const ConfigSections& configs) override;
};

}  // namespace Zolt::Core
