/*
 * Plays a farm to its end and checks what the change to the next one clears. The preparer runs
 * once while the farm goes on and must change nothing; it acts only after FarmFinisher has set the
 * result on the bound gameplay token. Bought objects and money go, while crystals and the hotel
 * gallery's stack stay.
 */
#include "game/app/NextLevelDataProfilesPreparer.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"
#include "tests/game/economy/EconomyTest.h"

namespace Tidewell {
namespace {

TEST_F(EconomyTest, FinishingAFarmClearsItsLevelDataExactlyOnce) {
  auto& progress = program->Get<PlayerProgressProfile>();
  auto& common = program->Get<CommonProfile>();
  const auto preparer = program->Create<NextLevelDataProfilesPreparer>();
  Earn(100);
  Earn(7, ConsumableCurrencyTypes::Crystals);
  progress.RxBoughtObjects.Add("Farm1/Well");
  progress.MoneyStackProgress.Set("Farm1/Desk1", 12);
  progress.MoneyStackProgress.Set("HotelGallery", 470);
  // Drops whatever the setup recorded, so the counts of zero and two below cover only the later
  // calls.
  events.clear();

  preparer->TryPrepareProfilesForNextLevel();
  EXPECT_EQ(progress.RxBoughtObjects.Count(), 1u) << "this farm goes on";
  EXPECT_EQ(events.size(), 0u);

  Advance(90);
  const auto token = New<GameplayToken>();
  program->BindInstance(token);
  program->Create<FarmFinisher>()->GoToNextFarm();
  EXPECT_EQ(token->Result(), GameplayResult::GoToNextFarm);
  // The second round must find nothing left to do: a repeat would raise LevelsPassedCount to 2 and
  // add more events.
  for (int i = 0; i < 2; ++i) {
    preparer->TryPrepareProfilesForNextLevel();
    EXPECT_EQ(common.LevelsPassedCount, 1);
    EXPECT_EQ(progress.RxBoughtObjects.Count(), 0u);
    EXPECT_EQ(progress.MoneyStackProgress["HotelGallery"], 470) << "waits at the next farm's reception";
    EXPECT_EQ(Balance(), 0);
    EXPECT_EQ(Balance(ConsumableCurrencyTypes::Crystals), 7);
  }
  ASSERT_EQ(events.size(), 2u);
  EXPECT_THAT(events[0], testing::AllOf(testing::HasSubstr("Location Close"), testing::HasSubstr("90")));
  EXPECT_THAT(events[1], testing::AllOf(testing::HasSubstr("Location Unlock"), testing::HasSubstr("2")));
  EXPECT_EQ((InternetTime::UtcNow() - progress.LocationPlayedTimeInfo.RealTime).TotalSeconds(), 0);
}

}  // namespace
}  // namespace Tidewell
