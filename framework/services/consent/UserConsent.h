#pragma once
#include "framework/core/app/Service.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

// Marks the end of the consent flow, whatever its result, and hides its background. Services that must not start before
// the player has been asked require this one.
class UserConsent : public Service {
 public:
  void Construct(SystemView& systemView) { _systemView = &systemView; }
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "UserConsent"; }

 protected:
  Task<> InitializeAsync() override;

 private:
  SystemView* _systemView = nullptr;
};

}  // namespace Zolt::Core
