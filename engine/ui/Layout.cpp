/*
 * Queues rectangles whose layout is out of date and arranges them in batches. Changed() climbs to
 * the topmost of the nested layouts and queues it once; Update() empties the queue, ancestors
 * first, and arranges each tree by width and then by height. Resizing during that pass doesn't
 * queue anything through SizeChanged(), but Changed() still does, for the next turn of the loop.
 */
#include "engine/ui/Layout.h"

#include "engine/core/Failure.h"
#include "engine/core/ScopeExit.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {
namespace {
std::vector<Weak<RectTransform>> queue;
bool isArranging = false;

int Depth(const RectTransform& rect) {
  int depth = 0;
  for (auto* at = rect.ParentRect(); at; at = at->ParentRect()) ++depth;
  return depth;
}
bool IsArranged(RectTransform& rect) {
  const auto& parts = rect.GetParts();
  return (parts.Layout && parts.Layout->IsEnabled()) || (parts.Fitter && parts.Fitter->IsEnabled());
}
}  // namespace

void Layout::Changed(RectTransform& rect) {
  // Queue the topmost of the directly nested layouts, because a size change propagates up to it.
  RectTransform* top = IsArranged(rect) ? &rect : nullptr;
  for (RectTransform* at = rect.ParentRect(); at && IsArranged(*at); at = at->ParentRect()) top = at;
  if (!top || top->_isQueued) return;
  top->_isQueued = true;
  // A run that neither draws nor takes touches never calls Update(), and would collect destroyed rectangles for ever.
  if (queue.size() == queue.capacity()) std::erase_if(queue, [](const auto& queued) { return !queued; });
  queue.emplace_back(top);
}

void Layout::SizeChanged(RectTransform& rect) {
  if (!isArranging) Changed(rect);
}

void Layout::Update() {
  // SizeChanged subscribers may invalidate layouts again; the pass limit prevents an endless loop.
  for (int turn = 0; turn < 8 && !queue.empty(); ++turn) {
    std::multimap<int, Weak<RectTransform>> roots;  // by depth, so that ancestors come first
    for (auto& rect : std::exchange(queue, {})) {
      if (!rect) continue;
      // Cleared before arranging, so that a change made during the pass can queue the rectangle
      // again. Inactive ones leave the queue without a layout.
      rect->_isQueued = false;
      if (rect->Owner().IsActiveInHierarchy()) roots.emplace(Depth(*rect), rect);
    }
    for (auto& [depth, rect] : roots)
      if (rect) Attempt("what listens to the size of a rectangle", [&] { Arrange(*rect); });
  }
}

void Layout::RebuildNow(RectTransform& rect) {
  Changed(rect);
  Update();
}

void Layout::Arrange(RectTransform& root) {
  // Keeps the root alive while listeners to size changes run, since they may destroy objects.
  Ref<RectTransform> keep(&root);
  // Restores the previous value instead of false, because a listener may start a nested layout
  // through RebuildNow().
  const ScopeExit restore([outer = std::exchange(isArranging, true)] { isArranging = outer; });
  // The whole tree gets its widths first, since a preferred height can depend on the width.
  Arrange(root, 0);
  Arrange(root, 1);
}

void Layout::Arrange(RectTransform& rect, int axis) {
  const auto& parts = rect.GetParts();
  const bool isHeld = rect.ParentRect() && rect.ParentRect()->GetParts().Layout &&
                      rect.ParentRect()->GetParts().Layout->Decides(rect, axis);
  // The rectangle takes its own size before its layout places the children in it, unless the
  // parent's layout decides this axis.
  if (parts.Fitter && parts.Fitter->Fits(axis) && !isHeld) rect.SetSize(axis, OwnSize(rect, axis));
  if (parts.Layout && parts.Layout->IsEnabled()) parts.Layout->Arrange(axis);
  const auto& children = rect.ChildRects();
  for (std::size_t i = 0; i < children.size(); ++i)
    if (children[i]->Owner().IsActive()) Arrange(*children[i], axis);
}

float Layout::PreferredSize(RectTransform& rect, int axis) {
  const auto& parts = rect.GetParts();
  // Stays negative if no enabled content reports a size; the rectangle's size delta is used then.
  float size = -1;
  for (ILayoutContent* content : parts.Contents)
    if (dynamic_cast<Component*>(content)->IsEnabled()) size = std::max(size, content->PreferredSize(axis));
  if (size < 0) size = rect.SizeDelta()[axis];
  if (parts.Fitter && parts.Fitter->Fits(axis)) size = parts.Fitter->Limit(axis, size);
  // Applied last, so the element's minimum wins over the fitter's maximum: content of 300 with a
  // limit of 200 and a minimum of 250 ends at 250.
  if (parts.Element) size = std::max(size, parts.Element->Smallest()[axis]);
  return size;
}

float Layout::OwnSize(RectTransform& rect, int axis) {
  const auto& parts = rect.GetParts();
  if (parts.Fitter && parts.Fitter->Fits(axis)) return PreferredSize(rect, axis);
  return parts.Element ? std::max(rect.Size()[axis], parts.Element->Smallest()[axis]) : rect.Size()[axis];
}

}  // namespace Engine
