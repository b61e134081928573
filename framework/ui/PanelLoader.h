#pragma once
#include <cstdint>
#include <typeinfo>

#include "framework/core/app/ModuleHistory.h"
#include "framework/ui/Popup.h"

namespace Zolt::Core {

class PanelHelper;

enum class PanelLoaderState {
  Unloaded = 0,  // holds no template
  Loading = 1,
  Loaded = 2,  // holds the template; nothing is shown
  Showing = 3,
};
ENUM_NAMES(PanelLoaderState, Unloaded, Loading, Loaded, Showing)

enum class PanelOptions {
  None = 0,  // loaded when it is needed, released after each hide
  PreloadAtStart = 1,
  ShowAtStart = 2,
  KeepInMemory = 4,  // keeps the template, not the panel
  AsyncLoad = 8,
};
constexpr PanelOptions operator|(PanelOptions a, PanelOptions b) {
  return static_cast<PanelOptions>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool HasFlagFast(PanelOptions value, PanelOptions flag) {
  return (static_cast<int>(value) & static_cast<int>(flag)) != 0;
}

// Where panels hang: those of the game lie below those of the system, and the overlay covers everything.
enum class PanelParentType { Game = 0, System = 1, Overlay = 2 };
ENUM_NAMES(PanelParentType, Game, System, Overlay)

struct IPanelLoader {
  virtual ~IPanelLoader() = default;
  // Null while there is none.
  virtual Panel* GetPanel() const = 0;
  virtual const std::type_info& PanelType() const = 0;
  virtual const Property<PanelLoaderState>& State() const = 0;
  virtual PanelOptions Options() const = 0;
  virtual bool IsPopup() const = 0;
};

// What all loaders do alike: they load what a panel is made of, make it, and put it away when it has hidden.
class BasePanelLoader : public Object, public IPanelLoader, public IInitializable, public IDisposable {
 public:
  struct PanelParent {
    std::optional<PanelParentType> Embedded;
    Weak<Transform> Transform;

    PanelParent(PanelParentType type) : Embedded(type) {}
    PanelParent(Transform* parent) : Transform(parent) {}
  };

  void Construct(Container& container, PanelHelper& helper, IModuleHistory& history,
                 Named<"GAME_POPUPS_ROOT_ID", RectTransform> gamePanelsRoot,
                 Named<"SYSTEM_POPUPS_ROOT_ID", RectTransform> systemPopupsRoot,
                 Named<"OVERLAY_POPUPS_ROOT_ID", RectTransform> overlayPopupsRoot);

  Panel* GetPanel() const override { return _panel.Get(); }
  const Property<PanelLoaderState>& State() const override { return _state; }
  PanelOptions Options() const override { return _options; }

  // Loads in the background; nobody waits for it.
  void PreloadPanel() { Preload(false).Forget(); }
  void SetDefaultParent(PanelParent parent) { _defaultParent = std::move(parent); }
  // Bytes that have still to be fetched.
  virtual Task<std::int64_t> GetDownloadSize() { co_return 0; }

  void Initialize() override;
  void Dispose() override;

 protected:
  BasePanelLoader(PanelParent defaultParent, PanelOptions options)
      : _defaultParent(std::move(defaultParent)), _options(options) {}

  // The panel is hidden and has not been initialized.
  Task<Ref<Panel>> Load(std::optional<PanelParent> parent);

  // ---- what the kinds of loaders do in their own ways
  virtual std::string GetLocationName() const = 0;
  virtual bool LoadSync() = 0;
  virtual Task<bool> LoadAsync() { co_return LoadSync(); }
  // Null, and nothing left behind, if there is no such panel in it.
  virtual Panel* Instantiate(Transform* parent) = 0;
  virtual void Destroy(Panel& panel) = 0;
  virtual void Unload() = 0;

  // Serves new panels: the module's container while a module is there.
  Container& GetContainer() const { return _current ? *_current : *_root; }
  // Panels may outlive the module that served them, so their tasks belong here.
  TaskScope& GetPanelScope() const { return _root->GetTaskScope(); }

 private:
  Task<> Start();
  Task<> Preload(bool sync);
  Transform* SelectParent(const PanelParent& parent) const;
  void Follow(Panel& panel);
  void Release(Panel& panel);
  void LeaveModule(Container& module);

  PanelParent _defaultParent;
  const PanelOptions _options;
  Property<PanelLoaderState> _state{PanelLoaderState::Unloaded};
  Subscriptions _disposer;
  Container* _root = nullptr;
  Container* _current = nullptr;
  Container* _servedBy = nullptr;  // where the panel's services come from
  PanelHelper* _helper = nullptr;
  IModuleHistory* _history = nullptr;
  Ref<Panel> _panel;
  Weak<Transform> _gamePanelsRoot, _systemPopupsRoot, _overlayPopupsRoot;
};

// How panels are asked for. Whoever wants one says so in its Construct and shows what it gets:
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
  // In another place than usual.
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
