#pragma once
#include "framework/core/app/Service.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// Shows and hides the system panels: splash screens, loading screen, spinner and the consent background.
class SystemView : public Service {
 public:
  using SystemPanel = PanelLoader<Panel>;
  void Construct(Named<"STATIC_SPLASH", SystemPanel> staticSplash, Named<"APP_SPLASH", SystemPanel> appSplash,
                 Named<"CONSENT_BACKGROUND_ID", SystemPanel> consentBackground, Named<"SPIN_ID", SystemPanel> spin,
                 Named<"LOADING", SystemPanel> loading);

  SystemPanel& StaticSplash() const { return *_staticSplash; }
  SystemPanel& AppSplash() const { return *_appSplash; }
  SystemPanel& ConsentBackground() const { return *_consentBackground; }
  SystemPanel& Spinner() const { return *_spinner; }
  SystemPanel& Loading() const { return *_loading; }

  // Shows the application splash, then hides the static splash.
  Task<> ReleaseStaticLogo();
  // `averageTime` is the expected loading time in seconds.
  Task<> ShowLoading(float averageTime);
  // Hides the application splash if it is shown, otherwise the loading screen.
  Task<> HideLoading();
  Task<> ShowBackground();
  Task<> HideBackground();
  // Releases the templates that were not instantiated since the previous release.
  void Unload();

 private:
  SystemPanel* _staticSplash = nullptr;
  SystemPanel* _appSplash = nullptr;
  SystemPanel* _consentBackground = nullptr;
  SystemPanel* _spinner = nullptr;
  SystemPanel* _loading = nullptr;
};

}  // namespace Zolt::Core
