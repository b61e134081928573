#pragma once
#include "framework/core/saves/ProfileSection.h"

namespace Zolt::Core {

// Saves the names of the unique events that have been reported.
class AnalyticsProfile : public ProfileSection {
 public:
  PROFILE_SECTION(AnalyticsProfile);
  std::string Name() const override { return "Analytics"; }

  std::set<std::string> CompletedUniqueEvents;
};

}  // namespace Zolt::Core
