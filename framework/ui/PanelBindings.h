#pragma once
#include <stdexcept>

#include "framework/ui/PanelHelper.h"
#include "framework/ui/PanelLoaderFromAddressedAssets.h"
#include "framework/ui/PanelLoaderFromScene.h"

// Functions with which installers bind panel loaders:
//
//   BindPanel(container, _goalsPopup, PanelParentType::Game, PanelOptions::KeepInMemory);   // TemplateRef<GoalsPopup>
//
// A loader bound with an `id` is injected as `Named<"LOADING", PanelLoader<Panel>>`.
namespace Zolt::Core {

template <class TPanel>
PanelLoader<TPanel>& BindPanel(Container& container, Ref<PanelLoader<TPanel>> loader, const char* id = "") {
  auto& bound = *loader;
  container.Adopt(std::move(loader)).DisposeOrder(1);  // dispose panels before the services they use
  if (*id) container.BindInstance(bound).Id(id);
  return bound;
}

// Binds a panel that already exists in the scene. Returns false and binds nothing if `panel` is null.
template <class TPanel>
bool TryBindPanel(Container& container, TPanel* panel, PanelOptions options = PanelOptions::None, const char* id = "") {
  if (!panel) return false;
  TaskScope::Enter enter(&container.GetTaskScope());
  BindPanel<TPanel>(container, New<PanelLoaderFromScene<TPanel>>(*panel, options), id);
  return true;
}
// Binds a panel that is instantiated from a template. Returns false and binds nothing if `panelRef` is empty.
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

// Replaces the loader that a running container has bound under `id`. The old one is disposed, which closes its panel,
// so objects that were injected with it must not use it again. Requests without an id also get the new loader.
template <class TPanel>
void Rebind(Container& container, const char* id, Ref<PanelLoader<TPanel>> loader) {
  auto* old = container.TryGet<PanelLoader<TPanel>>(id);
  if (container.Unbind<PanelLoader<TPanel>>(id)) old->Dispose();
  container.Unbind<PanelLoader<TPanel>>();
  BindPanel(container, std::move(loader), id);
  container.Run();
}

// The returned stream completes when the panel starts hiding, or at once if it is hidden.
template <class T>
Stream<T> TakeUntilHide(Stream<T> source, const Panel& panel) {
  return source.TakeUntil(panel.State().AsStream().Where(IsHiddenOrHiding));
}
// Disposes `subscription` the next time the panel reaches `Hide`.
void TakeUntilHide(Subscription subscription, const Panel& panel);

}  // namespace Zolt::Core
