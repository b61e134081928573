#include "engine/core/Format.h"
#include "engine/core/TimeSpan.h"

namespace Engine {
namespace {

enum class State { Waiting, Ready };
ENUM_NAMES(State, Waiting, Ready)

TEST(Format, PlaceholdersAreReplacedByTheirArguments) {
  EXPECT_EQ(Format("{0}/{1}", 3, 12), "3/12");
  EXPECT_EQ(Format("{1} {0} {1}", "a", std::string("b")), "b a b");
  EXPECT_EQ(Format("{0} {1} {2} {3}", true, 7.1F, State::Ready, TimeSpan::FromSeconds(90)), "True 7.1 Ready 00:01:30");
  EXPECT_EQ(Format("{{{0}}}", 5), "{5}");
  EXPECT_EQ(Format("plain"), "plain");
}

TEST(Format, NumbersFollowTheFormatSpecifier) {
  struct Case {
    const char* format;
    FormatArgument number;
    const char* text;
  };
  for (const Case& c : {
           Case{"{0:0.0}", 57.25, "57.3"},
           Case{"{0:0.0}", 3, "3.0"},
           Case{"{0:0}", 2.5F, "3"},
           Case{"{0:0}", -0.4, "0"},
           Case{"{0:.#}", Decimal(12), "12"},
           Case{"{0:.#}", 12.34, "12.3"},
           Case{"{0:0.0#}", 1.255F, "1.26"},
           Case{"{0:00}:{0:D3}", 7, "07:007"},
           Case{"{0:F1}", 0.05, "0.1"},
           Case{"{0:F}", 2, "2.00"},
           Case{"{0:N0}", 1234567, "1,234,567"},
           Case{"{0:#,##0.0}", -1234.5, "-1,234.5"},
           Case{"{0:X}", 255, "FF"},
           Case{"+{0:0}%", 15, "+15%"},
           Case{"{0:0 s}", 15, "15 s"},
           Case{"{0:F1}", "text", "text"},
       }) {
    EXPECT_EQ(FormatText(c.format, {c.number}), c.text) << c.format;
  }
}

TEST(Format, InvalidFormatStringIsReturnedUnchanged) {
  for (const char* wrong : {"{0} {1}", "{0", "}", "{}", "{-1}", "{a}", "{0:Q}", "{0:F99}", "{99999999999999999999}"}) {
    EXPECT_EQ(Format(wrong, 5), wrong);
  }
}

}  // namespace
}  // namespace Engine
