#include "engine/data/JsonText.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "tests/engine/TestWorld.h"

namespace Engine {
namespace {

// Records the trigger callbacks that its object receives.
struct Witness : Component {
  void TriggerEntered(Collider& other) override { Tell("+", other); }
  void TriggerExited(Collider& other) override { Tell("-", other); }
  void Tell(const char* what, Collider& other) {
    told->push_back(Owner().Name() + what + other.Owner().Name());
    if (answer) answer();
  }
  std::vector<std::string>* told = nullptr;
  std::function<void()> answer;
};

class ContactsTest : public TestWorld {
 protected:
  ~ContactsTest() override { scene->Close(); }  // the last exits are written to `told`

  Collider& Place(const std::string& name, glm::vec3 position, glm::vec3 size) {
    auto object = scene->Create(name);
    object->SetPosition(position);
    object->Add<Witness>().told = &told;
    auto& collider = object->Add<Collider>();
    collider.SetSize(size);
    return collider;
  }
  Collider& Zone(const std::string& name, glm::vec3 position, glm::vec3 size = {2, 2, 2}) {
    auto& zone = Place(name, position, size);
    zone.SetTrigger(true);
    return zone;
  }
  Collider& Walker(const std::string& name, glm::vec3 position) {
    auto& walker = Place(name, position, {0.6f, 1.8f, 0.6f});
    walker.SetShape(ColliderShape::Circle);
    walker.SetMoving(true);
    return walker;
  }
  std::vector<std::string> Told() {
    Advance(Frame);
    return std::exchange(told, {});
  }
  std::vector<std::string> told;
};
using ::testing::ElementsAre;
using ::testing::IsEmpty;

TEST_F(ContactsTest, CrossingATriggerReportsOneEntryAndOneExit) {
  Zone("zone", {0, 0, 0});
  auto& anna = Walker("anna", {5, 0, 0}).Owner();
  int entries = 0, exits = 0;
  for (float x = 5; x > -5; x -= 0.25f) {
    anna.SetPosition({x, 0, 0});
    for (auto& line : Told()) (line == "zone+anna" ? entries : exits) += line.starts_with("zone");
  }
  EXPECT_EQ(entries, 1);
  EXPECT_EQ(exits, 1);
}

TEST_F(ContactsTest, ExitsAreReportedBeforeEntries) {
  // "next" is created first, so creation order alone would report its entry before the exit.
  Zone("next", {4, 0, 0});
  Zone("first", {0, 0, 0});
  auto& anna = Walker("anna", {0, 0, 0}).Owner();
  EXPECT_THAT(Told(), ElementsAre("first+anna", "anna+first"));
  anna.SetPosition({4, 0, 0});
  EXPECT_THAT(Told(), ElementsAre("first-anna", "anna-first", "next+anna", "anna+next"));
}

TEST_F(ContactsTest, DeactivatingEndsContactsSynchronously) {
  auto& zone = Zone("zone", {0, 0, 0});
  auto& anna = Walker("anna", {0, 0, 0});
  Told();
  for (auto* one : {&zone, &anna}) {
    one->Owner().SetActive(false);
    EXPECT_THAT(std::exchange(told, {}), ElementsAre("zone-anna", "anna-zone"));
    EXPECT_THAT(Told(), IsEmpty());
    one->Owner().SetActive(true);
    EXPECT_THAT(Told(), ElementsAre("zone+anna", "anna+zone"));
  }
  anna.Owner().Destroy();
  EXPECT_THAT(Told(), ElementsAre("zone-anna", "anna-zone"));
}

TEST_F(ContactsTest, ColliderRemovedByACallbackGetsNoLaterEntry) {
  auto& coin = Zone("coin", {0, 0, 0});
  auto& second = Zone("second", {0, 0, 0});
  Walker("anna", {0, 0, 0});
  coin.Owner().Get<Witness>()->answer = [&] {
    coin.Owner().Get<Witness>()->answer = nullptr;
    coin.Owner().DestroyNow();
    second.Owner().SetActive(false);
  };
  EXPECT_THAT(Told(), ElementsAre("coin+anna", "coin-anna", "anna-coin"));
}

TEST_F(ContactsTest, TriggerReportsOnlyCollidersOnItsLayers) {
  auto& zone = Zone("zone", {0, 0, 0});
  zone.SetLayers({3});
  auto& anna = Walker("anna", {0, 0, 0}).Owner();
  EXPECT_THAT(Told(), IsEmpty());
  anna.SetLayer(3);
  EXPECT_THAT(Told(), ElementsAre("zone+anna", "anna+zone"));
}

TEST_F(ContactsTest, TriggersFindACharacterInItsContactAreaWhichDoesNotTurnWithIt) {
  Zone("zone", {0, 0, 0});
  const Ref<SceneObject> anna = scene->Create("anna");
  anna->SetRotation(Turned(90));
  const Problems mistakes = ReadJson(R"({ "_contactSize": [0.4, 1], "_contactOffset": [0, 0.55] })",
                                     anna->Add<CharacterController>(), JsonMode::Fill);
  ASSERT_TRUE(mistakes.empty());
  const std::pair<glm::vec3, bool> places[] = {{{0, 0, -1.9f}, true}, {{0, 0, -2.2f}, false}, {{0, 0, 0.9f}, true},
                                               {{0, 0, 1.1f}, false}, {{1.1f, 0, 0}, true},   {{1.3f, 0, 0}, false}};
  for (const auto& [place, isInside] : places) {
    anna->SetPosition(place);
    EXPECT_EQ(!Told().empty(), isInside) << place.x << ", " << place.z;
    anna->SetPosition({9, 0, 9});
    Told();
  }
}

TEST_F(ContactsTest, ContactsFollowRotatedResizedAndMovedTriggers) {
  auto& zone = Zone("zone", {0, 0, 0}, {6, 2, 1});
  Walker("anna", {0, 0, 2.5f});
  EXPECT_THAT(Told(), IsEmpty());
  zone.Owner().SetRotation(Turned(90));
  EXPECT_THAT(Told(), ElementsAre("zone+anna", "anna+zone"));
  zone.SetSize({1, 2, 1});
  EXPECT_THAT(Told(), ElementsAre("zone-anna", "anna-zone"));
  zone.Owner().SetLocalScale(6);
  EXPECT_THAT(Told(), ElementsAre("zone+anna", "anna+zone"));
  zone.Owner().SetPosition({100, 0, 0});
  EXPECT_THAT(Told(), ElementsAre("zone-anna", "anna-zone"));
}

TEST_F(ContactsTest, QueriesReturnOverlappingCollidersInCreationOrder) {
  auto& house = Place("house", {300, 0, 0}, {4, 2, 1});
  house.Owner().SetRotation(Turned(45));
  auto& zone = Zone("zone", {300, 0, 3});
  zone.Owner().SetLayer(2);
  auto& anna = Walker("anna", {301.2f, 0, -1.2f});
  Physics& physics = world->GetPhysics();
  EXPECT_THAT(physics.At({301.2f, 0, -1.2f}), ElementsAre(&house, &anna));
  EXPECT_THAT(physics.At({301.2f, 0, 1.2f}), IsEmpty()) << "beside a house that stands across";
  EXPECT_THAT(physics.InCircle({300, 0, 0}, 2.5f), ElementsAre(&house, &zone, &anna));
  EXPECT_THAT(physics.InCircle({300, 0, 0}, 2.5f, {2}), ElementsAre(&zone));
}

}  // namespace
}  // namespace Engine
