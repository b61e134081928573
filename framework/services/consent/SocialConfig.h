#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// Settings of the consent flow and the addresses of the legal documents.
class SocialConfig : public ConfigSection {
 public:
  CONFIG_SECTION(SocialConfig) {
    FIELD(GdprDelay).Range(0, 60).Tip("seconds before the consent panel appears");
    FIELD(PrivacyPolicyLink).Tip("an http or https address; empty: the game shows its own text");
    FIELD(TermsOfUseLink).Tip("an http or https address; empty: the game shows its own text");
  }
  std::string Name() const override { return "Social"; }

  float GdprDelay = 0.5f;
  std::string PrivacyPolicyLink;
  std::string TermsOfUseLink;
};

}  // namespace Zolt::Core
