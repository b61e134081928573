/*
 * Keeps the list of carried products in step with their scene objects. TryAddProduct and
 * TryTakeProduct change the list, call the hooks and update the indicator in one go; the
 * animations run around these changes. AddProductAsync, ClearProducts and the two throwing
 * operations wait for the shared busy flag, while AddProduct and the removals of single products
 * do not, so the list can change during a running animation. Initialize has to run before the
 * first add, which reads the products config.
 */
#include "game/characters/carrying/BaseProductsHolder.h"

#include "engine/motion/Tween.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/config/ProductsConfig.h"

#include <array>

namespace Tidewell {
namespace {

constexpr int ArcSubdivisions = 5;

// Raises the midpoint by `height`: from (0,0,0) to (2,0,0) with height 1, the middle point is
// (1,1,0).
std::array<glm::vec3, 3> Arc(glm::vec3 start, glm::vec3 end, float height) {
  return {start, (start + end) / 2.0f + glm::vec3(0, height, 0), end};
}

}  // namespace

// RAII lock that serializes the add and clear animations.
class BaseProductsHolder::Turn {
 public:
  // Does not wait by itself: the caller first has to see the flag cleared. The destructor clears
  // it unconditionally, so turns must not be nested.
  explicit Turn(BaseProductsHolder& holder) : _isBusy(holder._isWaitUnlockInteractionAsync) { _isBusy = true; }
  ~Turn() { _isBusy = false; }

 private:
  bool& _isBusy;
};

void BaseProductsHolder::Initialize(const Tidewell::ProductsConfig& productsConfig) {
  // Also keeps a second call from resetting the capacity and subscribing again.
  if (_productsConfig) return;
  _productsConfig = &productsConfig;
  SetMaxProductsCapacity(DefaultMaxProductsCapacity());
  _countSubscription = ProductsCountObservable().Subscribe([this](std::size_t count) {
    if (count == 0) _isReturnableProducts = false;
  });
}

// ---- queries

int BaseProductsHolder::GetCountProducts(const std::string& productId) const {
  // Includes products that are being thrown, which FindProduct skips, until ThrowProducts takes
  // them off the list.
  return static_cast<int>(std::count_if(_currentProducts.begin(), _currentProducts.end(),
                                        [&](auto& product) { return product->ID == productId; }));
}

const std::string& BaseProductsHolder::LastProductId() const {
  // Static, so that the returned reference stays valid for an empty holder.
  static const std::string none;
  return _currentProducts.IsEmpty() ? none : _currentProducts.Items().back()->ID;
}

bool BaseProductsHolder::CanAddProduct(const std::string& productId) const {
  return ProductsCount() < _maxProductsCapacity &&
         (_canAddDifferentProducts || _currentProducts.IsEmpty() || productId == LastProductId());
}

// A holder of a single kind looks at its top product only. Otherwise the oldest match wins: with
// A, B, A, a search for A finds the bottom one.
Ref<BaseProductsHolder::ProductInHandModel> BaseProductsHolder::FindProduct(const std::string& productId) const {
  const auto isIt = [&](const Ref<ProductInHandModel>& product) {
    return product->ID == productId && !product->IsThrown;
  };
  const auto& products = _currentProducts.Items();
  if (!_canAddDifferentProducts) return !products.empty() && isIt(products.back()) ? products.back() : nullptr;
  const auto found = std::find_if(products.begin(), products.end(), isIt);
  return found != products.end() ? *found : nullptr;
}

glm::vec3 BaseProductsHolder::GetLastProductPosition() const {
  return _currentProducts.IsEmpty() ? _productsRoot->Position()
                                    : _currentProducts.Items().back()->ProductObj->Position();
}

void BaseProductsHolder::SetMaxProductsCapacity(int capacity) {
  _maxProductsCapacity = capacity;
  UpdateVisuals();
}

void BaseProductsHolder::UpdateVisuals() { MaxIndicatorSetActive(ProductsCount() == _maxProductsCapacity); }

void BaseProductsHolder::MaxIndicatorSetActive(bool isActive) {
  if (!_maxIndicator)
    return CoreLogger::Warning("ProductsHolder-" + Owner().Name(), "Attempt to update null MAX capacity indicator");
  const bool isShown = isActive && _canShowMaxIndicator;
  _maxIndicator->SetActive(isShown);
  if (isShown) UpdateMaxIndicatorPosition(*_maxIndicator);
}

// ---- adding

Ref<BaseProductsHolder::ProductInHandModel> BaseProductsHolder::TryAddProduct(
    const std::string& productId, glm::vec3 originPos, std::function<void()> returnProductToSource) {
  if (!CanAddProduct(productId)) return nullptr;
  const ProductInfo* info = _productsConfig->TryGetProductInfoById(productId);
  // Computed before the product joins the list, while the list still holds just the products
  // already carried.
  const glm::vec3 place = GetSpawnedProductPosition();
  SceneObject* object = info ? info->GetProductPrefab().Instantiate(*_container, _productsRoot.Get(),
                                                                    Place{place, _productsRoot->Rotation()})
                             : nullptr;
  if (!object) {
    CoreLogger::LogError("ProductsHolder-" + Owner().Name(), "Cannot add product with id: " + productId);
    return nullptr;
  }
  auto product = New<ProductInHandModel>();
  product->ID = productId;
  product->ProductObj = object;
  product->ReturnProductToSource = std::move(returnProductToSource);
  product->SourcePosition = originPos;
  // Kept relative to the root, so that it remains right when the character moves.
  product->OriginSpawnLocalPosition = _productsRoot->ToLocal(place);
  _isReturnableProducts = info->IsReturnable;
  _currentProducts.Add(product);
  OnProductAdded(productId);
  UpdateVisuals();
  return product;
}

// Adds without animation or waiting for a turn; the product arrives within the call.
bool BaseProductsHolder::AddProduct(const std::string& productId) {
  const auto product = TryAddProduct(productId, glm::vec3(0), {});
  if (product) Arrive(*product);
  return static_cast<bool>(product);
}

Task<bool> BaseProductsHolder::AddProductAsync(std::string productId, glm::vec3 originPos, CancellationToken token,
                                               std::function<void()> returnProductToSource) {
  while (_isWaitUnlockInteractionAsync && !token.IsCancelled()) co_await NextFrame();
  // Checked again because frames may have passed while waiting, and the holder may be gone.
  if (token.IsCancelled() || !IsAlive()) co_return false;
  // There is no co_await between the end of the wait and this line, so when several calls are
  // waiting, the first to resume takes the turn and the others keep waiting.
  const Turn turn(*this);
  const auto product = TryAddProduct(productId, originPos, std::move(returnProductToSource));
  if (!product) co_return false;
  co_await AnimateProductAdd(product->ProductObj, originPos, product->ProductObj->Position(), token,
                             [this, product] { Arrive(*product); });
  co_return true;
}

// Reached directly from AddProduct or at the end of the add animation. A product that was taken or
// thrown in between keeps HasArrived false and triggers no hook.
void BaseProductsHolder::Arrive(ProductInHandModel& product) {
  if (!_currentProducts.Contains(Ref(&product)) || product.IsThrown) return;  // removed during the animation
  product.HasArrived = true;
  OnProductAddAnimationCompleted();
}

Task<> BaseProductsHolder::AnimateProductAdd(Ref<SceneObject> product, glm::vec3 start, glm::vec3 end,
                                             CancellationToken token, std::function<void()> onComplete) {
  // In local space, because the character may move during the animation.
  const auto arc =
      Arc(_productsRoot->ToLocal(start), _productsRoot->ToLocal(end), _animationConfig->MovementCurveHeight);
  // The object was created at its final place, so it is moved to the start of the arc before the
  // tween begins.
  product->SetLocalPosition(arc[0]);
  co_await Tween::MoveAlongLocal(*product, arc, _animationConfig->MovementDuration, ArcSubdivisions)
      .SetEase(_animationConfig->MovementEase)
      .LiveWith(*this)
      .OnComplete(std::move(onComplete))
      .Until(std::move(token));
}

// ---- removing

Ref<BaseProductsHolder::ProductInHandModel> BaseProductsHolder::TryTakeProduct(const std::string& productId) {
  auto product = FindProduct(productId);
  if (!product) return nullptr;
  // Removed before the hook and the indicator update, so both see the holder without it. The
  // returned reference keeps the model alive for the caller.
  _currentProducts.Remove(product);
  OnProductRemoved(productId);
  UpdateVisuals();
  return product;
}

bool BaseProductsHolder::RemoveProduct(const std::string& productId) {
  const auto product = TryTakeProduct(productId);
  if (!product) return false;
  product->ReturnProductToSource = nullptr;
  product->ProductObj->Destroy();
  return true;
}

Task<bool> BaseProductsHolder::RemoveProductAsync(std::string productId, glm::vec3 targetPos, CancellationToken token,
                                                  Receipt receipt) {
  // Taken before the first co_await, so the count drops when the flight starts and no other call
  // can take the same product.
  const auto product = TryTakeProduct(productId);
  if (!product) co_return false;
  // The receiver has already counted the product, so a cancelled flight must not give it back to
  // the source as well.
  if (receipt == Receipt::AtOnce) product->ReturnProductToSource = nullptr;
  try {
    co_await AnimateProductRemove(product->ProductObj, targetPos, std::move(token));
  } catch (const Cancelled&) {
    // The level closes, and the receiver won't count the product.
    if (product->ReturnProductToSource) product->ReturnProductToSource();
    throw;
  }
  product->ReturnProductToSource = nullptr;
  co_return true;
}

Task<> BaseProductsHolder::AnimateProductRemove(Ref<SceneObject> product, glm::vec3 end, CancellationToken token) {
  Tween::KillAll(*product);  // its add animation may still be running
  // Starts from the current position, which may be halfway along the add arc. World space fits
  // here because the target does not move with the holder.
  const auto arc = Arc(product->Position(), end, _animationConfig->MovementCurveHeight);
  co_await Tween::MoveAlong(*product, arc, _animationConfig->MovementDuration, ArcSubdivisions)
      .SetEase(_animationConfig->MovementEase)
      .OnComplete([object = product.Get()] { object->Destroy(); })
      .Until(std::move(token));
}

// ---- all products

void BaseProductsHolder::ClearProducts() { ClearWhenIdle().Forget(); }

// Waits for the running turn but takes none, since nothing below suspends. The products' return
// callbacks are not called.
Task<> BaseProductsHolder::ClearWhenIdle() {
  while (_isWaitUnlockInteractionAsync && IsAlive()) co_await NextFrame();
  if (!IsAlive()) co_return;
  for (auto& product : _currentProducts) product->ProductObj->Destroy();
  // Called while the list is still filled, as in ThrowProducts.
  OnProductsCleared();
  _currentProducts.Clear();
  UpdateVisuals();
}

Task<> BaseProductsHolder::ClearProductsAsync(glm::vec3 targetPos, CancellationToken token) {
  while (_isWaitUnlockInteractionAsync && !token.IsCancelled()) co_await NextFrame();
  // Once started, clearing cannot be cancelled.
  if (!token.IsCancelled() && IsAlive()) co_await ThrowProducts(targetPos, {});
}

Task<> BaseProductsHolder::ReturnProductsToSources(CancellationToken token) {
  while (_isWaitUnlockInteractionAsync && !token.IsCancelled()) co_await NextFrame();
  // Once throwing has started, cancelling the token no longer keeps products from being thrown; it
  // serves as `hurry` instead.
  if (!token.IsCancelled() && IsAlive()) co_await ThrowProducts({}, token);
}

Task<> BaseProductsHolder::ThrowProducts(std::optional<glm::vec3> targetPos, CancellationToken hurry) {
  // Held until the last product has been started and its delay is over, not until the flights end.
  const Turn turn(*this);
  OnProductsCleared();
  MaxIndicatorSetActive(false);  // the count stays until the last product has been thrown
  // A copy, because the list may change during the delays below.
  const std::vector<Ref<ProductInHandModel>> products = _currentProducts.Items();
  for (auto at = products.rbegin(); at != products.rend(); ++at) {
    const Ref<ProductInHandModel>& product = *at;
    if (!_currentProducts.Contains(product)) continue;  // removed since the list was copied
    // Set before the flight, so that FindProduct no longer offers the product and Arrive ignores
    // it.
    product->IsThrown = true;
    // Not awaited, so flights overlap. With a delay of 2 frames, three products start at frames 0,
    // 2 and 4, top one first.
    ThrowProduct(product, targetPos, hurry).Forget();
    for (int i = 0; i < _animationConfig->ClearEachProductAsyncFrameDelay && !hurry.IsCancelled(); ++i)
      co_await NextFrame();
    if (!IsAlive()) co_return;
  }
  const auto isThrown = [](auto& product) { return product->IsThrown; };
  // AddProduct may have added something during the delays. If A and B were thrown and C came in
  // meanwhile, just A and B are removed; otherwise the list is cleared in one step.
  if (std::all_of(_currentProducts.begin(), _currentProducts.end(), isThrown))
    _currentProducts.Clear();
  else
    for (auto& product : products) _currentProducts.Remove(product);
  UpdateVisuals();
}

Task<> BaseProductsHolder::ThrowProduct(Ref<ProductInHandModel> product, std::optional<glm::vec3> targetPos,
                                        CancellationToken hurry) {
  // Without a target, the product flies to the position recorded when it was added.
  co_await AnimateProductRemove(product->ProductObj, targetPos.value_or(product->SourcePosition), std::move(hurry));
  // Taken out of the model so that it runs at most once. With a target it is dropped uncalled,
  // because the product went elsewhere.
  const auto returnToSource = std::exchange(product->ReturnProductToSource, nullptr);
  if (!targetPos && returnToSource) returnToSource();
}

}  // namespace Tidewell
