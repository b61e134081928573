#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Rect.h"

namespace Engine {

struct GuiState;

// A label or control of the last pass, for scripts and tests.
struct GuiControl {
  // The names of the groups around it (a group is named by the first text in it), then its own label if it has one.
  std::vector<std::string> Path;
  std::string Value;  // the text of a label or text area; "on" or "off" for a toggle
  Rect Place;         // in screen pixels, y down
  bool IsLabel = false;
  bool IsEnabled = true;
  bool IsInScrollView = false;
};

// Runs the passes of the immediate-mode GUI (see Gui) with the current touches and keys, and keeps the result for
// GuiRenderer. At most one exists at a time. A pass that begins no area costs almost nothing.
class GuiContext {
 public:
  GuiContext();
  ~GuiContext();
  // Null if there is none, as in release builds.
  static GuiContext* Current();

  // Call once a frame. An exception from `draw` ends the pass and is logged, unless the last pass ended with the same.
  void RunPass(const std::function<void()>& draw);
  // Whether an interactive area of the last pass contains the point (screen pixels, y up).
  bool Covers(glm::vec2 screenPoint) const;
  void FeedWheel(float steps);

  const std::vector<GuiControl>& Controls() const;
  // The first control, not label, with that path. "Gold/Add" matches a control "Add" anywhere inside a group "Gold".
  // Trailing colons and spaces of labels are ignored. Null if there is none.
  const GuiControl* Find(std::string_view path) const;
  // Where to tap `control` (screen pixels, y up). If it is scrolled out of view or the layout is still moving, returns
  // nothing and scrolls to it: ask again after the next pass.
  std::optional<glm::vec2> Reveal(const GuiControl& control);

  // For the other files of engine/gui.
  GuiState& State() { return *_state; }

 private:
  std::unique_ptr<GuiState> _state;
};

}  // namespace Engine
