#pragma once
#include "engine/core/Decimal.h"
#include "game/interactive/converters/ProductRecipe.h"
#include "game/mall/objects/ProductContainers.h"

namespace Tidewell {

class CashierAnimationController;
class ContainersLoadZone;
class CurrencyStack;
struct IProductsConverterLoadZone;
struct IRequireProductIndicatorView;
class RequireProductIndicatorView;

// Converts on demand and without delay. The collaborators must outlive it.
class FoodTruckConverterStrategy {
 public:
  void Initialize(const IProductRecipe& recipe, IProductsConverterLoadZone& loadZone,
                  IRequireProductIndicatorView& indicator);
  // Also updates the indicator with the first missing product.
  bool CanMakeConversion() const;
  // Withdraws the inputs of one recipe. Logs an error and returns false if they are not there.
  bool TryMakeConversion();

 private:
  const IProductRecipe* _recipe = nullptr;
  IProductsConverterLoadZone* _loadZone = nullptr;
  IRequireProductIndicatorView* _indicator = nullptr;
};

// The counter of a food truck. It stores nothing: each visitor gets the outcome of one conversion. It cannot be filled,
// and GiveProduct and GetLastProductPosition throw std::logic_error.
class FoodTruckProductContainer : public BaseProductContainer {
 public:
  DECLARE_FIELDS(FoodTruckProductContainer);
  // Call before Initialize. The strategy must outlive the container's use.
  void SetupOutcomeContainer(std::string outcomeProductId, FoodTruckConverterStrategy& converterStrategy);
  const Signal& ProductCollectedByVisitor() const { return _productCollectedByVisitor; }

  const std::string& ProductId() const override { return _outcomeProductId; }
  int CurrentFill() const override { return 0; }
  int MaxCapacity() const override { return 0; }
  void GiveProduct() override;
  glm::vec3 GetLastProductPosition() const override;
  bool CanBeFilledWithProduct() const override { return false; }
  bool CanGiveProductToVisitor() const override;

 protected:
  Task<> InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) override;
  Task<bool> FillWithProductAsync(Ref<BaseProductsHolder> sourceHolder) override;
  Task<> GiveProductAsync(Ref<BaseProductsHolder> destinationHolder, CancellationToken token) override;
  void InitCapacity(ShopObjectProfileData&) override {}

 private:
  Link<CashierAnimationController> _cashier;
  std::string _outcomeProductId;
  FoodTruckConverterStrategy* _converterStrategy = nullptr;
  Signal _productCollectedByVisitor;
};

// A food truck. The player and workers load its containers with ingredients; serving a visitor uses up one recipe and
// adds the product's price to the truck's money pile.
class FoodTruckConverter : public AnimatedCollidersObject, public IShopObject, public IDisposable {
 public:
  DECLARE_FIELDS(FoodTruckConverter);
  void Initialize(IShopObjectParent& parent, const std::string& progressId) override;
  void AnimateOnBought(bool isImmediately, CancellationToken token) override;
  // Also safe before Initialize and after the truck was destroyed.
  void Dispose() override;
  // May be called before Initialize.
  void SetShopIncomeModificator(Decimal incomeModificator);

  const std::string& OutcomeProductId() const { return _recipe.OutcomeProduct().ProductId; }
  FoodTruckProductContainer& OutcomeContainer() const { return *_outcomeZone; }
  std::vector<BaseProductContainer*> LoadContainers() const;

 private:
  void OnProductCollectedByVisitor();

  Link<FoodTruckProductContainer> _outcomeZone;
  Link<ContainersLoadZone> _loadZone;
  Link<CurrencyStack> _moneyStack;
  Link<RequireProductIndicatorView> _requireProductIndicatorView;
  ProductRecipe _recipe;

  const ProductsConfig* _productsConfig = nullptr;
  Decimal _productsCostModifier = 1;
  FoodTruckConverterStrategy _converterStrategy;
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
