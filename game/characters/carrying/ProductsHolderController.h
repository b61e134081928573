/*
 * Declares the table entry that pairs a shop type with a holder, and the component that picks from
 * a list of them. The owner calls Initialize before anything else and Dispose at the end.
 */
#pragma once
#include "game/Game.h"
#include "game/characters/carrying/IProductsHolderSwitcher.h"

namespace Tidewell {

class BaseProductsHolder;
class ProductsConfig;

struct ProductsHolderByShop {
  DECLARE_FIELDS(ProductsHolderByShop);
  ShopTypes ShopType{};
  Link<BaseProductsHolder> ProductsHolder;
};

// Keeps one of a visitor's products holders active, chosen by shop type, and reports its product count.
class ProductsHolderController : public Component, public IProductsHolderSwitcher {
 public:
  DECLARE_FIELDS(ProductsHolderController);
  void Initialize(const ProductsConfig& productsConfig, std::function<void(int)> onProductsCountChangedCallback);
  void Dispose();

  // Valid only after Initialize, as the pointer is null until then. The result changes with a
  // switch, so don't keep the reference.
  BaseProductsHolder& CurrentProductsHolder() const { return *_currentProductsHolder; }
  void SwitchProductsHolderForShop(ShopTypes shopType) override;

 private:
  void Use(BaseProductsHolder& holder);

  Link<BaseProductsHolder> _defaultProductsHolder;
  std::vector<ProductsHolderByShop> _productsHoldersByShops;

  // Points to the default holder or to one of the entries' holders.
  BaseProductsHolder* _currentProductsHolder = nullptr;
  std::function<void(int)> _onProductsCountChangedCallback;
  Subscription _productsCountDisposable;
};

}  // namespace Tidewell
