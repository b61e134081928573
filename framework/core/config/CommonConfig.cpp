/*
 * Describes the fields of CommonConfig, with ranges for the numbers and hints for some, so that
 * generic code can read and write the section as JSON.
 */
#include "framework/core/config/CommonConfig.h"

namespace Zolt::Core {

void CommonConfig::DescribeFields(FieldList<CommonConfig>& f) {
  FIELD(IsEditorSaveSystemEnabled);
  FIELD(IsEditorSaveSystemSyncWithServer);
  FIELD(InternetReachabilityCheckDelaySec).Range(0, 3600).Tip("seconds between reachability checks");
  FIELD(RecheckReachabilitySec).Range(0, 3600).Tip("seconds before a failed check is retried");
  FIELD(SpinnerMaxTime).Range(0, 3600).Tip("seconds of spinner before the no-internet popup returns");
  FIELD(CheckNetworkAddress).Tip("any URL that responds with a Date header");
  // The limit here is a day in seconds, while the ranges above end at an hour.
  FIELD(InGameSecondsBeforeInterstitialOnStart).Range(0, 86400);
  FIELD(InGameSecondsBetweenInterstitial).Range(0, 86400);
  FIELD(HelpShiftAppId);
  FIELD(HelpShiftDomain);
}

}  // namespace Zolt::Core
