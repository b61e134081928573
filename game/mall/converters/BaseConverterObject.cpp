/*
 * Ties the parts of a converter together: the upgrade zone, the subclass's load and outcome zones,
 * and the strategy that runs the conversions. Initialize sets them up in a fixed order and
 * subscribes to their events, and Dispose takes them down again.
 */
#include "game/mall/converters/BaseConverterObject.h"

#include "game/interactive/zones/OpenPopupZone.h"
#include "game/mall/objects/AnimatedCollidersObject.h"
#include "game/mall/objects/IShopObjectParent.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void BaseConverterObject::DescribeFields(FieldList<BaseConverterObject>& f) {
  FIELD(_animatedObjects).Tip("they grow in when the converter is bought");
  FIELD(_recipe).Required();
  FIELD(_upgradeZone).Required();
}

void BaseConverterObject::Initialize(IShopObjectParent& shopObjectParent, const std::string& orderId,
                                     const std::string& progressId) {
  auto& pendingModification = shopObjectParent.ProgressProfile().ConvertersPendingModifications[progressId];
  _upgradeZone->Initialize();
  _subscriptions += _upgradeZone->RxOpenPopup().Subscribe([this] { OnUpgradeZoneEntered().Forget(); });
  // Hidden before InitializeInternal runs, so that a subclass can show the zone again there.
  ShowUpgradeZone(false);
  InitializeInternal(orderId, progressId, shopObjectParent);

  // Created only after InitializeInternal, because the zones and the animation controller passed
  // below are the ones that the subclass has set up by then.
  _converterStrategy = New<ProductsConverterStrategy>();
  _converterStrategy->Initialize(
      _recipe, pendingModification, *this, LoadZone(), OutcomeZone(), AnimationController(),
      ShouldCalculateOfflineConversion(), [this] { return CheckStartConversionExtraCondition(); },
      RequireProductIndicatorView(), glm::vec3(0));
  _subscriptions += _converterStrategy->IsConversionInProcess().Subscribe(
      [this](bool isInProcess) { OnConversionProcessStateChanged(isInProcess); });
  // Set last, so whoever waits for it finds the zones and the strategy ready.
  _rxIsInitialized = true;
}

void BaseConverterObject::Dispose() {
  DisposeInternal();
  _subscriptions.Dispose();
  // Null if Initialize has not run.
  if (_converterStrategy) _converterStrategy->Dispose();
  if (_upgradeZone) _upgradeZone->Dispose();
  _rxIsInitialized.Dispose();
}

void BaseConverterObject::AnimateOnBought(bool isImmediately, CancellationToken token) {
  for (auto& object : _animatedObjects) object->AnimateOnBought(isImmediately, token);
}

void BaseConverterObject::ShowUpgradeZone(bool value) { _upgradeZone->Owner().SetActive(value); }

void BaseConverterObject::TryStartConversion() {
  // Does nothing until Initialize has created the strategy, so a subclass may call it from
  // InitializeInternal without effect.
  if (_converterStrategy) _converterStrategy->TryStartConversionAsync().Forget();
}

}  // namespace Tidewell
