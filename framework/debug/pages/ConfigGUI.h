#pragma once
#include "framework/debug/pages/ConfigSectionDrawer.h"

namespace Zolt::Core {

// The configuration editor: draws each section under a foldout and edits it in memory. ConfigService saves the changes.
class ConfigGUI : public Object {
 public:
  void Construct(All<ConfigSectionDrawer> drawers) { _drawers = std::move(drawers); }

  // The framework's sections come first, then the game's, each in alphabetical order.
  void DrawAllEntries(Prefs& prefs, const ConfigSections& configs);

 private:
  ConfigSectionDrawer& GetDrawer(const ConfigSection& entry) const;

  std::vector<ConfigSectionDrawer*> _drawers;
  Ref<ConfigSectionDrawer> _default = New<ConfigSectionDrawer::Default>();
};

}  // namespace Zolt::Core
