/*
 * Runs a whole farm without a window inside this process and times its frames. The constructor
 * opens the save, buys everything, opens the result in a new host and only then raises the
 * upgrades and creates the test player. Play() lets that player act before each timed frame, while
 * FillUpTo() adds visitors that stroll by themselves. All of them share the one host, so nothing
 * taken from it may be kept when OpenFarm() replaces it.
 */
#include "benchmarks/FullFarm.h"

#include <chrono>
#include <stdexcept>

#include "engine/core/Random.h"
#include "engine/navigation/Navigation.h"
#include "engine/world/Template.h"
#include "framework/core/saves/ProfileService.h"
#include "game/app/GameComponents.h"
#include "game/characters/movement/AutoNavigationCharacterMover.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/farm/hud/GameScreen.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/BasePurchaseArea.h"
#include "tests/play/farm/Farmer.h"

namespace Tidewell {
namespace {

constexpr float FrameSeconds = 1 / 60.0f;
constexpr glm::vec2 HalfOfFarm{12, 14};

// The random point may lie where nobody can walk, so the navigation's nearest point is used, or
// the origin if it finds none.
glm::vec3 SomewhereOnTheFarm() {
  const glm::vec3 point(Random::Range(-HalfOfFarm.x, HalfOfFarm.x), 0, Random::Range(-HalfOfFarm.y, HalfOfFarm.y));
  return World::Current().GetNavigation().NearestPoint(point, 4).value_or(glm::vec3(0));
}

}  // namespace

FullFarm::FullFarm(const std::string& dataFolder) {
  OpenFarm(dataFolder);
  BuyEverything();
  Save();
  // Buildings take up what is bought when the farm opens.
  OpenFarm(dataFolder);
  UpgradeEverything();
  _farmer = std::make_unique<Farmer>(*_host);
  _farmer->GoesToNextFarm = false;
}

// The farmer was created on the host, so it has to go first.
FullFarm::~FullFarm() {
  _farmer = nullptr;
  _host = nullptr;
}

void FullFarm::OpenFarm(const std::string& dataFolder) {
  LaunchOptions options;
  options.IsHeadless = true;
  options.Data = dataFolder;
  options.Seed = 1;
  options.AutoTap = "ConsentPlay";
  _host = nullptr;  // one at a time
  _host = std::make_unique<Host>(options, Host::Game{"boot", AddGameComponents});
  // Gives the farm 600 frames, ten seconds of game time, to get past loading. It counts as open
  // once there is a second scene and the first one holds the game screen.
  for (int frame = 0; frame < 600; ++frame) {
    _host->Frame(FrameSeconds);
    auto& scenes = _host->GetWorld().Scenes();
    if (scenes.size() > 1 && scenes.front()->FindFirst<GameScreen>(false)) return;
  }
  throw std::runtime_error("The farm doesn't open; ./play --headless shows why.");
}

Container& FullFarm::Services() { return _host->GetWorld().Scenes().back()->GetContainer(); }

void FullFarm::BuyEverything() {
  auto& bought = Services().Get<PlayerProgressProfile>().RxBoughtObjects;
  // Skips what the save or an earlier area has already put on the list, so that no object is
  // listed twice.
  for (auto* area : _host->GetWorld().Scenes().back()->FindAll<BasePurchaseArea>())
    if (!bought.Contains(area->PurchasableObjectId())) bought.Add(area->PurchasableObjectId());
}

void FullFarm::UpgradeEverything() {
  constexpr int MoreThanThereAre = 20;
  for (auto& [place, progress] : Services().Get<PlayerProgressProfile>().GalleriesProgress)
    for (auto& [upgrade, level] : progress->UpgradesProgress) level.Set(MoreThanThereAre);
}

// Waits for the disk because the constructor reads the save back at once, in a new host.
void FullFarm::Save() {
  auto& profiles = Services().Get<ProfileService>();
  profiles.Save();
  profiles.WaitForDisk();
}

std::vector<double> FullFarm::Play(double gameSeconds) {
  std::vector<double> frames;
  // One game second gives 60 frames. Zero gives an empty result, which Median() doesn't accept.
  for (double left = gameSeconds; left > 0; left -= FrameSeconds) {
    _farmer->Play();
    const auto start = std::chrono::steady_clock::now();
    _host->Frame(FrameSeconds);
    frames.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
  }
  return frames;
}

void FullFarm::FillUpTo(int people) {
  static const std::vector<TemplateRef<VisitorCharacter>> looks = {
      TemplateRef<VisitorCharacter>("templates/characters/VisitorGirl"),
      TemplateRef<VisitorCharacter>("templates/characters/VisitorBoy"),
      TemplateRef<VisitorCharacter>("templates/characters/VisitorGrandpa"),
      TemplateRef<VisitorCharacter>("templates/characters/VisitorTourist")};
  auto& scene = *_host->GetWorld().Scenes().back();
  // The farm's own characters count too: with 12 present, a call for 40 adds 28. If there are
  // enough already, none is added or removed.
  for (auto there = static_cast<int>(scene.FindAll<BaseCharacter>(false).size()); there < people; ++there) {
    auto* walker = Random::Pick(looks).Instantiate(Services(), nullptr, Place{SomewhereOnTheFarm()});
    walker->Initialize();
    Stroll(Ref<VisitorCharacter>(walker)).Forget();
  }
}

// Each round asks the reference whether the visitor is still alive before it picks the next
// target, and the walk itself gets the visitor's destroy token.
Task<> FullFarm::Stroll(Ref<VisitorCharacter> walker) {
  auto& mover = *walker->Owner().Get<AutoNavigationCharacterMover>();
  for (LoopPace pace; walker->IsAlive(); co_await pace.Next())
    co_await mover.RunAsync(SomewhereOnTheFarm(), walker->DestroyToken());
}

}  // namespace Tidewell
