#pragma once
#include <variant>

#include "framework/Framework.h"

namespace Zolt::Core {

// Receives the support SDK's events, on the main thread.
struct ISupportEventsListener {
  virtual ~ISupportEventsListener() = default;
  virtual void HandleEvent(const std::string& name) = 0;
  virtual void AuthenticationFailedForUser(const std::string& reason) = 0;
};

// Implemented by a publisher with a customer-support SDK. Calls come from the main thread and must return at once.
struct ISupportSdk {
  using Configuration = std::map<std::string, std::variant<bool, std::string>>;
  using UserData = std::map<std::string, std::string>;

  virtual ~ISupportSdk() = default;
  virtual void Install(const std::string& appId, const std::string& domain, const Configuration& configuration) = 0;
  virtual void SetEventsListener(std::shared_ptr<ISupportEventsListener> listener) = 0;
  virtual void Login(const UserData& user) = 0;
  virtual void RegisterPushToken(const std::string& token) = 0;
  virtual void ShowConversation() = 0;
};

// Implemented by a publisher with a push-messaging SDK. Tokens and messages must be sent on the main thread.
struct IPushMessaging {
  using MessageData = std::map<std::string, std::string>;

  virtual ~IPushMessaging() = default;
  virtual const Subject<std::string>& TokenReceived() const = 0;
  virtual const Subject<MessageData>& MessageReceived() const = 0;
  virtual void SetTokenRegistrationOnInitEnabled(bool isEnabled) = 0;
};

}  // namespace Zolt::Core
