#pragma once
#include "game/foundation/cameras/LookAtCameraConfig.h"
#include "game/interactive/converters/IProductsConverterOutcomeZone.h"
#include "game/mall/objects/ProductSources.h"

namespace Tidewell {

class ContainersCounter;

// The outcome zone of a converter, from which the player and workers take its products. What is put back while it is
// full is lost. The saved fill may exceed the visible slots.
class ConverterProductSource : public BaseProductSource, public IProductsConverterOutcomeZone {
 public:
  DECLARE_FIELDS(ConverterProductSource);
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) override;
  // Empty for no limit. May be called before Initialize.
  void SetMaxCapacity(std::optional<int> maxCapacity);
  // Valid after Initialize.
  const ShopObjectProfileData& FillState() const { return *_fillState; }

  bool CanInteractWithWorker(const BaseCharacterWithProductHolder& character) const override;
  glm::vec3 GetLastProductPosition() const override;

  const Signal& ProductCollected() const override { return _productCollected; }
  bool CanAddProduct(const std::string& productId, int count) const override;
  // Does not check the limit. Logs an error and changes nothing for another product than ProductId().
  void AddProduct(const std::string& productId, int count) override;
  // Adds the products without a flight and completes at once.
  Task<> AddProductAsync(std::string productId, int count, glm::vec3 originPosition, CancellationToken token) override;

 protected:
  Task<> GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) override;
  void InitCapacity(ShopObjectProfileData& fillState) override;

 private:
  int Fill() const { return _fillState ? _fillState->CurrentFill.Get() : 0; }
  void SetFill(int fill);

  ConfigRef<LookAtCameraConfig> _cameraRotationConfig;
  Link<ContainersCounter> _capacityCounter;
  std::vector<Link<SceneObject>> _productObjects;

  std::string _progressId;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  ShopObjectProfileData* _fillState = nullptr;
  std::optional<int> _maxCapacity;
  Tween _bounceOnProductTakenTween;
  Signal _productCollected;
};

}  // namespace Tidewell
