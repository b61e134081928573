/*
 * Takes a panel from template to instance and back, with _state telling PanelHelper where it
 * stands. Load runs Preload, Instantiate and SetPanel, and Follow then ties the instance's own
 * events to the loader: its Showing moves the loader to Showing, and its Hide or destruction leads
 * to Release. LeaveModule and Dispose terminate panels early. Construct must come before
 * Initialize, which uses the history and helper it stores.
 */
#include "framework/ui/PanelLoader.h"

#include <stdexcept>

#include "framework/ui/PanelHelper.h"

namespace Zolt::Core {

void BasePanelLoader::Construct(Container& container, PanelHelper& helper, IModuleHistory& history,
                                Named<"GAME_POPUPS_ROOT_ID", RectTransform> gamePanelsRoot,
                                Named<"SYSTEM_POPUPS_ROOT_ID", RectTransform> systemPopupsRoot,
                                Named<"OVERLAY_POPUPS_ROOT_ID", RectTransform> overlayPopupsRoot) {
  _root = &container;
  _helper = &helper;
  _history = &history;
  _gamePanelsRoot = gamePanelsRoot->Owner();
  _systemPopupsRoot = systemPopupsRoot->Owner();
  _overlayPopupsRoot = overlayPopupsRoot->Owner();
}

void BasePanelLoader::Initialize() {
  _disposer += _history->OnModuleLoaded().Subscribe([this](Container* const& module) { _current = module; });
  _disposer += _history->OnModuleUnloaded().Subscribe([this](Container* const& module) { LeaveModule(*module); });
  // Registered before Start, so PanelHelper is already listening when ShowAtStart shows the panel.
  _helper->AddLoader(*this);
  Start().Forget();
}

Task<> BasePanelLoader::Start() {
  if (HasFlagFast(_options, PanelOptions::ShowAtStart)) {
    Ref<Panel> panel = co_await Load({});
    co_await panel->ShowAsync();
  } else if (HasFlagFast(_options, PanelOptions::PreloadAtStart)) {
    PreloadPanel();
  }
}

Task<Ref<Panel>> BasePanelLoader::Load(std::optional<PanelParent> parent) {
  const auto throwIfShowing = [this] {
    if (_state.Get() != PanelLoaderState::Showing) return;
    throw std::runtime_error(
        Format("Can't load Panel {0} from state {1}", Engine::TypeName(PanelType()), _state.Get()));
  };
  throwIfShowing();
  co_await Preload(!HasFlagFast(_options, PanelOptions::AsyncLoad));
  throwIfShowing();  // another caller may have awaited the same load
  Panel* panel = Instantiate(SelectParent(parent ? *parent : _defaultParent));
  // Preload returns early unless the state is Unloaded, so a state left at Loaded would make the
  // next Load instantiate from an unloaded template.
  if (!panel) {
    Unload();
    _state = PanelLoaderState::Unloaded;
    throw std::runtime_error("[" + Engine::TypeName(typeid(*this)) + "]: Can't find TPanel in " + GetLocationName());
  }
  SetPanel(*panel);
  _servedBy = &GetContainer();
  Follow(*panel);
  co_return _panel;
}

Task<> BasePanelLoader::Preload(bool sync) {
  while (_state.Get() == PanelLoaderState::Loading) co_await NextFrame();
  // After the wait, Loaded or Showing means the template is there. If the other caller's load
  // failed, the state is Unloaded and this caller tries again itself.
  if (_state.Get() != PanelLoaderState::Unloaded) co_return;
  _state = PanelLoaderState::Loading;
  const bool isLoaded = sync ? LoadSync() : co_await LoadAsync();
  // Set before the throw, so callers waiting for Loading to end can go on after a failure too.
  _state = isLoaded ? PanelLoaderState::Loaded : PanelLoaderState::Unloaded;
  if (!isLoaded)
    throw std::runtime_error("Failed to load panel " + Engine::TypeName(PanelType()) + " from " + GetLocationName());
}

Transform* BasePanelLoader::SelectParent(const PanelParent& parent) const {
  if (!parent.Embedded) return parent.Target.Get();
  switch (*parent.Embedded) {
    case PanelParentType::Game: return _gamePanelsRoot.Get();
    case PanelParentType::System: return _systemPopupsRoot.Get();
    case PanelParentType::Overlay: return _overlayPopupsRoot.Get();
  }
  throw std::out_of_range("Embedded: Unexpected panel root.");
}

void BasePanelLoader::Follow(Panel& panel) {
  // A new panel can be loaded while this one is still referenced, so each panel has its own subscriptions.
  auto following = std::make_shared<Subscriptions>();
  Weak<BasePanelLoader> loader(this);
  *following += panel.State().SubscribeToChanges([loader, &panel, following](PanelState state) {
    // Cleared before Release, so that destroying the panel doesn't call the handler below and
    // release it again.
    if (state == PanelState::Hide) following->Clear();
    if (!loader) return;
    if (state == PanelState::Hide) loader->Release(panel);
    if (state == PanelState::Showing && loader->_state.Get() != PanelLoaderState::Showing) {
      // The panel is set before the state because PanelHelper calls GetPanel() when it hears of
      // Showing.
      loader->SetPanel(panel);  // after two loads, the one that is shown decides the loader's state
      loader->_state = PanelLoaderState::Showing;
    }
  });
  *following += panel.Owner().WhenDestroyed().Subscribe([loader, &panel, following] {
    following->Clear();
    if (loader) loader->Release(panel);
  });
}

void BasePanelLoader::SetPanel(Panel& panel) {
  // Removes dead entries and the panel that is becoming current. Example: after loading A and then
  // B, _panel is B and the list holds A; showing A takes A off the list and puts B on it.
  std::erase_if(_replacedPanels, [&](const Weak<Panel>& other) { return !other || other.Get() == &panel; });
  if (_panel && _panel.Get() != &panel) _replacedPanels.emplace_back(_panel);
  _panel = Ref<Panel>(&panel);
}

void BasePanelLoader::ReleaseReplacedPanels() {
  // The exchange empties the member first, so the loop isn't disturbed if terminating a panel
  // changes the list.
  for (const Weak<Panel>& replaced : std::exchange(_replacedPanels, {})) {
    const Ref<Panel> panel(replaced.Get());
    if (!panel) continue;
    panel->Terminate();
    Release(*panel);
  }
}

void BasePanelLoader::Release(Panel& panel) {
  if (panel.IsAlive()) Destroy(panel);
  // A replaced instance is only destroyed; the template and the state belong to the current panel.
  if (_panel.Get() != &panel) return;
  _panel = nullptr;
  if (!HasFlagFast(_options, PanelOptions::KeepInMemory)) Unload();
  _state = HasFlagFast(_options, PanelOptions::KeepInMemory) ? PanelLoaderState::Loaded : PanelLoaderState::Unloaded;
}

void BasePanelLoader::LeaveModule(Container& module) {
  _current = nullptr;
  // Game panels use the module's services, which are about to be disposed. System panels, such as the loading screen,
  // must stay.
  const bool isOfSystem = _defaultParent.Embedded.value_or(PanelParentType::Game) != PanelParentType::Game;
  // A loader whose default parent is a plain Transform counts as a game loader. Panels injected by
  // another container stay.
  if (_servedBy != &module || isOfSystem) return;
  ReleaseReplacedPanels();
  if (_panel) _panel->Terminate();
}

void BasePanelLoader::Dispose() {
  ReleaseReplacedPanels();
  if (Ref<Panel> panel = _panel) {
    panel->Terminate();
    if (_panel == panel) Release(*panel);  // it was loaded but never shown
  }
  _disposer.Dispose();
  // A loader that Rebind replaced is disposed a second time when its container closes.
  if (auto* helper = std::exchange(_helper, nullptr)) helper->RemoveLoader(*this);
}

}  // namespace Zolt::Core
