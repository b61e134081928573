#pragma once
#include <stdexcept>

#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "framework/ui/PanelLoaderFromScene.h"

// How installers offer panels:
//
//   BindPanel(container, _goalsPopup, PanelParentType::Game, PanelOptions::KeepInMemory);   // TemplateRef<GoalsPopup>
//
// With an identifier, `Named<"LOADING", PanelLoader<Panel>>` asks for just that one.
namespace Zolt::Core {

template <class TPanel>
PanelLoader<TPanel>& BindPanel(Container& container, Ref<PanelLoader<TPanel>> loader, const char* id = "") {
  auto& bound = *loader;
  container.Adopt(std::move(loader)).DisposeOrder(1);  // a panel goes before the services it works with
  if (*id) container.BindInstance(bound).Id(id);
  return bound;
}

// A panel that stands in the scene already. False, and nothing is bound, if it is missing.
template <class TPanel>
bool TryBindPanel(Container& container, TPanel* panel, PanelOptions options = PanelOptions::None, const char* id = "") {
  if (!panel) return false;
  TaskScope::Enter enter(&container.GetTaskScope());
  BindPanel<TPanel>(container, New<PanelLoaderFromScene<TPanel>>(*panel, options), id);
  return true;
}
// A panel made from a template. False, and nothing is bound, if the reference is empty.
template <class TPanel>
bool TryBindPanel(Container& container, TemplateRef<TPanel> panelRef,
                  BasePanelLoader::PanelParent root = PanelParentType::Game, PanelOptions options = PanelOptions::None,
                  const char* id = "") {
  if (panelRef.IsEmpty()) return false;
  TaskScope::Enter enter(&container.GetTaskScope());
  BindPanel<TPanel>(container,
                    New<PanelLoaderFromAddressedAssets<TPanel>>(std::move(panelRef), std::move(root), options), id);
  return true;
}

template <std::derived_from<Panel> TPanel>
void BindPanel(Container& container, TPanel& panel, PanelOptions options = PanelOptions::None, const char* id = "") {
  if (!TryBindPanel(container, &panel, options, id))
    throw std::invalid_argument("Invalid panel can't be used as IPanelLoader");
}
template <class TPanel>
void BindPanel(Container& container, TemplateRef<TPanel> panelRef,
               BasePanelLoader::PanelParent root = PanelParentType::Game, PanelOptions options = PanelOptions::None,
               const char* id = "") {
  if (!TryBindPanel(container, std::move(panelRef), std::move(root), options, id))
    throw std::invalid_argument("Invalid panelRef can't be used as IPanelLoader");
}

// The stream ends as soon as the panel hides, or at once if it is hidden.
template <class T>
Stream<T> TakeUntilHide(Stream<T> source, const Panel& panel) {
  return source.TakeUntil(panel.State().AsStream().Where(IsHiddenOrHiding));
}
// The subscription ends the next time the panel has hidden.
void TakeUntilHide(Subscription subscription, const Panel& panel);

}  // namespace Zolt::Core
