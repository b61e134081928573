#include "game/mall/objects/TrashCan.h"

#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"

namespace Tidewell {

void TrashCan::DescribeFields(FieldList<TrashCan>& f) {
  f.Base<BaseShopObject>();
  FIELD(_playerTrigger).Required();
  FIELD(_trashParticles);
  FIELD(_trashParticlesPosition).Tip("parent of the particles");
}

void TrashCan::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  BaseShopObject::Initialize(shopObjectParent, progressId);
  InteractWithPlayerIn(*_playerTrigger);
}

bool TrashCan::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return BaseShopObject::CanInteractWithWorker(character) && character.ProductsHolder().ProductsCount() > 0;
}

PlayerActionEvent TrashCan::GetPlayerInteractionEvent(int) const {
  return MakePlayerActionEvent("Throw items in trash can", ProgressId(), _lastThrownItemsCount);
}

Task<> TrashCan::InteractWithVisitorInternal(Ref<VisitorCharacter>, CancellationToken) {
  Log::Error("Visitors cannot interact with trash can!");
  return {};
}

Task<> TrashCan::InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  if (token.IsCancelled()) co_return;
  const Ref<BaseProductsHolder> holder(&character->ProductsHolder());
  _lastThrownItemsCount = holder->ProductsCount();
  co_await holder->ClearProductsAsync(Owner().Position(), token);
  if (token.IsCancelled() || !IsAlive()) co_return;
  BounceModel(_bounceOnProductReceivedTween, *holder);
  PlayParticles(_trashParticles, _trashParticlesPosition.Get());
}

}  // namespace Tidewell
