#include "framework/services/sdk/SdkBindings.h"

#include "framework/services/notifications/LocalNotificationCenter.h"
#include "framework/services/sdk/LocalSdks.h"
#include "framework/services/support/LocalSupportSdk.h"
#include "framework/services/vibration/GamepadHaptics.h"
#include "framework/ui/PanelBindings.h"

namespace Zolt::Core {

void AddSdkComponents() { ComponentRegister::Add<SupportPopup>(); }

void InstallSdks(Container& container) {
  container.Bind<LocalAnalyticsSdk>();
  container.Bind<LocalCrashReporter>();
  container.Bind<LocalPushMessaging>();
  container.Bind<LocalAttributionSdk>();
  container.Bind<LocalNotificationCenter>();
  container.Bind<GamepadHaptics>();
  container.Bind<LocalSupportSdk>();
  BindPanel(container, TemplateRef<SupportPopup>("templates/ui/panels/Support"), PanelParentType::System);
}

}  // namespace Zolt::Core
