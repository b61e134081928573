#pragma once
#include <cstdint>
#include <typeinfo>

#include "framework/core/app/ModuleHistory.h"
#include "framework/ui/Popup.h"

namespace Zolt::Core {

class PanelHelper;

enum class PanelLoaderState {
  Unloaded = 0,  // the template is not loaded
  Loading = 1,
  Loaded = 2,  // the template is loaded; the panel is not shown
  Showing = 3,
};
ENUM_NAMES(PanelLoaderState, Unloaded, Loading, Loaded, Showing)

enum class PanelOptions {
  None = 0,  // load on demand and unload after each hide
  PreloadAtStart = 1,
  ShowAtStart = 2,
  KeepInMemory = 4,  // keep the template loaded; the instance is still destroyed
  AsyncLoad = 8,
};
constexpr PanelOptions operator|(PanelOptions a, PanelOptions b) {
  return static_cast<PanelOptions>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool HasFlagFast(PanelOptions value, PanelOptions flag) {
  return (static_cast<int>(value) & static_cast<int>(flag)) != 0;
}

// The root under which a panel is placed, in drawing order from back to front.
enum class PanelParentType { Game = 0, System = 1, Overlay = 2 };
ENUM_NAMES(PanelParentType, Game, System, Overlay)

struct IPanelLoader {
  virtual ~IPanelLoader() = default;
  // Null unless a panel is instantiated.
  virtual Panel* GetPanel() const = 0;
  virtual const std::type_info& PanelType() const = 0;
  virtual const Property<PanelLoaderState>& State() const = 0;
  virtual PanelOptions Options() const = 0;
  virtual bool IsPopup() const = 0;
};

// Base class of panel loaders: loads the template, instantiates the panel, and releases it once it is hidden. A loader
// has at most one shown panel.
class BasePanelLoader : public Object, public IPanelLoader, public IInitializable, public IDisposable {
 public:
  struct PanelParent {
    std::optional<PanelParentType> Embedded;
    Weak<Transform> Target;

    PanelParent(PanelParentType type) : Embedded(type) {}
    PanelParent(Transform* parent) : Target(parent) {}
  };

  void Construct(Container& container, PanelHelper& helper, IModuleHistory& history,
                 Named<"GAME_POPUPS_ROOT_ID", RectTransform> gamePanelsRoot,
                 Named<"SYSTEM_POPUPS_ROOT_ID", RectTransform> systemPopupsRoot,
                 Named<"OVERLAY_POPUPS_ROOT_ID", RectTransform> overlayPopupsRoot);

  Panel* GetPanel() const override { return _panel.Get(); }
  const Property<PanelLoaderState>& State() const override { return _state; }
  PanelOptions Options() const override { return _options; }

  // Starts loading without waiting for it.
  void PreloadPanel() { Preload(false).Forget(); }
  // LoadPanel for callers that don't know the panel's type.
  Task<Ref<Panel>> LoadUntypedPanel() { return Load({}); }
  void SetDefaultParent(PanelParent parent) { _defaultParent = std::move(parent); }
  // Bytes that remain to be downloaded.
  virtual Task<std::int64_t> GetDownloadSize() { co_return 0; }

  void Initialize() override;
  void Dispose() override;

 protected:
  BasePanelLoader(PanelParent defaultParent, PanelOptions options)
      : _defaultParent(std::move(defaultParent)), _options(options) {}

  // Returns a new hidden panel. Throws if a panel is already showing or loading fails.
  Task<Ref<Panel>> Load(std::optional<PanelParent> parent);

  // ---- implemented by each kind of loader
  virtual std::string GetLocationName() const = 0;
  virtual bool LoadSync() = 0;
  virtual Task<bool> LoadAsync() { co_return LoadSync(); }
  // Returns null and leaves no object behind if the template lacks the panel component.
  virtual Panel* Instantiate(Transform* parent) = 0;
  virtual void Destroy(Panel& panel) = 0;
  virtual void Unload() = 0;

  // The container that injects new panels: the current module's, or else the loader's own.
  Container& GetContainer() const { return _current ? *_current : *_root; }
  // Panels may outlive the module that injected them, so their tasks belong to the loader's scope.
  TaskScope& GetPanelScope() const { return _root->GetTaskScope(); }

 private:
  Task<> Start();
  Task<> Preload(bool sync);
  Transform* SelectParent(const PanelParent& parent) const;
  void Follow(Panel& panel);
  void SetPanel(Panel& panel);
  void ReleaseReplacedPanels();
  void Release(Panel& panel);
  void LeaveModule(Container& module);

  PanelParent _defaultParent;
  const PanelOptions _options;
  Property<PanelLoaderState> _state{PanelLoaderState::Unloaded};
  Subscriptions _disposer;
  Container* _root = nullptr;
  Container* _current = nullptr;
  Container* _servedBy = nullptr;  // the container that injected `_panel`
  PanelHelper* _helper = nullptr;
  IModuleHistory* _history = nullptr;
  Ref<Panel> _panel;
  std::vector<Weak<Panel>> _replacedPanels;  // instances that were still alive when another became _panel
  Weak<Transform> _gamePanelsRoot, _systemPopupsRoot, _overlayPopupsRoot;
};

// The injectable loader of one panel type:
//
//   void Construct(PanelLoader<GoalsPopup>& goals, Named<"LOADING", PanelLoader<Panel>> loading);
//
//   auto popup = co_await _goals->LoadPanel();
//   const auto result = co_await popup->ShowAndWaitForResult();
template <class TPanel>
class PanelLoader : public BasePanelLoader {
 public:
  TPanel* GetPanel() const override { return static_cast<TPanel*>(BasePanelLoader::GetPanel()); }
  const std::type_info& PanelType() const override { return typeid(TPanel); }
  bool IsPopup() const override { return std::is_base_of_v<PopupBase, TPanel>; }

  Task<Ref<TPanel>> LoadPanel() { return LoadAs({}); }
  // Places the panel under `parent` instead of the default parent.
  Task<Ref<TPanel>> LoadPanel(PanelParent parent) { return LoadAs(std::move(parent)); }

 protected:
  using BasePanelLoader::BasePanelLoader;

 private:
  Task<Ref<TPanel>> LoadAs(std::optional<PanelParent> parent) {
    Ref<Panel> panel = co_await Load(std::move(parent));
    co_return Ref<TPanel>(static_cast<TPanel*>(panel.Get()));
  }
};

}  // namespace Zolt::Core
