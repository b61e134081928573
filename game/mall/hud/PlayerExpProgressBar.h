#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"
#include "game/mall/progression/PlayerExpController.h"

namespace Engine {
class Button;
class Label;
class ProgressBar;
}  // namespace Engine

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

namespace Tidewell {

struct ICameraStateProvider;
struct ILazyPlayerInstanceProvider;
struct IPlayerExpRewardsInfoProvider;
class PlayerExpLevelsScreen;
class UiPointsFlyAnimation;
class VibrationBridge;
class WorldToUIConverter;

// The player's level and experience on the HUD. Gained points fly from the player into the bar, which fills when they
// arrive. A tap opens PlayerExpLevelsScreen.
class PlayerExpProgressBar : public Component {
 public:
  DECLARE_FIELDS(PlayerExpProgressBar);

  void Construct(ILazyPlayerInstanceProvider& lazyPlayerInstanceProvider, IPlayerExpInfoProvider& playerExpInfoProvider,
                 WorldToUIConverter& worldToUIConverter, VibrationBridge& vibrationBridge,
                 IPlayerExpRewardsInfoProvider& rewardsController,
                 PanelLoader<PlayerExpLevelsScreen>& levelsScreenLoader, ICameraStateProvider& cameraStateProvider);
  // Call when the screen is shown and hidden. Points that arrive after Dispose change nothing.
  void Initialize();
  void Dispose();

 private:
  void UpdateProgressBarView(const PlayerExpChangedInfo& info);
  void OnPlayerExpChanged(const PlayerExpChangedInfo& info);
  void AnimateProgressBarView(const PlayerExpChangedInfo& info);
  Task<> AnimateArrivedPoints(CancellationToken token);
  Task<> AnimateSwitchToNewLevelAsync(PlayerExpChangedInfo info, CancellationToken token);
  Tween TweenProgressSlider(float targetValue, Ease ease, int currentPointsRange);
  Task<> OnLevelsScreenButtonClicked();
  void OnAvailableRewardIndexChanged(int index) { _rewardAvailableBubble->SetActive(index >= 0); }

  Link<Label> _levelNumber, _levelProgress;
  Link<ProgressBar> _progressSlider;
  Link<SceneObject> _maxLevelReachedState, _rewardAvailableBubble;
  Link<Button> _levelsScreenButton;
  glm::vec3 _playerAnimationOffset{0};
  float _secondToFillWholeBar = 1;
  Ease _barPartialFillEaseWheNewLevel = Ease::Linear;
  Ease _barFillEase = Ease::OutQuad;
  glm::vec3 _levelNumberPunch{0};
  int _levelNumberVibrato = 3;
  float _levelNumberDuration = 0.5f;
  Link<UiPointsFlyAnimation> _pointsFlyAnimation;

  const ILazyPlayerInstanceProvider* _lazyPlayerInstanceProvider = nullptr;
  const IPlayerExpInfoProvider* _playerExpInfoProvider = nullptr;
  const WorldToUIConverter* _worldToUIConverter = nullptr;
  const IPlayerExpRewardsInfoProvider* _rewardsController = nullptr;
  PanelLoader<PlayerExpLevelsScreen>* _levelsScreenLoader = nullptr;
  ICameraStateProvider* _cameraStateProvider = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;

  PlayerExpChangedInfo _shown;    // where the last finished animation ended
  PlayerExpChangedInfo _arrived;  // the newest gain whose points have reached the bar
  bool _isAnimating = false;
  Tween _punch;
  CancellationSource _lifeCycleCts;
  Subscriptions _subscriptions;
};

}  // namespace Tidewell
