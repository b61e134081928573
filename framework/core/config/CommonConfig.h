#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// What the framework itself lets people tune.
class CommonConfig : public ConfigSection {
 public:
  CONFIG_SECTION(CommonConfig) {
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
  std::string Name() const override { return "Common"; }

  bool IsEditorSaveSystemEnabled = true;
  bool IsEditorSaveSystemSyncWithServer = true;
  int InternetReachabilityCheckDelaySec = 10;
  int RecheckReachabilitySec = 3;
  int SpinnerMaxTime = 4;
  std::string CheckNetworkAddress = "http://example.com/";
  int InGameSecondsBeforeInterstitialOnStart = 10;
  int InGameSecondsBetweenInterstitial = 30;
  std::string HelpShiftAppId = "N/A";
  std::string HelpShiftDomain = "N/A";
};

}  // namespace Zolt::Core
