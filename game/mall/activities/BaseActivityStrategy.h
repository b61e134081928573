#pragma once
#include "engine/world/Template.h"
#include "framework/services/audio/AudioKeys.h"
#include "framework/ui/PanelLoader.h"
#include "game/conditions/ICondition.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/mall/activities/ActivityArrows.h"
#include "game/mall/activities/IConcreteActivityStrategy.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CancellablePlayerTrigger;
class CurrencyStorage;
class FillableBubble;
class GameAdsBridge;
class GameConditionsController;
struct IConditionData;

struct MoneyOperationMetaInfoModel;

namespace Mall {
class LevelDecorator;
}

// The sounds that announce an event. The angry visitor's are among the GameSounds.
enum class ActivitySounds { VipArrives = 0, ThiefSneaks = 1, ObjectBreaks = 2, StrikeBegins = 3 };
ENUM_NAMES(ActivitySounds, VipArrives, ThiefSneaks, ObjectBreaks, StrikeBegins)
inline const AudioCategoryContainerAttribute ActivitySoundsCategory{EnumTableOf(ActivitySounds{}), AudioType::Sound};

// What the five activities share: the unlock condition, the arrow, the reward, the analytics events and the wait for a
// player who stands still. A subclass passes LifeToken() to all its waits.
class BaseActivityStrategy : public Object, public IConcreteActivityStrategy {
 public:
  using Result = UniqueActivityFinishedResult;

  void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                 GameConditionsController& conditionsController, Mall::LevelDecorator& levelDecorator,
                 CommonProfile& commonProfile, CurrencyStorage& currencyStorage, GameAdsBridge& adsBridge,
                 AnalyticsService& analyticsService, AudioService& audioService,
                 PanelLoader<ActivityArrow>& arrowPanelLoader);

  bool IsSavedAtLastSession() const override { return false; }
  SceneObject* TriggerActivityPoint() const override { return _triggerActivityPoint.Get(); }
  const Property<bool>& IsActivityPossible() const override;
  Task<Result> LoadActivity() override;
  void Initialize() override;
  void Dispose() override;

 protected:
  virtual const IConditionData& Condition() const = 0;

  const UniqueActivitiesConfig& Config() const { return *_config; }
  Mall::LevelDecorator& Level() const { return *_levelDecorator; }
  CurrencyStorage& Currencies() const { return *_currencyStorage; }
  AudioService& Audio() const { return *_audioService; }
  // Cancelled by Dispose.
  CancellationToken LifeToken() const { return _lifeCycleCts; }
  void SetTriggerActivityPoint(SceneObject* point) { _triggerActivityPoint = point; }

  // ---- the arrow

  Task<Ref<ActivityArrow>> LoadArrow() { return _arrowPanelLoader->LoadPanel(); }
  // The arrow stays until HideArrow or Dispose.
  void ShowArrow(BaseActivityArrowPanel& arrow);
  Task<> ShowArrowAt(glm::vec3 position);
  void HideArrow();

  // ---- the player's part

  // Fills `bubble` whenever the player stands in `trigger`, and completes when he has stayed `seconds` without leaving.
  Task<> WaitForPlayerToStay(Ref<CancellablePlayerTrigger> trigger, Ref<FillableBubble> bubble, float seconds);
  void OfferInterstitial(std::string origin, std::string item);
  // `position` is where the crystals are shown.
  void PayCrystals(int count, const MoneyOperationMetaInfoModel& operation, glm::vec3 position);

  // ---- effects and analytics

  // Null if the template is missing.
  template <class T>
  T* Instantiate(const TemplateRef<T>& source, SceneObject* parent) const {
    return source.Instantiate(*_container, parent);
  }
  // Does nothing for a null `effect`.
  Task<> DestroyAfter(Ref<SceneObject> effect, float seconds);
  void LogStarted(glm::vec3 position, AnalyticsValue demand = {}, std::optional<int> timer = {});
  void LogFinished(Result result, glm::vec3 position, AnalyticsValue status = {});

 private:
  Container* _container = nullptr;
  const UniqueActivitiesConfig* _config = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  Mall::LevelDecorator* _levelDecorator = nullptr;
  CommonProfile* _commonProfile = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  GameAdsBridge* _adsBridge = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  AudioService* _audioService = nullptr;
  PanelLoader<ActivityArrow>* _arrowPanelLoader = nullptr;

  Ref<IReadOnlyCondition> _condition;
  Weak<SceneObject> _triggerActivityPoint;
  Weak<BaseActivityArrowPanel> _arrow;
  CancellationSource _lifeCycleCts;
};

}  // namespace Tidewell
