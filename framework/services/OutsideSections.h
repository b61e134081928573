#pragma once
#include "framework/core/config/ConfigSection.h"
#include "framework/core/saves/ProfileSection.h"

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
class NotificationsConfig : public ConfigSection {
 public:
  CONFIG_SECTION(NotificationsConfig) {}
};
// Pages that the player can open.
class SocialConfig : public ConfigSection {
 public:
  CONFIG_SECTION(SocialConfig);
  std::string Name() const override { return "Social"; }
  std::string PrivacyPolicyLink;
  std::string TermsOfUseLink;
};

}  // namespace Zolt::Core
