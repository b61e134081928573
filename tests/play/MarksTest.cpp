#include "engine/core/Format.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/CharacterController.h"
#include "engine/view/Camera.h"
#include "engine/world/World.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/economy/boosts/BuffView.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/converters/FuelConverter.h"
#include "game/mall/purchase/OldPurchaseArea.h"
#include "tests/play/EditedFarmTest.h"
#include "tests/play/farm/FarmTutorialSave.h"
#include "tests/play/farm/SteeredFarm.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/WarehouseSave.h"

namespace Tidewell {
namespace {

struct BodyPart {
  const char* Name;
  float Height;
};
void PrintTo(const BodyPart& part, std::ostream* out) { *out << part.Name; }
constexpr BodyPart Parts[] = {{"feet", 0}, {"body", 0.7f}, {"hat", 1.5f}};

// Stops the player at every mark of an open level, so that one part of him is in front of its middle on the screen, and
// checks that this mark acts, and nothing beside it that he may not want.
class MarksSurvey {
 public:
  MarksSurvey(Host& host, Scene& level)
      : _host(host), _level(level), _player(level.FindFirst<PlayerCharacter>(false)->Owner()) {
    // Nothing may be bought and no popup opened on the way.
    auto& purse = level.GetContainer().Get<CurrencyStorage>();
    purse.RemoveCurrency(ConsumableCurrencyTypes::Money, purse.GetCurrencyValue(ConsumableCurrencyTypes::Money),
                         {"test", "purse"});
    for (OpenPopupZone* zone : level.FindAll<OpenPopupZone>(false)) zone->Dispose();
    for (auto* mark : level.FindAll<CancellablePlayerTrigger>(false)) _marks.push_back(mark);
    for (const auto& mark : _marks)
      _subscriptions +=
          mark->PlayerEnteredTrigger().Subscribe([this, trigger = mark.Get()] { _acting.push_back(trigger); });
  }
  ~MarksSurvey() {
    _subscriptions.Clear();
    constexpr int FramesOfABubble = 60;  // the offer at the last price has to close before the level does
    PutPlayer(_start, FramesOfABubble);
  }

  void Run(const std::string& name, const BodyPart& part) {
    EXPECT_GE(_marks.size(), 5u);
    if (part.Height == 0) WriteStops(name);
    int tried = 0, working = 0;
    for (const auto& mark : _marks) {
      if (!mark || !mark->IsActiveAndEnabled() || !StopAt(*mark, part)) continue;
      ++tried;
      working += std::ranges::count(_acting, mark.Get()) > 0;
      if (std::ranges::count(_acting, mark.Get()) == 0)
        ADD_FAILURE() << mark->Owner().Path() << " ignores the " << part.Name << " of a player whose feet are "
                      << MiddleOf(*mark).z - _player.Position().z << " before its middle";
      for (const auto* other : _acting)
        if (other != mark.Get() && !KindOf(*other).empty())
          ADD_FAILURE() << other->Owner().Path() << " acts beside " << mark->Owner().Path() << " under the "
                        << part.Name;
    }
    std::cout << Format("{0}: {1} marks; {2}: {3} of {4} work", name, _marks.size(), part.Name, working, tried)
              << std::endl;
    CheckBehindWalls();
  }
  // Stops the player all around each mark, and writes which marks act: one stop a line. Does nothing unless
  // QUILLMOOR_STOPS names a folder. Compare the files from before and after a change to a layout.
  void WriteStops(const std::string& name) {
    const char* directory = std::getenv("QUILLMOOR_STOPS");
    if (!directory) return;
    constexpr float Step = 0.45f, Behind = 1.9f, Beside = 0.9f;
    std::string lines;
    for (const auto& mark : _marks)
      for (float z = -Behind; z <= Beside; z += Step)
        for (float x = -Beside; x <= Beside; x += Step) {
          if (!mark || !mark->IsActiveAndEnabled()) continue;
          if (!StopHere(MiddleOf(*mark) + glm::vec3(x, 0, z))) continue;
          lines += Format("{0} {1:0.00} {2:0.00}:", mark->Owner().Path(), x, z);
          for (const auto* acting : _acting) lines += Format("  {0} {1}", KindOf(*acting), acting->Owner().Path());
          lines += '\n';
        }
    AtomicFile::Write((std::filesystem::path(directory) / (name + ".txt")).string(), lines);
  }

 private:
  // What a mark does to a player who has stopped there by chance; empty if that is only work.
  static std::string KindOf(const CancellablePlayerTrigger& mark) {
    const SceneObject& object = mark.Owner();
    if (object.Get<OpenPopupZone>() || object.Get<BuffView>()) return "window";
    if (object.Parent()->Name() == "ForSale" || object.Get<FuelConverterLoadZone>()) return "price";
    const auto* place = object.GetInParents<IPlayerInteractObject>();
    return place && !place->GivenProductId().empty() ? "goods" : "";
  }
  // Nobody who stands on the other side of a wall or fence means the mark that he covers.
  void CheckBehindWalls() {
    for (const auto& mark : _marks) {
      if (!mark || !mark->IsActiveAndEnabled()) continue;
      if (const std::optional<glm::vec3> feet = FindPlaceBehindWall(*mark))
        ADD_FAILURE() << mark->Owner().Path() << " acts through a wall, with the feet at " << feet->x << ", "
                      << feet->z;
    }
  }
  // Returns false if something solid is in the way.
  bool StopAt(const CancellablePlayerTrigger& mark, const BodyPart& part) {
    const glm::vec3 middle = MiddleOf(mark);
    glm::vec3 feet = middle;
    // The camera follows the player, and so moves the place from which the part covers the middle.
    for (int round = 0; round < 3; ++round) {
      PutPlayer(feet);
      const glm::vec3 eye = Camera::Main()->Owner().Position();
      feet = middle + (eye - middle) * (part.Height / eye.y);
      feet.y = 0;
    }
    return StopHere(feet);
  }
  // Returns false if he can't stand there. Fills _acting.
  bool StopHere(glm::vec3 feet) {
    WaitForTheStick();
    PutPlayer(_start, 2);
    _player.Get<PlayerCharacter>()->ProductsHolder().ClearProducts();
    _acting.clear();
    PutPlayer(feet, 2);
    const glm::vec3 place = _player.Position();
    return glm::distance(glm::vec2(place.x, place.z), glm::vec2(feet.x, feet.z)) <= 0.05f;
  }
  // Where he touches the mark though it is a long way round to it.
  std::optional<glm::vec3> FindPlaceBehindWall(const CancellablePlayerTrigger& mark) {
    constexpr float StepX = 0.25f, StepZ = 0.05f, ReachX = 1.5f, ReachZ = 2.5f, LeastDetour = 2;  // units
    constexpr float Beside = 0.3f;  // nobody can stand on a pile of goods
    const Footprint area = mark.Owner().Get<Collider>()->GetFootprint();
    const CharacterController& body = *_player.Get<CharacterController>();
    Footprint contact = body.ContactArea();
    const glm::vec2 offset = contact.Center - body.GetFootprint().Center;

    Navigation& navigation = World::Current().GetNavigation();
    std::vector<glm::vec3> inside, around;
    for (float x = -ReachX; x <= ReachX; x += StepX)
      for (float z = -ReachZ; z <= ReachZ; z += StepZ) {
        const glm::vec3 place = MiddleOf(mark) + glm::vec3(x, 0, z);
        contact.Center = glm::vec2(place.x, place.z) + offset;
        glm::vec2 away;
        if (!area.Overlaps(contact) || !navigation.CanStand(place)) continue;
        (area.Distance({place.x, place.z}, away) <= Beside ? inside : around).push_back(place);
      }
    if (inside.empty()) return {};
    for (const glm::vec3 feet : around) {
      const glm::vec3 goal =
          *std::ranges::min_element(inside, {}, [&](glm::vec3 place) { return glm::distance(place, feet); });
      const NavigationPath path = navigation.FindPath(feet, goal);
      if (path.Status != PathStatus::Complete || path.Length() > glm::distance(feet, goal) + LeastDetour) return feet;
    }
    return {};
  }
  // The player can't walk while the camera shows him something.
  void WaitForTheStick() {
    constexpr int LongestFlight = 1200;
    for (int frames = 0; frames < LongestFlight && !_input->PushStick({0, 0}); ++frames) _host.Frame(FrameSeconds);
    _input->ReleaseStick();
  }
  void PutPlayer(glm::vec3 feet, int frames = 1) {
    _player.SetPosition(feet);
    // So that it doesn't need time to catch up.
    _level.GetContainer().Get<ICamerasSpecification>().CameraController().SetPlayerTarget(
        *_player.Get<PlayerCharacter>());
    for (int i = 0; i < frames; ++i) _host.Frame(FrameSeconds);
  }
  static glm::vec3 MiddleOf(const CancellablePlayerTrigger& mark) {
    return mark.Owner().Get<Collider>()->Center() * glm::vec3(1, 0, 1);
  }

  static constexpr float FrameSeconds = 1.0f / 60;
  std::vector<Weak<CancellablePlayerTrigger>> _marks;
  std::vector<const CancellablePlayerTrigger*> _acting;  // at the last stop
  Subscriptions _subscriptions;
  Host& _host;
  Scene& _level;
  SceneObject& _player;
  const glm::vec3 _start = _player.Position();  // no mark is there
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

// The parameters are the number of the farm, whether everything is built, and the part of the body. A stop changes what
// there is to do, so each part needs a game of its own.
class FarmMarks : public EditedFarmTest, public testing::WithParamInterface<std::tuple<int, bool, BodyPart>> {};

TEST_P(FarmMarks, EachWorksForAPlayerWhoPutsHisFeetBodyOrHatOnItAndNothingElseIsOfferedToHim) {
  const auto [farm, isComplete, part] = GetParam();
  AtomicFile::Write(File("profiles/StepsCompletedProfile.json"), FarmTutorialsCompleted);
  StartAtFarm(farm);
  if (isComplete)
    BuildEverything();
  else
    BuildHalf();
  SteeredFarm game(Options());
  MarksSurvey(game.Host, game.CurrentScene())
      .Run(Format("farm {0}, {1}", farm, isComplete ? "complete" : "half built"), part);
}

INSTANTIATE_TEST_SUITE_P(Each, FarmMarks,
                         testing::Combine(testing::Values(1, 2, 3), testing::Bool(), testing::ValuesIn(Parts)));

class MallMarks : public MallTest, public testing::WithParamInterface<std::tuple<int, bool, BodyPart>> {};

TEST_P(MallMarks, EachWorksForAPlayerWhoPutsHisFeetBodyOrHatOnItAndNothingElseIsOfferedToHim) {
  const auto [mall, isComplete, part] = GetParam();
  WarehouseSave save(mall);
  save.Tables(isComplete ? 2 : 1);
  // With packers, the tables' upgrade marks are there, too.
  if (isComplete) save.Packers(2);
  for (std::size_t shop = 5; shop < (isComplete ? 9u : 6u); ++shop)
    save.Shop(MallSave::ShopsOf(mall)[shop], isComplete);
  save.Write(Folder());
  PlayedMall game(Options());
  game.ClosesPopups = true;
  game.Idle(3);
  MarksSurvey(game.Host, game.CurrentScene())
      .Run(Format("mall {0}, {1}", mall, isComplete ? "complete" : "half built"), part);
}

INSTANTIATE_TEST_SUITE_P(Each, MallMarks,
                         testing::Combine(testing::Values(1, 2, 3), testing::Bool(), testing::ValuesIn(Parts)));

using ShopMarks = MallTest;

// Prices lie beside finished work only while a shop grows.
TEST_F(ShopMarks, AreWrittenAfterEachPurchaseInEachShop) {
  if (!std::getenv("QUILLMOOR_STOPS")) GTEST_SKIP() << "QUILLMOOR_STOPS names no folder";
  constexpr int LastPurchase = 7;
  for (int mall = 1; mall <= 3; ++mall)
    for (const ShopTypes type : MallSave::ShopsOf(mall)) {
      const TemporaryFolder folder;
      MallSave(mall).Shop(type, /*isComplete=*/false).Write(folder.Path());
      LaunchOptions options = Options();
      options.Data = folder.Path();
      PlayedMall game(options);
      game.ClosesPopups = true;
      for (int purchase = 1; purchase < LastPurchase; ++purchase) {
        for (OldPurchaseArea* area : game.CurrentScene().FindAll<OldPurchaseArea>(false))
          area->UpdatePurchaseState(true);
        game.Idle(3);
        MarksSurvey(game.Host, game.CurrentScene()).WriteStops(Format("mall {0}, {1}, {2}", mall, type, purchase));
      }
    }
}

}  // namespace
}  // namespace Tidewell
