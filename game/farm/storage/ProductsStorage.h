/*
 * Joins the two ends of a product's path: converters deliver through the outcome zone interface,
 * and workers and the player collect through the interaction interface. Both ends meet in
 * _fillState, a pointer into the saved progress that is null until Initialize, so the count lives
 * on independently of this component. An occupancy lock decides which character may take, and a
 * separate flag guards the delayed return of the collider.
 */
#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/characters/player/IPlayerInteractObject.h"
#include "game/farm/galleries/OccupancyLock.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/interactive/converters/IProductsConverterOutcomeZone.h"

namespace Engine {
class Image;
class ModelView;
}  // namespace Engine

namespace Zolt::Core {
class CommonProfile;
}

namespace Tidewell {

class BaseProductsHolder;
class CancellablePlayerTrigger;
class ContainersCounter;
class PlayerProgressProfile;
class ProductsConfig;
class StorageProviderHelper;

// Unlimited storage for one product, with a saved count. Producers add to it; characters take one at a time. The count
// changes when a transfer starts, not when its animation ends. The player can walk across an empty one.
class ProductsStorage : public Component,
                        public IPlayerInteractObject,
                        public IProductsConverterOutcomeZone,
                        public IDisposable {
 public:
  DECLARE_FIELDS(ProductsStorage);
  void Construct(Container& container, CommonProfile& commonProfile);
  void Initialize(const std::string& storageId, const std::string& productId, StorageProviderHelper& storageProvider,
                  PlayerProgressProfile& progressProfile, const ProductsConfig& productsConfig);
  void Dispose() override;

  // Stays true after Dispose, which does not clear the pointer.
  bool IsInitialized() const { return _fillState != nullptr; }
  // Requires IsInitialized().
  const Property<int>& FillState() const { return *_fillState; }
  const std::string& ProductId() const { return _productId; }
  // Same id as ProductId(), but returned as a copy because the interface returns by value.
  std::string GivenProductId() const override { return _productId; }
  const std::string& ProductIcon() const;

  // ---- taking
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder&) const override { return "One kind at a time"; }
  Task<> InteractWithWorker(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;
  Transform& GetWorkerInteractionPoint() const override { return *_interactionPoint; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  // CanInteractWithWorker consults the same lock, so marking a character here affects who may take
  // next. Pair it with MarkAsFree.
  void MarkAsBusy(BaseCharacterWithProductHolder& character) { _occupied.MarkAsBusy(character, Owner()); }
  void MarkAsFree(const BaseCharacterWithProductHolder& character) { _occupied.MarkAsFree(character, Owner()); }
  const Signal& ProductCollected() const override { return _productCollected; }

  // ---- adding
  bool CanAddProduct(const std::string& id, int count) const override { return id == _productId; }
  // A product other than ProductId() is logged as an error and not added.
  void AddProduct(const std::string& productId, int count) override;
  // Adds `count` at once and animates a single product flying in from `originPosition`.
  Task<> AddProductAsync(std::string productId, int count, glm::vec3 originPosition, CancellationToken token) override;
  // Adds one product back, without animation.
  void ReturnProduct() { AddProduct(_productId, 1); }

 protected:
  // An override must see to it that onComplete runs, since that is what destroys the flying
  // product.
  virtual Task<> AnimateProductAdd(Ref<SceneObject> product, glm::vec3 endPosition, CancellationToken token,
                                   std::function<void()> onComplete);

 private:
  // Changes the count but not the view, so the caller has to follow up with UpdateView. Returns
  // false for a foreign product.
  bool TryAddProductInternal(const std::string& productId, int count);
  Task<> GiveProductToCharacterAsync(Ref<BaseProductsHolder> holder, CancellationToken token);
  // World position of the topmost visible product.
  glm::vec3 TopPosition() const;
  // Needs a bound _fillState. May start a task that enables the collider in a later frame.
  void UpdateView();
  bool IsSomebodyOnIt() const;
  Task<> BecomeSolidOnceNobodyIsOnIt();

  Link<SceneObject> _modelRootObject;
  Link<SceneObject> _productStackRootObject;
  Link<SceneObject> _interactionPoint;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<ContainersCounter> _capacityCounter;
  Link<Image> _productIcon;
  // The order matters: model i is visible while the count exceeds i. Their number limits what is
  // shown, not what is stored, so 14 products on 10 models show 10.
  std::vector<Link<ModelView>> _productObjects;
  ConfigRef<ProductsStackAnimationConfig> _animationConfig;
  ConfigRef<LookAtCameraConfig> _cameraRotationConfig;

  // Key of the saved count, so it must be unique: two storages with the same id would share one
  // count.
  std::string _storageId;
  std::string _productId;
  PlayerProgressProfile* _progressProfile = nullptr;
  Property<int>* _fillState = nullptr;  // owned by PlayerProgressProfile
  OccupancyLock _occupied;
  // True while a task waits for the storage to be clear, which stops a second one from starting.
  bool _isWaitingToBecomeSolid = false;
  // Position at the time of Initialize. Player events report this one, even if the object has
  // moved since.
  glm::vec3 _initialPos{0};
  Signal _productCollected;
  Tween _bounceOnProductTakenTween;
  Subscription _playerEntered;
  Container* _container = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  // Set in Initialize; Dispose uses it to tell whether there is a registration to remove.
  StorageProviderHelper* _storageProvider = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
};

}  // namespace Tidewell
