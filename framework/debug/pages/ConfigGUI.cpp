/*
 * Sorts the configuration sections and draws each under a stored foldout, with the drawer bound to
 * its exact type or else the default one. The default drawer works from the section's field list,
 * so a new section can be edited without a drawer of its own.
 */
#include "framework/debug/pages/ConfigGUI.h"

#include "framework/debug/editors/GUITools.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;

// In lower case, so that the order ignores case and the framework's prefix sorts before every letter.
std::string GetOrderName(const ConfigSection* entry) {
  const bool isOfFramework = std::string_view(typeid(*entry).name()).starts_with("N4Zolt");  // the mangled namespace
  std::string name = entry->Name();
  for (char& letter : name) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  return isOfFramework ? "__" + name : name;
}

}  // namespace

void ConfigSectionDrawer::Default::DrawInternal(Prefs&, ConfigSection& config, const ConfigSections&) {
  // The cast to void* yields the address of the complete object, whatever its base classes.
  GUITools::DrawSimpleFields(config.GetFields(), dynamic_cast<void*>(&config), 0, {});
}

void ConfigGUI::DrawAllEntries(Prefs& prefs, const ConfigSections& configs) {
  // Sorts a copy, so the drawers still receive the sections in the caller's order.
  ConfigSections sorted = configs;
  std::ranges::stable_sort(sorted, {}, GetOrderName);
  for (ConfigSection* config : sorted) {
    const auto section = GUITools::BeginSectionScope();
    ConfigSectionDrawer& drawer = GetDrawer(*config);
    if (GUITools::DrawStoredFoldout(config->Name(), prefs, config->Name() + ".Visible", 0, drawer.DefaultVisible()))
      drawer.DrawInternal(prefs, *config, configs);
  }
}

ConfigSectionDrawer& ConfigGUI::GetDrawer(const ConfigSection& entry) const {
  for (ConfigSectionDrawer* drawer : _drawers)
    if (drawer->SectionType() == typeid(entry)) return *drawer;
  return *_default;
}

}  // namespace Zolt::Core
