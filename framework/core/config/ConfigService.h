#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// Fills every configuration section at the start.
class ConfigService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Config"; }
  void Construct(All<ConfigSection> sections) { _sections = std::move(sections); }

  // Development builds prefer the texts in this folder to the shipped ones.
  static std::string PathInPersistentData();
  void SaveCurrentConfigOnDevice();
  void DeleteConfigsFromPersistentData();

 protected:
  Task<> InitializeAsync() override;

 private:
  std::vector<ConfigSection*> _sections;
};

}  // namespace Zolt::Core
