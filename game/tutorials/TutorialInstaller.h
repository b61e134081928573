#pragma once
#include "engine/world/SceneContext.h"
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

class ArrowPointingScreen;
class TutorialScreen;

// Binds the tutorial engine and both of its screens in a gameplay module.
class TutorialInstaller : public Component, public IInstaller {
 public:
  DECLARE_FIELDS(TutorialInstaller);
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<TutorialScreen> _tutorialScreen{"templates/ui/panels/Tutorial"};
  TemplateRef<ArrowPointingScreen> _arrowPointingScreen{"templates/ui/panels/TutorialArrow"};
  Link<SceneObject> _arrowParent;
};

// Binds the tutorial engine in the map module, which has no arrow screen.
class MetaMapTutorialInstaller : public Component, public IInstaller {
 public:
  DECLARE_FIELDS(MetaMapTutorialInstaller);
  void InstallBindings(Container& container) override;

 private:
  TemplateRef<TutorialScreen> _tutorialScreen{"templates/ui/panels/Tutorial"};
};

// Binds nothing. For a tutorial inside a child container: injects it from the module's container when it starts.
class UiTutorialInstaller : public Component, public IInstaller {
 public:
  FIELDS(UiTutorialInstaller) { FIELD(_linearTutorial).Required(); }
  void InstallBindings(Container& container) override { _container = &container; }
  void Started() override;

 private:
  Link<SceneObject> _linearTutorial;
  Container* _container = nullptr;
};

}  // namespace Tidewell
