/*
 * Runs the event in which a thief walks to a shop's currency pile and blocks it until the player
 * has stayed beside him long enough. StartActivity picks the pile, shows the thief with an arrow
 * that follows him, and starts the catch watch before the walk, so he can be caught on the way or
 * at the pile. The watch and the main task share one Completion, which decides between reward and
 * failure. EndWatches stops the frame sampling, the subscription and the countdown, both at the
 * end of the event and on Dispose.
 */
#include "game/mall/activities/ThiefStrategy.h"

#include "engine/core/FrameLoop.h"
#include "engine/core/ScopeExit.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "game/mall/activities/ActivityDraws.h"
#include "game/mall/activities/ThiefCharacter.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/objects/OldCashBox.h"
#include "game/mall/shops/Shop.h"

namespace Tidewell {
namespace {

std::vector<CurrencyStack*> ReachablePilesOf(const Shop& shop) {
  std::vector<CurrencyStack*> piles;
  // Piles without an interaction point are left out because MoveToStack reads that point's
  // position without a check.
  for (const OldCashBox* cashBox : shop.CashBoxes())
    if (cashBox->CurrencyStack().AIInteractionPoint()) piles.push_back(&cashBox->CurrencyStack());
  return piles;
}

}  // namespace

const IConditionData& ThiefStrategy::Condition() const { return Config().ThiefConfigModel.ActivateCondition; }

Task<ThiefStrategy::Result> ThiefStrategy::LoadActivity() {
  throw std::logic_error("ThiefStrategy is not support loading from profiles");
}

void ThiefStrategy::Dispose() {
  BaseActivityStrategy::Dispose();
  EndWatches();
}

Task<ThiefStrategy::Result> ThiefStrategy::StartActivity() {
  const Ref<CurrencyStack> pile = ChoosePile();
  if (!pile) co_return Result::Failed;
  const Ref<ThiefCharacter> thief = &Level().ThiefCharacter();
  SetTriggerActivityPoint(&thief->Owner());
  thief->ConfigureThief(Random::Pick(Level().ThiefStartPoints())->Position(), *pile);
  co_await ShowFollowingArrow(thief);
  LogStarted(thief->CurrentPosition());

  // A thief who is caught on the way still walks to the pile.
  const Completion<> caught = StartCatchWatch(*thief);
  co_await thief->MoveToStack(LifeToken(), Config().ThiefConfigModel.DurationInteraction);
  // MoveToStack returns normally when cancelled, so the token is checked by hand. WasCancelled
  // keeps a cancellation during the block from leaving the method, so the cleanup below still
  // runs.
  if (!caught.IsSet() && !LifeToken().IsCancelled()) co_await WasCancelled(BlockUntilCaught(pile, caught));

  EndWatches();
  SetTriggerActivityPoint(nullptr);
  thief->CompleteActivity();
  // A disposed event fails even if the thief was caught. The arrow needs no hiding on this path
  // after a cancellation, as Dispose does that.
  if (!caught.IsSet() || LifeToken().IsCancelled()) co_return Result::Failed;
  PayReward(thief->CurrentPosition());
  HideArrow();
  LogFinished(Result::Success, thief->CurrentPosition());
  co_return Result::Success;
}

CurrencyStack* ThiefStrategy::ChoosePile() const {
  std::vector<Shop*> shops = Level().Shops();
  // Shops without a reachable pile go first, so the second draw below has something to pick from.
  std::erase_if(shops, [](const Shop* shop) { return ReachablePilesOf(*shop).empty(); });
  return shops.empty() ? nullptr : Random::Pick(ReachablePilesOf(*Random::Pick(shops)));
}

Task<> ThiefStrategy::ShowFollowingArrow(Ref<ThiefCharacter> thief) {
  const Ref<ActivityArrow> arrow = co_await LoadArrow().Until(LifeToken());
  // Set once before the sampling starts, so the arrow begins at the thief and not at a position
  // from an earlier run.
  _thiefPosition = thief->CurrentPosition();
  _positionSampling =
      FrameLoop::Get().EveryUpdate.Subscribe([this, thief] { _thiefPosition = thief->CurrentPosition(); });
  arrow->Initialize(_thiefPosition, Type());
  ShowArrow(*arrow);
}

Completion<> ThiefStrategy::StartCatchWatch(ThiefCharacter& thief) {
  const float seconds = Config().ThiefConfigModel.DurationInteraction;
  const Ref<ThiefBubble> bubble = &thief.Bubble();
  Completion<> caught;
  // Captures by copy, because the subscription outlives this method.
  _interactionSubscription = thief.RxIsPlayerInteracting().Subscribe([=, this](bool isInteracting) {
    if (caught.IsSet()) return;  // the bubble stays full for the rest of the walk
    // Both entering and leaving drop the running countdown, so time beside the thief does not add
    // up. With 4 seconds, leaving after 3 takes the bubble from 0.75 back to 0, and the next visit
    // needs the full 4.
    _catchCountdown.Dispose();
    if (!isInteracting) return bubble->FillBubbleInTime(seconds);
    _catchCountdown = _inGameTimer->StartTimer(
        seconds, [caught = caught]() mutable { caught.TrySet(); },
        [bubble](float remaining) { bubble->FillBubbleInTime(remaining); });
  });
  return caught;
}

Task<> ThiefStrategy::BlockUntilCaught(Ref<CurrencyStack> pile, Completion<> caught) {
  const MaterialBlinkVfxData& blink = Config().ThiefConfigModel.BlinkVfxData;
  pile->ChangeStateByThief(true, blink);
  // Frees the pile however the wait below ends, by a catch or by cancellation.
  const ScopeExit unblock([&] { pile->ChangeStateByThief(false, blink); });
  Audio().PlaySound(ActivitySounds::ThiefSneaks);
  co_await caught.Get(LifeToken());
}

void ThiefStrategy::EndWatches() {
  _positionSampling.Dispose();
  _interactionSubscription.Dispose();
  _catchCountdown.Dispose();
}

void ThiefStrategy::PayReward(glm::vec3 position) {
  const int gems = DrawBelow(Config().ThiefConfigModel.MinGemsReward, Config().ThiefConfigModel.MaxGemsReward);
  OfferInterstitial(AdsOrigins::THIEF_COMPLETED, "thief");
  Audio().PlaySound(GameSounds::VipSuccessfullyFinished);
  // A draw of zero skips the payment, but the event still counts as a success.
  if (gems > 0) PayCrystals(gems, {"thief", ""}, position);
}

}  // namespace Tidewell
