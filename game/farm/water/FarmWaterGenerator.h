#pragma once
#include "game/Game.h"

namespace Engine {
class Animator;
}

namespace Zolt::Core {
class AdsService;
class AnalyticsService;
class AudioService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class CancellablePlayerTrigger;
struct PlayerVisit;
struct FarmWaterGeneratorConfigData;
class PlayerProgressProfile;
class ProductsConfig;
class ProductsStorage;
class StorageProviderHelper;
class VibrationInvoker;
class WaterGeneratorProgressWidget;

// The well. Produces water while a player who came with empty hands stands in its trigger, or automatically for a
// limited time after a rewarded advertisement.
class FarmWaterGenerator : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(FarmWaterGenerator);
  void Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile, AudioService* audioService);
  // Called once, when the generator is bought or loaded as bought.
  void Initialize(const std::string& generatorId, const FarmWaterGeneratorConfigData& config,
                  StorageProviderHelper& storageProvider, PlayerProgressProfile& progress,
                  const ProductsConfig& productsConfig, AdsService& adsService, CancellationToken lifecycleToken);
  void Dispose() override;

  void SetAdBalloonDisabledPermanently(bool isDisabled);

 private:
  Task<> ProduceWhilePlayerIsThere(PlayerVisit visit);
  // Runs one production cycle. If cancelled, discards the cycle's progress and returns normally.
  Task<> Produce(CancellationToken token, float elapsedTime = 0);
  Task<> AutomateForAdvertisement();
  // Finishes the cycle in progress, then produces for AutomationTimeSeconds. Returns normally if cancelled.
  Task<> Automate();
  void ShowAdBalloon(bool isShown);

  Link<ProductsStorage> _outcomeStorage;
  Link<WaterGeneratorProgressWidget> _progressWidget;
  Link<CancellablePlayerTrigger> _playerTrigger;
  Link<VibrationInvoker> _vibrationInvoker;
  Link<Animator> _animator;
  std::string _generatingParameter = "IsGenerating";

  std::string _generatorId;
  const FarmWaterGeneratorConfigData* _config = nullptr;
  AdsService* _adsService = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  AudioService* _audioService = nullptr;
  CancellationToken _lifecycleToken;
  bool _isAdBalloonDisabledPermanently = false;
  bool _isAutomating = false;  // also true while the advertisement is showing
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
