/*
 * Stores the addresses of the services that purchase areas use. Nothing is copied or owned here,
 * so each service must outlive its use through this object.
 */
#include "game/farm/purchase/PurchaseAreaServicesLocator.h"

#include "game/farm/level/FarmLevelsConfigProviderService.h"

namespace Tidewell {

// Some parameter types are qualified because this list is looked up in class scope, where a member
// of the same name hides the type.
void PurchaseAreaServicesLocator::Construct(
    Tidewell::CurrencyStorage& currencyStorage, Zolt::Core::AudioService& audioService,
    Tidewell::VibrationBridge& vibrationBridge, GameAdsBridge& adsBridge, PlayerProgressProfile& progressProfile,
    Tidewell::PurchaseAreasRegister& purchaseAreasRegister, GlobalPurchaseAreaBoughtObservable& globalBoughtObservable,
    FarmLevelsConfigProviderService& levelConfigs,
    Tidewell::PurchasableObjectBlockersHelper& purchasableObjectBlockersHelper,
    Zolt::Core::AnalyticsService& analyticsService, Zolt::Core::CommonProfile& commonProfile) {
  CurrencyStorage = &currencyStorage;
  AudioService = &audioService;
  VibrationBridge = &vibrationBridge;
  AdsBridge = &adsBridge;
  ProgressProfile = &progressProfile;
  PurchaseAreasRegister = &purchaseAreasRegister;
  GlobalBoughtObservable = &globalBoughtObservable;
  // Resolved once, here: the pointer stays on the configuration that the provider returned during
  // this call.
  PurchasableObjectsConfig = &levelConfigs.PurchasableObjectsConfig();
  PurchasableObjectBlockersHelper = &purchasableObjectBlockersHelper;
  AnalyticsService = &analyticsService;
  CommonProfile = &commonProfile;
}

}  // namespace Tidewell
