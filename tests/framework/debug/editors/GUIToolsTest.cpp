#include "engine/data/JsonText.h"
#include "tests/framework/debug/GuiPageTest.h"

namespace Zolt::Core {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

enum class Season : std::uint8_t { Winter = 3, Spring = 0, Summer = 1, Autumn = 2 };
ENUM_NAMES(Season, Winter, Spring, Summer, Autumn)

struct Inner {
  FIELDS(Inner) { FIELD(Depth); }
  int Depth = 0;
};

// Its initial values are ones that an editor would damage by writing back what it shows.
struct Sample : Inner {
  FIELDS(Sample) {
    f.Base<Inner>();
    FIELD(Flag);
    FIELD(Count);
    FIELD(Byte);
    FIELD(Huge);
    FIELD(Limited).Range(0, 1000);
    FIELD(Steps).Range(0, 10);
    FIELD(Share).Range(0, 1);
    FIELD(Real);
    FIELD(Precise);
    FIELD(Price);
    FIELD(Text);
    FIELD(Asset);
    FIELD(Tint);
    FIELD(Cell);
    FIELD(When).EnumCondition(+[](Season season) { return season != Season::Autumn; });
    FIELD(Numbers).Range(0, 1000).MembersName("Item");
    FIELD(Nested);
    FIELD(Date);
    FIELD(Internal).Hidden();
    FIELD(Token).Secret();
  }
  bool Flag = false;
  int Count = 1;
  std::uint8_t Byte = 5;
  std::uint64_t Huge = UINT64_MAX;
  int Limited = 5000;
  int Steps = 0;
  float Share = 0.333f, Real = 1;
  double Precise = 0.1234567890123;
  Decimal Price = Decimal(1234567.891234);
  std::string Text = "old";
  AssetRef Asset{"a", "b"};
  Color Tint{0.123f, 0, 0, 1};
  glm::ivec2 Cell{1, 2};
  Season When = Season::Spring;
  std::vector<int> Numbers{1, 2, 3};
  Inner Nested;
  DateTime Date;
  int Internal = 0;
  std::string Token = "sesame";
};

class GUIToolsTest : public GuiPageTest {
 protected:
  GUIToolsTest() {
    draw = [this] { GUITools::DrawSimpleFields(sample); };
  }
  Sample sample;
};

TEST_F(GUIToolsTest, LookingAtFieldsAndFocusingThemChangesNoValue) {
  const std::string before = WriteJson(sample, JsonMode::Replace);
  for (const char* path : {"Huge", "Limited", "Precise", "Price", "Tint", "When/...", "When/Spring", "When/..."})
    gui.Tap(path);

  EXPECT_EQ(WriteJson(sample, JsonMode::Replace), before);
  EXPECT_EQ(sample.Tint.R, 0.123f);
  EXPECT_EQ(edits, 0);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(GUIToolsTest, TypedTextIsParsedClampedOrIgnored) {
  const struct {
    const char *Field, *Typed, *Shown;
  } cases[] = {
      {"Count", " +12 ", "12"},
      {"Count", "3000000000", "12"},
      {"Count", "1.5", "12"},
      {"Byte", "-3", "0"},
      {"Byte", "70000", "255"},
      {"Limited", "1001", "1000"},
      {"Numbers/1/Item", "1001", "1000"},
      {"Real", "2,5", "2.5"},
      {"Real", "abc", "2.5"},
      {"Real", "nan", "2.5"},
      {"Real", "1e3", "1000"},
      {"Precise", "0.30000000001", "0.30000000001"},
      {"Price", "12.5", "12.5"},
      {"Text", "a##b %s", "a##b %s"},
      {"Asset", "g:s:ignored", "g:s"},
      {"Asset", "", ""},
      {"Tint", "00FF00FF", "1F0000FF"},
      {"Tint", "#0F08", "00FF0088"},
      {"Tint", "blue", "0000FFFF"},
      {"Cell/y", "-7", "-7"},
  };
  for (const auto& [field, typed, shown] : cases) {
    gui.Type(field, typed);
    EXPECT_EQ(gui.Control(field).Value, shown) << field << " <- " << typed;
  }
  EXPECT_EQ(sample.Cell, glm::ivec2(1, -7));
  EXPECT_EQ(sample.Price, Decimal(12.5));
}

TEST_F(GUIToolsTest, UnfinishedNumberCountsAsOneEdit) {
  gui.Tap("Real");
  Keyboard::FeedText("2.");
  gui.Frames(10);

  EXPECT_EQ(sample.Real, 2);
  EXPECT_EQ(edits, 1);
  EXPECT_TRUE(Keyboard::IsCaptured());
}

TEST_F(GUIToolsTest, ControlAAndBackspaceEmptyATextField) {
  gui.Tap("Text");
  gui.Press("End");  // a tap selects the whole text
  Keyboard::FeedText("er");
  gui.Frames(2);
  EXPECT_EQ(sample.Text, "older");

  Keyboard::Feed("Left Ctrl", true);
  gui.Frames();
  gui.Press("A");
  Keyboard::Feed("Left Ctrl", false);
  gui.Frames();
  gui.Press("Backspace");

  EXPECT_EQ(sample.Text, "");
}

TEST_F(GUIToolsTest, OwnFieldsComeFirstAndHiddenExcludedOrNestedOnesAreLeftOut) {
  draw = [this] {
    GUITools::DrawSimpleFields(sample, {"Byte", "Huge", "Limited", "Steps", "Share", "Real", "Precise", "Price", "Text",
                                        "Asset", "Tint", "Cell", "When", "Numbers", "count"});
  };
  EXPECT_THAT(gui.Labels(), ElementsAre("Flag", "Count", "Depth"));
}

TEST_F(GUIToolsTest, SecretFieldIsReadButNotWritten) {
  EXPECT_THAT(ReadJson(R"({"Token": "open"})", sample, JsonMode::Replace), IsEmpty());
  EXPECT_EQ(sample.Token, "open");
  EXPECT_THAT(WriteJson(sample, JsonMode::Replace), ::testing::Not(::testing::HasSubstr("Token")));
}

TEST_F(GUIToolsTest, NarrowRangeGetsASliderThatTruncatesIntegers) {
  gui.Tap("Steps", 0.74f);
  gui.Tap("Share", 0.99f);

  EXPECT_EQ(sample.Steps, 7);
  EXPECT_EQ(sample.Share, 1);
}

TEST_F(GUIToolsTest, SliderFieldRoundsHalfToEvenHundredths) {
  for (const auto& [value, rounded] : {std::pair{0.125f, 0.12f}, {0.375f, 0.38f}, {0.005f, 0.0f}}) {
    float result = -1;
    draw = [&] { result = GUITools::DrawSliderField("", value, 0, 1); };
    EXPECT_THAT(gui.Labels(), ElementsAre(Format("[{0}]", rounded)));
    EXPECT_EQ(result, rounded);
  }
}

TEST_F(GUIToolsTest, VerticalDragOverASliderScrollsWithoutEditing) {
  draw = [this] {
    GUITools::DrawSimpleFields(sample);
    Gui::Space(1000);
  };
  const glm::vec2 start = gui.PointOf("Share");
  gui.Touch(TouchPhase::Began, start);
  for (const float up : {20.0f, 60.0f, 100.0f}) gui.Touch(TouchPhase::Moved, start + glm::vec2(3, up));
  gui.Touch(TouchPhase::Ended, start + glm::vec2(3, 100));
  gui.Frames(2);

  EXPECT_NEAR(scroll.y, 100, 1);
  EXPECT_EQ(edits, 0);
}

TEST_F(GUIToolsTest, SwipeWithinOneFrameScrollsAndPressesNothingWhereItEnds) {
  draw = [] {
    GUITools::DrawEditButton("Delete", 0);
    Gui::Space(1000);
  };
  const glm::vec2 end = gui.PointOf("Delete");

  Input::Feed({1, end - glm::vec2(0, 100), TouchPhase::Began});
  gui.Touch(TouchPhase::Ended, end);
  gui.Frames(2);

  EXPECT_NEAR(scroll.y, 100, 1);
  EXPECT_EQ(edits, 0);
}

TEST_F(GUIToolsTest, WideWindowGetsMoreUnitsInsteadOfHugeControls) {
  for (const auto& [size, units] : {std::pair(glm::ivec2(760, 1600), glm::vec2(380, 800)),
                                    std::pair(glm::ivec2(2000, 1000), glm::vec2(1000, 500))}) {
    Screen::SetSize(size);
    Rect area;
    context.RunPass([&] { area = GUITools::FitToScreen(380); });
    EXPECT_EQ(area.Size(), units);
  }
}

TEST_F(GUIToolsTest, EnumPickerOffersPermittedValuesInAscendingOrderAndClosesOnAChoice) {
  gui.Tap("When/...");
  EXPECT_FALSE(gui.Has("When/Autumn"));
  const float summer = gui.Control("When/Summer").Place.Y;
  EXPECT_GT(gui.Control("When/Winter").Place.Y, summer);

  gui.Tap("When/Winter");

  EXPECT_EQ(sample.When, Season::Winter);
  EXPECT_FALSE(gui.Has("When/Summer"));
  EXPECT_EQ(edits, 1);
}

TEST_F(GUIToolsTest, ListButtonsRemoveMoveAndAppendAndEachIsAnEdit) {
  EXPECT_FALSE(gui.Control("Numbers/1/▲").IsEnabled);
  EXPECT_FALSE(gui.Control("Numbers/3/▼").IsEnabled);
  gui.Tap("Numbers/2/-");
  gui.Tap("Numbers/+");
  gui.Tap("Numbers/1/▼");
  gui.Tap("Numbers/3/▲");
  gui.Type("Numbers/1/Item", "9");

  EXPECT_THAT(sample.Numbers, ElementsAre(9, 0, 1));
  EXPECT_EQ(edits, 5);
}

TEST_F(GUIToolsTest, ManagedListMovesRemovesAndAppends) {
  std::vector<std::string> list{"a", "b", "c"};
  draw = [&] {
    GUITools::DrawListFieldManaged(
        "List", "Add", list, [] { return "new"; }, [&](int i) { Gui::Label(list[i]); }, [](int) { return true; });
  };
  gui.Tap("a/x");
  gui.Tap("c/▲");
  gui.Tap("Add/+");

  EXPECT_THAT(list, ElementsAre("c", "b", "new"));
}

TEST_F(GUIToolsTest, CastToAnotherTypeThanTheOneHeldFailsWithBothNames) {
  EXPECT_EQ(GUITools::CastTo<int>(7), 7);
  EXPECT_THAT([] { GUITools::CastTo<int>(7.0f); },
              testing::ThrowsMessage<std::invalid_argument>("Can't cast float to int"));
  EXPECT_THROW(GUITools::CastTo<int>({}), std::invalid_argument);
}

TEST_F(GUIToolsTest, FoldoutIsStoredOnlyWhenToggledAndIsNoEdit) {
  draw = [this] { GUITools::IsFolded("Audio", prefs); };
  gui.Frames(3);
  EXPECT_FALSE(application.GetPreferences().Has("DebugMenu.Audio_fold-state.b"));

  gui.Tap("Audio");

  EXPECT_EQ(application.GetPreferences().GetInt("DebugMenu.Audio_fold-state.b"), 1);
  EXPECT_EQ(edits, 0);
}

TEST_F(GUIToolsTest, ResizeGUIReturnsTheSafeAreaInUnits) {
  Screen::SetSize({2160, 4000});
  Screen::SetCovered({0, 100, 0, 200});
  Rect area;
  context.RunPass([&] { area = GUITools::ResizeGUI(1080, 50); });
  Screen::SetCovered({});

  EXPECT_EQ(area, (Rect{0, 100, 1080, 1825}));
}

TEST_F(GUIToolsTest, ExceptionInsideOpenGroupsIsLoggedOnceAndLaterPassesWork) {
  draw = [] {
    GUITools::BeginSection("Open");
    Gui::Row row;
    throw std::runtime_error("broken page");
  };
  gui.Frames(3);
  draw = [this] { GUITools::DrawSimpleFields(sample); };
  gui.Tap("Flag");

  EXPECT_THAT(problems, ElementsAre("broken page"));
  EXPECT_TRUE(sample.Flag);
}

}  // namespace
}  // namespace Zolt::Core
