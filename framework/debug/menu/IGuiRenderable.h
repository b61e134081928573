#pragma once

namespace Zolt::Core {

// An object of the framework's container that draws with Gui. GuiDispatcher calls it in every GUI pass.
struct IGuiRenderable {
  virtual ~IGuiRenderable() = default;
  virtual void GuiRender() = 0;
  // Higher values are drawn in front.
  virtual int GuiOrder() const { return 0; }
};

}  // namespace Zolt::Core
