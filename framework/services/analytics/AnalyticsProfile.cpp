/*
 * Describes the set that keeps unique events from being reported twice.
 */
#include "framework/services/analytics/AnalyticsProfile.h"

namespace Zolt::Core {

void AnalyticsProfile::DescribeSection(FieldList<AnalyticsProfile>& f) { FIELD(CompletedUniqueEvents); }

}  // namespace Zolt::Core
