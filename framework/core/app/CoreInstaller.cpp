/*
 * Fills the root container in five steps: data sections, the application object, objects of the
 * boot scene, helper classes with the SDKs, and finally the services. Objects that already exist
 * in the scene are bound as instances, while sections and services are bound by type, through
 * helpers that check the base class at compile time and mark the binding NonLazy. The scene
 * objects come from the links that the component holds, so these must be assigned before
 * InstallBindings runs. Loading the services isn't done here; that is the job of Service::Load.
 */
#include "framework/core/app/CoreInstaller.h"

#include <stdexcept>

#include "framework/core/app/BaseApp.h"
#include "framework/core/app/ContainerExtensions.h"
#include "framework/core/app/MonoFacade.h"
#include "framework/core/app/SceneTools.h"
#include "framework/core/config/CommonConfig.h"
#include "framework/core/config/ConfigService.h"
#include "framework/core/network/NetworkService.h"
#include "framework/core/network/NoInternetService.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/core/saves/SaveProblemService.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/ads/AdsInterWithTimerService.h"
#include "framework/services/ads/IAdsSdk.h"
#include "framework/services/ads/MaxMediator.h"
#include "framework/services/ads/MaxMediatorConfig.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/analytics/AppsflyerDriver.h"
#include "framework/services/analytics/CrashlyticsController.h"
#include "framework/services/analytics/FirebaseDriver.h"
#include "framework/services/analytics/PavolyticDriver.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/consent/Gdpr.h"
#include "framework/services/consent/UserConsent.h"
#include "framework/services/localization/TableLocalizer.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseHandler.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/services/sdk/SdkBindings.h"
#include "framework/services/support/HelpShiftService.h"
#include "framework/services/vibration/VibrationService.h"
#include "framework/ui/PanelBindings.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/ScreenBlur.h"
#include "framework/ui/system/FullscreenSpinner.h"
#include "framework/ui/system/StaticLogoHider.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

// BindApplication comes early and throws if there is no application object, so in that case no
// scene object or service gets bound.
void CoreInstaller::InstallBindings(Container& container) {
  BindSections(container);
  BindApplication(container);
  BindSceneInstances(container);
  BindBaseClasses(container);
  BindServices(container);
}

// A new section needs a line here with the helper that matches its base: BindProfileSection
// accepts types derived from ProfileSection, BindConfigSection those derived from ConfigSection.
void CoreInstaller::BindSections(Container& container) {
  BindProfileSection<CommonProfile>(container);
  BindProfileSection<AnalyticsProfile>(container);
  BindConfigSection<CommonConfig>(container);
  BindConfigSection<AnalyticsConfig>(container);
  BindConfigSection<SocialConfig>(container);
  BindConfigSection<AudioConfig>(container);
  BindConfigSection<MaxMediatorConfig>(container);
  BindConfigSection<InAppConfig>(container);
  BindConfigSection<NotificationsConfig>(container);
}

void CoreInstaller::BindApplication(Container& container) {
  // The search covers the scene that holds this installer, and `true` includes inactive objects,
  // so the application is found even if its object is switched off.
  auto* application = SceneExtension::FindFirstComponentOfType<BaseApp>(*Owner().GetScene(), true);
  if (!application) throw std::runtime_error("The boot scene holds no application object");
  container.BindInstance(*application);
}

void CoreInstaller::BindSceneInstances(Container& container) {
  BindPanel(container, *_staticSplash, PanelOptions::ShowAtStart, BaseApp::STATIC_SPLASH);
  // The ids are part of the contract with the consumers: ModuleHistory::Construct, for example,
  // asks for the Camera named SYSTEM_CAMERA_ID. The three popup roots below are all
  // RectTransforms, so only the id tells them apart.
  container.BindInstance(*_systemCamera).Id(BaseApp::SYSTEM_CAMERA_ID);
  container.BindInstance(*_uiSystemCanvas).Id(BaseApp::SYSTEM_UI_CANVAS_ID);
  container.BindInstance(*_uiSystemGraphicRaycaster).Id(BaseApp::SYSTEM_UI_GRAPHIC_RAYCASTER_ID);
  container.BindInstance(*_gamePopupsRoot).Id(BaseApp::GAME_POPUPS_ROOT_ID);
  container.BindInstance(*_systemPopupsRoot).Id(BaseApp::SYSTEM_POPUPS_ROOT_ID);
  container.BindInstance(*_systemOverlay).Id(BaseApp::OVERLAY_POPUPS_ROOT_ID);
}

void CoreInstaller::BindBaseClasses(Container& container) {
  // InputUtility is set up through a static call, so it gets the raycaster directly instead of by
  // injection.
  InputUtility::SetUiGraphicRaycaster(_uiSystemGraphicRaycaster.Get());
  container.Bind<PlayedTimeProvider>();
  container.Bind<PanelHelper>();
  container.Bind<ModuleHistory>();
  // MonoFacade is a Component and needs an object to live on, so one is created in the installer's
  // scene. The bound instance also answers to IMonoFacade.
  container.BindInstance(Owner().GetScene()->Create("MonoFacade")->Add<MonoFacade>());
  InstallSdks(container);
}

// A service that needs another one must name it in Requirements() and not rely on its place in
// this list: Load waits for the dependencies that CollectDependencies gathered from there.
void CoreInstaller::BindServices(Container& container) {
  BindService<SystemView>(container);
  BindService<UserInfo>(container);
  BindService<ConfigService>(container);
  BindService<AnalyticsService>(container);
  BindService<StaticLogoHider>(container);
  BindService<ProfileService>(container);
  BindService<ProfileSaverService>(container);
  BindService<SaveProblemService>(container);
  BindService<UserConsent>(container);
  BindService<AudioService>(container);
  BindService<NetworkService>(container);
  BindService<FullscreenSpinner>(container);
  BindService<Gdpr>(container);
  BindService<NoInternetService>(container);
  BindService<PavolyticDriver>(container);
  BindService<AppsflyerDriver>(container);
  BindService<FirebaseInitializer>(container);
  BindService<CrashlyticsController>(container);
  BindService<FirebaseDriver>(container);
  BindService<VibrationService>(container);
  BindService<NotificationsService>(container);
  // Bound directly, with the same NonLazy call that BindService makes but without its check that
  // the type derives from Service.
  container.Bind<PurchaseHandler>().NonLazy();
  BindService<PurchaseService>(container);
  BindService<HelpShiftService>(container);
  BindService<TableLocalizer>(container);
  BindService<ScreenBlur>(container);
  BindService<AdsService>(container);
  BindService<AdsInterWithTimerService>(container);
  BindService<MaxMediator>(container);
}

}  // namespace Zolt::Core
