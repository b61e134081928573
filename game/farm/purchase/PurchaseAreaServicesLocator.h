/*
 * Declares a plain holder of service pointers, filled by a single Construct call and read directly
 * through public members. The services are only forward declared, since pointers and references
 * need no more, so code that calls one must include its header.
 */
#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
class FarmLevelsConfigProviderService;
class GameAdsBridge;
class GlobalPurchaseAreaBoughtObservable;
class PlayerProgressProfile;
class PurchasableObjectBlockersHelper;
class PurchasableObjectsConfig;
class PurchaseAreasRegister;
class VibrationBridge;

// Bundles the dependencies of BasePurchaseArea. One instance for each gameplay module, because it keeps the current
// farm's PurchasableObjectsConfig.
class PurchaseAreaServicesLocator : public Object {
 public:
  // Must run before any member is read, as they are all null until then. Taking references means
  // that each service has to exist.
  void Construct(Tidewell::CurrencyStorage& currencyStorage, Zolt::Core::AudioService& audioService,
                 Tidewell::VibrationBridge& vibrationBridge, GameAdsBridge& adsBridge,
                 PlayerProgressProfile& progressProfile, Tidewell::PurchaseAreasRegister& purchaseAreasRegister,
                 GlobalPurchaseAreaBoughtObservable& globalBoughtObservable,
                 FarmLevelsConfigProviderService& levelConfigs,
                 Tidewell::PurchasableObjectBlockersHelper& purchasableObjectBlockersHelper,
                 Zolt::Core::AnalyticsService& analyticsService, Zolt::Core::CommonProfile& commonProfile);

  // Where a member has the same name as its type, the type is qualified; the plain name would
  // change its meaning inside the class, which C++ doesn't allow. Members such as AdsBridge differ
  // from their type's name and need no qualifier.
  Tidewell::CurrencyStorage* CurrencyStorage = nullptr;
  Zolt::Core::AudioService* AudioService = nullptr;
  Tidewell::VibrationBridge* VibrationBridge = nullptr;
  GameAdsBridge* AdsBridge = nullptr;
  PlayerProgressProfile* ProgressProfile = nullptr;
  Tidewell::PurchaseAreasRegister* PurchaseAreasRegister = nullptr;
  GlobalPurchaseAreaBoughtObservable* GlobalBoughtObservable = nullptr;
  // Const, as purchase areas only read the configuration.
  const Tidewell::PurchasableObjectsConfig* PurchasableObjectsConfig = nullptr;
  Tidewell::PurchasableObjectBlockersHelper* PurchasableObjectBlockersHelper = nullptr;
  Zolt::Core::AnalyticsService* AnalyticsService = nullptr;
  Zolt::Core::CommonProfile* CommonProfile = nullptr;
};

}  // namespace Tidewell
