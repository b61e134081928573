/*
 * Sets up the containers that tutorials run in. The gameplay and map installers share BindEngine
 * and then add their own screens and disposer. The third installer only remembers its container,
 * and later injects its tutorial from the parent. TutorialPlayStateProxy, which the iterator
 * needs, is not bound here but in InstallTutorials.
 */
#include "game/tutorials/TutorialInstaller.h"

#include "framework/core/app/BuildInfo.h"
#include "framework/ui/PanelBindings.h"
#include "game/foundation/session/TutorialPlayStateProxy.h"
#include "game/tutorials/BaseTutorialStep.h"
#include "game/tutorials/TutorialCheats.h"
#include "game/tutorials/TutorialIdCheckers.h"
#include "game/tutorials/TutorialsIterator.h"
#include "game/tutorials/screen/TutorialContextDisposer.h"
#include "game/tutorials/screen/TutorialTargetShower.h"
#include "game/tutorials/screen/TutorialUIObjectsRegister.h"

namespace Tidewell {

namespace {

void BindEngine(Container& container) {
  container.Bind<TutorialUIObjectsRegister>();
  container.Bind<TutorialLinearIdCheckerRegister>();
  container.Bind<TutorialStepsAnalyticEventIdCheckerRegister>();
  container.Bind<TutorialsIterator>();
  // In other build types the cheats entry is not bound at all.
  if (BuildInfo::Type() == BuildType::Development) container.Bind<TutorialCheats>();
}

}  // namespace

void TutorialInstaller::DescribeFields(FieldList<TutorialInstaller>& f) {
  FIELD(_tutorialScreen);
  FIELD(_arrowPointingScreen);
  FIELD(_arrowParent).Required().Tip("the canvas that gets the arrow's screen");
}

void TutorialInstaller::InstallBindings(Container& container) {
  BindEngine(container);
  container.Bind<BaseTutorialStep::Factory>();
  container.Bind<TutorialTargetShower>();
  BindPanel(container, _tutorialScreen, PanelParentType::Game, PanelOptions::PreloadAtStart);
  // Unlike the tutorial screen, the arrow's screen goes under an object from the scene, which is
  // why that link is required.
  BindPanel(container, _arrowPointingScreen, &*_arrowParent, PanelOptions::PreloadAtStart);
  // Nothing here asks for the disposer, so it is marked to be created without a request.
  container.Bind<TutorialContextDisposer>().NonLazy();
}

void MetaMapTutorialInstaller::DescribeFields(FieldList<MetaMapTutorialInstaller>& f) { FIELD(_tutorialScreen); }

void MetaMapTutorialInstaller::InstallBindings(Container& container) {
  BindEngine(container);
  BindPanel(container, _tutorialScreen, PanelParentType::System, PanelOptions::PreloadAtStart);
  container.Bind<MetaMapTutorialContextDisposer>().NonLazy();
}

// Relies on InstallBindings having stored the container. Without one, or without a parent
// container, the tutorial is not injected here.
void UiTutorialInstaller::Started() {
  if (_container && _container->Parent()) InjectTree(*_container->Parent(), *_linearTutorial);
}

}  // namespace Tidewell
