/*
 * Keeps a live list of the panels on show by listening to their loaders. AddLoader subscribes to a
 * loader's state, and each change arrives in StateChanged: Showing records the loader's panel and
 * may suppress the ad banner for it, while other states take the panel off the list again.
 * IsAnyPopupShown asks the loaders themselves, not that list.
 */
#include "framework/ui/PanelHelper.h"

#include <stdexcept>

namespace Zolt::Core {
namespace {
std::string Describe(const Panel& panel) { return panel.Owner().Name() + " (" + Engine::TypeName(typeid(panel)) + ")"; }
}  // namespace

void PanelHelper::AddLoader(IPanelLoader& loader) {
  const auto [place, isNew] = _registeredLoaders.try_emplace(&loader);
  if (!isNew) throw std::runtime_error(Format("Duplicated panel loader: {0}", Engine::TypeName(typeid(loader))));
  place->second = loader.State().Subscribe([this, &loader](PanelLoaderState state) { StateChanged(loader, state); });
}

void PanelHelper::RemoveLoader(IPanelLoader& loader) {
  if (_registeredLoaders.erase(&loader) == 0)
    throw std::runtime_error(Format("Unexpected panel loader: {0}", Engine::TypeName(typeid(loader))));
}

bool PanelHelper::IsAnyPopupShown(const std::vector<const std::type_info*>& exceptions) const {
  return std::any_of(_registeredLoaders.begin(), _registeredLoaders.end(), [&](auto& entry) {
    const IPanelLoader& loader = *entry.first;
    // Types are compared exactly, so excepting a base class doesn't except popups derived from it.
    // With no exceptions, none_of is true and any showing popup counts.
    return loader.IsPopup() && loader.State().Get() == PanelLoaderState::Showing &&
           std::none_of(exceptions.begin(), exceptions.end(),
                        [&](auto* exception) { return *exception == loader.PanelType(); });
  });
}

void PanelHelper::StateChanged(IPanelLoader& loader, PanelLoaderState state) {
  const auto registered = _registeredPanels.find(&loader);
  if (state != PanelLoaderState::Showing) {
    if (registered == _registeredPanels.end()) return;
    // Taken from the map, since BasePanelLoader::Release clears the loader's own pointer before it
    // changes the state.
    Panel* panel = registered->second;
    Log::Info(Line("Hide panel " + Describe(*panel)));
    _registeredPanels.erase(registered);
    _panels.Remove(panel);
    return;
  }
  if (registered != _registeredPanels.end()) {
    _registeredPanels.erase(registered);
    Log::Error(Line("Unexpected situation. _registeredPanels shouldn't contain panel when its state become Showing"));
  }
  Panel& panel = *loader.GetPanel();
  Log::Info(Line("Show panel " + Describe(panel)));
  _registeredPanels[&loader] = &panel;
  if (!panel.IsBannerRequired()) SuppressBanner(panel);
  _panels.Add(&panel);
}

void PanelHelper::SuppressBanner(Panel& panel) {
  // Read once as the show begins; a later change of the mediator's value doesn't affect this
  // panel.
  if (!_adsMediator || !_adsMediator->IsBannerRequired().Get()) return;
  auto suppression = std::make_shared<Subscription>(_adsMediator->TemporaryDisableBanner());
  panel.AddDeInitializer([suppression] {
    suppression->Dispose();
    return Task<>();
  });
}

std::string PanelHelper::Line(const std::string& message) { return Format("[{0}][Mono]: {1}", Time::Frame(), message); }

}  // namespace Zolt::Core
