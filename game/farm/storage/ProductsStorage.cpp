/*
 * Keeps the count of one product in a saved property and shows it through models, a counter and a
 * collider. Initialize binds that property and has to run before anything is added or taken.
 * Taking lowers the count first, then waits for the holder and puts the product back if the
 * transfer fails. Adding raises the count first and then flies in a model. Both go through
 * TryAddProductInternal, and UpdateView brings the visuals in line with the count afterwards.
 */
#include "game/farm/storage/ProductsStorage.h"

#include "engine/motion/ModelView.h"
#include "engine/physics/Physics.h"
#include "engine/ui/widgets/Image.h"
#include "engine/world/World.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/BaseCharacterWithProductHolder.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/storage/ShownProducts.h"
#include "game/farm/storage/StorageProviderHelper.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/interactive/objects/ContainersCounter.h"
#include "game/interactive/objects/ShopObjectExtensions.h"

namespace Tidewell {

void ProductsStorage::DescribeFields(FieldList<ProductsStorage>& f) {
  FIELD(_modelRootObject).Required().Tip("bounces when a product is taken");
  FIELD(_productStackRootObject).Required().Tip("parent of the products that fly in");
  FIELD(_interactionPoint).Required();
  FIELD(_playerTrigger).Required();
  FIELD(_capacityCounter).Required();
  FIELD(_productIcon).Required();
  FIELD(_productObjects).Required().Tip("product models, shown in order as it fills");
  FIELD(_animationConfig);
  FIELD(_cameraRotationConfig);
}

void ProductsStorage::Construct(Container& container, CommonProfile& commonProfile) {
  _container = &container;
  _commonProfile = &commonProfile;
}

void ProductsStorage::Initialize(const std::string& storageId, const std::string& productId,
                                 StorageProviderHelper& storageProvider, PlayerProgressProfile& progressProfile,
                                 const ProductsConfig& productsConfig) {
  _storageId = storageId;
  _productId = productId;
  _progressProfile = &progressProfile;
  _storageProvider = &storageProvider;
  _productsConfig = &productsConfig;
  _initialPos = Owner().Position();
  _capacityCounter->Owner().SetRotation(_cameraRotationConfig->Rotation());
  _playerEntered = _playerTrigger->LetPlayerWorkAt(*this);
  // Binds the count to the entry saved under this id. It has to precede UpdateView, which
  // dereferences it.
  _fillState = &progressProfile.InteractiveObjectsFillStates[storageId];
  ShownProducts::InitProductMeshesAndIcons(_productObjects, *_productIcon, _productId, productsConfig);
  UpdateView();
  // Registered last, so the provider is handed a storage whose count, product and view are already
  // set.
  _storageProvider->RegisterStorage(*this);
}

void ProductsStorage::Dispose() {
  // Null if Initialize never ran, in which case there is nothing to unregister.
  if (_storageProvider) _storageProvider->UnregisterStorage(*this);
  _playerEntered.Dispose();
}

const std::string& ProductsStorage::ProductIcon() const { return _productIcon->Icon(); }

// ---- taking

bool ProductsStorage::CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const {
  // The null test on _fillState comes before the read, so a storage that is not yet initialized
  // refuses the character.
  return IsAlive() && Owner().IsActiveInHierarchy() && _occupied.IsOpenTo(character) && _fillState && *_fillState > 0 &&
         character.ProductsHolder().CanAddProduct(_productId);
}

SceneObject* ProductsStorage::FindRefusalSign(const BaseCharacterWithProductHolder& player) const {
  // An empty storage shows itself, and who stands at one is mostly on his way to the plot beside it.
  const bool hasProducts = _fillState && *_fillState > 0;
  return hasProducts && player.ProductsHolder().CarriesOtherThan(_productId) ? &_capacityCounter->Owner() : nullptr;
}

Task<> ProductsStorage::InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) {
  if (!token.IsCancelled()) co_await GiveProductToCharacterAsync(&character->ProductsHolder(), token);
}

Task<> ProductsStorage::GiveProductToCharacterAsync(Ref<BaseProductsHolder> holder, CancellationToken token) {
  // Checked again because another character may have taken the last product since
  // CanInteractWithWorker was asked.
  if (*_fillState <= 0) co_return;
  // The product is reserved before the co_await. With 1 left, the first taker brings the count to
  // 0 and a second one stops at the test above, even while the first transfer is still running.
  TryAddProductInternal(_productId, -1);
  UpdateView();
  _productCollected.Send();
  const glm::vec3 origin = TopPosition();
  ShopObjectExtensions::BounceOnProductReceivedOrTaken(_modelRootObject.Get(), _bounceOnProductTakenTween, *holder);
  // The callback may run after this storage is gone, hence the weak reference. It also owns
  // `taken`, which therefore lives as long as the callback does.
  const bool isTaken = co_await holder->AddProductAsync(
      _productId, origin, token,
      [self = Weak(this), taken = New<TakenProduct>(_progressProfile->TakenProducts, _storageId)] {
        if (self) self->ReturnProduct();
      });
  // The transfer was cancelled while the holder was still busy with the previous product: undo the decrement.
  if (!isTaken && IsAlive()) ReturnProduct();
}

PlayerActionEvent ProductsStorage::GetPlayerInteractionEvent(int totalInteractions) const {
  return PlayerActionEvent("Get products from storage", _productId, totalInteractions, _initialPos,
                           _commonProfile->LevelNumber());
}

// ---- adding

bool ProductsStorage::TryAddProductInternal(const std::string& productId, int count) {
  // A foreign product leaves the count untouched. `count` may be negative and no lower bound is
  // applied here, so whoever subtracts must first check that enough is left.
  if (productId != _productId) {
    Log::Error("[" + Owner().Name() + "] Cannot add product " + productId + ", expected " + _productId);
    return false;
  }
  *_fillState = *_fillState + count;
  return true;
}

void ProductsStorage::AddProduct(const std::string& productId, int count) {
  if (TryAddProductInternal(productId, count)) UpdateView();
}

Task<> ProductsStorage::AddProductAsync(std::string productId, int count, glm::vec3 originPosition,
                                        CancellationToken token) {
  if (!TryAddProductInternal(productId, count)) co_return;
  const ProductInfo* info = _productsConfig->TryGetProductInfoById(productId);
  if (!info) {
    CoreLogger::Log("ProductsStorage_" + Owner().Name(), "No product info found for " + productId);
    co_return;
  }
  const Ref<SceneObject> product =
      info->GetProductPrefab().Instantiate(*_container, _productStackRootObject.Get(), Place{originPosition});
  // The count is already raised, so the flight ends at the place of the last product added: 2 plus
  // 3 makes 5, which is index 4. The callback holds a reference to the flying model and destroys
  // it on completion.
  if (product) co_await AnimateProductAdd(product, TopPosition(), token, [product] { product->Destroy(); });
  // The view waits for the flight, so the stack grows when the product lands; a take in the
  // meantime refreshes it earlier. The storage may have been destroyed during the wait.
  if (IsAlive()) UpdateView();
}

Task<> ProductsStorage::AnimateProductAdd(Ref<SceneObject> product, glm::vec3 endPosition, CancellationToken token,
                                          std::function<void()> onComplete) {
  constexpr int Subdivisions = 5;
  // Both ends are converted to the stack root's local space, because the tween moves the product
  // locally under that parent.
  const glm::vec3 start = _productStackRootObject->ToLocal(product->Position());
  const glm::vec3 end = _productStackRootObject->ToLocal(endPosition);
  // The middle point is halfway between the ends, raised by the curve height. With start y 0, end
  // y 2 and height 3, it lies at y 4.
  const glm::vec3 path[] = {start, (start + end) / 2.0f + glm::vec3(0, _animationConfig->MovementCurveHeight, 0), end};
  product->SetLocalPosition(start);
  co_await Tween::MoveAlongLocal(*product, path, _animationConfig->MovementDuration, Subdivisions)
      .SetEase(_animationConfig->MovementEase)
      .OnComplete(std::move(onComplete))
      .Until(std::move(token));
}

// ---- view

glm::vec3 ProductsStorage::TopPosition() const {
  // The last product has index count - 1, which PositionOf clamps: 12 products on 8 models ask for
  // index 11 and get 7, and an empty storage asks for -1 and gets 0.
  return ShownProducts::PositionOf(_productObjects, *_fillState - 1, Owner());
}

void ProductsStorage::UpdateView() {
  ShownProducts::Show(_productObjects, *_fillState);
  _capacityCounter->UpdateView(*_fillState);
  // Acts only when the collider disagrees with the count. Emptying opens the storage at once,
  // whereas filling waits, so that it does not turn solid around someone standing on it.
  if (auto* solid = Owner().Get<Collider>(); solid && solid->IsEnabled() != (*_fillState > 0)) {
    if (*_fillState > 0)
      StartTask(BecomeSolidOnceNobodyIsOnIt());
    else
      solid->SetEnabled(false);
  }
}

bool ProductsStorage::IsSomebodyOnIt() const {
  constexpr float Reach = 2;
  const auto& solid = *Owner().Get<Collider>();
  // The circle query narrows the candidates, then Overlap tests the actual shapes. Colliders that
  // do not report IsMoving are ignored, so fixed neighbours cannot hold up the wait.
  return std::ranges::any_of(World::Current().GetPhysics().InCircle(solid.Center(), Reach), [&](const Collider* other) {
    return other->IsMoving() && Physics::Overlap(*other, solid);
  });
}

Task<> ProductsStorage::BecomeSolidOnceNobodyIsOnIt() {
  // Keeps a single waiter. While somebody stands here the collider stays disabled, so every
  // UpdateView with stock starts this task again.
  if (std::exchange(_isWaitingToBecomeSolid, true)) co_return;
  while (IsSomebodyOnIt()) co_await NextFrame();
  _isWaitingToBecomeSolid = false;
  // The count is read anew, because the last product may have been taken during the wait; the
  // collider then stays off.
  Owner().Get<Collider>()->SetEnabled(*_fillState > 0);
}

}  // namespace Tidewell
