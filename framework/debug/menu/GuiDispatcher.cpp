/*
 * Sorts the renderables once, at construction, so that each pass draws them by ascending GuiOrder,
 * with equal values in the order received.
 */
#include "framework/debug/menu/GuiDispatcher.h"

namespace Zolt::Core {

void GuiRenderableRegistry::Construct(All<IGuiRenderable> renderables) {
  _renderables = std::move(renderables);
  std::ranges::stable_sort(_renderables, {}, &IGuiRenderable::GuiOrder);
}

void GuiRenderableRegistry::RenderAll() {
  for (IGuiRenderable* renderable : _renderables) renderable->GuiRender();
}

void GuiDispatcher::LateUpdate() {
  if (_registry) _context->RunPass([this] { _registry->RenderAll(); });
}

}  // namespace Zolt::Core
