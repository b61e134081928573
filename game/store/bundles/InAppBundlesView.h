/*
 * Declares a horizontal carousel of bundle cards and its row of page dots. The carousel owns the
 * current page and tells the dots about it: SetItemsCount after each rebuild of the cards,
 * PlaySelectingAnimation after each scroll. Both views must be constructed before use, since they
 * create their children through the injected factory or container.
 */
#pragma once
#include "engine/motion/Sequence.h"
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/store/bundles/BundleCardView.h"

namespace Engine {
class Box;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

struct InAppBundleConfigModel;
class InAppBundleScheduler;

// One page dot.
class BundleScrollDotIndicator : public Component {
 public:
  DECLARE_FIELDS(BundleScrollDotIndicator);
  RectTransform& RootLayout() const { return *_rootLayout; }
  Box& Icon() const { return *_icon; }

 private:
  Link<RectTransform> _rootLayout;
  Link<Box> _icon;
};

// A row of page dots, of which the selected one is wide and coloured.
class BundleScrollDotsIndicationView : public Component {
 public:
  FIELDS(BundleScrollDotsIndicationView) {
    FIELD(_scrollDotIndicatorIndicatorPrefab).Required();
    FIELD(_itemsRoot).Required();
    FIELD(_defaultItemWidth).Range(0, 1000);
    FIELD(_defaultItemColor);
    FIELD(_selectedItemWidth).Range(0, 1000);
    FIELD(_selectedItemColor);
  }
  void Construct(Container& container) { _container = &container; }

  // Replaces all dots at once, without an animation. `selectedIndex` is also the dot from which
  // the next animation starts.
  void SetItemsCount(int count, int selectedIndex);
  // The new index must lie within the count last given to SetItemsCount.
  void PlaySelectingAnimation(int currentShowingBundleIndex, float scrollingAnimationDuration);
  void Dispose() { _animationScrollerItemsSequence.Kill(); }

 private:
  // `selection` runs from 0 (default look) to 1 (selected).
  void ShowDot(int index, float selection);

  TemplateRef<BundleScrollDotIndicator> _scrollDotIndicatorIndicatorPrefab;
  Link<SceneObject> _itemsRoot;
  float _defaultItemWidth = 18;
  Color _defaultItemColor;
  float _selectedItemWidth = 48;
  Color _selectedItemColor;

  Container* _container = nullptr;
  std::vector<Weak<BundleScrollDotIndicator>> _dotsIndicators;
  // The dot that loses its selection in the next PlaySelectingAnimation.
  int _currentShowingIndex = 0;
  Sequence _animationScrollerItemsSequence;
};

// The carousel of the available bundles, the new ones first. If there are none at Initialize, it stays empty.
class InAppBundlesView : public Component {
 public:
  DECLARE_FIELDS(InAppBundlesView);
  void Construct(BundleCardView::Factory& bundleCardViewFactory) { _bundleCardViewFactory = &bundleCardViewFactory; }

  void Initialize(InAppBundleScheduler& inAppBundleScheduler);
  void Dispose();

 private:
  void OnChangedCountAvailableBundles(int count);
  // Also ends the subscriptions to the buttons of the cards.
  void DisposeLastCards();
  void UpdateBundlesCards();
  std::vector<const InAppBundleConfigModel*> SortedBundleCards() const;
  void UpdateScrollingButtons();
  void OnScrollToNextBundle() { ScrollBy(1); }
  void OnScrollToPreviousBundle() { ScrollBy(-1); }
  // Does nothing if the target page does not exist.
  void ScrollBy(int pages);
  // Slides the content to a card; `isAnimationMasking` adds the swelling of the soft edges.
  void AnimationSnapTo(int bundleIndex, bool isAnimationMasking);
  void SetSoftness(float width);

  Link<SceneObject> _bundlesContent;
  TemplateRef<BundleCardView> _bundleCardViewPrefab;
  Link<SceneObject> _bundlesViewRoot;
  Link<BundleScrollDotsIndicationView> _scrollDotsIndicationView;
  std::vector<Link<RectTransform>> _softEdges;
  // The height that the soft edges reach in the middle of a slide; at 0 they stay invisible.
  int _animationRectMaskSoftWidth = 0;
  float _scrollingAnimationDuration = 0.3f;

  const BundleCardView::Factory* _bundleCardViewFactory = nullptr;
  InAppBundleScheduler* _inAppBundleScheduler = nullptr;
  // In the order of SortedBundleCards, which can differ from the scheduler's list.
  std::vector<Weak<BundleCardView>> _bundleCards;
  Subscription _lifeCycleDisposable;
  // Kept apart from _lifeCycleDisposable because it is cleared on each rebuild, while the
  // subscription to the count has to survive.
  Subscriptions _cardsUpdateDisposable;
  // An index into _bundleCards, not into the scheduler's list. It keeps the page, not the bundle,
  // when the order changes.
  int _currentShowingBundleIndex = 0;
  Sequence _offsetScrollingAnimationTween;
};

}  // namespace Tidewell
