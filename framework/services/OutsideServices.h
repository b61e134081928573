#pragma once
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"

// Services that speak to the world outside: stores, consent, crash reports, push messages, support. They have their names
// and their places in the loading order; what each of them will do stands beside it.
namespace Zolt::Core {

// Country and the other things that only the network knows are still missing.
class UserInfo : public Service {
 public:
  void Construct(CommonProfile& profile) { _commonProfile = &profile; }
  std::vector<RequireService> Requirements() const override;
  const std::string& Id() const { return _commonProfile->UserId; }

 private:
  CommonProfile* _commonProfile = nullptr;
};

// Will ask for consent where the law wants it.
class Gdpr : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will gather the consents that other services wait for.
class UserConsent : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will hand events on to one receiver.
class AnalyticsDriver : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};
class PavolyticDriver : public AnalyticsDriver {  // the maker's own ingestion
 public:
  std::vector<RequireService> Requirements() const override;
};
class AppsflyerDriver : public AnalyticsDriver {  // attribution
 public:
  std::vector<RequireService> Requirements() const override;
};
class FirebaseDriver : public AnalyticsDriver {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will start the kit that analytics, crash reports and push messages share.
class FirebaseInitializer : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will report crashes.
class CrashlyticsController : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will remind the player of the farm.
class NotificationsService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
  // Where nobody can be notified there is nothing to ask.
  Task<> TryRequestNotificationsPermissionAsync() { return {}; }
};

// Will buy and restore products.
class PurchaseService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

// Will hand purchases to those who grant them.
class PurchaseHandler : public Object {};

// Will open the support page.
class HelpShiftService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;
};

}  // namespace Zolt::Core
