#pragma once
#include "engine/core/Color.h"
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// Settings of the mediation SDK. Advertisements of a kind whose ad unit id is empty always fail.
class MaxMediatorConfig : public ConfigSection {
 public:
  CONFIG_SECTION(MaxMediatorConfig);
  std::string Name() const override { return "Applovin"; }

  bool EnableLogging = false;
  std::string SdkKey;  // never logged
  std::string IosGoogleAdId;
  std::string AndroidBannerAdUnitId;
  std::string AndroidInterAdUnitId;
  std::string AndroidRewardAdUnitId;
  std::string IOSBannerAdUnitId;
  std::string IOSInterAdUnitId;
  std::string IOSRewardAdUnitId;
  Color BannerBackgroundColor{1, 1, 1, 1};
  Color BannerCloseColor{0, 0, 0, 1};
};

}  // namespace Zolt::Core
