#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"

namespace Zolt::Core {

// The identity that is given to every outside service.
class UserInfo : public Service {
 public:
  void Construct(CommonProfile* profile) { _commonProfile = profile; }
  std::vector<RequireService> Requirements() const override;

  // The saved user id, or the device's identifier if there is no profile. Final once the service is Ready.
  const std::string& Id() const { return _commonProfile ? _commonProfile->UserId : _deviceId; }
  // "NA" until the advertising mediator sets it.
  Property<std::string>& CountryCode() { return _countryCode; }

 protected:
  Task<> InitializeAsync() override;

 private:
  CommonProfile* _commonProfile = nullptr;
  std::string _deviceId;
  Property<std::string> _countryCode{"NA"};
};

}  // namespace Zolt::Core
