#include "engine/core/Format.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/CharacterController.h"
#include "engine/physics/Physics.h"
#include "engine/view/Camera.h"
#include "engine/world/World.h"
#include "framework/ui/PanelHelper.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/IPlayerWorkplace.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/foundation/cameras/CameraRigController.h"
#include "game/foundation/cameras/ICamerasSpecification.h"
#include "game/interactive/zones/OpenPopupZone.h"
#include "game/ui/INonBlockingPanel.h"
#include "tests/play/EditedFarmTest.h"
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
// checks that this mark acts and no other.
class MarksSurvey {
 public:
  MarksSurvey(Host& host, Scene& level)
      : _host(host), _level(level), _player(level.FindFirst<PlayerCharacter>(false)->Owner()) {
    // Nothing may be bought and no popup opened on the way.
    auto& purse = level.GetContainer().Get<CurrencyStorage>();
    purse.RemoveCurrency(ConsumableCurrencyTypes::Money, purse.GetCurrencyValue(ConsumableCurrencyTypes::Money),
                         {"test", "purse"});
    for (OpenPopupZone* zone : level.FindAll<OpenPopupZone>(false)) zone->Dispose();
  }

  void Run(const std::string& name, const BodyPart& part) {
    std::vector<Weak<CancellablePlayerTrigger>> marks;
    for (auto* mark : _level.FindAll<CancellablePlayerTrigger>(false))
      if (mark->Owner().Get<Collider>()->IsCoverable()) marks.push_back(mark);
    EXPECT_GE(marks.size(), 5u);
    Subscriptions subscriptions;
    for (const auto& mark : marks)
      subscriptions += mark->PlayerEnteredTrigger().Subscribe([this, trigger = mark.Get()] {
        if (!_first) _first = trigger;
        _visits += Format("  {0} after {1:0.0} s", trigger->Owner().Path(), Time::Now() - _stopTime);
      });
    const char* directory = std::getenv("QUILLMOOR_STOPS");
    if (directory && part.Height == 0) WriteStops(marks, std::filesystem::path(directory) / (name + ".txt"));
    int tried = 0, working = 0;
    for (const auto& mark : marks) {
      if (!mark || !mark->IsActiveAndEnabled()) continue;
      PutPlayer({0, 0, 0}, 2);
      FillPilesAndEmptyHands();
      if (!HasWork(*mark)) continue;
      if (!StopAt(*mark, part)) continue;
      ++tried;
      if (_first == mark.Get())
        ++working;
      else
        ADD_FAILURE() << mark->Owner().Path() << " ignores the " << part.Name << "; "
                      << (_first ? _first->Owner().Path() : "nothing") << " acts";
    }
    subscriptions.Dispose();
    std::cout << Format("{0}: {1} marks; {2}: {3} of {4} work", name, marks.size(), part.Name, working, tried)
              << CheckBehindWalls(marks) << std::endl;
    constexpr int FramesOfABubble = 60;  // the offer at the last price has to close before the level does
    PutPlayer({0, 0, 0}, FramesOfABubble);
  }

 private:
  void FillPilesAndEmptyHands() {
    for (auto* pile : _level.FindAll<ProductsStorage>(false))
      if (pile->IsInitialized() && pile->FillState() == 0) pile->AddProduct(pile->ProductId(), 5);
    _player.Get<PlayerCharacter>()->ProductsHolder().ClearProducts();
  }
  bool HasWork(const CancellablePlayerTrigger& mark) const {
    return !mark.Workplace() || mark.Workplace()->HasWorkFor(*_player.Get<PlayerCharacter>());
  }
  // Stops the player all around each mark, with and without goods, and writes which marks act: one stop a line. Between
  // two versions of the game, the files differ where a change to PlayerIntent or to a layout matters.
  void WriteStops(const std::vector<Weak<CancellablePlayerTrigger>>& marks, const std::filesystem::path& file) {
    constexpr float Step = 0.45f, Behind = 1.9f, Beside = 0.9f;
    constexpr int FramesOfALongStop = 360;
    std::vector<std::string> loads{""};
    for (const auto& mark : marks)
      if (mark->Workplace() && !mark->Workplace()->GivenProductId().empty())
        loads.push_back(mark->Workplace()->GivenProductId());
    std::size_t stops = 0;
    std::string lines;
    for (const auto& mark : marks)
      for (float z = -Behind; z <= Beside; z += Step)
        for (float x = -Beside; x <= Beside; x += Step) {
          if (!mark || !mark->IsActiveAndEnabled()) continue;
          CloseWindows();
          ++stops;
          const std::string& load = loads[stops % 2 * (stops / 2 % loads.size())];
          PutPlayer({0, 0, 0}, 2);
          FillPilesAndEmptyHands();
          auto& hands = _player.Get<PlayerCharacter>()->ProductsHolder();
          if (!load.empty()) hands.AddProduct(load);
          _visits.clear();
          _stopTime = Time::Now();
          const glm::vec3 place = mark->Owner().Get<Collider>()->Center() * glm::vec3(1, 0, 1) + glm::vec3(x, 0, z);
          if (!StopHere(place, FramesOfALongStop)) continue;
          lines += Format("{0} {1:0.00} {2:0.00}, with \"{3}\":", mark->Owner().Path(), x, z, load) + _visits +
                   Format("  -> carries {0}\n", hands.ProductsCount());
        }
    AtomicFile::Write(file.string(), lines);
  }
  void CloseWindows() {
    for (Panel* panel : std::vector(_level.GetContainer().Get<PanelHelper>().Panels().Items()))
      if (!dynamic_cast<INonBlockingPanel*>(panel) && panel->State() == PanelState::Show) panel->Hide();
    WaitForTheStick();
  }
  // Nobody who stands on the other side of a wall or fence means the mark that he covers.
  std::string CheckBehindWalls(const std::vector<Weak<CancellablePlayerTrigger>>& marks) {
    constexpr int FramesOfALongStop = 100;
    int behind = 0, acting = 0;
    for (const auto& mark : marks) {
      if (!mark || !mark->IsActiveAndEnabled()) continue;
      WaitForTheStick();
      const std::optional<glm::vec3> feet = FindPlaceBehindWall(*mark);
      if (!feet || !StopHere(*feet, FramesOfALongStop)) continue;
      ++behind;
      if (!mark->RxIsPlayerInZone()) continue;
      ++acting;
      ADD_FAILURE() << mark->Owner().Path() << " acts through a wall, with the feet at " << feet->x << ", " << feet->z;
    }
    return Format("; {0} can be covered from behind a wall, {1} act", behind, acting);
  }
  // Returns false if something solid is in the way.
  bool StopAt(const CancellablePlayerTrigger& mark, const BodyPart& part) {
    WaitForTheStick();
    const glm::vec3 middle = mark.Owner().Get<Collider>()->Center() * glm::vec3(1, 0, 1);
    glm::vec3 feet = middle;
    // The camera follows the player, and so moves the place from which the part covers the middle.
    for (int round = 0; round < 3; ++round) {
      PutPlayer(feet);
      const glm::vec3 eye = Camera::Main()->Owner().Position();
      feet = middle + (eye - middle) * (part.Height / eye.y);
      feet.y = 0;
    }
    PutPlayer({0, 0, 0}, 2);
    FillPilesAndEmptyHands();
    _first = nullptr;
    constexpr int FramesOfAStop = 65;  // what he can hardly mean ignores shorter ones
    return StopHere(feet, FramesOfAStop);
  }
  // Returns false if he can't stand there.
  bool StopHere(glm::vec3 feet, int frames) {
    PutPlayer(feet);
    const glm::vec3 place = _player.Position();
    if (glm::distance(glm::vec2(place.x, place.z), glm::vec2(feet.x, feet.z)) > 0.05f) return false;
    _input->PushStick({0.3f, 0});
    for (int i = 0; i < 2; ++i) _host.Frame(FrameSeconds);
    _input->ReleaseStick();
    for (int i = 0; i < frames; ++i) _host.Frame(FrameSeconds);
    return true;
  }
  // Where he touches the mark though it is a long way round to it, as near as possible to its middle.
  std::optional<glm::vec3> FindPlaceBehindWall(const CancellablePlayerTrigger& mark) {
    constexpr float Step = 0.25f, Reach = 4, LeastDetour = 2;  // units
    const Collider& collider = *mark.Owner().Get<Collider>();
    const Footprint area = collider.GetFootprint();
    const glm::vec3 middle = collider.Center() * glm::vec3(1, 0, 1);
    PutPlayer(middle, 2);
    const auto& body = *_player.Get<CharacterController>();
    const glm::vec2 coveredLine = body.CoveredLine();
    PutPlayer({0, 0, 0}, 2);

    Navigation& navigation = World::Current().GetNavigation();
    std::vector<glm::vec3> inside, around;
    for (float x = -Reach; x <= Reach; x += Step)
      for (float z = -Reach; z <= Reach; z += Step) {
        const glm::vec3 place = middle + glm::vec3(x, 0, z);
        Footprint covered = Footprint::Line({place.x, place.z}, coveredLine, area.Bottom, area.Top);
        covered.Half.y = body.GetFootprint().Half.x;
        glm::vec2 away;
        if (!area.Overlaps(covered) || !navigation.CanStand(place)) continue;
        (area.Distance({place.x, place.z}, away) <= 0 ? inside : around).push_back(place);
      }
    if (inside.empty()) return {};
    const auto isNearerTo = [](glm::vec3 place) {
      return [place](glm::vec3 a, glm::vec3 b) { return glm::distance(a, place) < glm::distance(b, place); };
    };
    std::ranges::sort(around, isNearerTo(middle));
    for (const glm::vec3 feet : around) {
      const glm::vec3 goal = *std::ranges::min_element(inside, isNearerTo(feet));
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

  static constexpr float FrameSeconds = 1.0f / 60;
  const CancellablePlayerTrigger* _first = nullptr;  // to act at a stop; others may follow once it has nothing to do
  std::string _visits;                               // since _stopTime
  double _stopTime = 0;
  Host& _host;
  Scene& _level;
  SceneObject& _player;
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

// The parameters are the number of the farm, whether everything is built, and the part of the body. A stop changes what
// there is to do, so each part needs a game of its own.
class FarmMarks : public EditedFarmTest, public testing::WithParamInterface<std::tuple<int, bool, BodyPart>> {};

TEST_P(FarmMarks, EachWorksForAPlayerWhoPutsHisFeetBodyOrHatOnItAndNoneBesideIt) {
  const auto [farm, isComplete, part] = GetParam();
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

TEST_P(MallMarks, EachWorksForAPlayerWhoPutsHisFeetBodyOrHatOnItAndNoneBesideIt) {
  const auto [mall, isComplete, part] = GetParam();
  if (isComplete)
    MallSave(mall).Shops(9).Write(Folder());
  else
    WarehouseSave(mall).Tables(1).Shop(MallSave::ShopsOf(mall)[5], false).Write(Folder());
  PlayedMall game(Options());
  game.ClosesPopups = true;
  game.Idle(3);
  MarksSurvey(game.Host, game.CurrentScene())
      .Run(Format("mall {0}, {1}", mall, isComplete ? "complete" : "half built"), part);
}

INSTANTIATE_TEST_SUITE_P(Each, MallMarks,
                         testing::Combine(testing::Values(1, 2, 3), testing::Bool(), testing::ValuesIn(Parts)));

}  // namespace
}  // namespace Tidewell
