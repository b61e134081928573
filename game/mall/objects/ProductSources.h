#pragma once
#include "game/interactive/objects/ShopObjectProfileData.h"
#include "game/mall/objects/BaseShopObject.h"

namespace Tidewell {

class ProductsStack;

// A shop object where the player and workers pick up one product with each step. Visitors are refused.
class BaseProductSource : public BaseShopObject {
 public:
  DECLARE_FIELDS(BaseProductSource);
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;
  void Dispose() override;

  const std::string& ProductId() const override { return _productId; }
  std::string GivenProductId() const override { return _productId; }
  bool CanInteractWithVisitor(const VisitorCharacter&) const override { return false; }
  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  SceneObject* FindRefusalSign(const BaseCharacterWithProductHolder& player) const override;
  std::string RefusalText(const BaseCharacterWithProductHolder&) const override { return "One kind at a time"; }
  PlayerActionEvent GetPlayerInteractionEvent(int totalInteractions) const override;
  // World position from which the next product flies.
  virtual glm::vec3 GetLastProductPosition() const = 0;

 protected:
  const ICharacterFixedTimeInteractionData* VisitorInteractionData() const override { return nullptr; }
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;
  Task<> InteractWithWorkerInternal(Ref<BaseCharacterWithProductHolder> character, CancellationToken token) override;

  // Hands one product over. Returns normally on cancellation.
  virtual Task<> GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) = 0;
  // Restores the visible contents. `fillState` outlives the source.
  virtual void InitCapacity(ShopObjectProfileData& fillState) = 0;
  virtual void InitializeInternal() {}
  virtual void DisposeInternal() {}
  // The saved record, which is created if there is none.
  virtual ShopObjectProfileData& GetFillState(const std::string& progressId, OldPlayerProgressProfile& progressProfile);

 private:
  std::string _productId;
  Link<CancellablePlayerTrigger> _playerTrigger;
};

// A source with a visible, saved stock that gains one product at a fixed interval.
class AutomaticProductSource : public BaseProductSource {
 public:
  DECLARE_FIELDS(AutomaticProductSource);
  // Adds the start products on top of the saved ones, at every set-up.
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;

  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  glm::vec3 GetLastProductPosition() const override;

 protected:
  Task<> GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) override;
  void InitCapacity(ShopObjectProfileData& fillState) override;
  void InitializeInternal() override;
  void DisposeInternal() override { _activityTokenSrc.Cancel(); }

 private:
  Task<> Refill(CancellationToken token);
  void AddProductToStack();
  void ReturnProductToStorage() { AddProductToStack(); }

  Link<ProductsStack> _productsStack;
  float _startProductsValue = 3;
  float _timeToAddProductToStack = 2;

  ShopObjectProfileData* _fillState = nullptr;
  CancellationSource _activityTokenSrc;
  Tween _bounceOnProductTakenTween;
};

// A source that never runs out and saves nothing.
class InfiniteProductSource : public BaseProductSource {
 public:
  FIELDS(InfiniteProductSource) {
    f.Base<BaseProductSource>();
    FIELD(_localProductGivePoint);
  }
  glm::vec3 GetLastProductPosition() const override { return Owner().ToWorld(_localProductGivePoint); }

 protected:
  Task<> GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) override;
  void InitCapacity(ShopObjectProfileData&) override {}
  ShopObjectProfileData& GetFillState(const std::string&, OldPlayerProgressProfile&) override { return _unsavedFill; }

 private:
  glm::vec3 _localProductGivePoint{0};
  ShopObjectProfileData _unsavedFill;
};

}  // namespace Tidewell
