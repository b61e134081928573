/*
 * Checks how records are read from JSON and written back in the modes Fill, Replace and Authored.
 * The FIELDS blocks of the record types at the top drive both directions, and between them these
 * types cover lists, maps, pointers, links, ranges and inherited fields. In these tests Fill
 * updates a live object in place and quietly mends what it can, Replace starts nested records
 * afresh, and Authored reports mistakes with line and path. A test reads a text into a record,
 * then compares the values, the problem texts or what WriteJson makes of the result. The last test
 * does this with thousands of damaged texts.
 */
#include "engine/data/JsonText.h"

#include <random>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

enum class Coin { None, Money, Crystals };
// The names serve as map keys in both directions. As a plain value, Fill mode writes the number,
// such as 1 for Money, yet reading accepts a name too.
ENUM_NAMES(Coin, None, Money, Crystals)

class Condition {
 public:
  // Conditions are owned and deleted through pointers to this base, and the tests use dynamic_cast
  // on it; both need a virtual function here, and deleting needs this one.
  virtual ~Condition() = default;
  static const KindList<Condition>& Kinds();
};

class LevelCondition : public Condition {
 public:
  FIELDS(LevelCondition) { FIELD(_level).Range(0, 100); }
  int _level = 1;
};

class AllOfCondition : public Condition {
 public:
  FIELDS(AllOfCondition) {
    FIELD(_conditions);
    // Notes how many conditions are there when the hook runs. A count of 1 after reading one
    // condition shows that the list is filled before the hook is called.
    f.AfterRead([](AllOfCondition& all) { all.knownWhenRead = static_cast<int>(all._conditions.size()); });
  }
  std::vector<std::unique_ptr<Condition>> _conditions;
  int knownWhenRead = 0;
};

// Defined down here because the list is built from the derived classes, which must be complete by
// then. The static local is built at the first call, so no other static can find it unready.
const KindList<Condition>& Condition::Kinds() {
  static const auto kinds = KindList<Condition>::Of<LevelCondition, AllOfCondition>();
  return kinds;
}

struct Gate {
  FIELDS(Gate) {
    FIELD(condition);
    FIELD(level);
  }
  std::unique_ptr<Condition> condition;
  // Declared as the derived class, so the text needs no "$type" for it, and another kind of
  // condition is refused.
  std::unique_ptr<LevelCondition> level;
};

struct Step {
  FIELDS(Step) {
    FIELD(_price).Range(0, 1000).Required();
    FIELD(_speed);
    // An empty text means that the record is fine. A mistake found here is reported for the whole
    // record, as in "Steps[4]: too fast to follow", since it belongs to no single field.
    f.Check([](const Step& step) { return step._speed > 100 ? "too fast to follow" : ""; });
  }
  int _price = 0;
  float _speed = 7.1F;
};

struct Named {
  FIELDS(Named) { FIELD(Name); }
  std::string Name = "none";
};

// Stands first among the bases of Section and holds data, so the Named part does not begin where
// the Section does. Reading the inherited Name works only if the pointer is converted on the way
// to the base.
struct Other {
  virtual ~Other() = default;
  long first = 0;
};

class Section : public Other, public Named {
 public:
  FIELDS(Section) {
    // The fields of the base come first in the written text, ahead of the record's own.
    f.Base<Named>();
    FIELD(Balances);
    FIELD(Session);
    // The member is private and has another name in the file; reading and writing go by the name
    // given here.
    FIELD(_gold).Name("CurrentGoldValue");
    FIELD(LastVisit);
    FIELD(Steps);
    FIELD(Position);
    FIELD(Bought);
    FIELD(Coins);
    FIELD(First);
    FIELD(Owner);
    FIELD(Income);
  }
  // Several defaults, such as this entry, the one step and the "old" in Bought, are deliberately
  // not empty. They show whether reading replaces what a collection holds or adds to it.
  OrderedMap<Coin, int> Balances{{Coin::Crystals, 5}};
  Property<int> Session{-1};
  std::optional<DateTime> LastVisit;
  std::vector<Step> Steps{Step{}};
  std::optional<glm::ivec3> Position;
  std::set<std::string> Bought{"old"};
  Coin Coins = Coin::Money;
  Step First;
  std::unique_ptr<Named> Owner;
  Decimal Income = 1;

  int Gold() const { return _gold; }

 private:
  int _gold = 3;
};

std::vector<std::string> Texts(const Problems& problems) {
  std::vector<std::string> texts;
  for (const Problem& problem : problems) texts.push_back(problem.ToText());
  return texts;
}

TEST(JsonText, SaveSectionIsWrittenInTheFileFormat) {
  Section section;
  // Money stands before None although its number is higher, and the text keeps that order: the map
  // goes by insertion, not by key.
  section.Balances = {{Coin::Money, 7}, {Coin::None, 1}};
  section.LastVisit = DateTime::Utc(2026, 12, 26, 5, 33, 32);
  section.Position = glm::ivec3(1, -2, 3);
  section.Steps.clear();
  // Made from a float that cannot hold 1.15 exactly; the text must still say 1.15, just as _speed
  // must come out as 7.1 and not with a tail of digits.
  section.Income = Decimal(1.15F);
  EXPECT_EQ(WriteJson(section, JsonMode::Fill),
            R"({"Name":"none","Balances":{"Money":7,"None":1},"Session":{"Value":-1},"CurrentGoldValue":3,)"
            R"("LastVisit":"2026-12-26T05:33:32Z","Steps":[],"Position":{"x":1,"y":-2,"z":3},"Bought":["old"],)"
            R"("Coins":1,"First":{"_price":0,"_speed":7.1},"Owner":null,"Income":1.15})");
}

TEST(JsonText, FillModeUpdatesExistingObjectsInPlace) {
  Section section;
  // This pointer and the one to the owner are taken before reading. They stay good only if Fill
  // writes into the existing objects instead of making new ones, which the checks below rely on.
  const int* price = &section.First._price;
  section.Owner = std::make_unique<Named>();
  Named* owner = section.Owner.get();
  std::vector<int> heard;
  // The subscription is kept in a variable that lives through the reading, and the new session
  // must be heard exactly once.
  Subscription subscription = section.Session.SubscribeToChanges([&](int session) { heard.push_back(session); });
  Problems problems = ReadJson(R"({
    "name": "ignoring case", "Unknown": [1, {"a": 2}],
    "Balances": {"Money": 7}, "Bought": [], "Steps": [],
    "Session": {"Value": 12}, "currentgoldvalue": 4, "First": {"_price": 5000}, "Owner": {"Name": "Ann"},
    "LastVisit": null, "Coins": "crystals"
  })",
                               section, JsonMode::Fill);
  EXPECT_THAT(Texts(problems), IsEmpty());
  EXPECT_EQ(section.Name, "ignoring case");
  EXPECT_EQ(section.Balances, (OrderedMap<Coin, int>{{Coin::Money, 7}}))
      << "holds what the text gives, and no defaults";
  EXPECT_THAT(section.Bought, IsEmpty());
  EXPECT_THAT(section.Steps, IsEmpty());
  EXPECT_THAT(heard, ElementsAre(12));
  EXPECT_EQ(section.Gold(), 4);
  EXPECT_EQ(*price, 1000) << "clamped to the field's range";
  EXPECT_EQ(section.First._speed, 7.1F) << "not in the text: as before";
  EXPECT_EQ(section.Owner.get(), owner);
  EXPECT_EQ(owner->Name, "Ann");
  EXPECT_EQ(section.Coins, Coin::Crystals);
  EXPECT_EQ(section.Income, Decimal(1));
}

struct Farm {
  FIELDS(Farm) {
    FIELD(Animals);
    FIELD(Cards);
    FIELD(Plots);
  }
  ReactiveList<std::string> Animals;
  // The value is a pointer to a Property, so reading has to create the card itself and fill it
  // before anyone is told of it.
  ReactiveMap<Coin, std::shared_ptr<Property<int>>> Cards;
  struct Plot {
    FIELDS(Plot) { FIELD(Fill); }
    Property<int> Fill;
  };
  OrderedMap<std::string, Plot> Plots;
};

TEST(JsonText, FillingAnObservableCollectionNotifiesSubscribers) {
  Farm farm;
  farm.Animals.Add("cow");
  std::vector<std::string> heard;
  Subscriptions subscriptions;
  // A list is filled by a reset and then one Added for each item, so "none" is heard before "hen",
  // and the old "cow" is gone.
  subscriptions += farm.Animals.WasReset().Subscribe([&] { heard.push_back("none"); });
  subscriptions +=
      farm.Animals.Added().Subscribe([&](const ItemChange<std::string>& added) { heard.push_back(added.Item); });
  // Reads the card's value inside the callback. Hearing "Money5" shows that the card was already
  // filled when it was announced.
  subscriptions += farm.Cards.Added().Subscribe(
      [&](const auto& card) { heard.push_back(EnumName(card.Key) + std::to_string(card.Value->Get())); });
  const char* text =
      R"({"Animals":["hen","duck"],"Cards":{"Money":{"Value":5}},"Plots":{"b":{"Fill":{"Value":1}},"a":{"Fill":{"Value":2}}}})";
  EXPECT_THAT(Texts(ReadJson(text, farm, JsonMode::Fill)), IsEmpty());
  EXPECT_THAT(heard, ElementsAre("none", "hen", "duck", "Money5"));
  // The plots come as "b" and then "a", and the text must match to the letter, so sorting the keys
  // would fail here.
  EXPECT_EQ(WriteJson(farm, JsonMode::Fill), text);
}

TEST(JsonText, ReplaceModeResetsNestedRecords) {
  Section section;
  // Sets the speed to 50, which the text does not mention. Replace goes back to the default of
  // 7.1, where Fill would have kept the 50. An unknown name is no mistake in this mode either.
  section.First = {5, 50};
  EXPECT_THAT(ReadJson(R"({"First": {"_price": 1}, "Unknown": 1})", section, JsonMode::Replace), IsEmpty());
  EXPECT_EQ(section.First._price, 1);
  EXPECT_EQ(section.First._speed, 7.1F);
}

TEST(JsonText, AuthoringErrorsAreReportedWithLineAndPath) {
  Section section;
  Problems problems = ReadJson(R"({
  "Steps": [ {"_price": 100}, // comments are fine
             {"_price": "much"},
             {"_price": 2.5},
             {"_price": 5000},
             {"_speed": 101} ],
  "Balances": {"Monney": 1},
  "LastVisit": "yesterday",
  "Position": [1, 2],
  "Naem": "",
  "CurrentGoldValue": 99999999999,
  "Session": 3,
  "Name": "a",
  "Name": "b",
  "Coins": "Gold"
})",
                               section, JsonMode::Authored, "farm.json");
  // The name given twice is reported ahead of the mistakes on earlier lines, at the line of its
  // second use; the others follow the text. The fifth step gives two reports, because its check
  // runs although the required price is missing.
  EXPECT_THAT(Texts(problems),
              ElementsAre("farm.json:14: Name: is given twice",
                          "farm.json:3: Steps[1]._price: expected a whole number, found \"much\"",
                          "farm.json:4: Steps[2]._price: expected a whole number, found 2.5",
                          "farm.json:5: Steps[3]._price: 5000 is more than 1000",
                          "farm.json:6: Steps[4]._price: must be given",  //
                          "farm.json:6: Steps[4]: too fast to follow",
                          "farm.json:7: Balances.Monney: \"Monney\" is none of None, Money, Crystals",
                          "farm.json:8: LastVisit: expected a date, found \"yesterday\"",
                          "farm.json:9: Position: a vector has 3 numbers, found 2",
                          "farm.json:10: Naem: there is no such field",
                          "farm.json:11: CurrentGoldValue: 99999999999 is beyond what this number can hold",
                          "farm.json:12: Session: expected an object with a \"Value\", found 3",
                          "farm.json:15: Coins: \"Gold\" is none of None, Money, Crystals"));
  // Steps with a refused price stay in the list, unlike elements that would hold a null pointer,
  // which are dropped.
  EXPECT_EQ(section.Steps.size(), 5U);
  EXPECT_EQ(section.Steps[0]._price, 100) << "what is right has been read";
  EXPECT_FALSE(section.LastVisit);
}

struct Look {
  FIELDS(Look) {
    FIELD(Tint);
    FIELD(Place);
    FIELD(Turn);
    FIELD(Swing);
    FIELD(Pause);
    FIELD(Corners);
  }
  Color Tint;
  glm::vec3 Place{0};
  glm::quat Turn{1, 0, 0, 0};
  Curve Swing;
  TimeSpan Pause;
  // The sevens are there to be overwritten: [1, 2] must give 1, 2, 0, so a short list clears the
  // rest instead of leaving the old 7.
  std::array<int, 3> Corners{7, 7, 7};
};

TEST(JsonText, ShortFormsOfColoursVectorsAndCurvesAreAccepted) {
  Look look;
  EXPECT_THAT(Texts(ReadJson(R"({"Tint": "#FF000080", "Place": [1, 0.1, -2], "Turn": [0, 90, 0], "Pause": "00:01:30",
                                 "Swing": [[1, 5], [0, 1, 2, 3]], "Corners": [1, 2]})",
                             look, JsonMode::Authored)),
              IsEmpty());
  // The last two digits are the opacity: 80 in hexadecimal is 128 of 255.
  EXPECT_EQ(look.Tint, Color(0xFF0000, 128 / 255.0F));
  // The three numbers of a turn are angles in degrees. A quarter turn about y carries the z axis
  // onto the x axis, so x must come out as 1.
  glm::vec3 turned = look.Turn * glm::vec3(0, 0, 1);
  EXPECT_NEAR(turned.x, 1, 1e-6);
  // The text gives the key at 1 before the one at 0, and the curve puts them in order. A key may
  // have two numbers or four.
  EXPECT_EQ(look.Swing, Curve({{0, 1, 2, 3}, {1, 5}}));
  EXPECT_EQ(look.Corners, (std::array{1, 2, 0}));

  std::string written = WriteJson(look, JsonMode::Replace);
  EXPECT_THAT(written, testing::HasSubstr(R"("Place":{"x":1,"y":0.1,"z":-2},"Turn":{"x":0,"y":90,"z":0})"));
  Look again;
  EXPECT_THAT(Texts(ReadJson(written, again, JsonMode::Authored)), IsEmpty());
  // Compares the texts, not the values: writing what was just read must change nothing, even for
  // the turn, which goes from angles to a quaternion and back.
  EXPECT_EQ(WriteJson(again, JsonMode::Replace), written);

  EXPECT_THAT(Texts(ReadJson(R"({"Tint": "red", "Place": {"x": 1, "up": 2}, "Corners": [1, 2, 3, 4]})", look,
                             JsonMode::Authored)),
              ElementsAre("line 1: Tint: expected a colour, found \"red\"",  //
                          "line 1: Place.up: there is no such field", "line 1: Corners: has room for 3, found 4"));
}

TEST(JsonText, PolymorphicRecordsRoundTripWithTheirType) {
  Gate gate;
  const char* text = R"({"condition":{"$type":"AllOfCondition","_conditions":[{"$type":"LevelCondition","_level":3}]},)"
                     R"("level":{"_level":4}})";
  EXPECT_THAT(Texts(ReadJson(text, gate, JsonMode::Authored)), IsEmpty());
  auto* all = dynamic_cast<AllOfCondition*>(gate.condition.get());
  ASSERT_TRUE(all);
  EXPECT_EQ(all->knownWhenRead, 1);
  EXPECT_EQ(gate.level->_level, 4) << "a value of the declared class needs no name";
  EXPECT_EQ(WriteJson(gate, JsonMode::Replace), text);

  // The names offered depend on the declared class: a Condition may be either kind, while the
  // level may only be a LevelCondition.
  EXPECT_THAT(Texts(ReadJson(R"({"condition": {"$type": "Nonsense"}, "level": {"$type": "AllOfCondition"}})", gate,
                             JsonMode::Replace)),
              ElementsAre("line 1: condition: \"Nonsense\" is none of LevelCondition, AllOfCondition",
                          "line 1: level: \"AllOfCondition\" is none of LevelCondition"));
}

struct Barn {
  FIELDS(Barn) {
    // The limit is declared on the map but holds for the number inside each entry.
    FIELD(Levels).NonNegative();
    FIELD(Stalls);
    FIELD(Income).Range(0, 2);
    FIELD(Place).Range(-5, 5);
    FIELD(Hens).Range(1, 9);
    FIELD(Height);
    FIELD(Name);
  }
  OrderedMap<std::string, Property<int>> Levels;
  ReactiveMap<std::string, std::shared_ptr<Named>> Stalls;
  Decimal Income = 1;
  glm::ivec2 Place{0};
  int Hens = 0;
  float Height = 2;
  std::string Name = "barn";
};

// Shows both rules at once. The -1 rises to 0, 7.5 falls to 2, and -9 in the vector becomes -5
// while 3 stays. Without a stated upper limit, 2147483647 still comes down to 1000000000. A null
// as map entry drops that entry, so "c" is gone, but "d" has an object whose value alone is null,
// so it stays with 0. A null field such as Height keeps what it had.
TEST(JsonText, SavedNumbersAreClampedAndNullCountsAsAbsent) {
  Barn barn;
  EXPECT_THAT(
      Texts(ReadJson(R"({"Levels": {"a": {"Value": -1}, "b": {"Value": 2147483647}, "c": null, "d": {"Value": null}},
                                 "Stalls": {"a": null, "b": {}}, "Income": 7.5, "Place": [-9, 3], "Hens": 10,
                                 "Height": null, "Name": null})",
                     barn, JsonMode::Fill)),
      IsEmpty());
  EXPECT_EQ(WriteJson(barn, JsonMode::Fill),
            R"({"Levels":{"a":{"Value":0},"b":{"Value":1000000000},"d":{"Value":0}},"Stalls":{"b":{"Name":"none"}},)"
            R"("Income":2,"Place":{"x":-5,"y":3},"Hens":9,"Height":2,"Name":"barn"})");
}

TEST(JsonText, RefusedAuthoredNumberLeavesAValueInsideTheRange) {
  Barn barn;
  EXPECT_THAT(Texts(ReadJson(R"({"Hens": 10, "Height": 1e30, "Income": 3})", barn, JsonMode::Authored)),
              ElementsAre("line 1: Hens: 10 is more than 9", "line 1: Height: 1e30 is more than 1e+09",
                          "line 1: Income: 3 is more than 2"));
  // The refused 10 is not clamped to 9. The field goes from its default to the nearest allowed
  // number, which is 1.
  EXPECT_EQ(barn.Hens, 1) << "the default, 0, is outside the range";
  EXPECT_EQ(barn.Height, 2);
}

struct Door : Object {};
struct Queue {
  struct Place {
    // A Place without its condition would hold a null pointer, so being required here decides
    // whether the whole element can stay in the list.
    FIELDS(Place) { FIELD(Opens).Required(); }
    std::unique_ptr<Condition> Opens;
  };
  FIELDS(Queue) {
    FIELD(Places).Required();
    FIELD(Conditions);
    FIELD(Entrance).Required();
    FIELD(Exit);
    FIELD(Window);
  }
  std::vector<Place> Places;
  std::vector<std::unique_ptr<Condition>> Conditions;
  Link<Door> Entrance, Exit, Window;
};

TEST(JsonText, ElementsThatWouldHoldANullPointerAreReportedAndDropped) {
  Queue queue;
  // The four problems are the empty place, the two uses of "Typo" and the 3. One good element is
  // left in each list, so code that walks them meets no null.
  const Problems problems = ReadJson(R"({"Entrance": "Door",
      "Places": [{}, {"Opens": {"$type": "Typo"}}, {"Opens": {"$type": "LevelCondition"}}],
      "Conditions": [null, {"$type": "Typo"}, 3, {"$type": "LevelCondition"}]})",
                                     queue, JsonMode::Authored);
  EXPECT_EQ(problems.size(), 4u) << "a plain null is no mistake";
  ASSERT_EQ(queue.Places.size(), 1u);
  EXPECT_TRUE(queue.Places[0].Opens);
  ASSERT_EQ(queue.Conditions.size(), 1u);
  EXPECT_TRUE(queue.Conditions[0]);
}

TEST(JsonText, LinkThatLeadsNowhereThrowsUnlessItIsOptionalAndEmpty) {
  Queue queue;
  // Leaves the links in three states: Entrance is required but absent, Exit has a name that was
  // never connected, and Window is optional and empty. The first two throw on Get and the third
  // gives null. An empty list does not satisfy Required.
  EXPECT_THAT(Texts(ReadJson(R"({"Places": [], "Exit": "Misspelt"})", queue, JsonMode::Authored)),
              ElementsAre("line 1: Places: must be given", "line 1: Entrance: must be given"));
  EXPECT_THROW(queue.Entrance.Get(), std::runtime_error);
  EXPECT_THROW(queue.Exit.Get(), std::runtime_error);
  EXPECT_FALSE(queue.Exit);
  EXPECT_EQ(queue.Window.Get(), nullptr);
}

// The gold stands ahead of the mistake in each text that has one, so 8 shows that reading kept
// what came before; the empty text leaves the default of 3. The cases reach beyond grammar: a
// number too large for a double, a byte that is no UTF-8, and 100000 open brackets, which need a
// depth limit because endless nesting would use up the stack.
TEST(JsonText, SyntaxErrorIsReportedAndEarlierValuesAreRead) {
  struct Case {
    std::string text;
    const char* problem;
  };
  const Case cases[] = {
      {"", "line 1: "},
      {"{\n\"CurrentGoldValue\": 8,\n\"Name\": \"cut", "line 3: "},
      {"{\"CurrentGoldValue\": 8,\n\n b}", "line 3: "},
      {"{\"CurrentGoldValue\": 8, \"Income\": 1e999}", "line 1: number overflow"},
      {"{\"CurrentGoldValue\": 8, \"Name\": \"\xFF\"}", "line 1: invalid string"},
      {"{\"CurrentGoldValue\": 8, \"Unknown\": " + std::string(100000, '['), "line 1: nested too deeply"},
  };
  for (const Case& c : cases) {
    Section section;
    Problems problems = ReadJson(c.text, section, JsonMode::Fill);
    ASSERT_FALSE(problems.empty()) << c.text;
    EXPECT_THAT(problems[0].ToText(), testing::StartsWith(c.problem));
    EXPECT_EQ(section.Gold(), c.text.empty() ? 3 : 8) << c.text;
  }
}

TEST(JsonText, RandomlyCorruptedTextIsReadIntoAValueThatRoundTrips) {
  Section section;
  section.Position = glm::ivec3(1, 2, 3);
  section.LastVisit = DateTime::Utc(2026, 1, 1);
  const std::string whole = WriteJson(section, JsonMode::Replace, JsonLayout::Indented);
  // Mostly characters that mean something in JSON, so that a change often alters the structure and
  // not just a word; the last two are bytes that form no whole UTF-8 character.
  const std::string_view spare = "{}[]\",:0919eE.-+ntf\\u\n \x80\xC3";
  // A fixed seed makes a failure repeatable. The remainder is used instead of a standard
  // distribution because the standard fixes the numbers of the generator but not those of a
  // distribution.
  std::mt19937 random(7);
  for (int round = 0; round < 5000; ++round) {
    std::string text = whole;
    for (unsigned changes = random() % 4 + 1; changes > 0; --changes) {
      std::size_t at = random() % text.size();
      switch (random() % 4) {
        case 0: text[at] = spare[random() % spare.size()]; break;
        // Takes out up to 19 characters; near the end erase stops at the last one.
        case 1: text.erase(at, random() % 20); break;
        case 2: text.insert(at, 1, spare[random() % spare.size()]); break;
        // Copies a piece of up to 29 characters to another place, which gives repeated names and
        // objects inside objects.
        default: text.insert(at, text.substr(random() % text.size(), random() % 30)); break;
      }
      // Erasing can leave nothing, and the next change would then take a remainder by zero.
      if (text.empty()) text = "0";
    }
    for (JsonMode mode : {JsonMode::Fill, JsonMode::Replace, JsonMode::Authored}) {
      Section damaged, again;
      // The problems are ignored, since the damage may well deserve some. What counts is the value
      // left behind: its text must be read without a problem and be written again unchanged.
      ReadJson(text, damaged, mode);
      std::string written = WriteJson(damaged, JsonMode::Fill);
      ASSERT_THAT(Texts(ReadJson(written, again, JsonMode::Fill)), IsEmpty()) << text;
      ASSERT_EQ(WriteJson(again, JsonMode::Fill), written) << text;
    }
  }
}

}  // namespace
}  // namespace Engine
