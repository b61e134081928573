/*
 * Builds the carousel of bundle offers and moves it from page to page. Initialize builds the cards
 * and subscribes to the count of the scheduler's list; a later change to a count above zero clamps
 * the current page, slides to it and rebuilds the cards. A press on a card leads either to the
 * scheduler's purchase or to ScrollBy, which updates the arrow buttons, the content and the dots
 * together. These paths share _currentShowingBundleIndex, which must be a valid index of
 * _bundleCards, because the lookups use at() and would throw.
 */
#include "game/store/bundles/InAppBundlesView.h"

#include "engine/ui/widgets/Box.h"
#include "game/foundation/util/SceneObjectExtensions.h"
#include "game/store/bundles/InAppBundleScheduler.h"
#include "game/store/cards/RewardViews.h"

namespace Tidewell {

// ---- the dots

void BundleScrollDotIndicator::DescribeFields(FieldList<BundleScrollDotIndicator>& f) {
  FIELD(_rootLayout).Required();
  FIELD(_icon).Required();
}

void BundleScrollDotsIndicationView::SetItemsCount(int count, int selectedIndex) {
  // The animation goes first, since its callback looks up dots by index in the list that is
  // emptied below.
  _animationScrollerItemsSequence.Kill();
  SceneObjectExtensions::DestroyChildren(*_itemsRoot);
  _dotsIndicators.clear();
  _currentShowingIndex = selectedIndex;
  for (int i = 0; i < count; ++i) {
    _dotsIndicators.emplace_back(_scrollDotIndicatorIndicatorPrefab.Instantiate(*_container, _itemsRoot.Get()));
    ShowDot(i, i == selectedIndex ? 1 : 0);
  }
}

// Crossfades the selection between two neighbouring dots. With the default widths 18 and 48, at a
// share of 0.25 the old dot is 40.5 wide and the new one 25.5; the sum stays 66, so the row keeps
// its length.
void BundleScrollDotsIndicationView::PlaySelectingAnimation(int currentShowingBundleIndex,
                                                            float scrollingAnimationDuration) {
  // Completed and not killed, so that a quick second press does not leave the earlier pair of dots
  // half selected.
  _animationScrollerItemsSequence.Complete();
  const int from = std::exchange(_currentShowingIndex, currentShowingBundleIndex), to = currentShowingBundleIndex;
  _animationScrollerItemsSequence = Sequence(*this);
  _animationScrollerItemsSequence.Join(
      Tween::Value<float>(*this, 0, 1, scrollingAnimationDuration, [=, this](float share) {
        ShowDot(from, 1 - share);
        ShowDot(to, share);
      }));
}

void BundleScrollDotsIndicationView::ShowDot(int index, float selection) {
  const BundleScrollDotIndicator& dot = *_dotsIndicators.at(index);
  dot.RootLayout().SetWidth(std::lerp(_defaultItemWidth, _selectedItemWidth, selection));
  dot.Icon().SetColor(Color::Mix(_defaultItemColor, _selectedItemColor, selection));
}

// ---- the cards

void InAppBundlesView::DescribeFields(FieldList<InAppBundlesView>& f) {
  FIELD(_bundlesContent).Required().Tip("moves sideways; at x = 0 the first card is in view");
  FIELD(_bundleCardViewPrefab).Required();
  FIELD(_bundlesViewRoot).Required();
  FIELD(_scrollDotsIndicationView).Required();
  FIELD(_softEdges).Tip("gradients over the edges of the mask; their height is animated");
  FIELD(_animationRectMaskSoftWidth).Range(0, 1000);
  FIELD(_scrollingAnimationDuration).Range(0, 10).Tip("seconds");
}

void InAppBundlesView::Initialize(InAppBundleScheduler& inAppBundleScheduler) {
  _inAppBundleScheduler = &inAppBundleScheduler;
  const auto& bundles = inAppBundleScheduler.AvailableBundlesSortedByConfig();
  // This return comes before the subscription, so a bundle that arrives later does not build cards
  // by itself. It also protects UpdateScrollingButtons, which needs at least one card.
  if (bundles.IsEmpty()) return;
  _lifeCycleDisposable = bundles.CountProperty().SubscribeToChanges(
      [this](std::size_t count) { OnChangedCountAvailableBundles(static_cast<int>(count)); });
  UpdateBundlesCards();
}

void InAppBundlesView::Dispose() {
  _lifeCycleDisposable.Dispose();
  _cardsUpdateDisposable.Clear();
  if (_scrollDotsIndicationView) _scrollDotsIndicationView->Dispose();
  _offsetScrollingAnimationTween.Kill();
}

void InAppBundlesView::OnChangedCountAvailableBundles(int count) {
  // Without this return the clamp below would give -1. The last cards stay in place.
  if (count == 0) return;
  // If page index 2 was showing and two bundles remain, the index becomes 1 and the slide is
  // masked; an unchanged index slides without the mask effect.
  const int previous = std::exchange(_currentShowingBundleIndex, std::min(_currentShowingBundleIndex, count - 1));
  // Reads the position from the cards of the previous build, so it has to run before
  // UpdateBundlesCards destroys them.
  AnimationSnapTo(_currentShowingBundleIndex, previous != _currentShowingBundleIndex);
  UpdateBundlesCards();
}

std::vector<const InAppBundleConfigModel*> InAppBundlesView::SortedBundleCards() const {
  // A copy, so that the partition leaves the scheduler's list alone. With A, B, C in config order
  // and only C not yet noticed, the result is C, A, B.
  std::vector bundles = _inAppBundleScheduler->AvailableBundlesSortedByConfig().Items();
  std::ranges::stable_partition(bundles, [this](auto* bundle) { return !_inAppBundleScheduler->IsNoticed(bundle); });
  return bundles;
}

void InAppBundlesView::DisposeLastCards() {
  // The subscriptions end before the cards are disposed, so a card on its way out cannot call back
  // into this view.
  _cardsUpdateDisposable.Clear();
  for (const auto& card : std::exchange(_bundleCards, {})) card->Dispose();
  SceneObjectExtensions::DestroyChildren(*_bundlesViewRoot);
}

void InAppBundlesView::UpdateBundlesCards() {
  DisposeLastCards();
  for (const InAppBundleConfigModel* bundle : SortedBundleCards()) {
    const auto& card = _bundleCards.emplace_back(_bundleCardViewFactory->Instantiate(
        _bundleCardViewPrefab, *_bundlesViewRoot, *bundle, !_inAppBundleScheduler->IsNoticed(bundle)));
    _cardsUpdateDisposable += card->RxObsBuyClicked().Subscribe([this](const InAppBundleConfigModel* clicked) {
      // The result is not needed here: a bundle that leaves the scheduler's list changes the
      // count, and that rebuilds the cards.
      _inAppBundleScheduler->TryPurchaseBundleAsync(clicked).Forget();
    });
    _cardsUpdateDisposable += card->RxObsNextClicked().Subscribe([this] { OnScrollToNextBundle(); });
    _cardsUpdateDisposable += card->RxObsPreviousClicked().Subscribe([this] { OnScrollToPreviousBundle(); });
  }
  _scrollDotsIndicationView->SetItemsCount(static_cast<int>(_bundleCards.size()), _currentShowingBundleIndex);
  UpdateScrollingButtons();
}

void InAppBundlesView::UpdateScrollingButtons() {
  // The first card gets no previous button and the last no next button; a single card gets
  // neither.
  _bundleCards.at(_currentShowingBundleIndex)
      ->SetScrollingButtons(_currentShowingBundleIndex > 0, _currentShowingBundleIndex < std::ssize(_bundleCards) - 1);
}

void InAppBundlesView::ScrollBy(int pages) {
  // The card that is sliding out can still be pressed.
  const int index = _currentShowingBundleIndex + pages;
  if (index < 0 || index >= std::ssize(_bundleCards)) return;
  // Stored before the next call, which reads the index from the field.
  _currentShowingBundleIndex = index;
  UpdateScrollingButtons();
  AnimationSnapTo(index, true);
  _scrollDotsIndicationView->PlaySelectingAnimation(index, _scrollingAnimationDuration);
}

void InAppBundlesView::AnimationSnapTo(int bundleIndex, bool isAnimationMasking) {
  // The content moves against the offset of the card: a card at x = 600 comes into view when the
  // content stands at x = -600.
  const float x = _bundleCards.at(bundleIndex)->Owner().LocalPosition().x;
  _offsetScrollingAnimationTween = Sequence(*this);
  _offsetScrollingAnimationTween.Join(Tween::MoveLocal(*_bundlesContent, {-x, 0, 0}, _scrollingAnimationDuration));
  if (!isAnimationMasking) return;
  const auto soft = static_cast<float>(_animationRectMaskSoftWidth);
  const float half = _scrollingAnimationDuration / 2;
  const auto setSoftness = [this](float width) { SetSoftness(width); };
  // The soft edges grow during the first half of the slide and shrink during the second, so they
  // are gone at rest. At 0.3 seconds the peak is at 0.15.
  _offsetScrollingAnimationTween.Insert(0, Tween::Value<float>(*this, 0, soft, half, setSoftness))
      .Insert(half, Tween::Value<float>(*this, soft, 0, half, setSoftness));
}

void InAppBundlesView::SetSoftness(float width) {
  for (const auto& edge : _softEdges) edge->SetHeight(width);
}

}  // namespace Tidewell
