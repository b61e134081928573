/*
 * Checks the markup that the rich text builder produces, then taps a label's links to see which
 * ids are reported and which address the application opens.
 */
#include "engine/host/Application.h"
#include "engine/ui/widgets/Label.h"
#include "framework/ui/HyperlinkOpener.h"
#include "framework/ui/RichTextBuilder.h"
#include "tests/engine/platform/TemporaryFolder.h"
#include "tests/engine/ui/TestScreen.h"

namespace Zolt::Core {
namespace {

TEST(RichTextBuilderTests, NestsTagsWithCaseInnermostAndMaterialOutermost) {
  const auto all =
      RichTextProps::Bold | RichTextProps::Italic | RichTextProps::Underline | RichTextProps::Strikethrough;
  EXPECT_EQ(RichTextBuilder::Build("a<b"), "a<b");
  EXPECT_EQ(RichTextBuilder::Build("x", all, RichTextCase::SmallCaps),
            "<strikethrough><u><i><b><smallcaps>x</smallcaps></b></i></u></strikethrough>");
  // The red value 2 is clamped to FF, and alpha 0.5 becomes 127.5 of 255, rounded to 80 in hex.
  // The empty case adds no tag.
  EXPECT_EQ(RichTextBuilder::Build("x", RichTextProps::Bold, {}, Color(2, 0, 0, 0.5f), "terms", "Gold"),
            "<material=\"Gold\"><link=\"terms\"><color=#FF000080><b>x</b></color></link></material>");
}

class HyperlinkTests : public Engine::TestScreen {
 protected:
  HyperlinkTests() { Log::SetQuiet(true); }
  ~HyperlinkTests() override { Log::SetQuiet(false); }
  // Declared before application, whose initializer uses this path; the folder is also destroyed
  // after it.
  TemporaryFolder folder;
  Application application{{.DataFolder = folder.Path()}};
};

TEST_F(HyperlinkTests, TapNearALinkReportsItAndOnlyWebAddressesAreOpened) {
  auto& object = Show(R"({ "components": { "RectTransform": { "_anchor": "BottomLeft", "_pivot": [0, 0],
                           "_size": [800, 200] }, "Label": { "_alignX": "Left", "_alignY": "Top" } } })");
  auto& opener = object.Add<HyperlinkOpener>();
  opener.SetAlwaysOpenURL(true);
  std::string clicked;
  const auto subscription = opener.OnLinkClicked().Subscribe([&](const std::string& id) { clicked += id + " "; });

  for (const char* id : {"https://example.com/terms", "file:///etc/passwd"}) {
    object.Get<Label>()->SetText("<link=\"" + std::string(id) + "\">terms</link>");
    Tap({10, 140});  // below the line
    // This tap lies far from the text, so each id is expected just once in clicked.
    Tap({780, 20});
  }
  EXPECT_EQ(clicked, "https://example.com/terms file:///etc/passwd ");
  // The second link was tapped later and reported, yet the last opened address is still that of
  // the first.
  EXPECT_EQ(application.LastOpenedAddress(), "https://example.com/terms");
}

}  // namespace
}  // namespace Zolt::Core
