/*
 * Describes the consent settings as fields, with a range for the delay and tips for the two
 * addresses.
 */
#include "framework/services/consent/SocialConfig.h"

namespace Zolt::Core {

void SocialConfig::DescribeFields(FieldList<SocialConfig>& f) {
  FIELD(GdprDelay).Range(0, 60).Tip("seconds before the consent panel appears");
  FIELD(PrivacyPolicyLink).Tip("an http or https address; empty: the game shows its own text");
  FIELD(TermsOfUseLink).Tip("an http or https address; empty: the game shows its own text");
}

}  // namespace Zolt::Core
