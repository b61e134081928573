#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/consent/SocialConfig.h"
#include "framework/services/sdk/UserInfo.h"
#include "game/ui/popups/SettingsPopup.h"
#include "tests/framework/ui/PanelStage.h"

namespace Tidewell {
namespace {

class SettingsPopupTest : public PanelStage {
 protected:
  SettingsPopupTest() {
    BuildAs("1.4.2");
    container->Bind<CommonProfile>();
    container->Bind<SocialConfig>();
    container->Bind<AudioConfig>();
    container->Bind<AudioService>();
    container->Bind<UserInfo>();
    BindPanel(*container, TemplateRef<SettingsPopup>("templates/ui/panels/Settings"));
    Start();
  }
  SceneObject& Open() {
    auto loading = Loader<SettingsPopup>().LoadPanel();
    Advance(Frame);
    auto* popup = Loader<SettingsPopup>().GetPanel();
    popup->Show();
    Advance(1);
    return *popup->Owner().Find("Window/Content");
  }
  void Close() {
    Loader<SettingsPopup>().GetPanel()->Owner().Find("Window/Close")->Get<Button>()->Click();
    Advance(1);
  }
  CommonProfile& Profile() { return container->Get<CommonProfile>(); }
};

TEST_F(SettingsPopupTest, SwitchesStartFromTheProfileAndToggleOncePerClick) {
  Profile().Music = AudioState::TemporaryMuted;
  for (int round = 0; round < 2; ++round) {
    SceneObject& content = Open();
    const auto press = [&](const char* name) { content.Find(std::string(name) + "/Switch")->Get<Button>()->Click(); };
    press("Music");
    press("Sounds");
    press("Vibration");
    Close();
    const bool isFirst = round == 0;
    EXPECT_EQ(Profile().Music, isFirst ? AudioState::Enabled : AudioState::Muted);
    EXPECT_EQ(Profile().Sounds, isFirst ? AudioState::Muted : AudioState::Enabled);
    EXPECT_EQ(Profile().Vibration, isFirst ? VibrationState::Disabled : VibrationState::Enabled);
  }
}

TEST_F(SettingsPopupTest, ShowsVersionAndUserIdAndOpensOnlyWebLinks) {
  Profile().UserId = "<b>7";
  container->Get<SocialConfig>().TermsOfUseLink = "https://example.com/terms";
  container->Get<SocialConfig>().PrivacyPolicyLink = "file:///etc/passwd";
  SceneObject& content = Open();
  EXPECT_EQ(content.Find("About/Version")->Get<Label>()->Text(), "Version 1.4.2(0)");
  EXPECT_EQ(content.Find("About/UserId")->Get<Label>()->Text(), "<u>Copy ID: </u> b>7");
  content.Find("About/UserId")->Get<Button>()->Click();
  EXPECT_EQ(application.Clipboard(), "<b>7");
  content.Find("Pages/Terms")->Get<Button>()->Click();
  content.Find("Pages/Privacy")->Get<Button>()->Click();
  EXPECT_EQ(application.LastOpenedAddress(), "https://example.com/terms");
  EXPECT_FALSE(content.Find("Help")->IsActive()) << "nobody is there to help";
}

}  // namespace
}  // namespace Tidewell
