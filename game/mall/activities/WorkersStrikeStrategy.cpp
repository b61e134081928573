/*
 * Stages a strike in one shop and pays crystals once the player has calmed it. StartActivity takes
 * the workers from their normal routine, walks them to a hidden zone, and shows the zone when the
 * protest begins. After the player has stayed long enough, it undoes these steps before it pays:
 * animations stop, the zone goes, and the workers' AI resumes. Gather and Protest take the worker
 * list by value, so a change in the shop's staff can't disturb them while they wait.
 */
#include "game/mall/activities/WorkersStrikeStrategy.h"

#include "framework/services/audio/AudioService.h"
#include "game/characters/animation/IInteractionsAnimationController.h"
#include "game/characters/npc/WorkerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/mall/activities/ActivityDraws.h"
#include "game/mall/activities/ActivityZones.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/ui/bubbles/FillableBubble.h"

namespace Tidewell {

const IConditionData& WorkersStrikeStrategy::Condition() const {
  return Config().WorkersStrikeActivityConfig.ActivateCondition;
}

// Shops without a spawned worker are dropped, so Protest can count on a first worker when the
// strike is chosen.
Shop* WorkersStrikeStrategy::TryGetRandomShopForStrike() const {
  std::vector<Shop*> shops = Level().Shops();
  std::erase_if(shops, [](const Shop* shop) { return shop->StaffManager().WorkerSpawnedCount() == 0; });
  return shops.empty() ? nullptr : Random::Pick(shops);
}

Task<WorkersStrikeStrategy::Result> WorkersStrikeStrategy::StartActivity() {
  const Ref<Shop> shop = TryGetRandomShopForStrike();
  if (!shop) {
    Log::Warning("WorkersStrikeStrategy can't find available shops to start activity!");
    co_return Result::Failed;
  }
  ShopStaffManager& staff = shop->StaffManager();
  const Ref<WorkersStrikeZone> zone =
      Instantiate(Config().WorkersStrikeActivityConfig.StrikeZonePrefab, &shop->GetWorkersStrikeZonePoint());
  // Gives up before the AI is stopped, so the workers simply carry on.
  if (!zone) co_return Result::Failed;
  // Copied now because the reward and the final log need it after the zone is destroyed.
  const glm::vec3 position = zone->Owner().Position();
  zone->Owner().SetActive(false);

  // The AI must be off before Gather, or it could send the workers elsewhere during their walk.
  staff.StopWorkersAi();
  co_await Gather(staff.SpawnedWorkers(), zone);
  co_await ShowArrowAt(position);
  LogStarted(position);
  co_await Protest(staff.SpawnedWorkers(), zone);

  // Ends the animations that JoinProtest started, which have no fixed length, before the AI takes
  // over again.
  for (const auto& worker : staff.SpawnedWorkers())
    worker->InteractionsAnimationController().StopNonFixedTimeInteraction();
  zone->Owner().Destroy();
  staff.ResumeWorkersAi();
  SetTriggerActivityPoint(nullptr);
  PayReward(EnumName(shop->Type()), position);
  HideArrow();
  LogFinished(Result::Success, position);
  co_return Result::Success;
}

Task<> WorkersStrikeStrategy::Gather(Workers workers, Ref<WorkersStrikeZone> zone) {
  std::vector<Task<>> walks;
  for (const auto& worker : workers) {
    // The number of walks begun so far is the next worker's index: the first worker gets point 0,
    // the second point 1. The walks run side by side and are awaited together.
    const SceneObject& point = zone->GetWorkerPoint(static_cast<int>(walks.size()));
    walks.push_back(worker->MoveToPointAsync(point.Position(), point.Forward(), LifeToken()));
  }
  co_await WhenAll(std::move(walks));
  // Stops the activity here if the strategy ended during the walks, so no arrow or protest
  // follows.
  LifeToken().ThrowIfCancelled();
}

Task<> WorkersStrikeStrategy::Protest(Workers workers, Ref<WorkersStrikeZone> zone) {
  const WorkersStrikeActivityConfigInfo& config = Config().WorkersStrikeActivityConfig;
  // Linked to LifeToken, so a pending delay ends either with the strategy or when the player has
  // calmed the workers.
  CancellationSource protest(LifeToken());
  for (const auto& worker : workers) {
    const bool isFirst = worker == workers.front();
    // The first worker protests at once, so the strike is visible from the start; the random
    // delays keep the others from moving in step.
    JoinProtest(worker, isFirst ? 0 : Random::Range(config.MinSecondsAnimDelay, config.MaxSecondsAnimDelay), protest)
        .Forget();
  }
  Audio().PlaySound(ActivitySounds::StrikeBegins);

  zone->Bubble().SetIcon(config.ActivityBubbleIcon, 0);
  zone->Owner().SetActive(true);
  SetTriggerActivityPoint(&zone->Owner());
  co_await WaitForPlayerToStay(&zone->PlayerTrigger(), &zone->Bubble(), config.SecondsToCalmDownByPlayer);
  protest.Cancel();  // or a worker with a long delay would begin to protest at work
}

Task<> WorkersStrikeStrategy::JoinProtest(Ref<WorkerCharacter> worker, float delay, CancellationToken token) {
  // Cancelling during the delay leaves the coroutine here, so the animation never starts.
  if (delay > 0) co_await Seconds(delay, token);
  worker->InteractionsAnimationController().PlayNonFixedTimeInteraction(
      Config().WorkersStrikeActivityConfig.GetRandomStrikeAnimation());
}

void WorkersStrikeStrategy::PayReward(const std::string& shopName, glm::vec3 position) {
  const WorkersStrikeActivityConfigInfo& config = Config().WorkersStrikeActivityConfig;
  const int gems = DrawBelow(config.MinGemsReward, config.MaxGemsReward);
  OfferInterstitial(AdsOrigins::WORKERS_STRIKE_COMPLETED, shopName);
  Audio().PlaySound(GameSounds::VipSuccessfullyFinished);
  PayCrystals(gems, {"workers_strike_completed", shopName, position}, position);
}

}  // namespace Tidewell
