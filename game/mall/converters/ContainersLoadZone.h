#pragma once
#include "game/Game.h"
#include "game/interactive/converters/IProductsConverterLoadZone.h"

namespace Tidewell {

class BaseProductContainer;
struct IShopObjectParent;
class ProductsConfig;

// A load zone made of product containers, one for each input product. It holds no currency.
class ContainersLoadZone : public Component, public IProductsConverterLoadZone, public IDisposable {
 public:
  struct LoadContainerMapping {
    DECLARE_FIELDS(LoadContainerMapping);
    std::string orderId;
    Link<BaseProductContainer> container;
  };

  FIELDS(ContainersLoadZone) {
    FIELD(_withdrawProductsIntoTempBuffer).Tip("keep withdrawn products visible until an animation takes them");
    FIELD(_withdrawnProductsBufferRoot).Tip("parent of those products");
    FIELD(_loadContainers).Required().Tip("at most one for each product");
  }
  void Construct(Container& container) { _container = &container; }
  void Initialize(IShopObjectParent& parent, const std::string& progressId);
  // Also safe before Initialize and after the objects were destroyed.
  void Dispose() override;
  std::vector<BaseProductContainer*> LoadContainers() const;

  const Signal& ItemLoaded() const override { return _itemLoaded; }
  int GetLoadedCurrencyCount(ConsumableCurrencyTypes) const override { return 0; }
  int GetLoadedProductCount(const std::string& productId) const override;
  void WithdrawCurrency(ConsumableCurrencyTypes, int) override {}
  // With `_withdrawProductsIntoTempBuffer`, a copy of each product stays visible until RemoveWithdrawnBufferProduct.
  void WithdrawProduct(const std::string& productId, int count) override;
  // Destroys the oldest copy and returns its world position. Logs an error and returns zero if there is none.
  glm::vec3 RemoveWithdrawnBufferProduct(const std::string& id);

 private:
  BaseProductContainer* FindContainer(const std::string& productId) const;
  void AddToWithdrawnBuffer(const std::string& productId, glm::vec3 position);

  bool _withdrawProductsIntoTempBuffer = true;
  Link<SceneObject> _withdrawnProductsBufferRoot;
  std::vector<LoadContainerMapping> _loadContainers;

  Container* _container = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  std::map<std::string, std::vector<Ref<SceneObject>>> _withdrawnProductsBuffer;
  Subscriptions _containerFilledDisposables;
  Signal _itemLoaded;
};

}  // namespace Tidewell
