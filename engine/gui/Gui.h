#pragma once
#include <span>
#include <string>
#include <string_view>

#include "engine/core/Color.h"
#include "engine/draw/Rect.h"

namespace Engine {

enum class GuiStyle {
  Plain,
  Box,      // a column with a background and padding
  Button,   // a toggle that looks like a button
  Heading,  // a bold label of size 15
  Title,    // a bold label of size 21
};

// Immediate-mode GUI for development tools: a thin layer over Dear ImGui, whose headers stay inside engine/gui.
//
//   Gui::Row row;
//   Gui::Label("Coins", 155);
//   if (Gui::Button("Add")) ...
//
// Call it only inside GuiContext::RunPass(), and controls only inside an area. Each control returns its value as the
// user left it in this pass. Lengths are GUI units, y down. A width of 0 fills the column, or shares the free space of
// the row. Controls are identified by their position in the layout, so labels need not be unique.
class Gui {
 public:
  // Pixels per GUI unit. Takes effect at the first BeginArea() of a pass.
  static void SetScale(float scale);

  // A top-level column, drawn over the areas begun before it. `name` must be unique. Touches pass through an area that
  // is not `isInteractive`.
  static void BeginArea(std::string_view name, Rect area, float opacity, bool isInteractive = true);
  static void EndArea();
  // Scrolls vertically by drag, wheel and scroll bar. Returns the new position. Scroll views do not nest.
  static glm::vec2 BeginScrollView(glm::vec2 position, float height);
  static void EndScrollView();

  static void BeginRow(float width = 0);
  static void BeginColumn(GuiStyle style = GuiStyle::Plain, float width = 0);
  static void EndGroup();
  // Names the current group for GuiContext::Find(). By default a group is named by the first text in it.
  static void NameGroup(const std::string& name);
  // Ends a row or column when it goes out of scope.
  class Group {
   public:
    Group(const Group&) = delete;
    Group& operator=(const Group&) = delete;
    ~Group() { EndGroup(); }

   protected:
    Group() = default;
  };
  struct Row : Group {
    explicit Row(float width = 0) { BeginRow(width); }
  };
  struct Column : Group {
    explicit Column(GuiStyle style = GuiStyle::Plain, float width = 0) { BeginColumn(style, width); }
  };

  static void Space(float size);
  static void Separator(float height);
  // Wraps at its width.
  static void Label(std::string_view text, float width = 0, GuiStyle style = GuiStyle::Plain);
  static void ColoredLabel(std::string_view text, Color color);
  // A line graph from 0 to `highest`.
  static void Graph(std::span<const float> values, float highest, float height);
  static bool Button(std::string_view text, float width = 0, float height = 0);
  static bool Toggle(bool value, std::string_view text, float width = 0, GuiStyle style = GuiStyle::Plain);
  // Has as many lines as `text`. While it has the focus it shows and returns what was typed, whatever `text` is.
  static std::string TextArea(const std::string& text, float width = 0);
  static float Slider(float value, float min, float max);
  // One column of buttons, of which one is selected.
  static int SelectionGrid(int selected, std::span<const std::string> captions);

  // Disabled controls are greyed out and ignore input. Every pass starts enabled.
  static bool IsEnabled();
  static void SetEnabled(bool isEnabled);
  // Whether the user has edited a value in this pass. Buttons, and toggles in the Button style (which open and close
  // things), do not set it: a caller whose button edits data calls SetChanged(true).
  static bool IsChanged();
  static void SetChanged(bool isChanged);
  // Calls `draw` and returns whether the user edited a value in it.
  template <class F>
  static bool WasEdited(F draw) {
    const bool before = IsChanged();
    SetChanged(false);
    draw();
    const bool wasEdited = IsChanged();
    SetChanged(before || wasEdited);
    return wasEdited;
  }
};

}  // namespace Engine
