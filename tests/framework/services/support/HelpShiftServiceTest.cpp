/*
 * Drives the support service with a fake SDK, a fake notification center and fake push messaging,
 * then reads the calls the SDK recorded. Construction puts the fakes and configs in the container;
 * the tests load the service and feed it events.
 */
#include "framework/services/support/HelpShiftService.h"

#include "tests/framework/services/FakeSdks.h"
#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class HelpShiftServiceTest : public ServiceTest {
 protected:
  // Member initializers run before this body, so the three fakes are in the container when
  // NotificationsService is loaded at the end.
  HelpShiftServiceTest() {
    Add<CommonProfile>().UserId = "u1";
    Add<CommonConfig>().HelpShiftAppId = "app";
    container->Bind<NotificationsConfig>();
    container->Bind<NotificationsService>();
    container->Bind<UserInfo>();
    container->Bind<HelpShiftService>();
    Load<NotificationsService>();
  }

  FakeNotificationCenter& center = Add<FakeNotificationCenter>();
  FakeSupportSdk& sdk = Add<FakeSupportSdk>();
  FakePushMessaging& push = Add<FakePushMessaging>();
};

TEST_F(HelpShiftServiceTest, LogsInAndRoutesTokensAndOnlySupportMessages) {
  BuildAs("1.9.0", "Release");
  Load<HelpShiftService>();
  push.Tokens.Send("push-secret");
  // The message without an origin and the one from the shop must be ignored; the single
  // "conversation" call comes from the third.
  push.Messages.Send({});
  push.Messages.Send({{"origin", "shop"}});
  push.Messages.Send({{"origin", "helpshift"}});
  sdk.Listener->AuthenticationFailedForUser("InvalidAuthToken");

  EXPECT_THAT(sdk.Calls, ElementsAre("install app N/A", "login u1", "token push-secret", "conversation"));
  EXPECT_FALSE(std::get<bool>(sdk.Installed.at("enableLogging")));
  EXPECT_TRUE(push.RegistersOnInit);
  EXPECT_EQ(Count(lines, "push-secret"), 0);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Auth got error. InvalidAuthToken")));
}

TEST_F(HelpShiftServiceTest, ContactOpensTheConversationAfterThePermissionIsRefused) {
  Load<HelpShiftService>().Contact();
  // A second passes without an answer, and opening waits for one. A refusal counts as an answer.
  Advance(1);
  EXPECT_EQ(Count(sdk.Calls, "conversation"), 0);

  center.Status = NotificationPermission::Denied;
  Advance(Frame);
  EXPECT_EQ(Count(sdk.Calls, "conversation"), 1);
}

}  // namespace

}  // namespace Zolt::Core
