#include "framework/core/config/CommonConfig.h"

namespace Zolt::Core {

void CommonConfig::DescribeFields(FieldList<CommonConfig>& f) {
  FIELD(IsEditorSaveSystemEnabled);
  FIELD(IsEditorSaveSystemSyncWithServer);
  FIELD(InternetReachabilityCheckDelaySec).Range(0, 3600).Tip("between two looks at the network");
  FIELD(RecheckReachabilitySec).Range(0, 3600).Tip("before a failed look is repeated");
  FIELD(SpinnerMaxTime).Range(0, 3600).Tip("how long a lost connection is waited for before the popup returns");
  FIELD(CheckNetworkAddress).Tip("any page that answers with a date");
  FIELD(InGameSecondsBeforeInterstitialOnStart).Range(0, 86400);
  FIELD(InGameSecondsBetweenInterstitial).Range(0, 86400);
  FIELD(HelpShiftAppId);
  FIELD(HelpShiftDomain);
}

}  // namespace Zolt::Core
