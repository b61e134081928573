/*
 * Describes the two links of SocialConfig as its fields.
 */
#include "framework/services/OutsideSections.h"

namespace Zolt::Core {

void SocialConfig::DescribeFields(FieldList<SocialConfig>& f) {
  FIELD(PrivacyPolicyLink);
  FIELD(TermsOfUseLink);
}

}  // namespace Zolt::Core
