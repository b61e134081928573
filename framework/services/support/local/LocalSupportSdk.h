#pragma once
#include "framework/services/support/ISupportSdk.h"
#include "framework/ui/PanelLoader.h"
#include "framework/ui/system/MessagePopup.h"

namespace Engine {
class Label;
}

namespace Zolt::Core {

// Explains how to play, and shows the user id for a support desk.
class SupportPopup : public MessagePopup {
 public:
  DECLARE_FIELDS(SupportPopup);
  void SetUserId(std::string id);

 private:
  Link<Label> _userId;
  std::string _userIdFormat = "Your player ID:\n{0}";
};

// Desktop implementation: the conversation is a SupportPopup, and nothing is sent anywhere.
class LocalSupportSdk : public Object, public ISupportSdk {
 public:
  void Construct(PanelLoader<SupportPopup>& popupLoader) { _popupLoader = &popupLoader; }

  void Install(const std::string&, const std::string&, const Configuration&) override {}
  void SetEventsListener(std::shared_ptr<ISupportEventsListener>) override {}
  void Login(const UserData& user) override { _user = user; }
  void RegisterPushToken(const std::string&) override {}
  // Does nothing while the popup is open.
  void ShowConversation() override { ShowPopup().Forget(); }

 private:
  Task<> ShowPopup();

  PanelLoader<SupportPopup>* _popupLoader = nullptr;
  UserData _user;
};

// No push service reaches a desktop build, so there is never a token or a message.
class LocalPushMessaging : public Object, public IPushMessaging {
 public:
  const Subject<std::string>& TokenReceived() const override { return _tokens; }
  const Subject<MessageData>& MessageReceived() const override { return _messages; }
  void SetTokenRegistrationOnInitEnabled(bool) override {}

 private:
  Subject<std::string> _tokens;
  Subject<MessageData> _messages;
};

}  // namespace Zolt::Core
