/*
 * Declares a reward card and the screen that lists such cards. The card knows only how to look in
 * each state and reports taps on its claim button; it does not decide when it may be claimed. The
 * screen takes that decision from the rewards controller, subscribes to the one available card and
 * passes the claim on. Cards are created through the nested factory, which supplies the container
 * that instantiating a template needs.
 */
#pragma once
#include "engine/world/Template.h"
#include "framework/ui/Panel.h"
#include "game/Game.h"

namespace Engine {
class Image;
class Label;
class ScrollView;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class ClickableFlyCurrencyWidget;
class ConfettiBurst;
class DefaultCurrencyWidget;
struct IInappShop;
struct ILockHints;
struct IPlayerExpInfoProvider;
struct IPlayerExpRewardsController;
struct PlayerExpRewardViewModel;
class PlayerExpRewardViewModelFactory;
class ShowMeMessageView;
class WorldToUIConverter;

// The reward of one experience level: locked, available or claimed.
class PlayerExpLevelRewardItemView : public Component {
 public:
  DECLARE_FIELDS(PlayerExpLevelRewardItemView);

  // Must run before the screen places effects on the card, because it stores whether the reward is
  // an uber one and the choice of effects depends on that.
  void Initialize(const PlayerExpRewardViewModel& viewModel, int level, bool isClaimed);
  // Returns the clicks of the claim button.
  const Signal& SetAvailableState();
  void SetClaimedState() { ShowState(State::Claimed); }

  bool IsUberReward() const { return _isUberReward; }
  // The two roots are where the screen attaches the highlight of an available reward. The front
  // one also gives the position for the claim confetti.
  SceneObject& VFXBackRoot() const { return *_vfxBackRoot; }
  SceneObject& VFXFrontRoot() const { return *_vfxFrontRoot; }

 private:
  // A card starts as locked or claimed. In the screen it goes from locked to available and from
  // there to claimed, and does not go back.
  enum class State { Locked, Available, Claimed };
  void ShowState(State state);

  Link<Label> _levelText, _rewardValueText, _description;
  std::string _levelFormat;
  Link<Image> _iconImage;
  Link<Button> _claimButton;
  Link<SceneObject> _vfxBackRoot, _vfxFrontRoot;
  Color _defaultOrAvailableIconColor, _claimedIconColor;
  // Objects shown in one state and hidden in the other two. A list may be empty if a state needs
  // nothing of its own.
  std::vector<Link<SceneObject>> _lockedState, _claimedState, _availableState;

  bool _isUberReward = false;
};

// Lists the reward of every experience level from the top down, and hands out the next one. An instance serves one
// showing.
class PlayerExpLevelsScreen : public Panel {
 public:
  class Factory : public Object {
   public:
    // Has to be called before Create, which dereferences the container.
    void Construct(Container& container) { _container = &container; }
    // Null if the template is missing.
    template <class T>
    T* Create(const TemplateRef<T>& objectTemplate, SceneObject& parent) {
      return objectTemplate.Instantiate(*_container, &parent);
    }

   private:
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(PlayerExpLevelsScreen);

  void Construct(PlayerExpRewardViewModelFactory& viewModelFactory, IPlayerExpRewardsController& rewardsController,
                 IPlayerExpInfoProvider& playerExpInfoProvider, AudioService& audioService, Factory& templateFactory,
                 WorldToUIConverter& worldToUIConverter, IInappShop& inappShop, ILockHints& lockHints);

 protected:
  void Initialize() override;
  void DeInitialize() override;
  void HideByCloseButton() override;

 private:
  void InitCurrentLevelTitle();
  void InitRewardItemViewsList();
  void ScrollToTargetItemView();
  void TryUpdateCurrentAvailableRewardItemState();
  void OnItemClaimButtonClicked();
  void UpdateProgressFill();
  void HideAvailableVfx();
  void ShowAvailableVfx(const PlayerExpLevelRewardItemView& item);
  void ShowClaimedVfx(const PlayerExpLevelRewardItemView& item);
  // Says what opens the store while it is unavailable.
  void OpenStore();
  glm::vec3 GetGemsStartFlyPos() const;
  RectTransform& RectOfItem(int index) const;
  int ItemsCount() const { return static_cast<int>(_rewardItemViews.size()); }

  Link<ScrollView> _scrollRect;
  Link<RectTransform> _rewardItemViewsRoot;
  // Both kinds create the same view class, so the list can hold them together; the view model
  // picks the template.
  TemplateRef<PlayerExpLevelRewardItemView> _defaultRewardCardTemplate, _uberRewardCardTemplate;
  Link<DefaultCurrencyWidget> _goldAmountDisplay, _metaAmountDisplay;
  Link<ClickableFlyCurrencyWidget> _gemsAmountDisplay;
  Link<Label> _currentLevelText;
  std::string _levelFormat;
  // Two bars measured from the top of the list: one ends after the last claimed card, the other at
  // the centre of the next card.
  Link<RectTransform> _nextElementFill, _claimedElementFill;
  // Single instances that are moved into the available card. One pair, back and front, is active
  // at a time, or none.
  Link<SceneObject> _vfxUberAvailableBack, _vfxUberAvailableFront, _vfxDefaultAvailableBack, _vfxDefaultAvailableFront;
  Link<ConfettiBurst> _vfxClaimed;
  Link<ShowMeMessageView> _hint;

  const PlayerExpRewardViewModelFactory* _viewModelFactory = nullptr;
  IPlayerExpRewardsController* _rewardsController = nullptr;
  const IPlayerExpInfoProvider* _playerExpInfoProvider = nullptr;
  AudioService* _audioService = nullptr;
  Factory* _templateFactory = nullptr;
  const WorldToUIConverter* _worldToUIConverter = nullptr;
  IInappShop* _inAppShopManager = nullptr;
  ILockHints* _lockHints = nullptr;
  // In the order of the rewards, so an index from the rewards controller can be used here
  // directly. Initialize appends to it and nothing clears it, so a second showing of the same
  // instance would list the rewards twice.
  std::vector<Weak<PlayerExpLevelRewardItemView>> _rewardItemViews;
  // Empty until the first claim of this showing; gems fly from this card.
  Weak<PlayerExpLevelRewardItemView> _lastClaimedItemView;
  // The clicks of the available card's claim button. One subscription is held at a time, and it is
  // dropped on a claim and when the screen closes.
  Subscription _itemClaimClickDisposable;
};

}  // namespace Tidewell
