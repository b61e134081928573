/*
 * Supplies the steps from which a special event is built: the unlock condition, the arrow, the
 * wait for the player, the payment and the analytics. Construct stores the services, Initialize
 * then looks up the condition that the subclass names, and the protected helpers rely on both
 * having run. The waits here hang on one cancellation source, so Dispose ends them together.
 */
#include "game/mall/activities/BaseActivityStrategy.h"

#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/ads/GameAdsBridge.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/conditions/GameConditionsController.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/ui/bubbles/FillableBubble.h"

namespace Tidewell {

void BaseActivityStrategy::Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                                     GameConditionsController& conditionsController,
                                     Mall::LevelDecorator& levelDecorator, CommonProfile& commonProfile,
                                     CurrencyStorage& currencyStorage, GameAdsBridge& adsBridge,
                                     AnalyticsService& analyticsService, AudioService& audioService,
                                     PanelLoader<ActivityArrow>& arrowPanelLoader) {
  _container = &container;
  _config = &mallConfigsProvider.ActivitiesConfig();
  _conditionsController = &conditionsController;
  _levelDecorator = &levelDecorator;
  _commonProfile = &commonProfile;
  _currencyStorage = &currencyStorage;
  _adsBridge = &adsBridge;
  _analyticsService = &analyticsService;
  _audioService = &audioService;
  _arrowPanelLoader = &arrowPanelLoader;
}

void BaseActivityStrategy::Initialize() { _condition = _conditionsController->GetCondition(Condition()); }

const Property<bool>& BaseActivityStrategy::IsActivityPossible() const { return _condition->IsCompleted(); }

// The body has no co_await or co_return, so this is an ordinary function: the exception leaves at
// the call itself, not when the task is awaited.
Task<BaseActivityStrategy::Result> BaseActivityStrategy::LoadActivity() {
  throw std::logic_error(Format("Loading the activity {0} is not supported", Type()));
}

void BaseActivityStrategy::Dispose() {
  _lifeCycleCts.Cancel();
  _triggerActivityPoint = nullptr;
  HideArrow();
}

// ---- the arrow

void BaseActivityStrategy::ShowArrow(BaseActivityArrowPanel& arrow) {
  // Remembers one arrow at a time. Call HideArrow before showing another, or the earlier one can
  // no longer be reached from here.
  _arrow = arrow;
  arrow.Show();
}

Task<> BaseActivityStrategy::ShowArrowAt(glm::vec3 position) {
  const Ref<ActivityArrow> arrow = co_await LoadArrow().Until(LifeToken());
  arrow->Initialize(position, Type());
  ShowArrow(*arrow);
}

void BaseActivityStrategy::HideArrow() {
  // The field is emptied before Hide, so a second call, such as Dispose after a normal finish,
  // finds nothing to do.
  if (const auto arrow = std::exchange(_arrow, nullptr)) arrow->Hide();
}

// ---- the player's part

Task<> BaseActivityStrategy::WaitForPlayerToStay(Ref<CancellablePlayerTrigger> trigger, Ref<FillableBubble> bubble,
                                                 float seconds) {
  // Held in a local, so the filling ends with this wait. The visit's own token goes to the bubble,
  // which ties the filling to that visit.
  const Subscription filling = trigger->PlayerEnteredTrigger().Subscribe(
      [&](const PlayerVisit& visit) { bubble->FillStatusBubbleAsync(seconds, visit.Token).Forget(); });
  // Debounce starts anew at each change of the flag, and a settled "outside" is dropped. With 3
  // seconds, entering at 0, leaving at 2 and returning at 4 completes at 7.
  co_await trigger->RxIsPlayerInZone().AsStream().Debounce(seconds).Where(std::identity()).WaitFirst(LifeToken());
}

void BaseActivityStrategy::OfferInterstitial(std::string origin, std::string item) {
  _adsBridge->ShowInter({.Origin = std::move(origin), .Item = std::move(item)});
}

void BaseActivityStrategy::PayCrystals(int count, const MoneyOperationMetaInfoModel& operation, glm::vec3 position) {
  constexpr float ParticlesSeconds = 2;
  _currencyStorage->AddCurrency(ConsumableCurrencyTypes::Crystals, count, operation);
  // The crystals are already added here, so a missing prefab costs the effect but not the reward:
  // DestroyAfter accepts the null.
  DestroyAfter(_config->RewardParticlesPrefab.Instantiate(*_container, nullptr, Place{position}), ParticlesSeconds)
      .Forget();
}

// ---- effects and analytics

Task<> BaseActivityStrategy::DestroyAfter(Ref<SceneObject> effect, float seconds) {
  if (!effect) co_return;
  co_await Seconds(seconds, LifeToken());
  // The effect may have been destroyed by something else during the wait.
  if (effect->IsAlive()) effect->Destroy();
}

void BaseActivityStrategy::LogStarted(glm::vec3 position, AnalyticsValue demand, std::optional<int> timer) {
  _analyticsService->LogEvent(
      UniqueActivityStartedEvent(Type(), std::move(demand), timer, position, _commonProfile->LevelNumber()));
}

void BaseActivityStrategy::LogFinished(Result result, glm::vec3 position, AnalyticsValue status) {
  _analyticsService->LogEvent(
      UniqueActivityFinishedEvent(Type(), result, std::move(status), position, _commonProfile->LevelNumber()));
}

}  // namespace Tidewell
