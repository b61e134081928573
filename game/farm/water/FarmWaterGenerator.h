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
class FarmWaterGeneratorConfigData;
class PlayerProgressProfile;
class ProductsConfig;
class ProductsStorage;
class StorageProviderHelper;
class VibrationInvoker;
class WaterGeneratorProgressWidget;

// The well. It pumps while the player stands there with empty hands, or by itself after an advertisement.
class FarmWaterGenerator : public Component, public IDisposable {
 public:
  FIELDS(FarmWaterGenerator);
  void Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile, AudioService* audioService);
  // Once it has been bought.
  void Initialize(const std::string& generatorId, const FarmWaterGeneratorConfigData& config,
                  StorageProviderHelper& storageProvider, PlayerProgressProfile& progress,
                  const ProductsConfig& productsConfig, AdsService& adsService, CancellationToken lifecycleToken);
  void Dispose() override;

  void SetAdBalloonDisabledPermanently(bool isDisabled);

 protected:
  // Finishes what the player has begun and then pumps for as long as an advertisement is worth.
  Task<> Automate();

 private:
  Task<> ProduceWhilePlayerIsThere(CancellationToken token);
  // Once. Cancelling loses what has been pumped so far.
  Task<> Produce(CancellationToken token, float elapsedTime = 0);
  Task<> AutomateForAdvertisement();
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
  bool _isAutomating = false;  // or an advertisement for it is on
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
