/*
 * Switches between a default products holder and holders listed by shop type, so that one is
 * active and its count reaches the callback. Initialize must run first, since it stores the
 * callback and selects the default holder. Later switches go through Use, which activates the
 * holder and moves the count subscription to it.
 */
#include "game/characters/carrying/ProductsHolderController.h"

#include "game/characters/carrying/BaseProductsHolder.h"

namespace Tidewell {

void ProductsHolderByShop::DescribeFields(FieldList<ProductsHolderByShop>& f) {
  CONFIG_FIELD(ShopType);
  CONFIG_FIELD(ProductsHolder).Required();
}

void ProductsHolderController::DescribeFields(FieldList<ProductsHolderController>& f) {
  FIELD(_defaultProductsHolder).Required();
  FIELD(_productsHoldersByShops);
}

void ProductsHolderController::Initialize(const ProductsConfig& productsConfig,
                                          std::function<void(int)> onProductsCountChangedCallback) {
  _onProductsCountChangedCallback = std::move(onProductsCountChangedCallback);
  _defaultProductsHolder->Initialize(productsConfig);
  for (auto& entry : _productsHoldersByShops) {
    entry.ProductsHolder->Initialize(productsConfig);
    entry.ProductsHolder->Owner().SetActive(false);
  }
  // Comes after the loop, so that the default holder ends up active even if an entry also refers
  // to it.
  Use(*_defaultProductsHolder);
}

void ProductsHolderController::Dispose() {
  // The subscription goes first, because calling an empty std::function would throw.
  _productsCountDisposable.Dispose();
  _onProductsCountChangedCallback = nullptr;
}

void ProductsHolderController::SwitchProductsHolderForShop(ShopTypes shopType) {
  // The first entry with a matching type wins; a type without an entry gets the default holder.
  const auto found = std::find_if(_productsHoldersByShops.begin(), _productsHoldersByShops.end(),
                                  [&](auto& entry) { return entry.ShopType == shopType; });
  BaseProductsHolder& wanted =
      found != _productsHoldersByShops.end() ? *found->ProductsHolder : *_defaultProductsHolder;
  if (&wanted == _currentProductsHolder) return;
  _currentProductsHolder->Owner().SetActive(false);
  Use(wanted);
}

void ProductsHolderController::Use(BaseProductsHolder& holder) {
  _currentProductsHolder = &holder;
  holder.Owner().SetActive(true);
  _productsCountDisposable = holder.ProductsCountObservable().Subscribe(
      [this](std::size_t count) { _onProductsCountChangedCallback(static_cast<int>(count)); });
}

}  // namespace Tidewell
