#pragma once
#include "engine/gui/GuiContext.h"
#include "engine/input/PointerHandlers.h"
#include "engine/ui/Graphic.h"
#include "framework/Framework.h"
#include "framework/debug/menu/IGuiRenderable.h"

namespace Zolt::Core {

// Every IGuiRenderable of the container, in drawing order.
class GuiRenderableRegistry : public Object {
 public:
  void Construct(All<IGuiRenderable> renderables);
  void RenderAll();

 private:
  std::vector<IGuiRenderable*> _renderables;
};

// Runs one GUI pass in every frame. It lies on the frontmost canvas, where it keeps touches on the GUI from reaching
// the game and receives the mouse wheel.
class GuiDispatcher : public Graphic, public IScrollHandler {
 public:
  void Construct(GuiRenderableRegistry& registry) { _registry = &registry; }

  void Created() override { _context.emplace(); }
  void Destroyed() override { _context.reset(); }
  void LateUpdate();
  bool AcceptsPointer(glm::vec2 screenPoint) const override { return _context->Covers(screenPoint); }
  void Scrolled(const PointerEvent&, float steps) override { _context->FeedWheel(steps); }

 protected:
  bool TakesPointersByDefault() const override { return true; }

 private:
  GuiRenderableRegistry* _registry = nullptr;
  std::optional<GuiContext> _context;
};

}  // namespace Zolt::Core
