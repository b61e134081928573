/*
 * Combines the groups on an object and its ancestors by walking up the parent chain on every call.
 * Nothing is cached, so a changed group counts from the next query on, and disabled groups are
 * skipped.
 */
#include "engine/ui/CanvasGroup.h"

#include "engine/world/SceneObject.h"

namespace Engine {

bool CanvasGroup::IsInteractableAt(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent())
    if (auto* group = at->Get<CanvasGroup>(); group && group->IsEnabled() && !group->_isInteractable) return false;
  return true;
}

// Opacities multiply: a group of 0.5 inside another of 0.5 yields 0.25.
float CanvasGroup::AlphaAt(const SceneObject& object) {
  float alpha = 1;
  for (const SceneObject* at = &object; at; at = at->Parent())
    if (auto* group = at->Get<CanvasGroup>(); group && group->IsEnabled()) alpha *= group->_alpha;
  return alpha;
}

bool CanvasGroup::IsAppearingAt(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent())
    if (auto* group = at->Get<CanvasGroup>(); group && group->IsEnabled() && group->_isAppearing) return true;
  return false;
}

}  // namespace Engine
