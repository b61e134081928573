/*
 * Registers the framework's component types in one call, group by group: start-up and installers,
 * panels and popups, small interface helpers, audio, then the SDK, demo and debug sets. The SDK
 * and debug sets are listed in functions of their own, AddSdkComponents() and
 * AddDebugComponents(), while the others are named here.
 */
#include "framework/FrameworkComponents.h"

#include "framework/core/app/Bootstrapper.h"
#include "framework/core/app/CoreInstaller.h"
#include "framework/core/app/MonoFacade.h"
#include "framework/debug/DebugInstaller.h"
#include "framework/demo/PanelDemo.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/audio/AudioDisabler.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/audio/ButtonAudioInvoker.h"
#include "framework/services/localization/ILocalizer.h"
#include "framework/services/sdk/SdkBindings.h"
#include "framework/ui/ButtonClickScale.h"
#include "framework/ui/HyperlinkOpener.h"
#include "framework/ui/PanelBackground.h"
#include "framework/ui/ScreenSafeArea.h"
#include "framework/ui/Spinning.h"
#include "framework/ui/system/CorePanelsInstaller.h"
#include "framework/ui/system/LoadingPanel.h"
#include "framework/ui/system/MessagePopup.h"
#include "framework/ui/system/VersionPanel.h"

namespace Zolt::Core {

// Has to run before a scene that names one of these types is loaded. A component class added to
// the framework needs its name in one of these lists.
void AddFrameworkComponents() {
  ComponentRegister::Add<Bootstrapper, CoreInstaller, MonoFacade>();
  ComponentRegister::Add<Panel, PanelMotion, PanelBackground, LoadingPanel, Popup, MessagePopup, NoInternetPopup,
                         RevivePopup, GdprPanel, VersionPanel, CorePanelsInstaller>();
  ComponentRegister::Add<ScreenSafeArea, ButtonClickScale, HyperlinkOpener, Spinning>();
  ComponentRegister::Add<AudioInvoker, ButtonAudioInvoker, AudioDisabler>();
  AddSdkComponents();
  ComponentRegister::Add<PanelDemo>();
  AddDebugComponents();
}

}  // namespace Zolt::Core
