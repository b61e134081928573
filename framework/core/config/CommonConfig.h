/*
 * Holds the default values of the framework's settings for networking, advertisement timing,
 * support and saving in the editor.
 */
#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// The framework's own settings.
class CommonConfig : public ConfigSection {
 public:
  CONFIG_SECTION(CommonConfig);
  // Also determines the file name: ConfigHelper reads and writes this section as "Common.json".
  std::string Name() const override { return "Common"; }

  // These defaults stay in force if ConfigHelper finds no text for the section.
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
