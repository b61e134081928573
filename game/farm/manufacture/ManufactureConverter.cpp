/*
 * Runs one machine by joining a load zone, a ProductsConverterStrategy and the sign above the
 * machine. Initialize builds the zone first and hands it to the strategy, which draws on its load
 * and delivers to the outcome storage. The strategy also gets this object as the source of the
 * production time and as the player of the start and end effects. PlayProductionAnimation and
 * PlayCooldownEffect are a pair: the second undoes what the first switched on.
 */
#include "game/farm/manufacture/ManufactureConverter.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "game/farm/level/NearbySound.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/manufacture/ManufactureConverterProgressWidget.h"
#include "game/farm/manufacture/ManufacturesGroupConfig.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/foundation/util/InGameTimer.h"

namespace Tidewell {

void ManufactureConverter::DescribeFields(FieldList<ManufactureConverter>& f) {
  FIELD(_loadZoneData).Required();
  FIELD(_animationController).Required();
  FIELD(_animationStartProductionParam).Tip("animator parameter that is true during a conversion");
  FIELD(_productionParticles).Tip("emits during a conversion");
  FIELD(_productionSound).Tip("played when a conversion starts");
  FIELD(_cooldownSound).Tip("played when a conversion ends");
}

void ManufactureConverter::Initialize(const std::string& converterId, const ManufactureConverterProductRecipe& recipe,
                                      const ManufactureConverterConfigData& config, ProductsStorage& outcomeStorage,
                                      PlayerProgressProfile& progress, const ProductsConfig& productsConfig,
                                      InGameTimer& timer, const CommonProfile& commonProfile) {
  _timer = &timer;
  _productionTime = TimeSpan::FromSeconds(config.ProductionTimeSeconds);

  ManufactureConverterProgressWidget& widget = *_loadZoneData.ProgressWidget;
  widget.Initialize(productsConfig, recipe);
  widget.SetCooldownTimerProgress(0);
  // The sign is turned once, by the configured camera rotation, and does not follow the camera
  // afterwards.
  widget.Owner().SetRotation(_loadZoneData.CameraRotationConfig->Rotation());

  _loadZone = New<ManufactureConverterLoadZone>();
  // The zone's fill is saved under its own key: converter "mill_converter_1" uses
  // "mill_converter_1_load_zone".
  _loadZone->Initialize(converterId + "_load_zone", recipe.RequiredProduct().ProductId, config.MaxLoadCapacity,
                        _loadZoneData, progress, commonProfile);
  _converterStrategy = New<ProductsConverterStrategy>();
  // The pending modifications are looked up by converter id in the progress profile, so a changed
  // id would start with a fresh entry.
  _converterStrategy->Initialize(recipe, progress.ConvertersPendingModifications[converterId], *this, *_loadZone,
                                 outcomeStorage, *this, config.ShouldCalculateOfflineConversion, {}, nullptr,
                                 Owner().Position());
}

void ManufactureConverter::Dispose() {
  // Both refs are null until Initialize, so a converter that no upgrade has activated can be
  // disposed too.
  if (_loadZone) _loadZone->Dispose();
  if (_converterStrategy) _converterStrategy->Dispose();
  _progressTimer.Dispose();
}

void ManufactureConverter::PlayProductionAnimation(TimeSpan targetTime, CancellationToken token) {
  const auto total = static_cast<float>(targetTime.TotalSeconds());
  // A zero total would make the progress below divide by zero, and a cancelled token means there
  // is nothing to show.
  if (total <= 0 || token.IsCancelled()) return;
  _progressTimer = _timer->StartTimer(total, {}, [this, total](float left) {
    // The timer reports the time left, while the bar shows the time passed: with a total of 10 and
    // 4 left it stands at 0.6.
    _loadZoneData.ProgressWidget->SetCooldownTimerProgress(1 - left / total);
  });
  _animationController->SetBool(_animationStartProductionParam, true);
  if (_productionParticles) _productionParticles->Play();
  if (_productionSound) _productionSound->Play();
}

void ManufactureConverter::PlayCooldownEffect() {
  // The timer goes first, as a later tick would overwrite the zero set on the next line.
  _progressTimer.Dispose();
  _loadZoneData.ProgressWidget->SetCooldownTimerProgress(0);
  _animationController->SetBool(_animationStartProductionParam, false);
  if (_productionParticles) _productionParticles->Stop();
  if (_cooldownSound) _cooldownSound->Play();
}

}  // namespace Tidewell
