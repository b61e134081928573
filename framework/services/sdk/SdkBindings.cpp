/*
 * Registers the components that the local SDKs show and binds the desktop SDK implementations into
 * a container.
 */
#include "framework/services/sdk/SdkBindings.h"

#include "framework/services/ads/local/LocalAdsSdk.h"
#include "framework/services/ads/local/PlaceholderAd.h"
#include "framework/services/analytics/local/LocalAnalyticsSdks.h"
#include "framework/services/notifications/local/LocalNotificationCenter.h"
#include "framework/services/purchases/local/LocalStoreSdk.h"
#include "framework/services/purchases/local/StoreSheet.h"
#include "framework/services/support/local/LocalSupportSdk.h"
#include "framework/services/vibration/local/GamepadHaptics.h"
#include "framework/ui/PanelBindings.h"

namespace Zolt::Core {

void AddSdkComponents() { ComponentRegister::Add<SupportPopup, PlaceholderAd, StoreSheet>(); }

// Users of an SDK take its interface, as HelpShiftService takes ISupportSdk and IPushMessaging, so
// a replacement for a class bound here must implement the same interface.
void InstallSdks(Container& container) {
  container.Bind<LocalAnalyticsSdk>();
  container.Bind<LocalCrashReporter>();
  container.Bind<LocalPushMessaging>();
  container.Bind<LocalAttributionSdk>();
  container.Bind<LocalNotificationCenter>();
  container.Bind<GamepadHaptics>();
  container.Bind<LocalSupportSdk>();
  container.Bind<LocalAdsSdk>();
  container.Bind<LocalStoreSdk>();
  // LocalSupportSdk takes a PanelLoader for this popup, so the panel is bound along with the SDK.
  BindPanel(container, TemplateRef<SupportPopup>("templates/ui/panels/Support"), PanelParentType::System);
}

}  // namespace Zolt::Core
