#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// Settings of the consent flow and the addresses of the legal documents.
class SocialConfig : public ConfigSection {
 public:
  CONFIG_SECTION(SocialConfig);
  std::string Name() const override { return "Social"; }

  float GdprDelay = 0.5f;
  std::string PrivacyPolicyLink;
  std::string TermsOfUseLink;
};

}  // namespace Zolt::Core
