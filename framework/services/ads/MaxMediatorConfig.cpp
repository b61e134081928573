/*
 * Registers the mediation SDK's settings by field so that the configuration can fill them, and
 * marks the SDK key as secret.
 */
#include "framework/services/ads/MaxMediatorConfig.h"

namespace Zolt::Core {

void MaxMediatorConfig::DescribeFields(FieldList<MaxMediatorConfig>& f) {
  FIELD(EnableLogging);
  FIELD(SdkKey).Secret();
  FIELD(IosGoogleAdId);
  FIELD(AndroidBannerAdUnitId);
  FIELD(AndroidInterAdUnitId);
  FIELD(AndroidRewardAdUnitId);
  FIELD(IOSBannerAdUnitId);
  FIELD(IOSInterAdUnitId);
  FIELD(IOSRewardAdUnitId);
  FIELD(BannerBackgroundColor);
  FIELD(BannerCloseColor);
}

}  // namespace Zolt::Core
