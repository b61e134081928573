// The part of Shopkeeper that attends to the mall's special events.
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/mall/activities/ThiefCharacter.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/mall/activities/VipCharacter.h"
#include "game/mall/objects/BaseShopObject.h"
#include "game/mall/shops/Shop.h"
#include "tests/play/mall/Shopkeeper.h"

namespace Tidewell {

bool Shopkeeper::AttendToEvent() {
  const IConcreteActivityStrategy* event = _view.Get<UniqueActivitiesManager>().TryGetActiveActivityStrategy();
  if (LetsEventPass(event) || !event) return false;

  const SceneObject& target = *event->TriggerActivityPoint();
  if (const auto* vip = target.Get<VipCharacter>()) return ServeVip(*vip);
  if (const auto* thief = target.Get<ThiefCharacter>(); thief && thief->RxIsMove()) return false;
  // It breaks only once it is free, and the visitor who has reserved it may be waiting at the cash desk.
  const auto* object = target.Get<BaseShopObject>();
  if (event->Type() == ActivityTypes::BrokenObject && object && object->CurrentState() != ShopObjectState::Broken)
    return false;
  const auto* zone = target.GetInChildren<CancellablePlayerTrigger>(false);
  return zone && Stand(*zone, "resolves " + EnumName(event->Type()));
}

bool Shopkeeper::LetsEventPass(const IConcreteActivityStrategy* event) {
  // A thief never leaves by himself. This is enough for the longest way and a while at the pile.
  constexpr double ThiefSeconds = 60;
  const ActivityTypes running = event ? event->Type() : ActivityTypes::None;
  const bool hasThiefStolen = _ignoredEvent == ActivityTypes::Thief && Time::Now() > _ignoredSince + ThiefSeconds;
  if (running != _ignoredEvent || hasThiefStolen) IgnoresOnce.erase(std::exchange(_ignoredEvent, ActivityTypes::None));

  if (!IgnoresOnce.contains(running)) return false;
  if (std::exchange(_ignoredEvent, running) != running) _ignoredSince = Time::Now();
  return true;
}

bool Shopkeeper::ServeVip(const VipCharacter& vip) {
  const BaseProductsHolder& hands = _view.Hands();
  const auto sources = vip.Owner().GetInParents<Shop>()->GetPurchasedShopObjects(ShopElementType::Generator);
  for (const auto& line : vip.TaskProgress()) {
    const int missing = line->Needed - line->Collected - line->InFlight;
    if (missing == 0) continue;
    if (hands.HasProduct(line->ProductId)) return Stand(vip, "serves the VIP");
    const BaseShopObject* source = FindSource(sources, line->ProductId);
    if (source && hands.ProductsCount() == 0) return Fetch(*source, missing);
  }
  return false;
}

}  // namespace Tidewell
