#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

// Loads every bound ConfigSection at start-up.
class ConfigService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "Config"; }
  void Construct(All<ConfigSection> sections) { _sections = std::move(sections); }

  // The folder of override files, which development builds prefer to the shipped ones.
  static std::string PathInPersistentData();
  void SaveCurrentConfigOnDevice();
  void DeleteConfigsFromPersistentData();

 protected:
  Task<> InitializeAsync() override;

 private:
  std::vector<ConfigSection*> _sections;
};

}  // namespace Zolt::Core
