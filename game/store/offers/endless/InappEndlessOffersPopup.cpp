/*
 * Builds slot views from the manager's data and drives the claim of the front one. A press goes to
 * the manager, and PlayClaimSequence() plays the result; a delayed purchase enters the same
 * coroutine with a result made elsewhere. The order of _slotViewInstances ties it together: view i
 * stands at _emptySlotsByOrder[i] and shows slot i counted from the last claimed. So the manager
 * must have counted the claim before the sequence asks it for the next slot. Configure() has to
 * come before Initialize(), which reads _manager at once.
 */
#include "game/store/offers/endless/InappEndlessOffersPopup.h"

#include "engine/core/ScopeExit.h"
#include "engine/motion/Sequence.h"
#include "engine/ui/widgets/Label.h"
#include "framework/core/util/CoreLogger.h"
#include "framework/core/util/InputUtility.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/mall/config/OldMallConfigsProviderService.h"

namespace Tidewell {
namespace {

RectTransform& RectOf(const Component& view) { return *view.Owner().Get<RectTransform>(); }

}  // namespace

InappEndlessOfferSlotView* InappEndlessOffersPopup::Factory::Create(const InappEndlessOffersPopup& popup) const {
  return popup._slotViewPrefab.Instantiate(*_container, popup._slotViewInstancesRoot.Get());
}

void InappEndlessOffersPopup::DescribeFields(FieldList<InappEndlessOffersPopup>& f) {
  f.Base<Panel>();
  FIELD(_config).Required();
  FIELD(_offerTimer).Required();
  FIELD(_animatedRewardViewsGrid).Required();
  FIELD(_slotViewPrefab).Required();
  FIELD(_slotViewInstancesRoot).Required();
  FIELD(_emptySlotsByOrder).Required().Tip("children of _slotViewInstancesRoot, anchored as the slot view is");
  FIELD(_invisibleEmptySlot).Required().Tip("the same; a new slot comes in from here");
}

void InappEndlessOffersPopup::Construct(Factory& elementFactory, OldMallConfigsProviderService& mallConfigsProvider,
                                        AudioService& audioService) {
  _elementFactory = &elementFactory;
  _cardsConfig = &mallConfigsProvider.ManagerCardsConfig();
  _audioService = &audioService;
}

void InappEndlessOffersPopup::Initialize() {
  Panel::Initialize();
  _animatedRewardViewsGrid->Initialize(*_cardsConfig);
  // One view per place, stopping at the first index without data, so there are fewer views near
  // the end of the chain: with 4 places and 2 slots left, places 2 and 3 stay empty.
  for (int i = 0; i < std::ssize(_emptySlotsByOrder); ++i) {
    const auto data = _manager->TryGetSlotViewData(i);
    auto* view = data ? _elementFactory->Create(*this) : nullptr;
    if (!view) break;
    view->Initialize(*data, /*isLocked=*/i != 0, [this](auto& clicked) { OnSlotBuyButtonClicked(clicked); });
    RectOf(*view).SetAnchoredPosition(_emptySlotsByOrder[i]->AnchoredPosition());
    _slotViewInstances.emplace_back(view);
  }
}

void InappEndlessOffersPopup::DeInitialize() {
  Panel::DeInitialize();
  for (const auto& view : _slotViewInstances) view->DeInitialize();
  _slotViewInstances.clear();
}

void InappEndlessOffersPopup::UpdateTimerTex(const std::string& text) { _offerTimer->SetText(text); }

void InappEndlessOffersPopup::OnSlotBuyButtonClicked(const InappEndlessOfferSlotView& view) {
  if (_isPlayingClaim) return;
  if (_slotViewInstances.empty() || _slotViewInstances.front().Get() != &view)
    return CoreLogger::LogError("InappEndlessOffersPopup",
                                "Something went wrong, not the first slot in a queue was clicked");
  StartTask(OnFirstSlotBuyButtonClicked());
}

Task<> InappEndlessOffersPopup::OnFirstSlotBuyButtonClicked() {
  EndlessOfferSlotPurchaseResult result = co_await _manager->TryBuyCurrentAvailableSlot();
  if (result.IsPurchaseSucceed) co_await PlayClaimSequence(std::move(result));
}

void InappEndlessOffersPopup::ProcessDelayedPurchaseAfterForceWindowOpen(EndlessOfferSlotPurchaseResult result) {
  StartTask(PlayClaimSequence(std::move(result)));
}

Task<> InappEndlessOffersPopup::PlayClaimSequence(EndlessOfferSlotPurchaseResult result) {
  // Held by the coroutine, so each early co_return below gives the input back too.
  const Subscription inputBlock = InputUtility::DisableEventSystem();
  // A delayed purchase can arrive while the popup opens, or during the claim of a free slot.
  while (_isPlayingClaim || State() == PanelState::Showing) co_await NextFrame();
  if (_slotViewInstances.empty()) co_return Hide();
  _isPlayingClaim = true;
  // Also runs on the early exits; otherwise the loop above would keep the next claim waiting.
  const ScopeExit ended([this] { _isPlayingClaim = false; });

  const Ref<InappEndlessOfferSlotView> claimed = _slotViewInstances.front();
  _slotViewInstances.pop_front();
  _audioService->PlaySound(UiSounds::TakeRewardForPlayerLevel);
  // Started but not awaited, so the rewards play along with the slot's own animation. It is
  // awaited after the last slot, where Hide() would otherwise come before its end.
  const Tween rewards = _animatedRewardViewsGrid->PlayRewardSequence(result.Granted);
  co_await claimed->PlayClaimedAnimation(*_config, _animatedRewardViewsGrid->GetMaxFlyDelay(
                                                       result.Granted.Currencies.size() + result.Granted.Cards.size()));
  // The popup can be destroyed during the animation; nothing below may use it then.
  if (!IsAlive()) co_return;
  if (result.HasAvailableSlotsLeft) {
    co_await MoveSlotsUp(claimed);
  } else {
    co_await rewards;
    Hide();
  }
}

Tween InappEndlessOffersPopup::MoveSlotsUp(Ref<InappEndlessOfferSlotView> claimed) {
  Sequence sequence(*this);
  // The claimed view has left the deque, so the size is the index of the first slot not yet shown:
  // with 4 places filled before, 3 views remain and slot 3 is asked for.
  if (const auto next = _manager->TryGetSlotViewData(static_cast<int>(_slotViewInstances.size()))) {
    // Placed before the loop below, which takes the current position as the start of the move, so
    // this view slides in from the invisible place.
    RectOf(*claimed).SetAnchoredPosition(_invisibleEmptySlot->AnchoredPosition());
    sequence.Join(claimed->PlayShowAnimation(*_config, *next, /*isLocked=*/true));
    _slotViewInstances.push_back(std::move(claimed));
  } else {
    claimed->Owner().SetActive(false);
  }
  // At most one view was added for the one removed, so i stays within _emptySlotsByOrder.
  for (std::size_t i = 0; i < _slotViewInstances.size(); ++i) {
    _slotViewInstances[i]->UpdateLockState(i != 0);
    RectTransform& rect = RectOf(*_slotViewInstances[i]);
    sequence.Join(Tween::Value<glm::vec2>(rect, rect.AnchoredPosition(), _emptySlotsByOrder[i]->AnchoredPosition(),
                                          _config->MoveSlotsDuration,
                                          [&rect](glm::vec2 place) { rect.SetAnchoredPosition(place); })
                      .SetEase(_config->MoveSlotsEase));
  }
  return sequence;
}

}  // namespace Tidewell
