#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Tidewell {

class ProductsConfig;

// An ordered collection of carried products and their scene objects. Products are animated in and out along an arc. A
// product counts from the start of its incoming animation until the start of its outgoing one. The tasks return
// normally on cancellation.
class BaseProductsHolder : public Component {
 public:
  struct ProductInHandModel : Object {
    std::string ID;
    Ref<SceneObject> ProductObj;
    std::function<void()> ReturnProductToSource;  // destroyed when the product has arrived elsewhere
    glm::vec3 SourcePosition{0};                  // world space
    glm::vec3 OriginSpawnLocalPosition{0};        // relative to _productsRoot
    bool HasArrived = false;
    bool IsThrown = false;  // being removed by ThrowProducts
  };
  using ProductList = ReactiveList<Ref<ProductInHandModel>>;

  FIELDS(BaseProductsHolder) {
    FIELD(_animationConfig);
    FIELD(_productsRoot).Required();
    FIELD(_canAddDifferentProducts);
    FIELD(_maxIndicator).Tip("shown when the holder is full");
    FIELD(_canShowMaxIndicator);
  }
  void Construct(Container& container) { _container = &container; }
  // Calls after the first have no effect.
  void Initialize(const Tidewell::ProductsConfig& productsConfig);

  // ---- queries
  const ProductList& CurrentProducts() const { return _currentProducts; }
  int ProductsCount() const { return static_cast<int>(_currentProducts.Count()); }
  const Property<std::size_t>& ProductsCountObservable() const { return _currentProducts.CountProperty(); }
  int GetCountProducts(const std::string& productId) const;
  // Id of the top product; empty if there is none.
  const std::string& LastProductId() const;
  // True if RemoveProduct would succeed. A holder of a single kind checks only its top product.
  bool HasProduct(const std::string& productId) const { return static_cast<bool>(FindProduct(productId)); }
  bool CarriesOtherThan(const std::string& productId) const { return ProductsCount() > 0 && !HasProduct(productId); }
  bool CanAddProduct(const std::string& productId) const;
  // True if the product added last can be returned to its source; false when the holder is empty.
  const Property<bool>& IsReturnableProducts() const { return _isReturnableProducts; }

  bool CanAddDifferentProducts() const { return _canAddDifferentProducts; }
  // The capacity after Initialize.
  virtual int DefaultMaxProductsCapacity() const = 0;
  int MaxProductsCapacity() const { return _maxProductsCapacity; }
  void SetMaxProductsCapacity(int capacity);
  void UpdateVisuals();

  glm::vec3 GetLastProductPosition() const;
  // Duration of one add or remove animation, in seconds.
  float ProductAnimDuration() const { return _animationConfig->MovementDuration; }

  // When the receiver of a removed product counts it: when its flight ends or when it starts.
  enum class Receipt { OnArrival, AtOnce };

  // ---- single products
  bool AddProduct(const std::string& productId);
  // Waits for running add and clear animations, then adds the product and completes with its animation. False if the
  // product could not be added or the token was cancelled before that. The holder destroys `returnProductToSource` as
  // soon as the product is counted elsewhere or is gone.
  Task<bool> AddProductAsync(std::string productId, glm::vec3 originPos, CancellationToken token,
                             std::function<void()> returnProductToSource = {});
  bool RemoveProduct(const std::string& productId);
  // Completes with the flight. The receiver has to count the product in the same step; see Receipt.
  Task<bool> RemoveProductAsync(std::string productId, glm::vec3 targetPos, CancellationToken token,
                                Receipt receipt = Receipt::OnArrival);

  // ---- all products
  void ClearProducts();
  Task<> ClearProductsAsync(glm::vec3 targetPos, CancellationToken token);
  Task<> ReturnProductsToSources(CancellationToken token);

 protected:
  // World position of the next product.
  virtual glm::vec3 GetSpawnedProductPosition() const = 0;
  virtual void UpdateMaxIndicatorPosition(SceneObject& maxIndicator) = 0;
  virtual void OnProductAdded(const std::string& /*productId*/) {}
  virtual void OnProductAddAnimationCompleted() {}
  virtual void OnProductRemoved(const std::string& /*productId*/) {}
  virtual void OnProductsCleared() {}
  virtual void MaxIndicatorSetActive(bool isActive);
  virtual Task<> AnimateProductAdd(Ref<SceneObject> product, glm::vec3 start, glm::vec3 end, CancellationToken token,
                                   std::function<void()> onComplete);

  const Tidewell::ProductsConfig& ProductsConfig() const { return *_productsConfig; }
  SceneObject& ProductsRoot() const { return *_productsRoot; }

 private:
  class Turn;
  Ref<ProductInHandModel> TryAddProduct(const std::string& productId, glm::vec3 originPos,
                                        std::function<void()> returnProductToSource);
  Ref<ProductInHandModel> FindProduct(const std::string& productId) const;
  void Arrive(ProductInHandModel& product);
  Ref<ProductInHandModel> TryTakeProduct(const std::string& productId);
  Task<> AnimateProductRemove(Ref<SceneObject> product, glm::vec3 end, CancellationToken token);
  Task<> ClearWhenIdle();
  // Without `targetPos`, returns each product to its source. Cancelling `hurry` skips the delays between products.
  Task<> ThrowProducts(std::optional<glm::vec3> targetPos, CancellationToken hurry);
  Task<> ThrowProduct(Ref<ProductInHandModel> product, std::optional<glm::vec3> targetPos, CancellationToken hurry);

  ConfigRef<ProductsStackAnimationConfig> _animationConfig;
  Link<SceneObject> _productsRoot;
  bool _canAddDifferentProducts = false;
  Link<SceneObject> _maxIndicator;
  bool _canShowMaxIndicator = true;

  const Tidewell::ProductsConfig* _productsConfig = nullptr;
  Container* _container = nullptr;
  ProductList _currentProducts;
  int _maxProductsCapacity = 0;
  Property<bool> _isReturnableProducts;
  bool _isWaitUnlockInteractionAsync = false;
  Subscription _countSubscription;
};

}  // namespace Tidewell
