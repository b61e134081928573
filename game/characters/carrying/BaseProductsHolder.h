#pragma once
#include "engine/data/ConfigRef.h"
#include "game/Game.h"
#include "game/foundation/config/AnimationConfigs.h"

namespace Tidewell {

class ProductsConfig;

// An ordered pile of products: what somebody carries, or what lies ready. Products fly to it and away from it on an
// arc. One counts as held as soon as it is on its way here, and no longer as soon as it is on its way elsewhere.
class BaseProductsHolder : public Component {
 public:
  struct ProductInHandModel : Object {
    std::string ID;
    Ref<SceneObject> ProductObj;
    std::function<void()> ReturnProductToSource;
    glm::vec3 SourcePosition{0};            // in the world
    glm::vec3 OriginSpawnLocalPosition{0};  // its place in the pile
    bool HasArrived = false;
    bool IsThrown = false;  // leaves with the whole pile
  };
  using ProductList = ReactiveList<Ref<ProductInHandModel>>;

  FIELDS(BaseProductsHolder);
  void Construct(Container& container) { _container = &container; }
  // Only the first call counts.
  void Initialize(const Tidewell::ProductsConfig& productsConfig);

  // ---- what is there
  const ProductList& CurrentProducts() const { return _currentProducts; }
  int ProductsCount() const { return static_cast<int>(_currentProducts.Count()); }
  const Property<std::size_t>& ProductsCountObservable() const { return _currentProducts.CountProperty(); }
  int GetCountProducts(const std::string& productId) const;
  // Of the top one; empty when there is nothing.
  const std::string& LastProductId() const;
  // Can it be taken out now?
  bool HasProduct(const std::string& productId) const { return static_cast<bool>(FindProduct(productId)); }
  bool CanAddProduct(const std::string& productId) const;
  // Do they go back to where they came from, if the player wants that?
  const Property<bool>& IsReturnableProducts() const { return _isReturnableProducts; }

  int MaxProductsCapacity() const { return _maxProductsCapacity; }
  void SetMaxProductsCapacity(int capacity);
  void UpdateVisuals();

  glm::vec3 GetLastProductPosition() const;
  // The time of one flight, in seconds.
  float ProductAnimDuration() const { return _animationConfig->MovementDuration(); }

  // ---- one product
  bool AddProduct(const std::string& productId);
  // Flies it in, after those that are still under way. Ends with the flight; false if there was no room for it.
  Task<bool> AddProductAsync(std::string productId, glm::vec3 originPos, CancellationToken token,
                             std::function<void()> returnProductToSource = {});
  bool RemoveProduct(const std::string& productId);
  Task<bool> RemoveProductAsync(std::string productId, glm::vec3 targetPos, CancellationToken token);

  // ---- all of them
  void ClearProducts();
  Task<> ClearProductsAsync(glm::vec3 targetPos, CancellationToken token);
  Task<> ReturnProductsToSources(CancellationToken token);

 protected:
  virtual void InitDefaultMaxCapacity() = 0;
  // Where the next one will lie, in the world.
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
  // Each to where it came from, if there is no target. In a hurry they go all at once.
  Task<> ThrowProducts(std::optional<glm::vec3> targetPos, CancellationToken hurry);
  Task<> ThrowProduct(Ref<ProductInHandModel> product, std::optional<glm::vec3> targetPos);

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
  Subscription _countDisposable;
};

}  // namespace Tidewell
