#pragma once
#include "engine/gui/Gui.h"
#include "engine/gui/GuiContext.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/Screen.h"

namespace Engine {

// Works the controls of the current GuiContext by touch and keyboard. `frame` must begin a frame of the
// input and run one GUI pass.
class TestGui {
 public:
  explicit TestGui(std::function<void()> frame) : _frame(std::move(frame)) { Screen::SetSize({380, 800}); }
  ~TestGui() {
    Input::ReleaseAll();
    Input::BeginFrame();
    Input::BeginFrame();
    Screen::SetSize({1080, 2340});
  }

  void Frames(int count = 1) {
    for (int i = 0; i < count; ++i) _frame();
  }
  void Touch(TouchPhase phase, glm::vec2 point, int id = 1) {
    Input::Feed({id, point, phase});
    Frames();
  }
  void Press(const std::string& key) {
    Keyboard::Feed(key, true);
    Keyboard::Feed(key, false);
    Frames(2);
  }

  // Scrolls to the control and returns its centre. Throws if there is no such control.
  glm::vec2 PointOf(const std::function<const GuiControl*()>& find, const std::string& name = "") {
    for (int attempt = 0; attempt < 20; ++attempt) {
      Frames();
      const GuiControl* control = find();
      if (const auto center = control ? GuiContext::Current()->Reveal(*control) : std::nullopt) return *center;
    }
    throw std::runtime_error("no control " + name);
  }
  glm::vec2 PointOf(const std::string& path) {
    return PointOf([&] { return GuiContext::Current()->Find(path); }, path);
  }
  void TapPoint(glm::vec2 point) {
    Touch(TouchPhase::Began, point);
    Touch(TouchPhase::Ended, point);
    Frames(2);
  }
  // `across` is the share of the control's width, from its left edge.
  void Tap(const std::string& path, float across = 0.5f) {
    const glm::vec2 center = PointOf(path);
    TapPoint(center + glm::vec2(GuiContext::Current()->Find(path)->Place.Width * (across - 0.5f), 0));
  }
  // Replaces the text of a field.
  void Type(const std::string& path, const std::string& text) {
    Tap(path);
    if (text.empty()) Press("Backspace");
    Keyboard::FeedText(text);
    Frames();
    Press("Return");
  }

  bool Has(const std::string& path) { return Frames(), GuiContext::Current()->Find(path) != nullptr; }
  const GuiControl& Control(const std::string& path) { return PointOf(path), *GuiContext::Current()->Find(path); }
  // The texts of all labels, top to bottom.
  std::vector<std::string> Labels() {
    Frames();
    std::vector<std::string> texts;
    for (const GuiControl& control : GuiContext::Current()->Controls())
      if (control.IsLabel) texts.push_back(control.Value);
    return texts;
  }

 private:
  std::function<void()> _frame;
};

}  // namespace Engine
