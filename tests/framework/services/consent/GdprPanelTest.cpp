#include "framework/services/consent/GdprPanel.h"

#include "engine/ui/widgets/Label.h"
#include "framework/services/consent/LegalDocuments.h"
#include "framework/ui/HyperlinkOpener.h"
#include "tests/framework/ui/PanelStage.h"

namespace Zolt::Core {

namespace {

class GdprPanelTest : public PanelStage {
 protected:
  struct Caller : Object {
    Task<> Ask(PanelLoader<GdprPanel>* loader) {
      Result = co_await (co_await loader->LoadPanel())->ShowAndWaitForResult();
    }
    std::optional<GdprState> Result;
  };

  GdprPanelTest() { Start(); }
  GdprPanel& Show() {
    caller->Ask(&Loader<GdprPanel>()).Forget();
    Advance(1);
    return *Loader<GdprPanel>().GetPanel();
  }

  Ref<Caller> caller = New<Caller>();
};

TEST_F(GdprPanelTest, OnlyAcceptYieldsApplied) {
  Show().Hide();
  Advance(1);
  EXPECT_EQ(caller->Result, GdprState::Declined);

  Show().Accept();
  Advance(1);
  EXPECT_EQ(caller->Result, GdprState::Applied);
}

TEST_F(GdprPanelTest, LinksOpenTheConfiguredPagesButOnlyWebAddresses) {
  auto& config = container->Get<SocialConfig>();
  config.TermsOfUseLink = "https://example.com/terms";
  config.PrivacyPolicyLink = "https://example.com/privacy";
  auto& opener = *Show().Owner().GetInChildren<HyperlinkOpener>();
  const auto click = [&](const char* id) {
    opener.OnLinkClicked().Send(id);
    Advance(Frame);
    return application.LastOpenedAddress();
  };

  EXPECT_THAT(opener.Owner().Get<Label>()->Text(), testing::ContainsRegex(R"(<link="terms">.*<link="privacy">)"));
  EXPECT_EQ(click("terms"), config.TermsOfUseLink);
  EXPECT_EQ(click("anything else"), config.PrivacyPolicyLink);
  for (const char* address : {"file:///etc/passwd", "mailto:a@example.com", "example.com"}) {
    config.TermsOfUseLink = address;
    EXPECT_EQ(click("terms"), config.PrivacyPolicyLink) << address;
  }
  EXPECT_EQ(CountProblems("Not opened"), 3u);
}

TEST_F(GdprPanelTest, LinkWithoutAnAddressShowsTheShippedTextOnceAboveThePanel) {
  GdprPanel& panel = Show();
  for (const auto& [link, id] :
       {std::pair("terms", LegalDocuments::TermsPopupId), std::pair("privacy", LegalDocuments::PrivacyPopupId)}) {
    for (int tap = 0; tap < 2; ++tap) panel.OpenLink(link);
    Advance(1);
    Panel* document = Loader<Popup>(id).GetPanel();
    ASSERT_TRUE(document) << link;
    EXPECT_EQ(std::vector<Panel*>(Panels().begin(), Panels().end()), (std::vector<Panel*>{&panel, document}));
    document->Hide();
    Advance(1);
  }
  EXPECT_FALSE(caller->Result);
  EXPECT_EQ(application.LastOpenedAddress(), "");
}

}  // namespace

}  // namespace Zolt::Core
