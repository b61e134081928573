#pragma once
#include "engine/ui/widgets/ScrollView.h"
#include "engine/world/Template.h"
#include "framework/ui/Panel.h"
#include "game/foundation/session/IGameHud.h"
#include "game/goals/ActiveGoalItemView.h"
#include "game/goals/ReadyRewardGoalItemView.h"

namespace Zolt::Core {
class AudioService;
}

namespace Engine {
class CanvasGroup;
}

namespace Tidewell {

class CompletedGoalModelInfo;
class FarmFinisher;
struct ILevelConfigs;
class GameGoalsController;
class GoalsPopupEffects;
class GoalsShowMeFactory;
struct IConditionData;
class ProgressGoalModelInfo;
class ShowMeMessageView;

// Lists the goals of the farm or mall: unclaimed rewards first, then active goals. Enables the button to the next one
// once every goal is completed and claimed.
class GoalsPopup : public Panel {
 public:
  // Instantiates the row of a goal whose reward can be claimed.
  class CompletedGoalViewFactory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    ReadyRewardGoalItemView* Create(GoalsPopup& popup, Ref<CompletedGoalModelInfo> goal);

   private:
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(GoalsPopup);
  void Construct(Container& container, GameConditionsController& conditionsController,
                 CompletedGoalViewFactory& completedGoalViewFactory, IGameHud& hud, ILevelConfigs& levelConfigs,
                 GameGoalsController& goalsController, GoalsShowMeFactory& showMeFactory, AudioService& audioService,
                 FarmFinisher& farmFinisher);

  // Position of the button that claimed the last reward; the currency animation starts there.
  glm::vec3 GetAnimationCurrencyStartPosition() const { return _currenPositionTakeCurrency; }

  void OnShowNextMallPanelView() { UpdateNextMallStateView(); }
  // Does nothing: the popup has no shop button.
  void OnShopButtonClicked() {}

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  void ClearingItems();
  void OpenNextMallOnClicked();
  void ListenToGoals();
  void SpawnActiveGoalItem(Ref<ProgressGoalModelInfo> goal, bool isAtTop);
  void SpawnReadyRewardItem(Ref<CompletedGoalModelInfo> goal);
  void OnRewardTook(Ref<CompletedGoalModelInfo> goal);
  void ClickByActiveItemCallback(const GoalConfigInfo& goal, ActiveGoalItemView& item);
  // The popup is transparent while the camera shows the target, and opaque again however the task ends.
  Task<> DoShowMeAsync(const IConditionData* conditionData, Ref<ActiveGoalItemView> item, CancellationToken token);
  void UpdateCounterCompletedTasks();
  void UpdateNextMallStateView();
  void SetCurrenciesVisible(bool isVisible);

  Link<SceneObject> _goalsRoot;
  Link<SceneObject> _readyRewardsGoalsRoot;
  Link<SceneObject> _activeGoalsRoot;
  TemplateRef<ActiveGoalItemView> _activeGoalItemTemplate;
  TemplateRef<ReadyRewardGoalItemView> _readyRewardGoalItemTemplate;
  Link<Label> _headerText;
  std::string _defaultHeaderText;
  std::string _taskCompletedHeaderText;
  Link<Label> _counterCompletedTasksLabel;
  std::string _counterCompletedTasksFormat = "{0}/{1}";
  Link<Label> _waitingGoalsLabel;
  std::string _waitingGoalsFormat;
  Link<SceneObject> _descriptionForNextMallLabel;
  Link<ScrollView> _scrollRectGoals;
  Link<CanvasGroup> _alphaPopup;
  Link<ShowMeMessageView> _showMeMessageView;
  Link<Button> _openNextFarmButton;
  Link<SceneObject> _openNextFarmButtonRoot;
  Link<SceneObject> _comingSoonRoot;
  Link<SceneObject> _infoPanelRoot;
  Link<SceneObject> _infoPanelNoTask;
  Link<Image> _infoPanelNextFarmImage;
  std::vector<Link<Image>> _infoPanelBuildingImages;
  Link<GoalsPopupEffects> _effects;

  Container* _container = nullptr;
  GameConditionsController* _gameConditionsController = nullptr;
  CompletedGoalViewFactory* _completedGoalViewFactory = nullptr;
  IGameHud* _hud = nullptr;
  ILevelConfigs* _levelConfigs = nullptr;
  GameGoalsController* _gameGoalsController = nullptr;
  GoalsShowMeFactory* _goalsShowMeFactory = nullptr;
  AudioService* _audioService = nullptr;
  FarmFinisher* _farmFinisher = nullptr;

  std::map<const ProgressGoalModelInfo*, ActiveGoalItemView*> _activeGoalItemsByProgressGoals;
  std::map<const CompletedGoalModelInfo*, ReadyRewardGoalItemView*> _rewardGoalItemsByCompletedGoals;
  glm::vec3 _currenPositionTakeCurrency{0};
  CancellationSource _lifeCycleCts;
  Subscriptions _lifeCycleDisposable;
};

}  // namespace Tidewell
