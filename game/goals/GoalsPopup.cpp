/*
 * Shows the goals as two groups of rows, rewards to collect and goals in progress, and keeps them
 * in step with the goals controller while the popup is open. Initialize builds rows for the goals
 * at hand and then subscribes to the controller's lists, whose events add and remove rows and
 * refresh the totals. Taking a reward goes from the row through the popup to the controller and
 * comes back as a removal event, which deletes the row. Two maps lead from a goal model to its
 * row.
 */
#include "game/goals/GoalsPopup.h"

#include "engine/core/ScopeExit.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/services/audio/AudioService.h"
#include "game/conditions/BaseGoalsConfig.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/ILevelConfigs.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/goals/GameGoalsController.h"
#include "game/goals/GoalsPopupEffects.h"
#include "game/goals/showme/GoalsShowMeFactory.h"
#include "game/goals/showme/ShowMeMessageView.h"

namespace Tidewell {

void GoalsPopup::DescribeFields(FieldList<GoalsPopup>& f) {
  f.Base<Panel>();
  FIELD(_goalsRoot).Required();
  FIELD(_readyRewardsGoalsRoot).Required();
  FIELD(_activeGoalsRoot).Required();
  FIELD(_activeGoalItemTemplate).Required();
  FIELD(_readyRewardGoalItemTemplate).Required();
  FIELD(_headerText).Required();
  FIELD(_defaultHeaderText);
  FIELD(_taskCompletedHeaderText).Tip("header while the next farm can be opened");
  FIELD(_counterCompletedTasksLabel).Required();
  FIELD(_counterCompletedTasksFormat).Tip("{0}: completed goals, {1}: all goals");
  FIELD(_waitingGoalsLabel).Required().Tip("below the rows; hidden if no goal waits for its turn");
  FIELD(_waitingGoalsFormat).Tip("{0}: the goals that wait");
  FIELD(_descriptionForNextMallLabel).Required();
  FIELD(_scrollRectGoals).Required();
  FIELD(_alphaPopup).Required().Tip("makes the whole popup transparent during a show-me");
  FIELD(_showMeMessageView).Required();
  FIELD(_openNextFarmButton).Required();
  FIELD(_openNextFarmButtonRoot).Required();
  FIELD(_comingSoonRoot).Required().Tip("active on the last farm");
  FIELD(_infoPanelRoot).Required().Tip("active when no goal is left");
  FIELD(_infoPanelNoTask).Required();
  FIELD(_infoPanelNextFarmImage).Required();
  FIELD(_infoPanelBuildingImages).Tip("hidden if the next farm names fewer buildings");
  FIELD(_effects).Required();
}

void GoalsPopup::Construct(Container& container, GameConditionsController& conditionsController,
                           CompletedGoalViewFactory& completedGoalViewFactory, IGameHud& hud,
                           ILevelConfigs& levelConfigs, GameGoalsController& goalsController,
                           GoalsShowMeFactory& showMeFactory, AudioService& audioService, FarmFinisher& farmFinisher) {
  _container = &container;
  _gameConditionsController = &conditionsController;
  _completedGoalViewFactory = &completedGoalViewFactory;
  _hud = &hud;
  _levelConfigs = &levelConfigs;
  _gameGoalsController = &goalsController;
  _goalsShowMeFactory = &showMeFactory;
  _audioService = &audioService;
  _farmFinisher = &farmFinisher;
}

void GoalsPopup::Initialize() {
  SetCurrenciesVisible(false);
  // Leftover rows go first; DeInitialize disposes rows but leaves their objects in place.
  ClearingItems();
  _showMeMessageView->Initialize();
  _lifeCycleDisposable += _openNextFarmButton->Clicked().Subscribe([this] { OpenNextMallOnClicked(); });
  // The Added events report later goals only, so the goals already in the lists get their rows
  // here.
  for (const auto& goal : _gameGoalsController->ReadyGetRewardsGoalModelInfos()) SpawnReadyRewardItem(goal);
  // Appended in configuration order; goals that become active later go to the top instead.
  for (const auto& goal : _gameGoalsController->GetActiveGoalsSortedByConfig()) SpawnActiveGoalItem(goal, false);
  ListenToGoals();
  UpdateCounterCompletedTasks();
  UpdateNextMallStateView();
  _scrollRectGoals->SetVerticalPosition(1);
  const std::string& nextFarm = _levelConfigs->GoalsConfig().NextLevelPreview();
  if (!nextFarm.empty()) _infoPanelNextFarmImage->SetIcon(nextFarm);
  const auto& buildings = _levelConfigs->GoalsConfig().NextLevelBuildings();
  for (size_t i = 0; i < _infoPanelBuildingImages.size(); ++i) {
    // With four images and two buildings, images 0 and 1 are filled and 2 and 3 hidden. Buildings
    // beyond the number of images aren't shown.
    _infoPanelBuildingImages[i]->Owner().SetActive(i < buildings.size());
    if (i < buildings.size()) _infoPanelBuildingImages[i]->SetIcon(buildings[i]);
  }
  Panel::Initialize();
}

void GoalsPopup::DeInitialize() {
  SetCurrenciesVisible(true);
  // Show-me tasks hold tokens of this source. It is renewed so that the popup can be opened and
  // used again.
  _lifeCycleCts.Renew();
  _lifeCycleDisposable.Clear();
  // The map is emptied before the rows are disposed, so code reached from Dispose can't find a row
  // that is half gone.
  for (auto& [goal, item] : std::exchange(_activeGoalItemsByProgressGoals, {})) item->Dispose();
  for (auto& [goal, item] : std::exchange(_rewardGoalItemsByCompletedGoals, {})) item->Dispose();
  Panel::DeInitialize();
}

void GoalsPopup::OpenNextMallOnClicked() { _farmFinisher->GoToNextFarm(); }

void GoalsPopup::SetCurrenciesVisible(bool isVisible) { _hud->SetCurrenciesVisible(isVisible); }

// ---- rows

void GoalsPopup::ClearingItems() {
  for (const SceneObject* root : {&*_readyRewardsGoalsRoot, &*_activeGoalsRoot}) {
    // A copy, because destroying rows may change the parent's own list of children.
    const auto rows = root->Children();
    for (const auto& row : rows) row->Destroy();
  }
}

void GoalsPopup::ListenToGoals() {
  const auto& active = _gameGoalsController->NotSortedActiveGoalModelInfos();
  const auto& ready = _gameGoalsController->ReadyGetRewardsGoalModelInfos();
  _lifeCycleDisposable += active.Removed().Subscribe([this](const ItemChange<Ref<ProgressGoalModelInfo>>& change) {
    // Taken out of the map before the row is destroyed, so no entry is left pointing to it. A goal
    // whose row could not be created has no entry and is passed over.
    if (auto row = _activeGoalItemsByProgressGoals.extract(change.Item.Get())) row.mapped()->Owner().Destroy();
    UpdateCounterCompletedTasks();
  });
  _lifeCycleDisposable += ready.Removed().Subscribe([this](const ItemChange<Ref<CompletedGoalModelInfo>>& change) {
    if (auto row = _rewardGoalItemsByCompletedGoals.extract(change.Item.Get())) row.mapped()->Owner().Destroy();
    // The counter needs no update here: a goal counts as completed as soon as it is ready, so
    // taking the reward doesn't change the number.
    UpdateNextMallStateView();
  });
  _lifeCycleDisposable += active.Added().Subscribe([this](const ItemChange<Ref<ProgressGoalModelInfo>>& change) {
    SpawnActiveGoalItem(change.Item, true);
    UpdateCounterCompletedTasks();
  });
  _lifeCycleDisposable += ready.Added().Subscribe([this](const ItemChange<Ref<CompletedGoalModelInfo>>& change) {
    SpawnReadyRewardItem(change.Item);
    UpdateCounterCompletedTasks();  // a goal that is complete when it gets enabled never enters the active list
  });
}

void GoalsPopup::SpawnActiveGoalItem(Ref<ProgressGoalModelInfo> goal, bool isAtTop) {
  ActiveGoalItemView* item = _activeGoalItemTemplate.Instantiate(*_container, _activeGoalsRoot.Get());
  if (!item) return;
  if (isAtTop) item->Owner().SetSiblingIndex(0);
  ActiveGoalItemView::ShowMeCallback showMe;
  // Without a strategy for this condition the callback stays empty, and Configure hides the
  // show-me button.
  if (_goalsShowMeFactory->HasStrategy(*goal->GoalInfo().ConditionData))
    showMe = [this](const GoalConfigInfo& info, ActiveGoalItemView& row) { ClickByActiveItemCallback(info, row); };
  item->Configure(goal, std::move(showMe));
  // The key is the model's address, the same one the Removed event looks up.
  _activeGoalItemsByProgressGoals[goal.Get()] = item;
}

void GoalsPopup::SpawnReadyRewardItem(Ref<CompletedGoalModelInfo> goal) {
  ReadyRewardGoalItemView* item = _completedGoalViewFactory->Create(*this, goal);
  if (!item) return;
  // Held with the popup's subscriptions, so it lasts until DeInitialize even if the row goes
  // earlier.
  _lifeCycleDisposable +=
      item->OnRewardTook().Subscribe([this](const Ref<CompletedGoalModelInfo>& taken) { OnRewardTook(taken); });
  _rewardGoalItemsByCompletedGoals[goal.Get()] = item;
  // The group is hidden while it has no rewards, so a new one has to show it again.
  _readyRewardsGoalsRoot->SetActive(true);
}

// Creates the row under the popup's reward group and configures it; returns null if the template
// gives no row.
ReadyRewardGoalItemView* GoalsPopup::CompletedGoalViewFactory::Create(GoalsPopup& popup,
                                                                      Ref<CompletedGoalModelInfo> goal) {
  auto* item = popup._readyRewardGoalItemTemplate.Instantiate(*_container, popup._readyRewardsGoalsRoot.Get());
  if (item) item->Configure(std::move(goal), *popup._gameConditionsController);
  return item;
}

void GoalsPopup::OnRewardTook(Ref<CompletedGoalModelInfo> goal) {
  // The effect needs the row's object and position, so it starts before TakeReward, whose removal
  // event destroys the row.
  if (const auto row = _rewardGoalItemsByCompletedGoals.find(goal.Get());
      row != _rewardGoalItemsByCompletedGoals.end()) {
    _currenPositionTakeCurrency = row->second->TakeCurrencyButtonPosition();
    // The list of rewards is hidden with its last row.
    SceneObject& gapParent = _rewardGoalItemsByCompletedGoals.size() > 1 ? *_readyRewardsGoalsRoot : *_activeGoalsRoot;
    _effects->PlayRewardTaken(row->second->Owner(), gapParent, _currenPositionTakeCurrency);
  }
  _gameGoalsController->TakeReward(goal);
  _audioService->PlaySound(UiSounds::LevelUp);
}

// ---- show-me

void GoalsPopup::ClickByActiveItemCallback(const GoalConfigInfo& goal, ActiveGoalItemView& item) {
  // The row is passed on as a Ref, so the task holds its own reference to it.
  StartTask(DoShowMeAsync(goal.ConditionData.get(), &item, _lifeCycleCts));
}

// Runs in up to three stages: find a strategy for the condition, ask whether it can be shown now,
// then hide the popup and wait for it. The first two can end the task early, with a log entry or
// with a message at the row.
Task<> GoalsPopup::DoShowMeAsync(const IConditionData* conditionData, Ref<ActiveGoalItemView> item,
                                 CancellationToken token) {
  const Ref<IGoalShowMeStrategy> strategy = _goalsShowMeFactory->TryCreate(*conditionData);
  if (!strategy) {
    CoreLogger::Log(Engine::TypeName(typeid(*this)),
                    "Failed to create ShowMe by condition data '" + Engine::TypeName(typeid(*conditionData)) + "'");
    co_return;
  }
  if (!strategy->CanShowShowMe()) {
    _showMeMessageView->ShowMessage(strategy->GetMessage(), *item->Owner().Get<RectTransform>());
    co_return;
  }
  // Transparent rather than closed, so the rows and subscriptions stay in place during the
  // show-me.
  _alphaPopup->SetAlpha(0);
  // Runs on each way out of the coroutine, including an exception from ShowAsync, so the popup
  // doesn't stay invisible.
  const ScopeExit restoreAlpha([this] {
    if (_alphaPopup) _alphaPopup->SetAlpha(1);
  });
  co_await strategy->ShowAsync(token);
}

// ---- overall progress

void GoalsPopup::UpdateCounterCompletedTasks() {
  const int total = _gameGoalsController->TotalGoals();
  const int waiting = _gameGoalsController->CountWaitEnableGoals();
  // Goals neither active nor waiting count as completed, those with an untaken reward included.
  // With 10 goals, 3 active and 2 waiting, the label gets 5 and 10.
  const int open = static_cast<int>(_gameGoalsController->NotSortedActiveGoalModelInfos().Count()) + waiting;
  _counterCompletedTasksLabel->SetText(_counterCompletedTasksFormat, total - open, total);
  _waitingGoalsLabel->SetText(_waitingGoalsFormat, waiting);
  _waitingGoalsLabel->Owner().SetActive(waiting > 0);
}

void GoalsPopup::UpdateNextMallStateView() {
  const bool hasRewards = !_gameGoalsController->ReadyGetRewardsGoalModelInfos().IsEmpty();
  // An untaken reward still counts as something left, so the farm isn't finished until the last
  // one is collected.
  const bool noGoalsLeft = !hasRewards && _gameGoalsController->NotSortedActiveGoalModelInfos().IsEmpty() &&
                           _gameGoalsController->CountWaitEnableGoals() == 0;
  // Both the goals configuration and the level configurations must know a next farm; otherwise the
  // popup shows the coming-soon part.
  const bool hasNext = _levelConfigs->GoalsConfig().HasNextLevel() && _levelConfigs->HasNextLevel();
  _readyRewardsGoalsRoot->SetActive(hasRewards);
  _goalsRoot->SetActive(!noGoalsLeft);
  _descriptionForNextMallLabel->SetActive(!noGoalsLeft);
  _counterCompletedTasksLabel->Owner().SetActive(!noGoalsLeft);
  _openNextFarmButtonRoot->SetActive(hasNext);
  // The button is visible as soon as there is a next farm, but can be pressed only when no goal is
  // left.
  _openNextFarmButton->SetInteractable(noGoalsLeft && hasNext);
  _comingSoonRoot->SetActive(!hasNext);
  // Checked before the panel is activated below: the inactive panel marks the first time the farm
  // is seen as finished, so further updates don't replay the effect.
  if (noGoalsLeft && !_infoPanelRoot->IsActive()) _effects->PlayLevelFinished();
  _infoPanelRoot->SetActive(noGoalsLeft);
  _infoPanelNextFarmImage->Owner().SetActive(noGoalsLeft && hasNext);
  _infoPanelNoTask->SetActive(noGoalsLeft && !hasNext);
  // On the last farm the default header stays even when all goals are done, since there is nothing
  // to open.
  _headerText->SetText(noGoalsLeft && hasNext ? _taskCompletedHeaderText : _defaultHeaderText);
}

}  // namespace Tidewell
