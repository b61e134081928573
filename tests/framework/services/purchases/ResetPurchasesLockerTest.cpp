#include "framework/services/purchases/ResetPurchasesLocker.h"

#include "framework/core/saves/CommonProfile.h"
#include "tests/engine/gui/TestGui.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

class ResetPurchasesLockerTest : public TestApplication {
 protected:
  ResetPurchasesLockerTest() { locker->Construct(*profile); }

  Ref<CommonProfile> profile = New<CommonProfile>();
  Ref<PurchaseService::ResetPurchasesLocker> locker = New<PurchaseService::ResetPurchasesLocker>();
  GuiContext context;
  TestGui gui{[this] {
    Input::BeginFrame();
    Keyboard::BeginFrame();
    Advance(Frame);
    context.RunPass([this] { locker->GuiRender(); });
  }};
};

TEST_F(ResetPurchasesLockerTest, WithoutTheFlagIsReadyAndDrawsNothing) {
  locker->Load().Forget();
  EXPECT_EQ(locker->State(), ServiceState::Ready);
  EXPECT_THAT(gui.Labels(), testing::IsEmpty());
}

TEST_F(ResetPurchasesLockerTest, WithTheFlagNeverLoadsAndOffersToQuit) {
  profile->ResetPurchasesInProgress = true;
  locker->Load().Forget();
  gui.Frames(120);
  EXPECT_EQ(locker->State(), ServiceState::Initializing);
  EXPECT_THAT(gui.Labels(), testing::Contains(testing::HasSubstr("then CLEAR CACHE")));
  EXPECT_GE(context.Controls().front().Place.Height, 3 * 32) << "three lines, each 4 % of the screen's height";

  gui.Tap("QUIT");
  EXPECT_TRUE(application.WantsToQuit());
}

}  // namespace
}  // namespace Zolt::Core
