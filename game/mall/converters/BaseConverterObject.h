#pragma once
#include "game/Game.h"
#include "game/foundation/ids/ShopTypes.h"
#include "game/interactive/converters/IProductsConverterStatsProvider.h"
#include "game/interactive/converters/ProductRecipe.h"
#include "game/interactive/converters/ProductsConverterStrategy.h"

namespace Tidewell {

class AnimatedCollidersObject;
class BaseShopObject;
struct IShopObjectParent;
class OpenPopupZone;

// Base class of the warehouse's timed converters. It owns the recipe, the upgrade zone and the conversion loop; the
// subclass supplies the zones and the animation.
class BaseConverterObject : public Component, public IProductsConverterStatsProvider, public IDisposable {
 public:
  DECLARE_FIELDS(BaseConverterObject);

  // Called once, when the converter is bought or loaded as built. `progressId` is the key of its saved data.
  void Initialize(IShopObjectParent& shopObjectParent, const std::string& orderId, const std::string& progressId);
  void AnimateOnBought(bool isImmediately, CancellationToken token);
  // Also safe before Initialize, provided that DisposeInternal is.
  void Dispose() override;
  const Property<bool>& RxIsInitialized() const { return _rxIsInitialized; }

  // The override if one is set, else DefaultProductionTime(). A change applies from the next conversion.
  TimeSpan ProductionTime() const override { return _overrideProductionTime.value_or(DefaultProductionTime()); }
  void OverrideProductionTime(TimeSpan duration) { _overrideProductionTime = duration; }
  void ResetProductionTimeOverride() { _overrideProductionTime.reset(); }

  bool IsConversionInProcess() const { return _converterStrategy && _converterStrategy->IsConversionInProcess(); }

  // The sources or containers of that kind which are part of this converter.
  virtual std::vector<BaseShopObject*> GetConverterShopObjects(ShopElementType elementType) const = 0;

 protected:
  virtual TimeSpan DefaultProductionTime() const = 0;
  virtual IProductsConverterOutcomeZone& OutcomeZone() = 0;
  virtual IProductsConverterLoadZone& LoadZone() = 0;
  virtual IProductsConverterAnimationController& AnimationController() = 0;
  virtual bool ShouldCalculateOfflineConversion() const = 0;
  // May be null.
  virtual IRequireProductIndicatorView* RequireProductIndicatorView() = 0;
  // Sets up the zones. Runs before the strategy exists and after the upgrade zone was hidden.
  virtual void InitializeInternal(const std::string& orderId, const std::string& progressId,
                                  IShopObjectParent& shopObjectParent) = 0;
  virtual void DisposeInternal() = 0;
  virtual bool CheckStartConversionExtraCondition() const = 0;
  // Started in the background each time the player stops in the upgrade zone.
  virtual Task<> OnUpgradeZoneEntered() = 0;
  // First called by Initialize, with the current value.
  virtual void OnConversionProcessStateChanged(bool /*isInProcess*/) {}
  virtual void ShowUpgradeZone(bool value);

  const IProductRecipe& Recipe() const { return _recipe; }
  // Null until InitializeInternal has returned.
  ProductsConverterStrategy* ConverterStrategy() const { return _converterStrategy.Get(); }
  // Ended by Dispose.
  Subscriptions& LifecycleDisposable() { return _subscriptions; }
  void TryStartConversion();

 private:
  std::vector<Link<AnimatedCollidersObject>> _animatedObjects;
  ProductRecipe _recipe;
  Link<OpenPopupZone> _upgradeZone;

  Property<bool> _rxIsInitialized;
  Ref<ProductsConverterStrategy> _converterStrategy;
  Subscriptions _subscriptions;
  std::optional<TimeSpan> _overrideProductionTime;
};

}  // namespace Tidewell
