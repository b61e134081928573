/*
 * Moves products between characters' hands and a container, one at a time, and keeps the visible
 * contents in step with the saved fill. The base class decides who may interact and runs the
 * steps, while the two subclasses differ in how they show products and fly them in. Both read the
 * fill from the saved record, which InitCapacity has to set before anything changes it. Incoming
 * flights reserve room through `_productsInFlight`, so several carriers can fill at once without
 * exceeding the capacity.
 */
#include "game/mall/objects/ProductContainers.h"

#include "engine/core/ScopeExit.h"
#include "game/characters/carrying/ProductsStack.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/interactive/objects/ContainersCounter.h"
#include "game/interactive/objects/ShopObjectExtensions.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

// ---- BaseProductContainer

void BaseProductContainer::DescribeFields(FieldList<BaseProductContainer>& f) {
  f.Base<BaseShopObject>();
  FIELD(_productId);
  FIELD(_playerTrigger).Tip("where the player fills the container");
  FIELD(_queuePositions).Tip("the first is nearest to the container");
  FIELD(_visitorInteractionData);
}

void BaseProductContainer::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  BaseShopObject::Initialize(shopObjectParent, progressId);
  // The trigger is optional; without one, the player is not hooked up here and the container can
  // still serve workers and visitors.
  if (_playerTrigger) InteractWithPlayerIn(*_playerTrigger);
  // Indexing by the progress id ties the contents to the saved record, so two containers with the
  // same id would share one fill.
  InitCapacity(shopObjectParent.ProgressProfile().ShopObjectFillStates[progressId]);
}

bool BaseProductContainer::CanInteractWithVisitor(const VisitorCharacter& visitor) const {
  return BaseShopObject::CanInteractWithVisitor(visitor) && visitor.ProductsHolder().CanAddProduct(ProductId()) &&
         CanGiveProductToVisitor();
}

bool BaseProductContainer::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return CanBeFilledByWorker(character) && character.ProductsHolder().HasProduct(ProductId());
}

SceneObject* BaseProductContainer::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  const BaseProductsHolder& hands = player.ProductsHolder();
  // With room left, the player is refused for carrying something else; when full, for carrying
  // this very product. A full container shows no sign to a player who carries only other things.
  const bool isRefused = CanBeFilledWithProduct() ? hands.CarriesOtherThan(ProductId()) : hands.HasProduct(ProductId());
  // The base check is called by name because this class's own CanInteractWithWorker also demands
  // room, and would hide the sign of a full container.
  return isRefused && BaseShopObject::CanInteractWithWorker(player) ? &ModelRootObject() : nullptr;
}

std::string BaseProductContainer::RefusalText(const BaseCharacterWithProductHolder& player) const {
  return player.ProductsHolder().HasProduct(ProductId()) ? "Full" : "Not for here";
}

bool BaseProductContainer::CanBeFilledByWorker(const BaseCharacterWithProductHolder& character) const {
  return BaseShopObject::CanInteractWithWorker(character) && CanBeFilledWithProduct();
}

PlayerActionEvent BaseProductContainer::GetPlayerInteractionEvent(int totalInteractions) const {
  return MakePlayerActionEvent("Fill container with product", ProductId(), totalInteractions);
}

Task<> BaseProductContainer::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  co_await BaseShopObject::InteractWithVisitorInternal(visitor, token);
  // The token and the container are checked again, since either may have changed during the wait.
  // If another visitor took the last product meanwhile, GiveProductAsync ends without giving one.
  if (!token.IsCancelled() && IsAlive()) co_await GiveProductAsync(&visitor->ProductsHolder(), token);
}

Task<> BaseProductContainer::InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character,
                                                        CancellationToken token) {
  if (token.IsCancelled()) co_return;
  // The token is not passed on, so a cancellation after this point neither stops the flight nor
  // suppresses the signal.
  if (co_await FillWithProductAsync(&character->ProductsHolder())) _productFilled.Send();
}

Task<> BaseProductContainer::GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) {
  if (CurrentFill() < 1) co_return;
  // Read before GiveProduct, which lowers the fill and so changes which product is last.
  const glm::vec3 origin = GetLastProductPosition();
  GiveProduct();
  co_await destinationHolder->AddProductAsync(ProductId(), origin, std::move(token));
}

// ---- ManualProductsContainer

void ManualProductsContainer::DescribeFields(FieldList<ManualProductsContainer>& f) {
  f.Base<BaseProductContainer>();
  FIELD(_productObjects).Required().Tip("one for each slot, in the order of filling");
  FIELD(_capacityCounter);
}

void ManualProductsContainer::InitCapacity(ShopObjectProfileData& capacityState) {
  _capacityState = &capacityState;
  // A saved fill above the number of slots is cut down and saved again: 8 with 5 slots becomes 5.
  SetFill(std::min(CurrentFill(), MaxCapacity()));
}

int ManualProductsContainer::CurrentFill() const { return _capacityState ? _capacityState->CurrentFill.Get() : 0; }

void ManualProductsContainer::SetFill(int fill) {
  // Slots fill from index 0, so a fill of 2 out of 4 shows slots 0 and 1 and hides 2 and 3.
  for (int slot = 0; slot < MaxCapacity(); ++slot) _productObjects[slot]->SetActive(slot < fill);
  if (_capacityCounter) _capacityCounter->UpdateView(fill, MaxCapacity());
  _capacityState->CurrentFill = fill;
}

void ManualProductsContainer::GiveProduct() {
  if (CurrentFill() > 0) SetFill(CurrentFill() - 1);
}

glm::vec3 ManualProductsContainer::GetLastProductPosition() const {
  // An empty container answers with the first slot. At least one slot must be authored, or `at`
  // throws.
  return _productObjects.at(std::max(CurrentFill() - 1, 0))->Position();
}

Task<bool> ManualProductsContainer::FillWithProductAsync(Ref<BaseProductsHolder> sourceHolder) {
  if (!CanBeFilledWithProduct()) co_return false;
  // Skips slots that earlier flights are heading for: with 2 products inside and 1 in flight, this
  // one aims at index 3. The check above keeps the index within the list.
  const glm::vec3 slot = _productObjects[CurrentFill() + _productsInFlight]->Position();
  ++_productsInFlight;
  // Gives the reserved place back on each way out, also when the removal fails.
  const ScopeExit endFlight([this] { --_productsInFlight; });
  if (!co_await sourceHolder->RemoveProductAsync(ProductId(), slot, {}) || !IsAlive()) co_return false;
  BounceModel(_bounceOnProductReceiveTween, *sourceHolder);
  // From the fill as it is now: products may have come and gone during the flight.
  SetFill(CurrentFill() + 1);
  co_return true;
}

// ---- StackProductsContainer

void StackProductsContainer::DescribeFields(FieldList<StackProductsContainer>& f) {
  f.Base<BaseProductContainer>();
  FIELD(_productsStack).Required();
}

void StackProductsContainer::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  // The stack needs its config first, because the base Initialize calls InitCapacity, which
  // restores products into it.
  _productsStack->Initialize(shopObjectParent.ProductsConfig());
  BaseProductContainer::Initialize(shopObjectParent, progressId);
}

void StackProductsContainer::InitCapacity(ShopObjectProfileData& capacityState) {
  _capacityState = &capacityState;
  ShopObjectExtensions::RestoreStack(*_productsStack, ProductId(), capacityState);
}

int StackProductsContainer::CurrentFill() const { return _capacityState ? _capacityState->CurrentFill.Get() : 0; }

int StackProductsContainer::MaxCapacity() const { return _productsStack->MaxProductsCapacity(); }

void StackProductsContainer::GiveProduct() {
  // The saved fill drops only if the stack really gave up a product, so the two cannot drift apart
  // here.
  if (CurrentFill() > 0 && _productsStack->RemoveProduct(ProductId())) _capacityState->CurrentFill = CurrentFill() - 1;
}

glm::vec3 StackProductsContainer::GetLastProductPosition() const { return _productsStack->GetLastProductPosition(); }

Task<bool> StackProductsContainer::FillWithProductAsync(Ref<BaseProductsHolder> sourceHolder) {
  const glm::vec3 origin = sourceHolder->GetLastProductPosition();
  // Room is tested first, so a full container leaves the carrier's hands untouched. Unlike the
  // manual container, the product leaves the hands at once and this container's stack runs the
  // flight.
  if (!CanBeFilledWithProduct() || !sourceHolder->RemoveProduct(ProductId())) co_return false;
  ++_productsInFlight;
  const ScopeExit endFlight([this] { --_productsInFlight; });
  if (!co_await _productsStack->AddProductAsync(ProductId(), origin, {}) || !IsAlive()) co_return false;
  // The fill is read after the landing: if it was 3 at the start and a visitor took one during the
  // flight, the result is 3, not 4.
  _capacityState->CurrentFill = CurrentFill() + 1;
  co_return true;
}

}  // namespace Tidewell
