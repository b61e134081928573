/*
 * Draws the CommonConfig section with the generic field editor alone; ConfigSectionDrawerOf
 * supplies the type match and the cast to CommonConfig.
 */
#pragma once
#include "framework/core/config/CommonConfig.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/debug/pages/ConfigSectionDrawer.h"

namespace Zolt::Core {

class CommonConfigDrawer : public ConfigSectionDrawerOf<CommonConfig> {
 protected:
  void Draw(Prefs&, CommonConfig& config, const ConfigSections&) override {
    Utilities::GUITools::DrawSimpleFields(config);
  }
};

}  // namespace Zolt::Core
