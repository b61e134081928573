#include "game/farm/water/FarmWaterGenerator.h"

#include "engine/core/Rounding.h"
#include "engine/core/ScopeExit.h"
#include "engine/motion/Animator.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/audio/AudioService.h"
#include "game/characters/carrying/BaseProductsHolder.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/farm/galleries/FarmGalleryConfig.h"
#include "game/farm/level/FarmSounds.h"
#include "game/farm/storage/ProductsStorage.h"
#include "game/farm/water/WaterGeneratorProgressWidget.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/analytics/AnalyticsWords.h"
#include "game/foundation/bridges/VibrationInvoker.h"

namespace Tidewell {

void FarmWaterGenerator::DescribeFields(FieldList<FarmWaterGenerator>& f) {
  FIELD(_outcomeStorage).Required();
  FIELD(_progressWidget).Required();
  FIELD(_playerTrigger).Required().Tip("needs its own object, which is deactivated during automation");
  FIELD(_vibrationInvoker).Required();
  FIELD(_animator).Required();
  FIELD(_generatingParameter).Tip("animator parameter that is true while producing");
}

void FarmWaterGenerator::Construct(AnalyticsService& analyticsService, CommonProfile& commonProfile,
                                   AudioService* audioService) {
  _analyticsService = &analyticsService;
  _commonProfile = &commonProfile;
  _audioService = audioService;
}

void FarmWaterGenerator::Initialize(const std::string& generatorId, const FarmWaterGeneratorConfigData& config,
                                    StorageProviderHelper& storageProvider, PlayerProgressProfile& progress,
                                    const ProductsConfig& productsConfig, AdsService& adsService,
                                    CancellationToken lifecycleToken) {
  _generatorId = generatorId;
  _config = &config;
  _adsService = &adsService;
  _lifecycleToken = std::move(lifecycleToken);
  _outcomeStorage->Initialize(generatorId + "_storage", config.OutcomeProductId, storageProvider, progress,
                              productsConfig);
  _subscriptions += _playerTrigger->PlayerEnteredTrigger().Subscribe([this](const PlayerVisit& visit) {
    _vibrationInvoker->InvokeVibration();
    ShowAdBalloon(true);
    StartTask(ProduceWhilePlayerIsThere(visit));
  });
  _subscriptions += _playerTrigger->PlayerExitedTrigger().Subscribe([this] { ShowAdBalloon(false); });
  _progressWidget->Initialize(config.AutomationTimeSeconds);
  _subscriptions +=
      _progressWidget->RxAutomateButtonClicked().Subscribe([this] { AutomateForAdvertisement().Forget(); });
}

void FarmWaterGenerator::Dispose() {
  _outcomeStorage->Dispose();
  _subscriptions.Clear();
}

// ---- manual production

Task<> FarmWaterGenerator::ProduceWhilePlayerIsThere(PlayerVisit visit) {
  const CancellationToken token = visit.Token;
  if (visit.Player->ProductsHolder().ProductsCount() > 0)
    co_return co_await visit.Player->RefuseIfHeStays("Come back with empty hands", token);
  int cycles = 0;
  while (!token.IsCancelled()) {
    if (_audioService) _audioService->PlaySound(FarmSounds::Pump);
    if (co_await WasCancelled(Produce(token))) break;  // the level closes
    if (!token.IsCancelled()) ++cycles;
  }
  if (cycles > 0)
    _analyticsService->LogEvent(PlayerActionEvent("Interacting with water generator", _generatorId, cycles,
                                                  Owner().Position(), _commonProfile->LevelNumber()));
  _vibrationInvoker->InvokeVibration();
}

Task<> FarmWaterGenerator::Produce(CancellationToken token, float elapsedTime) {
  _animator->SetBool(_generatingParameter, true);
  co_await _progressWidget->FillProgressAsync(_config->ProductionTimeSeconds, token, elapsedTime);
  _animator->SetBool(_generatingParameter, false);
  if (!token.IsCancelled())
    co_await _outcomeStorage->AddProductAsync(_config->OutcomeProductId, _config->OutcomeProductCount,
                                              Owner().Position(), token);
  _progressWidget->FillProgress(0);
}

// ---- automation

void FarmWaterGenerator::SetAdBalloonDisabledPermanently(bool isDisabled) {
  _isAdBalloonDisabledPermanently = isDisabled;
  ShowAdBalloon(_playerTrigger->RxIsPlayerInZone());
}

void FarmWaterGenerator::ShowAdBalloon(bool isShown) {
  const bool hasOffer = !_isAdBalloonDisabledPermanently && _config && _config->AutomationTimeSeconds > 0;
  _progressWidget->ActivateAdBalloon(isShown && hasOffer);
}

Task<> FarmWaterGenerator::AutomateForAdvertisement() {
  if (std::exchange(_isAutomating, true)) co_return;
  const ScopeExit done([this] { _isAutomating = false; });
  const AdPlacementInfo placement{.Origin = AdsOrigins::AUTOMATE_WATER_GENERATOR, .Item = _generatorId, .Demand = 1};
  if (co_await _adsService->ShowRewarded(placement, _lifecycleToken) == AdsResult::Success) co_await Automate();
}

Task<> FarmWaterGenerator::Automate() {
  const CancellationToken token = _lifecycleToken;
  const float seconds = _config->ProductionTimeSeconds;
  // Read the progress first: deactivating the trigger cancels the player's cycle, which resets it.
  const float begun = _progressWidget->CurrentProgress();
  _playerTrigger->Owner().SetActive(false);
  _progressWidget->SwitchToAutomationView(_config->AutomationTimeSeconds, token);
  float elapsed = begun * seconds;
  for (int left = Round::Truncate(_config->AutomationTimeSeconds / seconds) + (begun > 0 ? 1 : 0); left > 0; --left) {
    co_await Produce(token, std::exchange(elapsed, 0.0f));
    if (token.IsCancelled()) co_return;
  }
  ShowAdBalloon(_playerTrigger->RxIsPlayerInZone());
  _playerTrigger->Owner().SetActive(true);
  _progressWidget->SwitchToManualView();
}

}  // namespace Tidewell
