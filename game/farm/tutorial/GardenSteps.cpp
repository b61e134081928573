#include "game/farm/tutorial/GardenSteps.h"

#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/farm/gardens/FarmGarden.h"
#include "game/farm/gardens/FarmGardenStates.h"
#include "game/farm/states/StateMachine.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/FarmWaterGenerator.h"
#include "game/tutorials/screen/TutorialTargetShower.h"
#include "game/tutorials/steps/PlayerSteps.h"

namespace Tidewell {

void PointAtPlace(const SceneObject& place, TutorialTargetShower& targetShower) {
  constexpr glm::vec3 ArrowOffset(0, 3.2f, 0), RingOffset(0, 0.25f, 0);
  targetShower.ShowTargetHighlight(place.Position() + RingOffset);
  targetShower.ShowTargetArrow(place.Position() + ArrowOffset);
  targetShower.ShowTargetHudArrow(place.Position() + ArrowOffset);
}

void OverrideFarmGardenStatsTutorialStep::DescribeFields(FieldList<OverrideFarmGardenStatsTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmGarden).Required();
  FIELD(_overrideValues);
  f.Check(&OverrideFarmGardenStatsTutorialStep::FindMistake);
}

std::string OverrideFarmGardenStatsTutorialStep::FindMistake() const {
  std::set<GalleryUpgradeType> seen;
  for (const auto& value : _overrideValues) {
    if (!seen.insert(value.UpgradeType).second) return Format("{0} is overridden twice", value.UpgradeType);
  }
  return {};
}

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
  FIELD(_isWaitForLeaving).Tip("completes in every state but the named one");
}

Task<> WaitFarmGardenStateTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  if (_targetStateTypeName.empty()) CoreLogger::LogError("WaitFarmGardenStateTutorialStep has no target state name.");
  const auto* garden = _farmGarden->Get<ITutorialFarmGarden>();
  if (!garden) co_return CoreLogger::LogError("_farmGarden don't implemented ITutorialFarmGarden");
  co_await garden->StateMachine().RxCurrentState().WaitFor([this](IReadOnlyState* state) { return IsTarget(state); },
                                                           token);
}

std::optional<bool> WaitFarmGardenStateTutorialStep::IsFulfilled() const {
  const auto* garden = _farmGarden->Get<ITutorialFarmGarden>();
  return garden && IsTarget(garden->StateMachine().RxCurrentState().Get());
}

bool WaitFarmGardenStateTutorialStep::IsTarget(const IReadOnlyState* state) const {
  return state && (Engine::TypeName(typeid(*state)) == _targetStateTypeName) != _isWaitForLeaving;
}

void WaitWateredGardenTutorialStep::DescribeFields(FieldList<WaitWateredGardenTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmGarden).Required();
  FIELD(_waterPile).Required();
  FIELD(_well).Required().Tip("where the player pumps");
}

void WaitWateredGardenTutorialStep::Construct(ILazyPlayerInstanceProvider& playerProvider,
                                              TutorialTargetShower& targetShower) {
  _playerProvider = &playerProvider;
  _targetShower = &targetShower;
}

std::optional<bool> WaitWateredGardenTutorialStep::IsFulfilled() const {
  const IReadOnlyState* state = _farmGarden->StateMachine().RxCurrentState().Get();
  return state && !dynamic_cast<const FarmGardenWaterState*>(state);
}

Task<> WaitWateredGardenTutorialStep::DoAndWaitProtectedAsync(CancellationToken token) {
  // Water on its way to the pile or to the garden is nowhere, so a place counts only once it has been next for a while.
  constexpr double SettlingSeconds = 0.6;
  const auto player = co_await WaitForPlayer(_playerProvider, token);
  co_await WaitUntil([this] { return _waterPile->IsInitialized(); }, token);
  const SceneObject *shown = nullptr, *candidate = nullptr;
  double candidateSince = 0;
  for (; IsFulfilled() == false; co_await NextFrame(token)) {
    const SceneObject* place = &NextPlace(player->ProductsHolder());
    if (place != std::exchange(candidate, place)) candidateSince = Time::Now();
    if (place == shown || (shown && Time::Now() < candidateSince + SettlingSeconds)) continue;
    shown = place;
    PointAtPlace(*place, *_targetShower);
  }
}

const SceneObject& WaitWateredGardenTutorialStep::NextPlace(const BaseProductsHolder& hands) const {
  if (hands.HasProduct(_waterPile->ProductId())) return _farmGarden->Owner();
  return _waterPile->FillState() > 0 ? _waterPile->Owner() : *_well;
}

void ShowWaterBubbleAdBalloonTutorialStep::DescribeFields(FieldList<ShowWaterBubbleAdBalloonTutorialStep>& f) {
  f.Base<BaseTutorialStep>();
  FIELD(_farmWaterGenerator).Required();
}

void ShowWaterBubbleAdBalloonTutorialStep::OnCompletedTutorial(bool isAfterSavedCompleted) {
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
