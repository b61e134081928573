/*
 * Searches the canvases from front to back for active elements that match a name or path, and
 * tests each match with a raycast at its center. The first one that a tap would reach ends the
 * search; otherwise the first match found is returned, or an empty result if there is none.
 * Layouts are updated beforehand, because the centers depend on them.
 */
#include "engine/ui/ElementFinder.h"

#include "engine/input/EventSystem.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace Engine {
namespace {

// Ancestors may be skipped: "Market/Helpers/Buy" matches "Buy", "Helpers/Buy" and "Market/Buy".
bool HasPath(const SceneObject& object, std::string_view path) {
  // The last part must be the object's own name. The rest is tried on each ancestor in turn, so
  // for "Market/Buy" any ancestor called "Market" will do.
  const auto slash = path.rfind('/');
  if (object.Name() != path.substr(slash == path.npos ? 0 : slash + 1)) return false;
  if (slash == path.npos || slash == 0) return true;
  for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    if (HasPath(*above, path.substr(0, slash))) return true;
  return false;
}

void Collect(RectTransform& rect, std::string_view path, std::vector<RectTransform*>& found) {
  if (!rect.Owner().IsActive()) return;
  const auto& parts = rect.GetParts();
  // A fully transparent group hides its whole subtree, so nothing below it is searched.
  if (parts.Group && parts.Group->IsEnabled() && parts.Group->Alpha() <= 0) return;
  const auto& children = rect.ChildRects();
  // Children come before their parent, and later siblings before earlier ones, so that matches are
  // listed from front to back.
  for (auto child = children.rbegin(); child != children.rend(); ++child) Collect(**child, path, found);
  if (HasPath(rect.Owner(), path)) found.push_back(&rect);
}

}  // namespace

FoundElement FindElement(std::string_view nameOrPath) {
  Layout::Update();
  FoundElement first;
  const auto canvases = Canvas::InOrder();
  for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
    std::vector<RectTransform*> named;
    Collect((*canvas)->GetRect(), nameOrPath, named);
    for (RectTransform* rect : named) {
      FoundElement element{&rect->Owner(), (*canvas)->ToScreen(rect->WorldCenter())};
      auto* events = EventSystem::Current();
      Graphic* touched = events && events->IsEnabled() ? EventSystem::Raycast(element.Center) : nullptr;
      // A label on a button is not hit itself, but counts as tappable if the tap reaches the same click handler.
      element.CanBeTapped = touched && !CanvasGroup::IsAppearingAt(touched->Owner()) &&
                            (touched->Owner().IsUnder(rect->Owner()) ||
                             (EventSystem::ClickedBy(&touched->Owner()) &&
                              EventSystem::ClickedBy(&touched->Owner()) == EventSystem::ClickedBy(&rect->Owner())));
      if (element.CanBeTapped) return element;
      if (!first) first = element;
    }
  }
  return first;
}

}  // namespace Engine
