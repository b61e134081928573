#pragma once
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Screen.h"
#include "engine/ui/UiComponents.h"
#include "engine/world/Template.h"
#include "tests/engine/TestWorld.h"

namespace Engine {

// Fixture with a 1080 x 2340 screen, one empty canvas and simulated touches.
class TestScreen : public TestWorld {
 protected:
  TestScreen() {
    AddUiComponents();
    Screen::SetSize({1080, 2340});
    canvas = &scene->Create("Canvas")->Add<Canvas>();
  }
  ~TestScreen() override {
    Input::ReleaseAll();
    Input::BeginFrame();
    Input::BeginFrame();
  }

  // Instantiates template JSON under `parent` (default: the canvas).
  SceneObject& Show(std::string_view text, SceneObject* parent = nullptr) {
    Problems problems;
    auto made = Template::FromText(text, "test", problems);
    for (auto& problem : problems) ADD_FAILURE() << problem.ToText();
    auto object = made->Instantiate(*container, parent ? parent : &canvas->Owner());
    Layout::Update();
    return *object;
  }

  void Frame() {
    Input::BeginFrame();
    world->Advance(0.02f);
    Layout::Update();
  }
  void Touch(TouchPhase phase, glm::vec2 at, int id = 1) {
    Input::Feed({id, at, phase});
    Frame();
  }
  void Press(glm::vec2 at) { Touch(TouchPhase::Began, at); }
  void MoveTo(glm::vec2 at) { Touch(TouchPhase::Moved, at); }
  void Release(glm::vec2 at) { Touch(TouchPhase::Ended, at); }
  void Tap(glm::vec2 at) {
    Press(at);
    Release(at);
  }

  Ref<Container> container = New<Container>();
  Ref<EventSystem> events = New<EventSystem>();
  Canvas* canvas = nullptr;
};

}  // namespace Engine
