#include "framework/services/remoteconfig/RemoteConfigService.h"

#include <variant>

#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

namespace {

using testing::ElementsAre;
using testing::StartsWith;

enum class Pace { Slow, Fast };
ENUM_NAMES(Pace, Slow, Fast)
enum class Tiny : std::uint8_t { Off, On };
ENUM_NAMES(Tiny, Off, On)

struct Tuning : ConfigSection, IRemoteProperties {
  CONFIG_SECTION(Tuning) {
    FIELD(Flag);
    FIELD(Count);
    FIELD(Rate);
    FIELD(Price);
    FIELD(Title);
    FIELD(Speed);
    FIELD(Small);
    FIELD(Steps);
  }
  std::vector<RemotePropertyAttribute> RemoteProperties() const override {
    return {{"Flag", "flag"},   {"Count", "count", true}, {"Rate", "rate"},   {"Price", "price"},
            {"Title", "title"}, {"Speed", "speed"},       {"Small", "small"}, {"Steps", "steps"}};
  }
  void OnConfigUpdated() override { ++Updates; }

  bool Flag = false;
  int Count = 0;
  float Rate = 0;
  Decimal Price;
  std::string Title;
  Pace Speed = Pace::Slow;
  Tiny Small = Tiny::Off;
  std::vector<int> Steps{9};
  int Updates = 0;
};

struct FakeRemoteConfig : Object, IRemoteConfig {
  const Signal& OnFeaturesUpdated() const override { return Updated; }
  bool TryGetValue(const std::string& key, bool& value) const override { return Get(key, value); }
  bool TryGetValue(const std::string& key, std::int64_t& value) const override { return Get(key, value); }
  bool TryGetValue(const std::string& key, double& value) const override { return Get(key, value); }
  bool TryGetValue(const std::string& key, std::string& value) const override { return Get(key, value); }
  template <class T>
  bool Get(const std::string& key, T& value) const {
    if (Values.contains(key)) value = std::get<T>(Values.at(key));
    return Values.contains(key);
  }

  Signal Updated;
  std::map<std::string, std::variant<bool, std::int64_t, double, std::string>> Values;
};

class RemoteConfigServiceTest : public ServiceTest {
 protected:
  Tuning& tuning = Add<Tuning>();
  FakeRemoteConfig& remote = Add<FakeRemoteConfig>();
  RemoteConfigService& service = Add<RemoteConfigService>();
};

TEST_F(RemoteConfigServiceTest, FirstFetchConvertsEveryKindOfField) {
  remote.Values = {{"flag", true},    {"count", 0x1'0000'0007}, {"rate", 0.5},      {"price", 4.99},
                   {"title", "Sale"}, {"speed", "Fast"},        {"steps", "[1, 2]"}};
  Load<RemoteConfigService>();

  EXPECT_EQ(Format("{0} {1} {2} {3} {4} {5}", tuning.Flag, tuning.Count, tuning.Rate, tuning.Price, tuning.Title,
                   tuning.Speed),
            "True 7 0.5 4.99 Sale Fast");
  EXPECT_THAT(tuning.Steps, ElementsAre(1, 2));
  EXPECT_EQ(tuning.Updates, 1);
}

TEST_F(RemoteConfigServiceTest, LaterFetchesSetOnlyAlwaysUpdateFieldsUntilTerminated) {
  Load<RemoteConfigService>();
  EXPECT_EQ(tuning.Updates, 0);
  remote.Values = {{"flag", true}, {"count", 2}};
  remote.Updated.Send();
  service.Terminate();
  remote.Updated.Send();

  EXPECT_FALSE(tuning.Flag);
  EXPECT_EQ(tuning.Count, 2);
  EXPECT_EQ(tuning.Updates, 1);
}

TEST_F(RemoteConfigServiceTest, UnconvertibleValuesAreLoggedAndLeaveTheirFieldsUnchanged) {
  remote.Values = {{"speed", "Warp"}, {"small", 1}, {"steps", R"([1, "x"])"}, {"count", 3}};
  Load<RemoteConfigService>();

  EXPECT_THAT(problems, ElementsAre(StartsWith("Failed to convert to Pace (Speed)\n"),
                                    StartsWith("Failed to convert to Tiny (Small)\n"),
                                    StartsWith("Failed to convert to list (Steps)\n")));
  EXPECT_THAT(tuning.Steps, ElementsAre(9));
  EXPECT_EQ(tuning.Count, 3);
}

}  // namespace

}  // namespace Zolt::Core
