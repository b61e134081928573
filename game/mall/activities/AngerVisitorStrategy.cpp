#include "game/mall/activities/AngerVisitorStrategy.h"

#include "engine/core/ScopeExit.h"
#include "framework/services/audio/AudioService.h"
#include "framework/services/audio/ScopedSound.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/util/MaterialBlinkVfxController.h"
#include "game/mall/activities/ActivityDraws.h"
#include "game/mall/activities/UniqueActivitiesConfig.h"
#include "game/mall/level/LevelDecorator.h"
#include "game/mall/shops/Shop.h"
#include "game/mall/staff/ShopStaffManager.h"
#include "game/ui/bubbles/FillableBubble.h"

namespace Tidewell {

// Turns visitors in a shop's queue dissatisfied, one after another and each for a while. Dispose reverts them all.
class AngerVisitorStrategy::DissatisfiedVisitors : public Object {
 public:
  DissatisfiedVisitors(Shop& shop, float minInterval, float maxInterval)
      : _shop(&shop), _minIntervalToNextVisitor(minInterval), _maxIntervalToNextVisitor(maxInterval) {}

  void RunDissatisfied(float duration) { RunDissatisfiedAsync(duration).CancelWith(_lifeCycleCts).Forget(); }

  void Dispose() {
    _lifeCycleCts.Cancel();
    for (const auto& character : std::exchange(_dissatisfied, {}))
      if (character->IsAlive()) character->StopShowDissatisfied();
  }

 private:
  Task<> RunDissatisfiedAsync(float duration) {
    while (true) {
      co_await Seconds(Random::Range(_minIntervalToNextVisitor, _maxIntervalToNextVisitor));
      std::vector<VisitorCharacter*> candidates;
      for (const auto& visitor : _shop->VisitorsQueueReadOnly())
        if (visitor->CurrentState() == VisitorState::InQueueToCashbox && !visitor->Character().IsDissatisfied())
          candidates.push_back(&visitor->Character());
      if (!candidates.empty()) ShowFor(Random::Pick(candidates), duration).Forget();
    }
  }

  Task<> ShowFor(Ref<VisitorCharacter> character, float duration) {
    character->ShowDissatisfied();
    _dissatisfied.push_back(character);
    co_await Seconds(duration, _lifeCycleCts);
    std::erase(_dissatisfied, character);
    character->StopShowDissatisfied();
  }

  const Ref<Shop> _shop;
  const float _minIntervalToNextVisitor;
  const float _maxIntervalToNextVisitor;
  std::vector<Ref<VisitorCharacter>> _dissatisfied;
  CancellationSource _lifeCycleCts;
};

void AngerVisitorStrategy::Construct(VibrationBridge& vibrationBridge,
                                     AngerVisitorServicesContainer::Factory& serviceContainerFactory) {
  _vibrationBridge = vibrationBridge;
  _serviceContainerFactory = &serviceContainerFactory;
}

const IConditionData& AngerVisitorStrategy::Condition() const {
  return Config().ActivityAngerConfig.ActivateAngerCondition;
}

void AngerVisitorStrategy::ThisDebugLog(const std::string& methodSource, const std::string& message) const {
  if (Config().ActivityAngerConfig.IsDebugLog) Log::Info("[AngerVisitorStrategy]:" + methodSource + ": " + message);
}

// ---- choosing the visitor

Task<AngerVisitorStrategy::Result> AngerVisitorStrategy::StartActivity() {
  const std::vector<Shop*> shops = GetAllTargetShops();
  if (shops.empty()) {
    Log::Warning("AngerVisitorStrategy:DoAction: Not found any shops, marked activity completed");
    co_return Result::Failed;
  }
  const Ref<Shop> shop = Random::Pick(shops);
  const Ref<ShopVisitorModel> visitor = co_await WaitForQueuedVisitor(shop);
  ThisDebugLog("DoAction", "Visitor in shop " + shop->Owner().Name() + " founded");
  ThisDebugLog("DoAction", "Wait visitor start interact with cashbox");
  // Resumes inside the change of state, so the cash box is locked before this visitor can pay.
  co_await visitor->CurrentState().WaitFor(VisitorState::InteractingWithCashbox, LifeToken());
  co_await DoAction(shop, &visitor->Character());
  co_return Result::Success;
}

std::vector<Shop*> AngerVisitorStrategy::GetAllTargetShops() const {
  const auto hasCashBox = [](const Shop* shop) {
    return !shop->GetPurchasedShopObjects(ShopElementType::Cashbox).empty();
  };
  const auto hasWorker = [](const Shop* shop) { return shop->StaffManager().WorkerSpawnedCount() > 0; };
  std::vector<Shop*> shops = Level().Shops();
  if (std::ranges::none_of(shops, hasCashBox))
    Log::Warning("AngerVisitorStrategy:GetAllTargetShops: No built cash box was found");
  else if (std::ranges::none_of(shops, hasWorker))
    Log::Warning("AngerVisitorStrategy:GetAllTargetShops: No workers found");
  std::erase_if(shops, [&](const Shop* shop) { return !hasCashBox(shop) || !hasWorker(shop); });
  return shops;
}

Task<Ref<ShopVisitorModel>> AngerVisitorStrategy::WaitForQueuedVisitor(Ref<Shop> shop) {
  Completion<Ref<ShopVisitorModel>> found;
  Subscriptions watches;
  const auto watch = [&](const Ref<ShopVisitorModel>& visitor) {
    watches += visitor->CurrentState().Subscribe([found, visitor](VisitorState state) mutable {
      if (state == VisitorState::InQueueToCashbox) found.TrySet(visitor);
    });
  };
  for (const auto& visitor : shop->VisitorsQueueReadOnly()) watch(visitor);
  // A visitor joins the queue before it walks there, so this never resumes the task while `watches` is in use.
  watches += shop->VisitorsQueueReadOnly().Added().Subscribe([&](const auto& added) { watch(added.Item); });
  ThisDebugLog("DoAction", "Wait visitor on cash box in this shop");
  co_return co_await found.Get(LifeToken());
}

// ---- anger and calming

Task<> AngerVisitorStrategy::DoAction(Ref<Shop> shop, Ref<VisitorCharacter> character) {
  const ActivityAngerConfigInfo& config = Config().ActivityAngerConfig;
  SceneObject& body = character->Owner();
  ThisDebugLog("DoAction", "Start visitor angry");
  Audio().PlaySound(GameSounds::AngryCustomerAppear);
  const ScopedSound grumbling(Audio(), GameSounds::AngryCustomerLoop);
  shop->LockInteractWithCashbox();
  character->ShowAngry();
  const auto blink =
      New<MaterialBlinkVfxController>(config.BlinkVfxData, std::vector{character->CharacterMeshObject()});
  const Weak<SceneObject> particles = Instantiate(config.AngryParticlesPrefab, &body);

  const auto dissatisfied =
      New<DissatisfiedVisitors>(*shop, config.MinIntervalToNextVisitor, config.MaxIntervalToNextVisitor);
  const ScopeExit revertDissatisfied([&] { dissatisfied->Dispose(); });
  dissatisfied->RunDissatisfied(config.DurationDissatisfied);

  const glm::vec3 position = body.Position();
  SetTriggerActivityPoint(&body);
  const Ref<AngerVisitorServicesContainer> container =
      &_serviceContainerFactory->Create(config.AngerVisitorServicesContainerPrefab, body, config.BubbleIcon);
  co_await ShowArrowAt(position);
  LogStarted(position);

  co_await WaitAndInteractWithPlayerCharacter(container);
  SetTriggerActivityPoint(nullptr);
  PayReward(position);
  HideArrow();
  LogFinished(Result::Success, position);

  container->Owner().Destroy();
  character->HideAllIndicators();
  character->StopShowAngry();
  if (particles) particles->Destroy();
  blink->Dispose();
  DestroyAfter(Instantiate(config.AngryEndedParticlesPrefab, &body), config.AngryEndedParticlesDuration).Forget();
  shop->UnlockInteractWithCashbox();
}

Task<> AngerVisitorStrategy::WaitAndInteractWithPlayerCharacter(Ref<AngerVisitorServicesContainer> container) {
  const auto vibrate = [this] {
    if (_vibrationBridge) _vibrationBridge->PerformVibration(VibrationPlacement::Activities);
  };
  const Subscription entries = container->TriggerTransmitter().PlayerEnteredTrigger().Subscribe(vibrate);
  // Also when the wait is cancelled, by which time the services may be gone.
  const ScopeExit announceEnd([&, audio = Weak(&Audio())] {
    vibrate();
    if (audio) audio->PlaySound(GameSounds::VipSuccessfullyFinished);
  });
  co_await WaitForPlayerToStay(&container->TriggerTransmitter(), &container->StatusBubble(),
                               Config().ActivityAngerConfig.DurationInteractionTriggerWithAngry);
}

void AngerVisitorStrategy::PayReward(glm::vec3 position) {
  const ActivityAngerConfigInfo& config = Config().ActivityAngerConfig;
  const int gems = DrawBelow(config.MinGemsReward, config.MaxGemsReward);
  OfferInterstitial(AdsOrigins::ANGER_COMPLETED, "anger_visitor");
  PayCrystals(gems, {"angry_visitor", "", position}, position);
}

}  // namespace Tidewell
