#pragma once
#include "engine/platform/AtomicFile.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/play/farm/PlayedFarm.h"
#include "tests/play/map/MapPlayer.h"
#include "tests/play/map/MapTutorialSave.h"

namespace Tidewell {

// Runs of the game that go straight to the map. They share one data folder.
class MapTest : public FarmTest {
 protected:
  using enum ConsumableCurrencyTypes;
  static constexpr int HexesOnSaleInFirstRegion = 13;
  // An ActivitiesProfile.
  static constexpr const char* BrokenJunction =
      R"({"HexBreakdownProfileData": {"HexType": {"Value": "Road"}, "HexGridCellPos": {"x": 1, "y": 1, "z": 0}}})";

  // Ends the current run, if any, and starts another `secondsAway` later.
  void OpenMap(double secondsAway = 0) {
    LaunchOptions options = Options();
    options.ClockAhead = secondsAway;
    OpenMap(options);
  }
  void OpenMap(const LaunchOptions& options) {
    map.reset();
    if (isTutorialSkipped) PutSave("StepsCompletedProfile", MapTutorialCompleted);
    map.emplace(options);
    map->OpenMap();
  }
  // Plays in a child process that is killed afterwards. Removes the saves of earlier runs first.
  void PlayAndKill(const std::function<void()>& play) {
    map.reset();
    std::filesystem::remove_all(File("profiles"));
    const bool isKilled = IsKilledInChild([&] {
      OpenMap();
      play();
      if (!HasFailure()) std::raise(SIGKILL);
    });
    ASSERT_TRUE(isKilled) << "the run failed before the kill";
  }
  void PutSave(const std::string& section, const std::string& text) {
    AtomicFile::Write(File("profiles/" + section + ".json"), text);
  }
  void Give(ConsumableCurrencyTypes currency, int amount) {
    map->Get<CurrencyStorage>().AddCurrency(currency, amount, {"test", "purse"});
  }
  void Tap(glm::ivec2 cell) { map->Tap(map->Hex(cell)); }
  HexState StateOf(glm::ivec2 cell) { return map->Hex(cell).State().Get(); }
  bool Works(glm::ivec2 cell) { return map->Hex(cell).WorkStatusController().CanWork().Get(); }
  int CoinsIn(glm::ivec2 cell) { return map->RecordOf(map->Hex(cell))->GetProducedCurrencyValue(Coins); }
  void BuyHexes(int count) {
    for (int i = 0; i < count; ++i) ASSERT_TRUE(MapPlayer(*map).BuyCheapestHex());
  }

  std::optional<PlayedMap> map;
  bool isTutorialSkipped = true;
};

}  // namespace Tidewell
