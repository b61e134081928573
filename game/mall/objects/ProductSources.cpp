/*
 * Hands products to the player and workers, one for each step, from either a limited or an endless
 * supply. The base class fixes the order of set-up and leaves the stock to its subclasses through
 * virtual hooks. The automatic source keeps a visible stack and a saved count, which change
 * together, and refills them from a timed loop that runs until disposal. The infinite source has
 * no stock, so it simply starts a flight.
 */
#include "game/mall/objects/ProductSources.h"

#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/ProductsStack.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/interactive/objects/ShopObjectExtensions.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

// ---- BaseProductSource

void BaseProductSource::DescribeFields(FieldList<BaseProductSource>& f) {
  f.Base<BaseShopObject>();
  FIELD(_productId).Required();
  FIELD(_playerTrigger).Required();
}

void BaseProductSource::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  BaseShopObject::Initialize(shopObjectParent, progressId);
  InteractWithPlayerIn(*_playerTrigger);
  // Has to come before InitializeInternal, whose refill loop in the automatic source writes to the
  // record set here.
  InitCapacity(GetFillState(progressId, shopObjectParent.ProgressProfile()));
  InitializeInternal();
}

void BaseProductSource::Dispose() {
  BaseShopObject::Dispose();
  DisposeInternal();
}

ShopObjectProfileData& BaseProductSource::GetFillState(const std::string& progressId,
                                                       OldPlayerProgressProfile& progressProfile) {
  return progressProfile.ShopObjectFillStates[progressId];
}

bool BaseProductSource::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return BaseShopObject::CanInteractWithWorker(character) && character.ProductsHolder().CanAddProduct(_productId);
}

SceneObject* BaseProductSource::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // Looks at the hands alone, so a source that has run out shows no sign to a player with empty or
  // matching hands.
  return player.ProductsHolder().CarriesOtherThan(_productId) ? &ModelRootObject() : nullptr;
}

PlayerActionEvent BaseProductSource::GetPlayerInteractionEvent(int totalInteractions) const {
  return MakePlayerActionEvent("Get product from generator", _productId, totalInteractions);
}

Task<> BaseProductSource::InteractWithVisitorInternal(Ref<VisitorCharacter>, CancellationToken) {
  // CanInteractWithVisitor refuses every visitor, so this is reached only by a caller that skips
  // that check.
  Log::Error("Visitors cannot interact with products sources!");
  return {};
}

Task<> BaseProductSource::InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character,
                                                     CancellationToken token) {
  if (!token.IsCancelled()) co_await GiveProductAsync(&character->ProductsHolder(), token);
}

// ---- AutomaticProductSource

void AutomaticProductSource::DescribeFields(FieldList<AutomaticProductSource>& f) {
  f.Base<BaseProductSource>();
  FIELD(_productsStack).Required();
  FIELD(_startProductsValue).Range(0, 1000).Tip("products added at every set-up");
  FIELD(_timeToAddProductToStack).Range(0.01, 3600).Tip("seconds");
}

void AutomaticProductSource::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  // Must precede the base Initialize, which restores the saved products into this stack.
  _productsStack->Initialize(shopObjectParent.ProductsConfig());
  BaseProductSource::Initialize(shopObjectParent, progressId);
  // Comes after the base Initialize because each addition also raises the saved count. A
  // fractional value rounds up: 2.5 adds 3 products, as far as the stack has room.
  for (int i = 0; static_cast<float>(i) < _startProductsValue; ++i) AddProductToStack();
}

void AutomaticProductSource::InitCapacity(ShopObjectProfileData& fillState) {
  _fillState = &fillState;
  ShopObjectExtensions::RestoreStack(*_productsStack, ProductId(), fillState);
}

void AutomaticProductSource::InitializeInternal() { StartTask(Refill(_activityTokenSrc.Renew())); }

Task<> AutomaticProductSource::Refill(CancellationToken token) {
  while (true) {
    // The wait comes first, so an interval of 2 adds products at 2, 4 and 6 seconds. The loop has
    // no exit of its own: the wait throws once the token is cancelled.
    co_await Seconds(_timeToAddProductToStack, token);
    AddProductToStack();
  }
}

void AutomaticProductSource::AddProductToStack() {
  // A full stack refuses the product and the count stays as it is; the loop then tries again after
  // the next interval.
  if (_productsStack->AddProduct(ProductId())) _fillState->CurrentFill = _fillState->CurrentFill + 1;
}

bool AutomaticProductSource::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  return BaseProductSource::CanInteractWithWorker(character) && _productsStack->ProductsCount() > 0;
}

glm::vec3 AutomaticProductSource::GetLastProductPosition() const { return _productsStack->GetLastProductPosition(); }

Task<> AutomaticProductSource::GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) {
  const glm::vec3 origin = GetLastProductPosition();
  // The stock is reduced before the flight, so a second character cannot be given the same
  // product. If the stack has none, nothing is changed.
  if (!_productsStack->RemoveProduct(ProductId())) co_return;
  _fillState->CurrentFill = _fillState->CurrentFill - 1;
  BounceModel(_bounceOnProductTakenTween, *destinationHolder);
  // The callback puts the product back and raises the count again, so 5 goes to 4 and back to 5.
  // It holds the source weakly because the flight may outlast it.
  co_await destinationHolder->AddProductAsync(ProductId(), origin, std::move(token), [self = Weak(this)] {
    if (self) self->ReturnProductToStorage();
  });
}

// ---- InfiniteProductSource

Task<> InfiniteProductSource::GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) {
  // No callback is needed for a failed handover, since nothing was taken from a stock.
  co_await destinationHolder->AddProductAsync(ProductId(), GetLastProductPosition(), std::move(token));
}

}  // namespace Tidewell
