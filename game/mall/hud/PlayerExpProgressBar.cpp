/*
 * Shows level and experience, and animates each gain once its flying points land. A change from
 * the provider starts a flight, the landing records the gain in _arrived, and a single loop moves
 * the bar from _shown towards _arrived. Gains that land during an animation are merged, because
 * the loop picks up the newest one next. Initialize must run before any gain is handled, and
 * Dispose cancels the token that ends the loop.
 */
#include "game/mall/hud/PlayerExpProgressBar.h"

#include "engine/core/Rounding.h"
#include "engine/core/ScopeExit.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "framework/ui/PanelLoader.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/mall/popups/PlayerExpLevelsScreen.h"
#include "game/mall/progression/PlayerExpRewards.h"
#include "game/ui/currency/UiPointsFlyAnimation.h"

namespace Tidewell {

namespace {

constexpr const char* ProgressFormat = "{0}/{1}";
// A new level that begins at or below this share gets no second fill: 1 point of 200 is 0.005 and
// is skipped.
constexpr float SmallestAnimatedShare = 0.01f;

float ShareOfLevel(const PlayerExpChangedInfo& info) {
  // Returns an empty bar at the maximum level, and guards the division against a target of zero.
  // Otherwise 30 of 120 gives 0.25.
  if (info.IsMaxLevelReached || info.ExpTargetAtCurrentLevel < 1) return 0;
  return static_cast<float>(info.ExpCollectedAtCurrentLevel) / static_cast<float>(info.ExpTargetAtCurrentLevel);
}

// Compares the level first and points second, so level 3 with 0 points is ahead of level 2 with
// 90. Equal states are not ahead, which is what ends the animation loop.
bool IsAhead(const PlayerExpChangedInfo& a, const PlayerExpChangedInfo& b) {
  return std::pair(a.CurrentExpLevelIndex, a.ExpCollectedAtCurrentLevel) >
         std::pair(b.CurrentExpLevelIndex, b.ExpCollectedAtCurrentLevel);
}

}  // namespace

void PlayerExpProgressBar::DescribeFields(FieldList<PlayerExpProgressBar>& f) {
  FIELD(_levelNumber).Required();
  FIELD(_levelProgress).Required();
  FIELD(_progressSlider).Required();
  FIELD(_maxLevelReachedState).Required();
  FIELD(_rewardAvailableBubble).Required();
  FIELD(_levelsScreenButton).Required();
  FIELD(_playerAnimationOffset).Tip("from the player's feet to where the points start");
  FIELD(_secondToFillWholeBar).Range(0, 60);
  FIELD(_barPartialFillEaseWheNewLevel).Tip("for the fill that completes a level");
  FIELD(_barFillEase);
  FIELD(_levelNumberPunch);
  FIELD(_levelNumberVibrato).Range(1, 100);
  FIELD(_levelNumberDuration).Range(0, 60).Tip("seconds");
  FIELD(_pointsFlyAnimation).Required();
}

void PlayerExpProgressBar::Construct(ILazyPlayerInstanceProvider& lazyPlayerInstanceProvider,
                                     IPlayerExpInfoProvider& playerExpInfoProvider,
                                     WorldToUIConverter& worldToUIConverter, VibrationBridge& vibrationBridge,
                                     IPlayerExpRewardsInfoProvider& rewardsController,
                                     PanelLoader<PlayerExpLevelsScreen>& levelsScreenLoader,
                                     ICameraStateProvider& cameraStateProvider) {
  // Stores addresses only, so the services must outlive the bar.
  _lazyPlayerInstanceProvider = &lazyPlayerInstanceProvider;
  _playerExpInfoProvider = &playerExpInfoProvider;
  _worldToUIConverter = &worldToUIConverter;
  _vibrationBridge = &vibrationBridge;
  _rewardsController = &rewardsController;
  _levelsScreenLoader = &levelsScreenLoader;
  _cameraStateProvider = &cameraStateProvider;
}

void PlayerExpProgressBar::Initialize() {
  // A new source is needed for each showing, because Dispose cancels the old one for good.
  _lifeCycleCts = CancellationSource();
  // Both states start from the current value, so gains made while the bar was hidden appear at
  // once, without animation.
  _shown = _arrived = _playerExpInfoProvider->GetCurrentExpInfo();
  UpdateProgressBarView(_shown);
  _pointsFlyAnimation->Initialize(*_cameraStateProvider, *_vibrationBridge);
  _subscriptions += _playerExpInfoProvider->PlayerExpChanged().Subscribe(
      [this](const PlayerExpChangedInfo& info) { OnPlayerExpChanged(info); });
  _subscriptions += _levelsScreenButton->Clicked().Subscribe([this] { StartTask(OnLevelsScreenButtonClicked()); });
  _subscriptions +=
      _rewardsController->AvailableRewardIndex().Subscribe([this](int index) { OnAvailableRewardIndexChanged(index); });
}

// After the cancel, AnimateProgressBarView rejects late landings and a running fill is killed.
void PlayerExpProgressBar::Dispose() {
  _pointsFlyAnimation->Dispose();
  _subscriptions.Clear();
  _lifeCycleCts.Cancel();
}

Task<> PlayerExpProgressBar::OnLevelsScreenButtonClicked() {
  if (const auto screen = co_await _levelsScreenLoader->LoadPanel()) screen->Show();
}

void PlayerExpProgressBar::UpdateProgressBarView(const PlayerExpChangedInfo& info) {
  _levelNumber->SetText("{0}", info.CurrentExpLevelIndex);
  _progressSlider->SetValue(ShareOfLevel(info));
  // Written even at the maximum level, where the next line hides the label.
  _levelProgress->SetText(ProgressFormat, info.ExpCollectedAtCurrentLevel, info.ExpTargetAtCurrentLevel);
  _levelProgress->Owner().SetActive(!info.IsMaxLevelReached);
  _maxLevelReachedState->SetActive(info.IsMaxLevelReached);
}

void PlayerExpProgressBar::OnPlayerExpChanged(const PlayerExpChangedInfo& info) {
  const PlayerCharacter* player = _lazyPlayerInstanceProvider->PlayerInstance();
  // Without a player there is nowhere to fly from, so the gain counts as landed immediately.
  if (!player) return AnimateProgressBarView(info);
  // Fixed at the moment of the gain, so the points start where they were earned even if the player
  // walks on before the flight begins.
  const glm::vec3 start = player->Owner().Position() + _playerAnimationOffset;
  // Copies info, because the reference may be gone by the time the points land. Passing the
  // callback twice is harmless, as a repeat of the same gain isn't ahead of _arrived.
  const auto fill = [this, info] { AnimateProgressBarView(info); };
  _pointsFlyAnimation->Play(
      info.ExpAmountAdded, _worldToUIConverter->ViewportToUIPosition({0.5f, 0.5f}), fill, fill,
      [this, start] { return _worldToUIConverter->WorldToUIPosition(start); },
      [this, start] { return _worldToUIConverter->IsInCameraFrustum(start); });
}

void PlayerExpProgressBar::AnimateProgressBarView(const PlayerExpChangedInfo& info) {
  // Gains can arrive out of order: one without a free label arrives at once, and one made off screen waits.
  if (_lifeCycleCts.IsCancelled() || !IsAhead(info, _arrived)) return;
  // If a loop is already running, recording the gain is enough: the loop checks _arrived again
  // after each animation.
  _arrived = info;
  if (!_isAnimating) StartTask(AnimateArrivedPoints(_lifeCycleCts.Token()));
}

// One animation at a time, or a gain that arrives during a level-up would be overwritten by it.
Task<> PlayerExpProgressBar::AnimateArrivedPoints(CancellationToken token) {
  _isAnimating = true;
  // Clears the flag however the coroutine ends. Left set, it would stop later gains from starting
  // an animation.
  const ScopeExit finish([this] { _isAnimating = false; });
  while (!token.IsCancelled() && IsAhead(_arrived, _shown)) {
    // Works on a copy, since _arrived can move on during the awaits. Setting _shown to the copy
    // then leaves a newer gain ahead, and the loop goes round again.
    const PlayerExpChangedInfo info = _arrived;
    if (info.CurrentExpLevelIndex > _shown.CurrentExpLevelIndex)
      co_await AnimateSwitchToNewLevelAsync(info, token);
    else
      co_await TweenProgressSlider(ShareOfLevel(info), _barFillEase, info.ExpTargetAtCurrentLevel).KillOn(token);
    _shown = info;
  }
}

// Returns normally on cancellation.
Task<> PlayerExpProgressBar::AnimateSwitchToNewLevelAsync(PlayerExpChangedInfo info, CancellationToken token) {
  // Fills the old level with its own target. Going from level 2 at 80/100 to level 3 at 30/120,
  // the bar runs from 0.8 to 1 and the text to 100/100, then the view resets to 0/120 and fills to
  // 0.25. A jump over several levels still makes just one such fill.
  co_await TweenProgressSlider(1, _barPartialFillEaseWheNewLevel, _shown.ExpTargetAtCurrentLevel).KillOn(token);
  // A killed fill resumes here too, so this check keeps the level switch from being drawn after
  // Dispose.
  if (token.IsCancelled() || !IsAlive()) co_return;

  PlayerExpChangedInfo emptyLevel = info;
  emptyLevel.ExpCollectedAtCurrentLevel = 0;
  UpdateProgressBarView(emptyLevel);
  // Finishes the previous punch so that two don't scale the same label together.
  _punch.Complete();
  _punch = Tween::PunchScale(_levelNumber->Owner(), _levelNumberPunch, _levelNumberDuration, _levelNumberVibrato);
  if (PlayerCharacter* player = _lazyPlayerInstanceProvider->PlayerInstance()) player->OnPlayerLevelUpOnUi();

  if (ShareOfLevel(info) > SmallestAnimatedShare)
    co_await TweenProgressSlider(ShareOfLevel(info), _barFillEase, info.ExpTargetAtCurrentLevel).KillOn(token);
}

Tween PlayerExpProgressBar::TweenProgressSlider(float targetValue, Ease ease, int currentPointsRange) {
  const float from = _progressSlider->Value();
  const auto show = [this, currentPointsRange](float share) {
    _progressSlider->SetValue(share);
    // Clamping keeps an overshooting ease from printing more points than the range or fewer than
    // zero. Halves go to the even number, so 0.25 of 10 shows 2.
    const int points = Round::HalfToEven(std::clamp(share, 0.0f, 1.0f) * static_cast<float>(currentPointsRange));
    _levelProgress->SetText(ProgressFormat, points, currentPointsRange);
  };
  // Duration follows distance, which keeps the average speed constant: with 1 second for a whole
  // bar, going from 0.25 to 0.75 takes 0.5 seconds.
  return Tween::Value<float>(*this, from, targetValue, std::abs(targetValue - from) * _secondToFillWholeBar, show)
      .SetEase(ease);
}

}  // namespace Tidewell
