#include "engine/core/Curve.h"
#include "engine/core/DateTime.h"
#include "engine/core/Decimal.h"
#include "engine/core/EnumNames.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Rounding.h"

#include <cmath>
#include <random>

namespace Engine {
namespace {

using testing::ElementsAre;

TEST(OrderedMap, KeepsItsOrderAndTheAddressesOfItsValues) {
  OrderedMap<std::string, int> map{{"hen", 1}, {"cow", 2}, {"duck", 3}};
  int* cow = &map["cow"];
  for (int i = 0; i < 100; ++i) map[std::to_string(i)] = i;
  for (int i = 0; i < 100; ++i) EXPECT_TRUE(map.Remove(std::to_string(i)));
  map.Set("hen", 5);  // keeps its position
  EXPECT_TRUE(map.Remove("duck"));
  EXPECT_FALSE(map.Remove("duck"));
  map["ant"] = 4;

  OrderedMap<std::string, int> copy = map, moved = std::move(map);
  EXPECT_EQ(&moved["cow"], cow);
  EXPECT_TRUE(map.IsEmpty());  // NOLINT(bugprone-use-after-move): the moved-from state is under test
  EXPECT_EQ(copy, moved);
  copy["hen"] = 6;
  EXPECT_EQ(moved["hen"], 5);
  std::vector<std::pair<std::string, int>> entries(moved.begin(), moved.end());
  EXPECT_THAT(entries, ElementsAre(std::pair("hen", 5), std::pair("cow", 2), std::pair("ant", 4)));
}

enum class Job { None = 0, Sow = 1, Water = 2, Carry = 4 };
ENUM_FLAGS(Job, None, Sow, Water, Carry)

TEST(EnumNames, CombinedFlagsRoundTripAsAListOfNames) {
  struct Case {
    int value;
    const char* text;
  };
  for (const Case& c : {Case{0, "None"}, Case{2, "Water"}, Case{5, "Sow, Carry"}, Case{9, "9"}}) {
    EXPECT_EQ(EnumName(Job(c.value)), c.text);
    Job read = Job::None;
    EXPECT_TRUE(ParseEnum(c.text, read));
    EXPECT_EQ(read, Job(c.value));
  }
  Job unchanged = Job::Sow;
  EXPECT_TRUE(ParseEnum(" water ", unchanged));
  for (const char* wrong : {"", "Weed", "Sow, Weed", "1x"}) EXPECT_FALSE(ParseEnum(wrong, unchanged)) << wrong;
  EXPECT_EQ(unchanged, Job::Water);
}

TEST(DateTime, ReadsAndWritesItsTextForm) {
  struct Case {
    const char* text;
    const char* written;
  };
  const Case cases[] = {
      {"2026-12-26T05:33:32Z", "2026-12-26T05:33:32Z"},
      {"2026-12-26T05:33:32", "2026-12-26T05:33:32"},
      {"2024-02-29T23:59:59.1234567Z", "2024-02-29T23:59:59.1234567Z"},
      {"2026-12-26T05:33:32.500", "2026-12-26T05:33:32.5"},
      {"2026-12-26T01:03:00+02:00", "2026-12-25T23:03:00Z"},
      {"2026-12-31T23:30:00-0100", "2027-01-01T00:30:00Z"},
      {"0001-01-01T00:00:00", "0001-01-01T00:00:00"},
      {"9999-12-31T23:59:59.9999999Z", "9999-12-31T23:59:59.9999999Z"},
      {"2026-12-26", "2026-12-26T00:00:00"},
  };
  for (const Case& c : cases) {
    DateTime moment;
    EXPECT_TRUE(DateTime::Parse(c.text, moment)) << c.text;
    EXPECT_EQ(moment.ToText(), c.written);
  }
  DateTime untouched = DateTime::Utc(2026, 1, 1);
  for (const char* wrong : {"", "yesterday", "2026-02-29T00:00:00", "2026-13-01", "2026-12-26T24:00:00", "2026-12-26T",
                            "2026-12-26T05:33:32Zz", "2026-12-26T05:33:32.", "0001-01-01T00:00:00+01:00"}) {
    EXPECT_FALSE(DateTime::Parse(wrong, untouched)) << wrong;
  }
  EXPECT_EQ(untouched, DateTime::Utc(2026, 1, 1));
}

TEST(DateTime, ParsesAnHttpDateAndRejectsOtherFormats) {
  DateTime moment;
  ASSERT_TRUE(DateTime::ParseHttp("Sat, 26 Dec 2026 05:33:32 GMT", moment));
  EXPECT_EQ(moment.ToText(), "2026-12-26T05:33:32Z");
  EXPECT_EQ(moment.ToUnixSeconds(), 1798263212);
  for (const char* wrong : {"", "Sat, 26 Dec 2026", "Sat, 32 Dec 2026 05:33:32 GMT", "26 Dec 2026 05:33:32 GMT",
                            "Sat, 26 Dec 2026 05:33:32 CET"}) {
    EXPECT_FALSE(DateTime::ParseHttp(wrong, moment)) << wrong;
  }
}

TEST(DateTime, ArithmeticSaturatesAtTheCalendarLimits) {
  DateTime moment = DateTime::Utc(2026, 12, 26, 5);
  EXPECT_EQ((moment + TimeSpan::FromHours(20)).ToText(), "2026-12-27T01:00:00Z");
  EXPECT_EQ(moment - DateTime::Utc(2026, 12, 25), TimeSpan::FromHours(29));
  EXPECT_EQ((moment + TimeSpan::FromDays(1e9)).Year(), 9999);
  EXPECT_TRUE((moment - TimeSpan::FromDays(1e9)).IsNever());
  EXPECT_EQ(DateTime::FromUnixSeconds(1e300).Year(), 9999);
  EXPECT_EQ(DateTime::Utc(2026, 14, 31), DateTime::Utc(2027, 3, 3));
}

TEST(TimeSpan, ReadsAndWritesItsTextForm) {
  struct Case {
    double seconds;
    const char* text;
  };
  for (const Case& c : {Case{0, "00:00:00"}, Case{90, "00:01:30"}, Case{0.25, "00:00:00.2500000"},
                        Case{-93784.5, "-1.02:03:04.5000000"}, Case{864000, "10.00:00:00"}}) {
    EXPECT_EQ(TimeSpan::FromSeconds(c.seconds).ToText(), c.text);
    TimeSpan read;
    EXPECT_TRUE(TimeSpan::Parse(c.text, read)) << c.text;
    EXPECT_EQ(read.TotalSeconds(), c.seconds);
  }
  TimeSpan span;
  for (const char* wrong : {"", "5", "1:60", "24:00:00", "a:b", "1:2:3:4", "1.:02:03", "99999999999999.00:00:00"}) {
    EXPECT_FALSE(TimeSpan::Parse(wrong, span)) << wrong;
  }
  EXPECT_EQ(TimeSpan::FromSeconds(INFINITY), TimeSpan::FromTicks(INT64_MAX));
  EXPECT_EQ(TimeSpan::FromSeconds(1e12) + TimeSpan::FromTicks(INT64_MAX), TimeSpan::FromTicks(INT64_MAX));
}

TEST(Decimal, ArithmeticIsExactToTwelvePlacesAndSaturates) {
  EXPECT_EQ((Decimal(50) * Decimal(1.15F)).ToText(), "57.5");
  EXPECT_EQ(Round::HalfAwayFromZero(Decimal(30) * Decimal(1.05F)), 32);
  EXPECT_EQ(Round::Truncate(Decimal(100) * Decimal(0.35F)), 35);
  EXPECT_EQ(Round::Truncate(Decimal(1.15F) * 100), 115);
  EXPECT_EQ((Decimal(0.1) + Decimal(0.2)).ToText(), "0.3");
  EXPECT_EQ((Decimal(1) / 3).ToText(), "0.333333333333");
  EXPECT_EQ((Decimal(-2) / 3).ToText(), "-0.666666666667");
  EXPECT_EQ((Decimal(2'000'000'000) * Decimal(2'000'000'000)).ToText(), "4000000000000000000");
  EXPECT_EQ((Decimal(2'000'000'000) / Decimal(0.001F)).ToText(), "2000000000000");
  EXPECT_THROW(Decimal(1) / 0, std::domain_error);
  Decimal most(INFINITY);
  EXPECT_EQ(most * 2, most);
  EXPECT_EQ(most * -2, -most);
  EXPECT_EQ(-most * -2, most);
  EXPECT_EQ(most * -1, -most);
  EXPECT_EQ(-most - 1, -most);
}

TEST(Decimal, ParseRoundsToTwelvePlacesAndRejectsInvalidText) {
  struct Case {
    const char* text;
    const char* written;
  };
  for (const Case& c : {Case{"0", "0"}, Case{"-0.50", "-0.5"}, Case{"1.5e3", "1500"}, Case{"25E-1", "2.5"},
                        Case{"0.0000000000005", "0"}, Case{"0.00000000000050001", "0.000000000001"},
                        Case{"0.0000000000015", "0.000000000002"}, Case{".5", "0.5"}, Case{"1e-99999", "0"},
                        Case{"123456789012345678.123456789012", "123456789012345678.123456789012"}}) {
    Decimal read;
    EXPECT_TRUE(Decimal::Parse(c.text, read)) << c.text;
    EXPECT_EQ(read.ToText(), c.written);
  }
  Decimal value;
  for (const char* wrong : {"", "-", ".", "1,5", "1.2.3", "1e", "e5", "much"}) {
    EXPECT_FALSE(Decimal::Parse(wrong, value)) << wrong;
  }
  // Any seven-digit decimal must survive the conversion through float.
  std::mt19937 random(3);
  for (int i = 0; i < 2000; ++i) {
    std::string written = std::to_string(random() % 9000000 + 1000001 | 1);
    if (written.ends_with('0') || written.size() > 7) continue;
    written.insert(1 + random() % 6, 1, '.');
    ASSERT_EQ(Decimal(std::stof(written)).ToText(), written);
  }
}

TEST(Rounding, EachModeRoundsFloatDoubleAndDecimalAlikeAndSaturates) {
  struct Case {
    double value;
    int awayFromZero, toEven, truncated, floor, ceil;
  };
  for (const Case& c : {Case{2.5, 3, 2, 2, 2, 3}, Case{3.5, 4, 4, 3, 3, 4}, Case{-2.5, -3, -2, -2, -3, -2},
                        Case{-3.5, -4, -4, -3, -4, -3}, Case{2.4, 2, 2, 2, 2, 3}, Case{-2.6, -3, -3, -2, -3, -2},
                        Case{7, 7, 7, 7, 7, 7}, Case{0.5, 1, 0, 0, 0, 1}, Case{-0.5, -1, 0, 0, -1, 0}}) {
    auto all = [](auto value) {
      return std::vector{Round::HalfAwayFromZero(value), Round::HalfToEven(value), Round::Truncate(value),
                         Round::Floor(value), Round::Ceil(value)};
    };
    auto expected = ElementsAre(c.awayFromZero, c.toEven, c.truncated, c.floor, c.ceil);
    EXPECT_THAT(all(c.value), expected) << c.value;
    EXPECT_THAT(all(static_cast<float>(c.value)), expected) << c.value;
    EXPECT_THAT(all(Decimal(c.value)), expected) << c.value;
  }
  EXPECT_EQ(Round::Truncate(1e20F), INT32_MAX);
  EXPECT_EQ(Round::Truncate(2147483648.0F), INT32_MAX);
  EXPECT_EQ(Round::Floor(-1e20), INT32_MIN);
  EXPECT_EQ(Round::Ceil(Decimal(1e15)), INT32_MAX);
  EXPECT_EQ(Round::Truncate<std::int64_t>(1e15), 1'000'000'000'000'000);
  EXPECT_EQ(Round::HalfToEven(NAN), 0);
  EXPECT_EQ(Round::HalfToEven(Decimal(1.05), 1).ToText(), "1");
  EXPECT_EQ(Round::HalfAwayFromZero(Decimal(1.05), 1).ToText(), "1.1");
}

TEST(Curve, InterpolatesBetweenKeysAndClampsOutsideThem) {
  Curve curve({{2, 4}, {0, 1}, {1, 3, 0, 5}});
  EXPECT_EQ(curve.At(-1), 1);
  EXPECT_EQ(curve.At(1), 3);
  EXPECT_EQ(curve.At(9), 4);
  EXPECT_FLOAT_EQ(curve.At(0.5F), 2);
  EXPECT_NEAR((curve.At(1.001F) - 3) / 0.001F, 5, 0.05) << "leaves as steeply as told";
  EXPECT_FLOAT_EQ(Curve::Straight(2, 6).At(0.25F), 3);
  EXPECT_EQ(Curve({{0, 1}, {1, 1}, {1, 5}, {2, 5}}).At(1), 5) << "two keys at one time make a jump";
  EXPECT_EQ(Curve().At(1), 0);
}

}  // namespace
}  // namespace Engine
