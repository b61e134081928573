#pragma once
#include "framework/core/config/CommonConfig.h"
#include "framework/services/notifications/NotificationsService.h"
#include "framework/services/sdk/UserInfo.h"
#include "framework/services/support/IContactUs.h"
#include "framework/services/support/ISupportSdk.h"

namespace Zolt::Core {

// Connects the support SDK after the consent flow: logs the user in, passes push tokens on, and opens the conversation
// on Contact() or on a push message from the support service.
class HelpShiftService : public Service, public IContactUs {
 public:
  void Construct(NotificationsService& notifications, CommonConfig& config, UserInfo& userInfo, ISupportSdk& sdk,
                 IPushMessaging& push);
  std::vector<RequireService> Requirements() const override;
  std::string LogTag() const override { return "HelpShift"; }

  // Asks for the notification permission first, so that replies can reach the player; the answer doesn't matter.
  void Contact() override { ContactAsync().Forget(); }

 protected:
  Task<> InitializeAsync() override;

 private:
  void SetUpPushMessages();
  Task<> ContactAsync();

  NotificationsService* _notifications = nullptr;
  CommonConfig* _config = nullptr;
  UserInfo* _userInfo = nullptr;
  ISupportSdk* _sdk = nullptr;
  IPushMessaging* _push = nullptr;
};

}  // namespace Zolt::Core
