#pragma once
#include <imgui/imgui.h>

#include "engine/gui/GuiContext.h"
#include "engine/gui/GuiLayout.h"
#include "engine/gui/GuiPointer.h"

namespace Engine {

// What Gui, GuiContext and GuiRenderer share. Include it only inside engine/gui.
struct GuiState {
  // Throws std::logic_error outside a pass.
  static GuiState& OfPass();
  // Starts Dear ImGui's frame, unless this pass has done so.
  void BeginFrame();
  float ToPixels(float units) const { return std::round(units * Scale); }

  ImGuiContext* Library = nullptr;  // created by the first pass that draws
  ImFont *HeadingFont = nullptr, *TitleFont = nullptr;
  int FontVersion = 0;  // unique for each font atlas built in this process
  float Scale = 0, RequestedScale = 1;

  bool IsInPass = false;
  bool HasFrame = false;  // the current or last pass has drawn something
  bool IsEnabled = true;
  bool IsChanged = false;
  std::string LastFailure;

  GuiLayout Layout;
  std::vector<GuiControl> Controls;
  std::vector<Rect> InteractiveAreas;

  GuiPointer Pointer;
  float Wheel = 0;
  bool IsInScrollView = false;
  Rect ScrollArea;           // of the last scroll view, without its scroll bar
  float PendingScroll = 0;   // pixels, requested by GuiContext::Reveal()
  bool IsScrolling = false;  // the scroll position changes with the next pass
  std::uint32_t EditedId = 0;
  std::string EditedText;  // what the text area with EditedId returned last
};

}  // namespace Engine
