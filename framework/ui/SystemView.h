#pragma once
#include "framework/core/app/Service.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// The panels that lie over everything else: splash screens, loading screen, spinner, the background of consent dialogs.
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

  // The application's splash takes over from the one that is there from the first frame.
  Task<> ReleaseStaticLogo();
  // The time is how many seconds loading usually takes.
  Task<> ShowLoading(float averageTime);
  // Removes the application's splash; if that isn't there, the loading screen.
  Task<> HideLoading();
  Task<> ShowBackground();
  Task<> HideBackground();
  // Lets go of what was loaded and isn't used.
  void Unload();

 private:
  SystemPanel* _staticSplash = nullptr;
  SystemPanel* _appSplash = nullptr;
  SystemPanel* _consentBackground = nullptr;
  SystemPanel* _spinner = nullptr;
  SystemPanel* _loading = nullptr;
};

}  // namespace Zolt::Core
