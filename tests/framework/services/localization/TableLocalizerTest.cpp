#include "framework/services/localization/TableLocalizer.h"

#include "engine/data/Assets.h"
#include "engine/platform/AtomicFile.h"
#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

namespace {

class TableLocalizerTest : public ServiceTest {
 protected:
  TableLocalizerTest() {
    AtomicFile::Write(folder / "assets/localization/en/GlobalLocalization.json",
                      R"({"sell": "Sell {0} {1}", "blank": "", "day.short.title": "d", "hour.short.title": "h",
                          "minute.short.title": "m", "second.short.title": "s"})");
    AtomicFile::Write(folder / "assets/localization/de/GlobalLocalization.json", R"({"day.short.title": "T"})");
    Assets::Unload();
    Assets::FindFolder(folder / "assets");
    StringTables::SelectedLocale() = "en";
  }
  ~TableLocalizerTest() override {
    CloseContainer();
    StringTables::SelectedLocale() = "en";
    Assets::Unload();
    Assets::FindFolder(_shipped);
  }

  TableLocalizer& localizer = Add<TableLocalizer>();

 private:
  const std::string _shipped = Assets::Folder();
};

TEST_F(TableLocalizerTest, FallsBackToEnglishAndThenToTheKey) {
  StringTables::SelectedLocale() = "de";
  std::string text;

  EXPECT_EQ(localizer.Translate("sell", {3, "eggs"}), "Sell 3 eggs");
  EXPECT_FALSE(localizer.TryTranslate("blank", text));
  EXPECT_FALSE(localizer.HasTranslate("missing"));
  EXPECT_EQ(localizer.Translate("missing"), "missing");
}

TEST_F(TableLocalizerTest, FormatsTimeSpansInBothForms) {
  const struct {
    int Seconds;
    const char *Short, *Long;
  } cases[] = {{5, "00:05", "0m 5s "},
               {3725, "01:02:05", "1h 2m "},
               {93784, "1:02:03:04", "1d 2h "},
               {86707, "1:05:07", "1d 0h "}};
  for (const auto& expected : cases) {
    EXPECT_EQ(localizer.Translate(TimeSpan::FromSeconds(expected.Seconds), true), expected.Short);
    EXPECT_EQ(localizer.Translate(TimeSpan::FromSeconds(expected.Seconds), false), expected.Long);
  }
}

TEST_F(TableLocalizerTest, UnitsAndBoundTextsFollowTheLocale) {
  Load<TableLocalizer>();
  Advance(Frame);
  std::string bound;
  const Subscription binding =
      TableLocalizer::GetLocalizedString("day.short.title").Subscribe([&](const std::string& text) { bound += text; });
  StringTables::SelectedLocale() = "de";

  EXPECT_EQ(localizer.Translate(TimeSpan::FromHours(26), false), "1T 2h ");
  EXPECT_EQ(bound, "dT");
}

}  // namespace

}  // namespace Zolt::Core
