#pragma once
#include "framework/core/ConfigSection.h"
#include "framework/core/ProfileSection.h"

// Sections of the services that speak to the world outside. Their contents come with those services.
namespace Zolt::Core {

class AnalyticsProfile : public ProfileSection {
 public:
  PROFILE_SECTION(AnalyticsProfile) {}
};
class AnalyticsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(AnalyticsConfig) {}
};
class MaxMediatorConfig : public ConfigSection {
 public:
  CONFIG_SECTION(MaxMediatorConfig) {}
};
class InAppConfig : public ConfigSection {
 public:
  CONFIG_SECTION(InAppConfig) {}
};
class NotificationsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(NotificationsConfig) {}
};
// Where the settings popup leads.
class SocialConfig : public ConfigSection {
 public:
  CONFIG_SECTION(SocialConfig) {
    FIELD(_termsOfUse).Name("TermsOfUse");
    FIELD(_privacyPolicy).Name("PrivacyPolicy");
  }
  const std::string& TermsOfUse() const { return _termsOfUse; }
  const std::string& PrivacyPolicy() const { return _privacyPolicy; }

 private:
  std::string _termsOfUse;
  std::string _privacyPolicy;
};

}  // namespace Zolt::Core
