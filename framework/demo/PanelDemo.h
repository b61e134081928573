/*
 * Holds the state of the panel demo and the link between typed panel loaders and a uniform list of
 * exhibits. Construct must run before Started, which builds the demo's own container from the
 * scene's, and Update then ticks that container.
 */
#pragma once
#include "engine/view/Camera.h"
#include "engine/world/Template.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// Demo that opens, interrupts and double-taps every framework panel, singly or in sequence. It is separate from the
// engine's demo because the engine layer cannot include panels.
class PanelDemo : public Component {
 public:
  FIELDS(PanelDemo) {
    FIELD(_row).Required().Tip("row template with \"Name\" and the buttons \"Open\", \"Interrupt\" and \"Twice\"");
    FIELD(_rows).Required().Tip("parent of the rows");
    FIELD(_all).Required().Tip("runs every action on every panel");
    FIELD(_camera).Required();
    FIELD(_gamePanels).Required();
    FIELD(_systemPanels).Required();
    FIELD(_overlay).Required();
  }
  void Construct(Container& container) { _sceneContainer = &container; }
  void Started() override;
  // The container is created in Started, so this relies on Started having run.
  void Update() { _container->Tick(); }
  void Destroyed() override;

 private:
  // Panel types differ between exhibits, so the loading is wrapped in a function that returns the
  // common Panel type, and one vector can hold them.
  struct Exhibit {
    std::string Name;
    IPanelLoader* Loader;
    std::function<Task<Ref<Panel>>()> Load;
  };
  enum class Treatment { Open, Interrupt, Twice };

  void InstallBindings();
  template <class TPanel>
  void Add(const std::string& name, const char* id = "");
  template <class TPanel>
  Task<Ref<Panel>> Load(PanelLoader<TPanel>* loader) {
    // Converts the loaded TPanel to a reference to its base, which is what Treat works with.
    co_return Ref<Panel>((co_await loader->LoadPanel()).Get());
  }
  void AddRow(std::size_t exhibit);

  Task<> Treat(std::size_t exhibit, Treatment treatment, bool closesByItself);
  Task<> TreatAll();

  TemplateRef<SceneObject> _row;
  Link<SceneObject> _rows;
  Link<Button> _all;
  Link<Camera> _camera;
  Link<RectTransform> _gamePanels, _systemPanels, _overlay;

  // Not owned; it is the parent of `_container` and creates the rows.
  Container* _sceneContainer = nullptr;
  Ref<Container> _container;
  std::vector<Exhibit> _exhibits;
  Subscriptions _clicks;
  bool _isTreatingAll = false;
};

}  // namespace Zolt::Core
