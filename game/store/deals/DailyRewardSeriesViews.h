/*
 * Declares the widgets of the daily series: a tile that follows one step, and a view that owns the
 * shared parts and sets up four tiles. Both hold plain pointers to game objects they do not own,
 * and both keep their subscriptions until Dispose, so those objects must live at least that long.
 */
#pragma once
#include "game/Game.h"

namespace Engine {
class Button;
class Image;
class Label;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

class CurrencyStorage;
class DailyRewardSeriesElement;
class DailyRewardSeriesInAppController;

// The tile of one step.
class DailyRewardSeriesItemView : public Component {
 public:
  DECLARE_FIELDS(DailyRewardSeriesItemView);
  // Follows the step until Dispose.
  void Setup(const DailyRewardSeriesElement& rewardSeriesElement, std::function<void()> callbackOnCollectReward);
  void Dispose() { _lifeCycleDisposable.Clear(); }

 private:
  void UpdateView();

  Link<SceneObject> _gotRewardRoot;
  // Covers a step whose turn has not come as well as one that is waiting.
  Link<SceneObject> _lockedRoot;
  Link<Image> _rewardIcon;
  Link<Label> _rewardValueLabel;
  Color _rewardValueColorNotReadyToCollect;
  Link<Button> _collectingButton;
  Link<SceneObject> _collectingButtonRoot;
  Color _rewardValueColorReadyToCollect;

  Subscriptions _lifeCycleDisposable;
  // Null until Setup, so UpdateView must not run earlier.
  const DailyRewardSeriesElement* _rewardSeriesElement = nullptr;
};

// The four steps, and below them the active step's wait with its skip buttons, or the countdown to the next day.
class DailyRewardSeriesView : public Component {
 public:
  DECLARE_FIELDS(DailyRewardSeriesView);
  // Call once per Dispose, since a second call would add a second set of subscriptions.
  void Initialize(DailyRewardSeriesInAppController& controller, CurrencyStorage& currencyStorage);
  void Dispose();

 private:
  void ElementOnStateChanged();
  void UpdateHardCurrencySkipButtonView();
  Task<> ClickedOnSkipTimeByAds();
  // In the order of the controller's steps.
  std::array<DailyRewardSeriesItemView*, 4> Items() const;

  Link<RectTransform> _rootForForceRefresh;
  Link<DailyRewardSeriesItemView> _firstItem;
  Link<DailyRewardSeriesItemView> _secondItem;
  Link<DailyRewardSeriesItemView> _thirdItem;
  Link<DailyRewardSeriesItemView> _fourthItem;
  // Shared by all steps; the waiting one writes to it.
  Link<Label> _timeLeftLabel;
  Link<Button> _adsSkipTimeButton;
  Link<Button> _hardCurrencySkipTimeButton;
  Link<Label> _hardCurrencySkipTimeLabel;
  // Switched together with the root below, whenever a step starts or stops waiting.
  Link<SceneObject> _skipTimeRoot;
  Link<SceneObject> _timerToOpenFreeRoot;
  Link<Label> _timerToNextDayLabel;
  // Active once all steps of the day are collected.
  Link<SceneObject> _timerToNextDayRoot;
  Color _enoughCrystalsColor;
  Color _notEnoughCrystalsColor;

  Subscriptions _lifeCycleDisposable;
  DailyRewardSeriesInAppController* _dailyRewardSeriesInAppController = nullptr;
  const CurrencyStorage* _currencyStorage = nullptr;
};

}  // namespace Tidewell
