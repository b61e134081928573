#include "engine/data/JsonText.h"
#include "framework/debug/pages/AnalyticsConfigDrawer.h"
#include "framework/debug/pages/AudioConfigDrawer.h"
#include "framework/debug/pages/ConfigGUI.h"
#include "framework/debug/pages/InappConfigDrawer.h"
#include "framework/debug/pages/NotificationsConfigDrawer.h"
#include "framework/services/analytics/AnalyticsEvent.h"
#include "tests/framework/debug/GuiPageTest.h"

namespace SomeGame {
namespace {

// Derived from a section with a drawer, and first in the alphabet.
struct AardvarkConfig : Zolt::Core::InAppConfig {
  CONFIG_SECTION(AardvarkConfig) { f.Base<InAppConfig>(); }
};

}  // namespace
}  // namespace SomeGame

namespace Zolt::Core {
namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;
using ::testing::Not;

enum class TestPayouts { Acorns };
ENUM_NAMES(TestPayouts, Acorns)
const ConsumableCurrenciesAttribute TestPayoutNames{EnumTableOf(TestPayouts{})};

class ConfigDrawersTest : public GuiPageTest {
 protected:
  ConfigDrawersTest() {
    container->Bind<ConfigGUI>();
    container->Bind<AnalyticsConfigDrawer>();
    container->Bind<AudioConfigDrawer>();
    container->Bind<InappConfigDrawer>();
    container->Bind<NotificationsConfigDrawer>();
    draw = [this] { container->Get<ConfigGUI>().DrawAllEntries(prefs, sections); };
  }

  // Adds a section with these values and opens its foldout.
  template <class T>
  T& Open(std::string_view json = "{}") {
    container->Bind<T>();
    T& section = container->Get<T>();
    EXPECT_THAT(ReadJson(json, section, JsonMode::Replace), IsEmpty());
    sections.push_back(&section);
    gui.Tap(section.Name());
    return section;
  }

  Ref<Container> container = New<Container>();
  ConfigSections sections;
};

TEST_F(ConfigDrawersTest, GameSectionsComeLastAndADerivedSectionGetsTheDefaultDrawer) {
  const auto& game = Open<SomeGame::AardvarkConfig>();
  Open<NotificationsConfig>();

  EXPECT_LT(context.Find("Notifications")->Place.Y, context.Find(game.Name())->Place.Y);
  EXPECT_TRUE(gui.Has("PurchasesRestoreTimeout"));
  EXPECT_FALSE(gui.Has("Reload currencies type cache"));
}

TEST_F(ConfigDrawersTest, AnalyticsFilterExistsOnlyWhileItDisablesSomething) {
  const AnalyticsEventAttribute event("Harvest", {"crop", "count"});
  auto& filters =
      Open<AnalyticsConfig>(R"({"FirebaseDriverData": {"EventsData": [{"Name": "Gone", "FullyDisabled": true}]}})")
          .FirebaseDriverData.EventsData;
  EXPECT_THAT(filters, IsEmpty()) << "no such event is declared";
  EXPECT_EQ(edits, 1);
  gui.Tap("Firebase");

  gui.Tap("Harvest/crop");
  ASSERT_EQ(filters.size(), 1u);
  EXPECT_THAT(filters[0].DisabledParams, ElementsAre("crop"));
  gui.Tap("Harvest/crop");
  EXPECT_THAT(filters, IsEmpty());

  gui.Tap("Harvest");
  ASSERT_EQ(filters.size(), 1u);
  EXPECT_TRUE(filters[0].FullyDisabled);
  EXPECT_FALSE(gui.Has("Harvest/crop"));
}

TEST_F(ConfigDrawersTest, DisabledAnalyticsDriverShowsClosedAndReopensWhenEnabled) {
  auto& driver = Open<AnalyticsConfig>().FirebaseDriverData;
  gui.Tap("Firebase");
  gui.Tap("Supported Properties/+");
  gui.Type("Supported Properties", "level");

  gui.Tap("Firebase driver");
  EXPECT_FALSE(driver.Enabled);
  EXPECT_FALSE(gui.Has("VerboseLogging"));
  gui.Tap("Firebase driver");
  EXPECT_TRUE(gui.Has("VerboseLogging"));
  EXPECT_THAT(driver.Properties, ElementsAre("level"));
}

TEST_F(ConfigDrawersTest, AccessTokensAreNeitherDrawnNorWritten) {
  const auto& config = Open<AnalyticsConfig>(R"({"AppsflyerDriverData": {"DevKey": "sesame"}, "PavolyticDriverData":
      {"DevelopmentToken": "sesame", "StageToken": "sesame", "ReleaseToken": "sesame", "StageUrl": "shown"}})");
  gui.Tap("Pavolytics");
  gui.Tap("AppsFlyer");

  EXPECT_EQ(gui.Control("StageUrl").Value, "shown");
  for (const GuiControl& control : context.Controls()) EXPECT_NE(control.Value, "sesame");
  EXPECT_THAT(WriteJson(config, JsonMode::Replace), Not(HasSubstr("sesame")));
}

TEST_F(ConfigDrawersTest, AudioPageKeepsDeclaredSoundsDropsOthersAndReportsNoEdit) {
  const auto& categories = Open<AudioConfig>(R"({"CategorySettings": [{"Category": "Undeclared"},
      {"Category": "CommonSounds", "SoundType": "Music", "MaxPoolSize": 7, "SoundPropertyContainers":
          [{"Name": "Undeclared"}, {"Name": "DefaultClick", "Preload": true}]}]})")
                               .CategorySettings;
  gui.Tap("CommonSounds");

  EXPECT_EQ(categories.size(), AudioCategoryContainerAttribute::All().size());
  const auto common = std::ranges::find(categories, "CommonSounds", &CategorySettings::Category);
  ASSERT_NE(common, categories.end());
  EXPECT_EQ(common->MaxPoolSize, 7);
  EXPECT_EQ(common->SoundPropertyContainers.at(0).Name, "DefaultClick");
  EXPECT_TRUE(common->SoundPropertyContainers[0].Preload);
  EXPECT_FALSE(gui.Has("StopOnFocusLost")) << "it kept its configured type, Music";
  EXPECT_EQ(edits, 0);
}

TEST_F(ConfigDrawersTest, ProductsAndPayoutsAreAddedEditedAndRemoved) {
  const auto& products = Open<InAppConfig>(R"({"InappProducts": [{"ProductName": "Old"}]})").InappProducts;
  gui.Tap("Add new offer/+");
  gui.Tap("Enter name/...");
  gui.Tap("Old/-");
  gui.Type("ProductName", "Sack");  // its details have stayed open
  gui.Tap("Payouts/+");
  gui.Tap("CurrencyName/...");
  gui.Tap("Acorns");
  gui.Type("Amount", "30");

  ASSERT_EQ(products.size(), 1u);
  EXPECT_EQ(products[0].ProductName, "Sack");
  EXPECT_EQ(products[0].Payouts.at(0).CurrencyName, "Acorns");
  EXPECT_EQ(products[0].Payouts.at(0).Amount, 30);
  gui.Tap("Payouts/-");
  EXPECT_THAT(products[0].Payouts, IsEmpty());
}

TEST_F(ConfigDrawersTest, ReminderIntervalKeepsItsFractionUntilItIsEdited) {
  const auto& reminder = Open<NotificationsConfig>(R"({"NotificationsInfo": [{"Id": "hens"}],
      "ReminderNotifications": [{"TimeInterval": "01:30:00.5"}]})")
                             .ReminderNotifications.at(0);
  gui.Tap("Reminder notification #1");
  EXPECT_EQ(gui.Control("Minutes").Value, "30");
  EXPECT_EQ(reminder.TimeInterval, TimeSpan::FromSeconds(5400.5));

  gui.Type("Days", "2");
  gui.Tap("Notification id/...");
  gui.Tap("Notification id/hens");

  EXPECT_EQ(reminder.TimeInterval, TimeSpan::FromHours(49.5));
  EXPECT_TRUE(gui.Has("hens reminder notification"));
}

}  // namespace
}  // namespace Zolt::Core
