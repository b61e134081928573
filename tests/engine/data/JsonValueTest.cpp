/*
 * Checks the JSON tree on its own: parsing, looking up, editing in place, merging one tree over
 * another and writing the result as text.
 */
#include "engine/data/JsonValue.h"

namespace Engine {
namespace {

// A problem fails the calling test without stopping it, and the value is still handed back.
JsonValue Parse(std::string_view text, std::string_view file = "test.json") {
  Problems problems;
  JsonValue value = JsonValue::Parse(text, file, problems);
  for (const Problem& problem : problems) ADD_FAILURE() << problem.ToText();
  return value;
}

TEST(JsonValue, EditedTreeIsWrittenInItsOriginalOrder) {
  JsonValue save = Parse(R"({"Version": "1.2", "Gold": 5.0, "Old": {"a": [1, true, null, "\u00e4\n"]}, "Big": 1e3})");
  EXPECT_EQ(save.Find("Version")->Text(), "1.2");
  EXPECT_EQ(save.Find("Gold")->ToInteger(), 5);
  EXPECT_EQ(save.Find("Big")->ToInteger(), 1000);
  EXPECT_EQ(save.Find("Version")->ToInteger(-1), -1);
  EXPECT_EQ(save.Find("gold"), nullptr);
  // Rename and Set keep a member's place, new names go to the end, and 5.0 is written as it was
  // read.
  save.Rename("Gold", "Money");
  save.Remove("Big");
  save.Set("Version", JsonValue::Of("1.3"));
  save.Find("Old")->Find("a")->Add(JsonValue::Of(0.1));
  save.Set("New", JsonValue()).Set("x", JsonValue::Of(7));
  EXPECT_EQ(save.ToText(JsonLayout::Compact),
            R"({"Version":"1.3","Money":5.0,"Old":{"a":[1,true,null,"ä\n",0.1]},"New":{"x":7}})");
}

TEST(JsonValue, MergeAppliesDifferencesAndKeepsSourceLocations) {
  JsonValue plot = Parse("{\"size\": {\"x\": 1,\n\"y\": 2}, \"crops\": [1, 2], \"name\": \"plot\"}", "base.json");
  // Objects merge name by name, so x stays 1, while the list [3] replaces [1, 2] whole. Merged
  // values keep their own file and line.
  plot.Merge(Parse("{\n\n\"size\": {\"y\": 5}, \"crops\": [3], \"colour\": \"red\"}", "big.json"));
  EXPECT_EQ(plot.ToText(JsonLayout::Compact), R"({"size":{"x":1,"y":5},"crops":[3],"name":"plot","colour":"red"})");
  const JsonValue& y = *plot.Find("size")->Find("y");
  EXPECT_EQ(y.File() + ":" + std::to_string(y.Line()), "big.json:3");
  EXPECT_EQ(plot.Find("name")->File(), "base.json");
  EXPECT_EQ(plot.Find("name")->Line(), 2);
}

}  // namespace
}  // namespace Engine
