#pragma once
#include "game/mall/objects/BaseShopObject.h"

namespace Tidewell {

class ContainersCounter;
class ProductsStack;
struct ShopObjectProfileData;
class ShopVisitorModel;

// A shelf, rack or counter for one kind of product. The player and workers fill it and visitors empty it, one product
// at a time. A product counts from the end of its flight in until the start of its flight out. The fill is saved.
class BaseProductContainer : public BaseShopObject {
 public:
  DECLARE_FIELDS(BaseProductContainer);
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;

  const std::string& ProductId() const override { return _productId; }
  bool CanInteractWithVisitor(const VisitorCharacter& visitor) const override;
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder& player) const override;
  // True if the container is usable and has room, whatever `character` carries.
  bool CanBeFilledByWorker(const BaseCharacterWithProductHolder& character) const;
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  // Sent when a product has landed, also if its step was cancelled during the flight.
  const Signal& ProductFilled() const { return _productFilled; }

  // Only the shop changes the queue. Index 0 is served next and stands at the first position.
  ReactiveList<Ref<ShopVisitorModel>>& VisitorsQueue() { return _visitorsQueue; }
  const std::vector<Link<SceneObject>>& QueuePositions() const { return _queuePositions; }

  virtual int CurrentFill() const = 0;
  virtual int MaxCapacity() const = 0;
  // Takes one product out without handing it to anybody. Does nothing if the container is empty.
  virtual void GiveProduct() = 0;
  // World position of the product that would leave next.
  virtual glm::vec3 GetLastProductPosition() const = 0;
  // Products in flight count as taking up room.
  virtual bool CanBeFilledWithProduct() const { return CurrentFill() + _productsInFlight < MaxCapacity(); }
  virtual bool CanGiveProductToVisitor() const { return CurrentFill() > 0; }

 protected:
  const ICharacterFixedTimeInteractionData* VisitorInteractionData() const override { return &_visitorInteractionData; }
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;
  Task<> InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

  // Moves one product in, and returns false if there was none or no room. It cannot be cancelled: the product has left
  // the carrier's hands and would be lost.
  virtual Task<bool> FillWithProductAsync(Ref<BaseProductsHolder> sourceHolder) = 0;
  // Moves one product out. Returns normally on cancellation.
  virtual Task<> GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token);
  // Restores the visible contents. `capacityState` outlives the container.
  virtual void InitCapacity(ShopObjectProfileData& capacityState) = 0;

  // Flights in that have started and not landed. FillWithProductAsync holds one for as long as it flies.
  int _productsInFlight = 0;

 private:
  std::string _productId;
  Link<CancellablePlayerTrigger> _playerTrigger;
  std::vector<Link<SceneObject>> _queuePositions;
  SimpleCharacterFixedTimeInteractionData _visitorInteractionData;

  ReactiveList<Ref<ShopVisitorModel>> _visitorsQueue;
  Signal _productFilled;
};

// A container with one authored model for each slot, and a counter.
class ManualProductsContainer : public BaseProductContainer {
 public:
  DECLARE_FIELDS(ManualProductsContainer);
  int CurrentFill() const override;
  int MaxCapacity() const override { return static_cast<int>(_productObjects.size()); }
  void GiveProduct() override;
  glm::vec3 GetLastProductPosition() const override;

 protected:
  Task<bool> FillWithProductAsync(Ref<BaseProductsHolder> sourceHolder) override;
  void InitCapacity(ShopObjectProfileData& capacityState) override;

 private:
  void SetFill(int fill);

  std::vector<Link<SceneObject>> _productObjects;
  Link<ContainersCounter> _capacityCounter;
  ShopObjectProfileData* _capacityState = nullptr;
  Tween _bounceOnProductReceiveTween;
};

// A container that shows its products in a ProductsStack, and so suits any product.
class StackProductsContainer : public BaseProductContainer {
 public:
  DECLARE_FIELDS(StackProductsContainer);
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;

  int CurrentFill() const override;
  int MaxCapacity() const override;
  void GiveProduct() override;
  glm::vec3 GetLastProductPosition() const override;

 protected:
  Task<bool> FillWithProductAsync(Ref<BaseProductsHolder> sourceHolder) override;
  void InitCapacity(ShopObjectProfileData& capacityState) override;

 private:
  Link<ProductsStack> _productsStack;
  ShopObjectProfileData* _capacityState = nullptr;
};

}  // namespace Tidewell
