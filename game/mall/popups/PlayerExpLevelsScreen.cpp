/*
 * Builds a scrolling list of level rewards and lets the player claim the one that is due.
 * Initialize creates the cards, lays them out, scrolls to the next reward and then marks the
 * available one. Each claim runs through OnItemClaimButtonClicked, which updates the rewards
 * controller and marks the following card. A card's index in _rewardItemViews is also the index of
 * its reward, so the controller's claimed count doubles as the index of the next card. The
 * progress fills are computed from the positions of the cards and need a finished layout.
 */
#include "game/mall/popups/PlayerExpLevelsScreen.h"

#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ScrollView.h"
#include "framework/services/audio/AudioService.h"
#include "game/economy/currency/IInappShop.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/util/ScrollRectExtensions.h"
#include "game/goals/showme/ShowMeMessageView.h"
#include "game/mall/progression/PlayerExpController.h"
#include "game/mall/progression/PlayerExpRewards.h"
#include "game/ui/animation/ConfettiBurst.h"
#include "game/ui/currency/ClickableCurrencyWidgets.h"
#include "game/ui/hud/ILockHints.h"

namespace Tidewell {

namespace {

// Moves an effect into its new parent and centres it on the parent's origin. The screen has one
// set of effects, which travels from card to card instead of being created for each.
void ShowUnder(SceneObject& effect, SceneObject& parent) {
  effect.SetParent(&parent, false);
  effect.SetLocalPosition(glm::vec3(0));
  effect.SetActive(true);
}

// The distance from the top of the list to the centre of the item, in canvas units.
float DepthOf(RectTransform& item) {
  // Example: with the parent's top edge at 0, an item at local y -150 whose centre offset is 0
  // lies 150 deep.
  return item.ParentRect()->UpperRight().y - item.Owner().LocalPosition().y - item.Center().y;
}

}  // namespace

void PlayerExpLevelRewardItemView::DescribeFields(FieldList<PlayerExpLevelRewardItemView>& f) {
  FIELD(_levelText).Required();
  FIELD(_levelFormat);
  FIELD(_rewardValueText).Required();
  FIELD(_description).Required();
  FIELD(_iconImage).Required();
  FIELD(_claimButton).Required();
  FIELD(_vfxBackRoot).Required();
  FIELD(_vfxFrontRoot).Required();
  FIELD(_defaultOrAvailableIconColor);
  FIELD(_claimedIconColor);
  FIELD(_lockedState);
  FIELD(_claimedState);
  FIELD(_availableState);
}

// Picks only between claimed and locked. The screen makes a card available later, through
// SetAvailableState, once the layout is done.
void PlayerExpLevelRewardItemView::Initialize(const PlayerExpRewardViewModel& viewModel, int level, bool isClaimed) {
  _isUberReward = viewModel.IsUberReward;
  _iconImage->SetIcon(viewModel.Icon);
  _rewardValueText->SetText(viewModel.RewardValueText);
  _description->SetText(viewModel.Description);
  _levelText->SetText(_levelFormat, level);
  ShowState(isClaimed ? State::Claimed : State::Locked);
}

const Signal& PlayerExpLevelRewardItemView::SetAvailableState() {
  ShowState(State::Available);
  return _claimButton->Clicked();
}

void PlayerExpLevelRewardItemView::ShowState(State state) {
  // An object should be in one list only. The loops run one after another, so for an object in two
  // lists the later loop decides: one listed as both locked and available would be hidden in the
  // locked state.
  for (const auto& object : _lockedState) object->SetActive(state == State::Locked);
  for (const auto& object : _availableState) object->SetActive(state == State::Available);
  for (const auto& object : _claimedState) object->SetActive(state == State::Claimed);
  _claimButton->SetInteractable(state == State::Available);
  _iconImage->SetTint(state == State::Claimed ? _claimedIconColor : _defaultOrAvailableIconColor);
}

void PlayerExpLevelsScreen::DescribeFields(FieldList<PlayerExpLevelsScreen>& f) {
  f.Base<Panel>();
  FIELD(_scrollRect).Required();
  FIELD(_rewardItemViewsRoot).Required().Tip("has a vertical layout");
  FIELD(_defaultRewardCardTemplate).Required();
  FIELD(_uberRewardCardTemplate).Required();
  FIELD(_goldAmountDisplay).Required();
  FIELD(_metaAmountDisplay).Required();
  FIELD(_gemsAmountDisplay).Required();
  FIELD(_currentLevelText).Required();
  FIELD(_levelFormat);
  FIELD(_nextElementFill).Required().Tip("hangs from the top of the list");
  FIELD(_claimedElementFill).Required().Tip("hangs from the top of the list");
  FIELD(_vfxUberAvailableBack).Required();
  FIELD(_vfxUberAvailableFront).Required();
  FIELD(_vfxDefaultAvailableBack).Required();
  FIELD(_vfxDefaultAvailableFront).Required();
  FIELD(_vfxClaimed).Required();
  FIELD(_hint).Required();
}

// Keeps bare pointers without taking ownership, so the services must outlive the screen.
void PlayerExpLevelsScreen::Construct(PlayerExpRewardViewModelFactory& viewModelFactory,
                                      IPlayerExpRewardsController& rewardsController,
                                      IPlayerExpInfoProvider& playerExpInfoProvider, AudioService& audioService,
                                      Factory& templateFactory, WorldToUIConverter& worldToUIConverter,
                                      IInappShop& inappShop, ILockHints& lockHints) {
  _viewModelFactory = &viewModelFactory;
  _rewardsController = &rewardsController;
  _playerExpInfoProvider = &playerExpInfoProvider;
  _audioService = &audioService;
  _templateFactory = &templateFactory;
  _worldToUIConverter = &worldToUIConverter;
  _inAppShopManager = &inappShop;
  _lockHints = &lockHints;
}

void PlayerExpLevelsScreen::Initialize() {
  Panel::Initialize();
  InitCurrentLevelTitle();
  InitRewardItemViewsList();
  _goldAmountDisplay->Initialize();
  _metaAmountDisplay->Initialize();
  // The position is passed as a function because it changes with each claim; a value taken here
  // would be the one from before any claim.
  _gemsAmountDisplay->Initialize([this] { return GetGemsStartFlyPos(); }, nullptr, [this] { OpenStore(); });
  // The cards were only just created. Scrolling and the progress fills below read their positions,
  // so the layout is forced now instead of being left for later.
  Layout::RebuildNow(*_scrollRect->Content());
  ScrollToTargetItemView();
  TryUpdateCurrentAvailableRewardItemState();
}

void PlayerExpLevelsScreen::DeInitialize() {
  Panel::DeInitialize();
  _itemClaimClickDisposable.Dispose();
  _goldAmountDisplay->Dispose();
  _metaAmountDisplay->Dispose();
  _gemsAmountDisplay->Dispose();
}

void PlayerExpLevelsScreen::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  Panel::HideByCloseButton();
}

void PlayerExpLevelsScreen::InitCurrentLevelTitle() {
  _currentLevelText->SetText(_levelFormat, _playerExpInfoProvider->GetCurrentExpInfo().CurrentExpLevelIndex);
}

void PlayerExpLevelsScreen::InitRewardItemViewsList() {
  for (const PlayerExpRewardViewModel& model : _viewModelFactory->GetPlayerExpRewardViewModels()) {
    // Taken before the new card is added, so it is the card's own index, starting at 0.
    const int index = ItemsCount();
    _rewardItemViews.emplace_back(_templateFactory->Create(
        model.IsUberReward ? _uberRewardCardTemplate : _defaultRewardCardTemplate, _rewardItemViewsRoot->Owner()));
    // Levels are shown from 1. With 3 rewards claimed, indices 0 to 2, which are levels 1 to 3,
    // start as claimed.
    _rewardItemViews.back()->Initialize(model, index + 1, index < _rewardsController->ClaimedRewardsCount());
  }
}

RectTransform& PlayerExpLevelsScreen::RectOfItem(int index) const {
  return *_rewardItemViews.at(index)->Owner().Get<RectTransform>();
}

void PlayerExpLevelsScreen::ScrollToTargetItemView() {
  // Without cards the target below would be -1, which RectOfItem cannot look up.
  if (_rewardItemViews.empty()) return;
  // The claimed count is the index of the next reward, capped at the last card. Of 12 cards, 3
  // claimed gives index 3, and 12 claimed gives 11 instead of 12.
  const int target = std::min(_rewardsController->ClaimedRewardsCount(), ItemsCount() - 1);
  ScrollRectExtensions::ScrollImmediateTo(*_scrollRect, RectOfItem(target), _worldToUIConverter->UiCanvasScaleFactor());
  // Centring an item near either end overscrolls, and the list would visibly spring back.
  _scrollRect->SetVerticalPosition(std::clamp(_scrollRect->VerticalPosition(), 0.0f, 1.0f));
}

// Called at opening and after each claim. It moves the highlight to the reward that can be claimed
// now, or leaves it hidden if there is none, and brings the progress fills up to date in both
// cases.
void PlayerExpLevelsScreen::TryUpdateCurrentAvailableRewardItemState() {
  // Hidden first, because the next available card may be of the other kind and use the other pair
  // of effects, or there may be no such card.
  HideAvailableVfx();
  // A negative index means that no reward can be claimed at the moment.
  if (const int index = _rewardsController->AvailableRewardIndex(); index >= 0) {
    PlayerExpLevelRewardItemView& item = *_rewardItemViews.at(index);
    ShowAvailableVfx(item);
    _itemClaimClickDisposable = item.SetAvailableState().Subscribe([this] { OnItemClaimButtonClicked(); });
    _scrollRect->ShowItem(RectOfItem(index));
  }
  UpdateProgressFill();
}

void PlayerExpLevelsScreen::OnItemClaimButtonClicked() {
  _audioService->PlaySound(UiSounds::TakeRewardForPlayerLevel);
  // The card is looked up before the claim, since afterwards the index may stand for the next
  // reward or for none. It is also stored before the claim because GetGemsStartFlyPos reads it
  // when gems start to fly.
  _lastClaimedItemView = _rewardItemViews.at(_rewardsController->AvailableRewardIndex().Get());
  _lastClaimedItemView->SetClaimedState();
  // Ends the subscription to this card before the next one is made, so that a further tap on it
  // cannot claim the following reward.
  _itemClaimClickDisposable.Dispose();
  _rewardsController->ClaimCurrentReward();
  TryUpdateCurrentAvailableRewardItemState();
  // Comes after the update above, which may scroll the list, so that the confetti takes the card's
  // position from then.
  ShowClaimedVfx(*_lastClaimedItemView);
}

void PlayerExpLevelsScreen::UpdateProgressFill() {
  const int claimed = _rewardsController->ClaimedRewardsCount();
  // Also covers an empty list, where 0 claimed of 0 cards would otherwise lead to a lookup of card
  // 0.
  if (claimed >= ItemsCount()) {
    _claimedElementFill->SetHeight(_rewardItemViewsRoot->Height());
    _nextElementFill->SetHeight(_rewardItemViewsRoot->Height());
    return;
  }
  // Items are equally high, so the gap between two lies halfway between their centres.
  const float next = DepthOf(RectOfItem(claimed));
  // The claimed fill ends at the border between the last claimed card and the next. With cards 100
  // high and no spacing, centres lie at 50, 150 and 250; 2 claimed gives (150 + 250) / 2 = 200.
  // With none claimed there is no card above, and the fill is empty.
  _claimedElementFill->SetHeight(claimed == 0 ? 0 : (DepthOf(RectOfItem(claimed - 1)) + next) / 2);
  // Reaches the centre of the next card: 250 in the same example, or 50 when nothing is claimed.
  _nextElementFill->SetHeight(next);
}

void PlayerExpLevelsScreen::HideAvailableVfx() {
  for (auto* effect :
       {&_vfxUberAvailableBack, &_vfxUberAvailableFront, &_vfxDefaultAvailableBack, &_vfxDefaultAvailableFront})
    (*effect)->SetActive(false);
}

void PlayerExpLevelsScreen::ShowAvailableVfx(const PlayerExpLevelRewardItemView& item) {
  ShowUnder(item.IsUberReward() ? *_vfxUberAvailableBack : *_vfxDefaultAvailableBack, item.VFXBackRoot());
  ShowUnder(item.IsUberReward() ? *_vfxUberAvailableFront : *_vfxDefaultAvailableFront, item.VFXFrontRoot());
}

void PlayerExpLevelsScreen::ShowClaimedVfx(const PlayerExpLevelRewardItemView& item) {
  // Not parented to the item, where the list's mask and the later rows would cut the confetti off.
  _vfxClaimed->Owner().SetPosition(item.VFXFrontRoot().Position());
  _vfxClaimed->Play();
}

void PlayerExpLevelsScreen::OpenStore() {
  // The shop is asked to open in either case. The hint is added when its button may not be shown,
  // and is placed by the level title.
  _inAppShopManager->OpenShop(InappShopCategory::None);
  if (!_inAppShopManager->RxCanShowShopButton())
    _hint->ShowMessage(_lockHints->GetHint(_inAppShopManager->ActivationCondition()),
                       *_currentLevelText->Owner().Get<RectTransform>());
}

glm::vec3 PlayerExpLevelsScreen::GetGemsStartFlyPos() const {
  // Falls back to the origin if nothing has been claimed in this showing or the claimed card no
  // longer exists.
  return _lastClaimedItemView ? _lastClaimedItemView->Owner().Position() : glm::vec3(0);
}

}  // namespace Tidewell
