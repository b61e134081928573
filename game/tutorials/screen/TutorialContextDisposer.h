#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/tutorials/screen/ArrowPointingScreen.h"
#include "game/tutorials/screen/TutorialScreen.h"

namespace Tidewell {

// Hides the tutorial screen when the map module ends.
class MetaMapTutorialContextDisposer : public Object, public IDisposable {
 public:
  void Construct(PanelLoader<TutorialScreen>& tutorialScreen) { _tutorialScreenPanelLoader = &tutorialScreen; }
  void Dispose() override;

 private:
  IPanelLoader* _tutorialScreenPanelLoader = nullptr;
};

// Hides both tutorial screens when a gameplay module ends.
class TutorialContextDisposer : public Object, public IDisposable {
 public:
  void Construct(PanelLoader<TutorialScreen>& tutorialScreen, PanelLoader<ArrowPointingScreen>& arrowScreen);
  void Dispose() override;

 private:
  IPanelLoader* _tutorialScreenPanelLoader = nullptr;
  IPanelLoader* _arrowScreen = nullptr;
};

}  // namespace Tidewell
