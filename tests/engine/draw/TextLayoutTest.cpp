/*
 * Checks how marked-up text becomes positioned letters: line breaks, tags, links, shrinking,
 * cutting and alignment, and also broken input, a missing font and the case mapping of letters.
 * Lines and Line turn the laid-out glyphs back into strings that can be compared. Rooms are often
 * measured with Width in the same font, so those cases hold without knowing how wide a letter is.
 */
#include "engine/draw/Letters.h"
#include "engine/draw/TextLayout.h"

#include <random>

namespace Engine {
namespace {

using testing::ElementsAre;

// The text of each line, without spaces.
std::vector<std::string> Lines(const TextLayout& layout) {
  // A layout holds glyphs and not characters, so this table maps them back. It knows printable
  // ASCII and the ellipsis, and anything else reads as "?".
  std::map<Font::Glyph, std::string> names{{Font::Shared().Find(U'…'), "…"}};
  for (char letter = '!'; letter <= '~'; ++letter) names[Font::Shared().Find(char32_t(letter))] = letter;
  // Letters belong to one line if their y is exactly equal, and the map's order returns the lines
  // by rising y.
  std::map<float, std::string> lines;
  for (const TextLayout::Letter& letter : layout.Letters())
    lines[letter.Position.y] += names.contains(letter.Glyph) ? names[letter.Glyph] : "?";
  std::vector<std::string> result;
  for (const auto& [y, line] : lines) result.push_back(line);
  return result;
}

std::string Line(const TextLayout& layout) {
  std::string all;
  for (const std::string& line : Lines(layout)) all += line;
  return all;
}

// Without a room nothing wraps, so this is the full width of a text that has no line break.
float Width(std::string_view text, const TextStyle& style = {}) { return TextLayout(text, style).Bounds().Width; }

TEST(TextLayoutTest, BreaksAtSpacesAndHyphensWhenTheLineIsFull) {
  const float carry = Width("carry");
  struct Case {
    const char* Text;
    float Width;
    std::vector<std::string> Lines;
  };
  // Measured widths put each case right at its limit: "carry more" just fits its own width, and
  // one unit less sends "more" to the next line. The hard space shows up as "?" because it is laid
  // out as a glyph that the table in Lines does not know.
  const Case cases[] = {
      {"carry more wheat", TextLayout::Endless, {"carrymorewheat"}},
      {"carry more wheat", Width("carry more"), {"carrymore", "wheat"}},
      {"carry more wheat", Width("carry more") - 1, {"carry", "more", "wheat"}},
      {"carry   ", carry, {"carry"}},  // spaces at the end need no room
      {"one\ntwo three", TextLayout::Endless, {"one", "twothree"}},
      {"well-known", Width("known"), {"well-", "known"}},
      {"a\u00A0b c", Width("a b"), {"a?b", "c"}},                       // a hard space holds its words together
      {"carrycarry", carry + 1, {"carry", "carry"}},                    // a word longer than the line
      {"<b>car</b>ry more", Width("<b>car</b>ry"), {"carry", "more"}},  // tags are no place to break
  };
  for (const Case& test : cases)
    EXPECT_EQ(Lines(TextLayout(test.Text, {}, {test.Width, TextLayout::Endless})), test.Lines) << test.Text;
}

TEST(TextLayoutTest, ValidTagsAreRemovedAndInvalidOnesShownLiterally) {
  // A tag with an unknown name or a bad value stays visible as a whole, while a closing tag
  // without an opening one vanishes. A ">" within quotes does not end the tag. The expected texts
  // have no spaces because Line drops them.
  const std::pair<const char*, const char*> cases[] = {
      {"<b><i><u><strikethrough><s>all</s></strikethrough></u></i></b>", "all"},
      {"<uppercase>Up</uppercase> <lowercase>DOWN</lowercase> <smallcaps>Sm</smallcaps>", "UPdownSM"},
      {"<link=\"a>b\">link</link>", "link"},
      {"<material=\"gold\"><size=20>x</size><size=50%>y</size></material>", "xy"},
      {"<b>crossed <i>over</b> it</i>", "crossedoverit"},
      {"a</b>b</color>", "ab"},
      {"3 < 5 <3 <>", "3<5<3<>"},
      {"<bold>x</bold>", "<bold>x</bold>"},
      {"<color=red>x", "<color=red>x"},
      {"<link>x <b=1>y", "<link>x<b=1>y"},
      {"<size=0>x<size=nan>y", "<size=0>x<size=nan>y"},
      {"<link=\"never closed", "<link=\"neverclosed"},
      {"<", "<"},
  };
  for (const auto& [text, shown] : cases) EXPECT_EQ(Line(TextLayout(text)), shown) << text;
  EXPECT_EQ(Line(TextLayout("<b>x</b>", {.Tags = false})), "<b>x</b>");
}

TEST(TextLayoutTest, TagsSetTheStyleOfTheirLetters) {
  const TextLayout layout("a<color=#FF000080><b>b</b><size=200%>c</size></color>d<icon=\"Hen\">", {.Size = 40});
  // The icon is not a letter, so only a, b, c and d count.
  ASSERT_EQ(layout.Letters().size(), 4u);
  const auto run = [&](int letter) { return layout.Runs()[layout.Letters()[size_t(letter)].Run]; };
  EXPECT_EQ(run(0), RichText::Run());
  EXPECT_TRUE(run(1).Bold);
  // The last two digits of the tag are the opacity: hexadecimal 80 is 128 of 255.
  EXPECT_EQ(run(1).Tint, Color(0xFF0000, 128 / 255.f));
  EXPECT_FALSE(run(2).Bold);
  // A percentage refers to the style's size, so 200% of 40 is 80.
  EXPECT_EQ(layout.Letters()[2].Size, 80);
  EXPECT_EQ(run(3), RichText::Run());
  ASSERT_EQ(layout.Icons().size(), 1u);
  EXPECT_EQ(layout.Icons()[0].Name, "Hen");
  EXPECT_GT(layout.Icons()[0].Place.X, layout.Letters()[3].Position.x);
  // The icon counts towards the bounds, although it is kept apart from the letters.
  EXPECT_NEAR(layout.Icons()[0].Place.Right(), layout.Bounds().Right(), 0.01f);
}

TEST(TextLayoutTest, FindsLinksOnEveryLine) {
  // The room is just wide enough for "Read the terms", which breaks the first link after its first
  // word. Both of its parts must still be found.
  const TextLayout layout("Read the <link=\"terms\">terms of use</link> and <link=\"privacy\">privacy</link>", {},
                          {Width("Read the terms"), TextLayout::Endless});
  ASSERT_THAT(Lines(layout), ElementsAre("Readtheterms", "ofuseand", "privacy"));
  // The three lines are equally high, so half, one and a half and two and a half of this height
  // hit their middles, and three and a half lies below the text.
  const float line = layout.Bounds().Height / 3;
  EXPECT_EQ(layout.LinkAt({Width("Read"), line / 2}), "");
  EXPECT_EQ(layout.LinkAt({Width("Read the te"), line / 2}), "terms");
  EXPECT_EQ(layout.LinkAt({Width("of u"), line * 1.5f}), "terms");
  EXPECT_EQ(layout.LinkAt({Width("of use an"), line * 1.5f}), "");
  EXPECT_EQ(layout.LinkAt({5, line * 2.5f}), "privacy");
  EXPECT_EQ(layout.LinkAt({5, line * 3.5f}), "");
}

TEST(TextLayoutTest, ShrinksBeforeItCuts) {
  const glm::vec2 room{200, 60};
  const TextStyle style{.Size = 48, .SmallestSize = 20};
  const TextLayout fitting("Hi", style, room);
  EXPECT_EQ(fitting.Size(), 48);

  const TextLayout shrunk("Upgrade your market", style, room);
  EXPECT_LT(shrunk.Size(), 48);
  EXPECT_GE(shrunk.Size(), 20);
  EXPECT_LE(shrunk.Bounds().Width, room.x + 0.1f);
  EXPECT_FALSE(shrunk.IsCut());

  // A word is never broken while smaller letters would keep it whole.
  EXPECT_THAT(Lines(TextLayout("Straightforward", style, {200, 200})), ElementsAre("Straightforward"));

  // Too long even at the smallest size, so the layout stays at 20 and ends in an ellipsis.
  const TextLayout cut("Upgrade your market and everything else that stands on the farm", style, room);
  EXPECT_EQ(cut.Size(), 20);
  EXPECT_TRUE(cut.IsCut());
  EXPECT_TRUE(Line(cut).ends_with("…"));
  EXPECT_LE(cut.Bounds().Width, room.x + 0.1f);
  // The room fits the kept words together with the ellipsis, so the ellipsis has to be counted
  // when choosing where to cut.
  EXPECT_EQ(Lines(TextLayout("too long for one line", {.Wrap = false}, {Width("too long…"), 100})).front(), "toolong…");
}

TEST(TextLayoutTest, AlignmentPositionsTheBoundsInTheRoom) {
  using Across = TextStyle::Across;
  using Down = TextStyle::Down;
  const glm::vec2 size = TextLayout("Farm").Bounds().Size(), room{500, 300};
  // Aligned to the right and bottom, the far corner of the text meets that of the room, so its
  // position is what the text leaves free.
  EXPECT_EQ(TextLayout("Farm", {.AlignX = Across::Right, .AlignY = Down::Bottom}, room).Bounds().Position(),
            room - size);
  const Rect middle = TextLayout("Farm", {.AlignX = Across::Center, .AlignY = Down::Middle}, room).Bounds();
  EXPECT_EQ(middle.Center(), room / 2.f);
  // Without a room, around the point where it is drawn.
  const Rect around = TextLayout("Farm", {.AlignX = Across::Center, .AlignY = Down::Middle}).Bounds();
  EXPECT_EQ(around.Center(), glm::vec2(0));
}

TEST(TextLayoutTest, RandomMarkupAndInvalidUtf8GiveFinitePositions) {
  // The fixed seed gives the same texts on each run, so a failure can be repeated.
  std::mt19937 random(7);
  // Mixes unfinished tags, extreme sizes, broken UTF-8 and characters without a width. The zero
  // byte needs the string constructor, because a literal would end at it.
  const std::string pieces[] = {
      "<b>",          "</i>", "<color=#", "<link=\"", "\">", "<icon=\"x\">", "<size=900%>",        "\xF0\x9F\x90\x94",
      "\xED\xA0\x80", "\xC3", "\xFF",     "\n",       " ",   "word",         std::string(1, '\0'), "\u0301",
      "<size=1>",     "…",    "\u200B"};
  for (int round = 0; round < 2000; ++round) {
    std::string text;
    // Joins 1 to 30 pieces, since the countdown includes 0.
    for (int i = int(random() % 30); i >= 0; --i) text += pieces[random() % std::size(pieces)];
    const TextStyle style{.Size = 40, .SmallestSize = random() % 2 ? 5.f : 0.f, .Wrap = random() % 4 != 0};
    // The room may be 0 in either direction, and there must be at least one line even then.
    const TextLayout layout(text, style, {float(random() % 200), float(random() % 100)});
    EXPECT_GE(layout.Lines(), 1);
    for (const TextLayout::Letter& letter : layout.Letters()) {
      ASSERT_TRUE(std::isfinite(letter.Position.x) && std::isfinite(letter.Position.y)) << text;
      // The run is used as an index, as in the test of styles above, so it must lie within the
      // list.
      ASSERT_LT(letter.Run, layout.Runs().size());
    }
  }
  // The first byte announces a second one, but "(" cannot be that, so it has to survive as a
  // letter of its own.
  EXPECT_EQ(Line(TextLayout("a\xC3\x28z")), "a?(z");  // only the broken byte is replaced
}

TEST(TextLayoutTest, MissingFontIsReportedAndTextStillLaidOut) {
  // A folder that does not exist leaves the font without a file. It must still supply glyphs with
  // a width, or the two words would not wrap, and with pixels to draw.
  Font font({"/nowhere"});
  EXPECT_THAT(font.Problem(), testing::HasSubstr("fonts-quicksand"));
  EXPECT_EQ(font.Problem().find('\n'), std::string::npos);
  const TextLayout layout("some words", {}, {200, TextLayout::Endless}, font);
  EXPECT_EQ(layout.Lines(), 2);
  EXPECT_FALSE(font.Draw(layout.Letters()[0].Glyph).Pixels.empty());
}

TEST(LettersTest, CaseMappingCoversLatinGreekAndCyrillic) {
  // Both words of a pair need the same length, as they are compared letter by letter. The division
  // sign and the space must map to themselves: the sign lies among the small Latin letters, where
  // subtracting 32 would turn it into a multiplication sign.
  const std::pair<std::u32string, std::u32string> words[] = {
      {U"żółć ąęś", U"ŻÓŁĆ ĄĘŚ"}, {U"příliš žluťoučký", U"PŘÍLIŠ ŽLUŤOUČKÝ"}, {U"ÿçœ÷", U"ŸÇŒ÷"},
      {U"șț őű", U"ȘȚ ŐŰ"},       {U"καλημέρα ώύ", U"ΚΑΛΗΜΈΡΑ ΏΎ"},           {U"ферма ґїє", U"ФЕРМА ҐЇЄ"},
  };
  for (const auto& [lower, upper] : words)
    for (size_t i = 0; i < lower.size(); ++i) {
      EXPECT_EQ(ToUpper(lower[i]), upper[i]) << std::hex << uint32_t(lower[i]);
      EXPECT_EQ(ToLower(upper[i]), lower[i]) << std::hex << uint32_t(upper[i]);
      EXPECT_EQ(ToUpper(upper[i]), upper[i]) << std::hex << uint32_t(upper[i]);
    }
}

}  // namespace
}  // namespace Engine
