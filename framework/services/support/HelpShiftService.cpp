/*
 * Starts the support SDK and connects push messaging to it. Initialization installs the SDK,
 * attaches the listener, logs the user in and then subscribes to push events, so a token is passed
 * on after the login. From then on the conversation opens either on a push message whose origin is
 * "helpshift" or through ContactAsync, which asks for the notification permission first.
 */
#include "framework/services/support/HelpShiftService.h"

#include "framework/core/app/BuildInfo.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/consent/UserConsent.h"

namespace Zolt::Core {

namespace {

constexpr const char* LogKey = "HelpShiftService";

class HelpShiftEventsListener : public ISupportEventsListener {
 public:
  void HandleEvent(const std::string&) override {}
  void AuthenticationFailedForUser(const std::string& reason) override {
    CoreLogger::LogError("HelpShiftEventsListener",
                         "Auth got error. " + reason +
                             ". See the support SDK's documentation on user authentication for Android and iOS.");
  }
};

}  // namespace

void HelpShiftService::Construct(NotificationsService& notifications, CommonConfig& config, UserInfo& userInfo,
                                 ISupportSdk& sdk, IPushMessaging& push) {
  _notifications = &notifications;
  _config = &config;
  _userInfo = &userInfo;
  _sdk = &sdk;
  _push = &push;
}

std::vector<RequireService> HelpShiftService::Requirements() const {
  // Login sends the user id, which is final only once UserInfo is ready; UserConsent holds the SDK
  // back until the consent flow is over.
  return {RequireService::Of<UserConsent>(), RequireService::Of<UserInfo>()};
}

Task<> HelpShiftService::InitializeAsync() {
  _sdk->Install(_config->HelpShiftAppId, _config->HelpShiftDomain,
                {{"enableLogging", BuildInfo::Type() == BuildType::Development},
                 {"notificationChannelId", std::string("helpshift_custom_pushes_channel")}});
  _sdk->SetEventsListener(std::make_shared<HelpShiftEventsListener>());
  _sdk->Login({{"userId", _userInfo->Id()}});
  SetUpPushMessages();
  co_return;
}

void HelpShiftService::SetUpPushMessages() {
  AddDisposer(_push->TokenReceived().Subscribe([this](const std::string& token) {
    _sdk->RegisterPushToken(token);
    CoreLogger::Log(LogKey, "Push token registered! ");
  }));
  AddDisposer(_push->MessageReceived().Subscribe([this](const IPushMessaging::MessageData& data) {
    const auto origin = data.find("origin");
    // A message without an "origin" is treated like one meant for another receiver.
    if (origin == data.end() || origin->second != "helpshift")
      return CoreLogger::Log(LogKey, "Other push data handled!");
    CoreLogger::Log(LogKey, "HS push data handled!");
    _sdk->ShowConversation();
  }));
  // Comes last, so that a token sent in response already finds its subscriber.
  _push->SetTokenRegistrationOnInitEnabled(true);
}

Task<> HelpShiftService::ContactAsync() {
  co_await _notifications->TryRequestNotificationsPermissionAsync();
  _sdk->ShowConversation();
}

}  // namespace Zolt::Core
