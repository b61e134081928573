/*
 * Hides tutorial panels that are still up when their context is disposed of, through one helper
 * that works on any panel loader.
 */
#include "game/tutorials/screen/TutorialContextDisposer.h"

namespace Tidewell {

namespace {

void HideIfShowing(const IPanelLoader& loader) {
  // Both must hold: with the loader in another state, or without a panel to give, nothing is done.
  if (loader.State().Get() == PanelLoaderState::Showing && loader.GetPanel()) loader.GetPanel()->Hide();
}

}  // namespace

void MetaMapTutorialContextDisposer::Dispose() { HideIfShowing(*_tutorialScreenPanelLoader); }

void TutorialContextDisposer::Construct(PanelLoader<TutorialScreen>& tutorialScreen,
                                        PanelLoader<ArrowPointingScreen>& arrowScreen) {
  _tutorialScreenPanelLoader = &tutorialScreen;
  _arrowScreen = &arrowScreen;
}

void TutorialContextDisposer::Dispose() {
  HideIfShowing(*_tutorialScreenPanelLoader);
  HideIfShowing(*_arrowScreen);
}

}  // namespace Tidewell
