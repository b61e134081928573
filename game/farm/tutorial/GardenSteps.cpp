/*
 * Tutorial steps that act on a garden or on the water generator, or wait for a garden's state. The
 * steps that change something do it in OnCompletedTutorial and then pass the call to the base
 * class. They work in pairs: one step sets an override or a flag and its partner takes it back.
 * The waiting step instead suspends in DoAndWaitProtectedAsync until the state machine reports the
 * wanted state.
 */
#include "game/farm/tutorial/GardenSteps.h"

#include "framework/core/util/CoreLogger.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/water/FarmWaterGenerator.h"

namespace Tidewell {

void OverrideFarmGardenStatsTutorialStep::DescribeFields(FieldList<OverrideFarmGardenStatsTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmGarden).Required();
  FIELD(_overrideValues);
  f.Check(&OverrideFarmGardenStatsTutorialStep::FindMistake);
}

// Returns a message for the first stat that is listed twice, or an empty string if there is none.
// With WorkersSpeed, FarmGardenGrowthTime, WorkersSpeed, the third insert fails and WorkersSpeed
// is reported.
std::string OverrideFarmGardenStatsTutorialStep::FindMistake() const {
  std::set<GalleryUpgradeType> seen;
  for (const auto& value : _overrideValues) {
    if (!seen.insert(value.UpgradeType).second) return Format("{0} is overridden twice", value.UpgradeType);
  }
  return {};
}

// Applies the override whatever the flag says, so a completion that follows from a save sets it
// too. The garden has the new stats before the base class handles the completion.
void OverrideFarmGardenStatsTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  FarmGarden::StatsOverride overrides;
  for (const auto& value : _overrideValues) overrides.Set(value.UpgradeType, value.StartValue);
  _farmGarden->OverrideStat(std::move(overrides));
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

void ClearOverrideFarmGardenStatsTutorialStep::DescribeFields(FieldList<ClearOverrideFarmGardenStatsTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmGarden).Required();
}

void ClearOverrideFarmGardenStatsTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  _farmGarden->ClearStatsOverride();
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

void WaitFarmGardenStateTutorialStep::DescribeFields(FieldList<WaitFarmGardenStateTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmGarden).Required();
  FIELD(_targetStateTypeName).Required();
}

Task<> WaitFarmGardenStateTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  if (_targetStateTypeName.empty()) CoreLogger::LogError("WaitFarmGardenStateTutorialStep has no target state name.");
  const auto* garden = _farmGarden->Get<ITutorialFarmGarden>();
  // Ends the task at once, because without the interface there is no state to wait for.
  if (!garden) co_return CoreLogger::LogError("_farmGarden don't implemented ITutorialFarmGarden");
  // Compares the name of the object's own class, so a state derived from the target class does not
  // match. The null test comes first because typeid of a dereferenced null pointer throws.
  const auto isTarget = [this](const IReadOnlyState* state) {
    return state && Engine::TypeName(typeid(*state)) == _targetStateTypeName;
  };
  // The state machine is not touched until the garden reports that it is initialized.
  co_await WaitUntil([garden] { return garden->IsInitialized(); }, token);
  co_await garden->StateMachine().RxCurrentState().WaitFor(isTarget, token);
}

void ShowWaterBubbleAdBalloonTutorialStep::DescribeFields(FieldList<ShowWaterBubbleAdBalloonTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmWaterGenerator).Required();
}

void ShowWaterBubbleAdBalloonTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  // The flag says "disabled", so false allows the balloon again after
  // HideWaterBubbleAdBalloonTutorialStep has set it.
  _farmWaterGenerator->SetAdBalloonDisabledPermanently(false);
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

void HideWaterBubbleAdBalloonTutorialStep::DescribeFields(FieldList<HideWaterBubbleAdBalloonTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmWaterGenerator).Required();
}

void HideWaterBubbleAdBalloonTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
  _farmWaterGenerator->SetAdBalloonDisabledPermanently(true);
  BaseTutorialStep::OnCompletedTutorial(isAfterSavedCompleted);
}

}  // namespace Tidewell
