#pragma once
#include "framework/core/saves/Prefs.h"
#include "framework/debug/editors/GUITools.h"
#include "tests/engine/gui/TestGui.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {

using Utilities::GUITools;

// Fixture that calls `draw` inside a scroll view in every frame, and counts the passes that report an edit.
class GuiPageTest : public TestApplication {
 protected:
  std::function<void()> draw;
  int edits = 0;
  glm::vec2 scroll{0};
  Prefs prefs{"DebugMenu"};
  GuiContext context;
  TestGui gui{[this] {
    Input::BeginFrame();
    Keyboard::BeginFrame();
    Advance(Frame);
    context.RunPass([this] {
      const Rect screen = GUITools::ResizeGUI(380);
      Gui::BeginArea("test", screen, 1);
      scroll = Gui::BeginScrollView(scroll, screen.Height - 8);
      draw();
      Gui::EndScrollView();
      Gui::EndArea();
      edits += Gui::IsChanged();
    });
  }};
};

}  // namespace Zolt::Core
