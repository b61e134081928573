#include "engine/ui/CanvasGroup.h"

#include "engine/world/SceneObject.h"

namespace Engine {

void CanvasGroup::DescribeFields(FieldList<CanvasGroup>& f) {
  FIELD(_alpha).Range(0, 1);
  FIELD(_isInteractable).Tip("false disables the buttons and sliders in this subtree");
  FIELD(_blocksPointers).Tip("false lets touches pass through this subtree");
}

bool CanvasGroup::IsInteractableAt(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent())
    if (auto* group = at->Get<CanvasGroup>(); group && group->IsEnabled() && !group->_isInteractable) return false;
  return true;
}

float CanvasGroup::AlphaAt(const SceneObject& object) {
  float alpha = 1;
  for (const SceneObject* at = &object; at; at = at->Parent())
    if (auto* group = at->Get<CanvasGroup>(); group && group->IsEnabled()) alpha *= group->_alpha;
  return alpha;
}

}  // namespace Engine
