#pragma once
#include "game/farm/manufacture/ManufactureConverterLoadZone.h"
#include "game/interactive/converters/IProductsConverterAnimationController.h"
#include "game/interactive/converters/IProductsConverterStatsProvider.h"
#include "game/interactive/converters/ProductsConverterStrategy.h"

namespace Engine {
class Animator;
class Particles;
}  // namespace Engine

namespace Tidewell {

class InGameTimer;
struct ManufactureConverterConfigData;
class ManufactureConverterProductRecipe;
class NearbySound;
class ProductsConfig;
class ProductsStorage;

// One machine of a manufacture. Owns a load zone and the ProductsConverterStrategy that turns the load into products of
// the outcome storage, and shows the progress. Its load and its running conversion are saved under the converter id.
class ManufactureConverter : public Component,
                             public IProductsConverterStatsProvider,
                             public IProductsConverterAnimationController,
                             public IDisposable {
 public:
  DECLARE_FIELDS(ManufactureConverter);

  void Initialize(const std::string& converterId, const ManufactureConverterProductRecipe& recipe,
                  const ManufactureConverterConfigData& config, ProductsStorage& outcomeStorage,
                  PlayerProgressProfile& progress, const ProductsConfig& productsConfig, InGameTimer& timer,
                  const CommonProfile& commonProfile);
  void Dispose() override;

  // Both are valid after Initialize.
  ManufactureConverterLoadZone& LoadZone() const { return *_loadZone; }
  const Property<bool>& IsConversionInProcess() const { return _converterStrategy->IsConversionInProcess(); }

  TimeSpan ProductionTime() const override { return _productionTime; }
  void PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) override;
  void PlayCooldownEffect() override;

 private:
  ManufactureConverterLoadZoneData _loadZoneData;
  Link<Animator> _animationController;
  std::string _animationStartProductionParam = "IsWorking";
  Link<Particles> _productionParticles;
  Link<NearbySound> _productionSound;
  Link<NearbySound> _cooldownSound;

  InGameTimer* _timer = nullptr;
  TimeSpan _productionTime;
  Ref<ManufactureConverterLoadZone> _loadZone;
  Ref<ProductsConverterStrategy> _converterStrategy;
  Subscription _progressTimer;
};

}  // namespace Tidewell
