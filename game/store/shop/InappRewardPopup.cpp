/*
 * Plays the reward scene of the store: a sound and confetti on opening, then on Continue a flight
 * of the granted items to their places on the game screen. The background fade and the flights are
 * joined into one sequence, and its completion hides the popup. Construct must come before
 * ConfigureRewardItems, which reads the card config stored there.
 */
#include "game/store/shop/InappRewardPopup.h"

#include "engine/motion/Sequence.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelLoader.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/AnimationConfigs.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/hud/OldGameScreen.h"
#include "game/store/cards/RewardViews.h"
#include "game/ui/animation/ConfettiBurst.h"
#include "game/ui/currency/CurrencyWidgetsManager.h"

namespace Tidewell {

void InappRewardPopup::DescribeFields(FieldList<InappRewardPopup>& f) {
  f.Base<Panel>();
  FIELD(_config).Required();
  FIELD(_rewardsListView).Required();
  FIELD(_continueButton).Required();
  FIELD(_backgroundCanvasGroup).Required().Tip("everything that fades while the items fly");
  FIELD(_confetti).Required();
}

void InappRewardPopup::Construct(CurrencyWidgetsManager& widgetsManager, PanelLoader<OldGameScreen>& gameScreenLoader,
                                 OldMallConfigsProviderService& mallConfigsProvider, AudioService& audioService) {
  _widgetsManager = &widgetsManager;
  _gameScreenLoader = &gameScreenLoader;
  _cardsConfig = &mallConfigsProvider.ManagerCardsConfig();
  _audioService = &audioService;
}

void InappRewardPopup::ConfigureRewardItems(const CurrencyRewards& currencyItems, const CardRewards& cardItems) {
  _rewardsListView->Initialize(*_cardsConfig, currencyItems, cardItems);
}

void InappRewardPopup::Initialize() {
  Popup::Initialize();
  Disposers() += _continueButton->Clicked().Subscribe([this] { OnContinueButtonClicked(); });
  _audioService->PlaySound(FeedbackSounds::Goal);
  _confetti->Play();
}

void InappRewardPopup::OnContinueButtonClicked() {
  // Hidden at once, so that a second click cannot start another sequence over the same items.
  _continueButton->Owner().SetActive(false);
  _audioService->PlaySound(UiSounds::LootboxWhoosh);
  const OldGameScreen* screen = _gameScreenLoader->GetPanel();
  // The game screen may not be loaded; the items then fly to the centre of this popup's own object
  // instead.
  const glm::vec3 mapButton = screen ? screen->MapButtonTransform().Position() : Owner().Position();
  const glm::vec3 cardsButton = screen ? screen->ManagerCardsButtonPos() : Owner().Position();

  CanvasGroup& background = *_backgroundCanvasGroup;
  Sequence sequence(*this);
  sequence.Join(Tween::Value<float>(background, background.Alpha(), 0, _config->BackgroundFadeDuration,
                                    [&background](float alpha) { background.SetAlpha(alpha); }));
  for (const auto& item : _rewardsListView->CurrencyItemViews()) {
    // A currency with a counter on display flies there and sounds on arrival. One without a
    // counter goes to the map button, which gives a punch instead of the sound.
    if (const auto counter = _widgetsManager->TryGetMostRecentWidgetFlyTargetPos(item->Type()))
      sequence.Join(
          Fly(item->Owner(), *counter, [this] { _audioService->PlaySound(UiSounds::CoinsFlyReachedCounter); }));
    else
      sequence.Join(Fly(item->Owner(), mapButton, [this] { PunchMapButton(); }));
  }
  for (const auto& item : _rewardsListView->CardItemViews()) sequence.Join(Fly(item->Owner(), cardsButton, nullptr));
  // Joined tweens run side by side, so the popup hides only after the longest of them, be it the
  // fade or a flight.
  sequence.SetEase(_config->BackgroundFadeEase).OnComplete([this] { Hide(); });
}

Tween InappRewardPopup::Fly(SceneObject& item, glm::vec3 target, std::function<void()> onArrival) const {
  // The scaling is not part of the returned tween, so the sequence does not wait for it by itself.
  // It lasts as long as the move, which the sequence does wait for.
  Tween::Scale(item, _config->ItemFlyTargetScale, _config->ItemFlyDuration).SetEase(_config->ItemFlyScaleEase);
  return Tween::Move(item, target, _config->ItemFlyDuration)
      .SetEase(_config->ItemFlyEase)
      .OnComplete([&item, onArrival = std::move(onArrival)] {
        // The item vanishes on landing, before the sound or punch. It is captured by reference and
        // so must outlive the flight.
        item.SetActive(false);
        if (onArrival) onArrival();
      });
}

void InappRewardPopup::PunchMapButton() const {
  // The loader is asked again on landing, as the screen found at the click may be gone by then.
  if (const OldGameScreen* screen = _gameScreenLoader->GetPanel())
    Tween::PunchScale(screen->MapButtonTransform(), _config->MapButtonScalePunch, _config->MapButtonPunchDuration,
                      _config->MapButtonPunchVibrato, _config->MapButtonPunchElasticity);
}

}  // namespace Tidewell
