/*
 * Draws a foldout for each analytics driver and edits its settings and event filters in place. A
 * filter records only what is switched off, so an event without a stored filter counts as fully
 * sent. For each driver, useless filters are removed first, then the title decides whether the
 * body is drawn, and DrawEvent adds or edits filters while it walks the declared events.
 */
#include "framework/debug/pages/AnalyticsConfigDrawer.h"

#include "framework/core/saves/Prefs.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/services/analytics/AnalyticsEvent.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;
using EventData = AnalyticsDriverConfig::EventData;

void RemoveUselessFilters(AnalyticsDriverConfig& config) {
  const auto& events = AnalyticsEventAttribute::All();
  const auto isUseless = [&](const EventData& filter) {
    return !filter.MakeSense() || std::ranges::none_of(events, [&](auto* event) { return event->Name == filter.Name; });
  };
  // Reports a change only if something was erased, so merely drawing a clean list does not cause a
  // save.
  if (std::erase_if(config.EventsData, isUseless) > 0) Gui::SetChanged(true);
}

void DrawPropertiesList(std::vector<std::string>& properties) {
  Gui::Column column;
  for (std::size_t index = 0; index < properties.size();) {
    Gui::Row row;
    properties[index] = GUITools::DrawField("", properties[index]);
    // The index moves on only if the row stays: removing item 1 of three puts the old item 2 at
    // index 1, and the same loop draws it next.
    if (GUITools::DrawEditButton("-", 20))
      properties.erase(properties.begin() + static_cast<std::ptrdiff_t>(index));
    else
      ++index;
  }
  Gui::Row row;
  Gui::Label(" ");
  if (GUITools::DrawEditButton("+", 20)) properties.emplace_back();
}

void DrawEvent(AnalyticsDriverConfig& config, const AnalyticsEventAttribute& event) {
  EventData scratch{.Name = event.Name};
  const auto stored = std::ranges::find(config.EventsData, scratch);
  // Edits go straight into the stored filter, or into the scratch one if the event has none yet.
  EventData& filter = stored == config.EventsData.end() ? scratch : *stored;

  Gui::Column column;
  // The toggle shows "sent" while the field stores "disabled", hence the negation both ways; the
  // parameter toggles below work alike.
  filter.FullyDisabled = !GUITools::DrawField(event.Name, !filter.FullyDisabled);
  if (!filter.FullyDisabled && !event.Keys.empty()) {
    const auto section = GUITools::BeginSectionScope();
    for (const std::string& key : event.Keys) {
      if (GUITools::DrawField(key, !filter.DisabledParams.contains(key)))
        filter.DisabledParams.erase(key);
      else
        filter.DisabledParams.insert(key);
    }
  }
  // Stores a new filter only once it has an effect. This must stay last, because push_back can
  // move the elements and leave `filter` dangling.
  if (scratch.MakeSense()) config.EventsData.push_back(std::move(scratch));
}

// Returns whether the foldout is open. A disabled driver shows it closed and keeps its stored state.
bool DrawDriverTitle(AnalyticsDriverConfig& config, Prefs& prefs, const std::string& name) {
  Gui::Row row;
  config.Enabled = Gui::Toggle(config.Enabled, "", 10);
  if (config.Enabled) return GUITools::DrawStoredFoldout(name, prefs, "AnalyticsConfigDrawer." + name);
  // Restores the earlier state instead of plain true, so a surrounding disabled group stays
  // disabled.
  const bool wasEnabled = Gui::IsEnabled();
  Gui::SetEnabled(false);
  GUITools::DrawFoldout(name, false);
  Gui::SetEnabled(wasEnabled);
  return false;
}

template <class DriverConfig>
void DrawAnalyticsDriver(DriverConfig& config, Prefs& prefs, const std::string& name) {
  if (!Gui::IsChanged()) RemoveUselessFilters(config);
  Gui::Column column;
  Gui::NameGroup(name + " driver");  // lets scripts tell the unlabelled toggle from the foldout
  if (!DrawDriverTitle(config, prefs, name)) return;
  const auto section = GUITools::BeginSectionScope();
  // These two are left out because the title already draws the toggle and the list below draws the
  // properties.
  GUITools::DrawSimpleFields(config, {"Enabled", "Properties"});
  Gui::Space(12);
  {
    Gui::Column properties;
    Gui::Label("Supported Properties", 0, GuiStyle::Title);
    DrawPropertiesList(config.Properties);
  }
  Gui::Label("Supported Events", 0, GuiStyle::Title);
  for (const AnalyticsEventAttribute* event : AnalyticsEventAttribute::All()) DrawEvent(config, *event);
}

}  // namespace

void AnalyticsConfigDrawer::Draw(Prefs& prefs, AnalyticsConfig& config, const ConfigSections&) {
  Gui::Row row;
  Gui::Space(15);
  Gui::Column column;
  GUITools::DrawSimpleFields(config);
  DrawAnalyticsDriver(config.PavolyticDriverData, prefs, "Pavolytics");
  DrawAnalyticsDriver(config.AppsflyerDriverData, prefs, "AppsFlyer");
  DrawAnalyticsDriver(config.FirebaseDriverData, prefs, "Firebase");
}

}  // namespace Zolt::Core
