#include "engine/input/Input.h"

#include "engine/input/EventSystem.h"

namespace Engine {
namespace {
struct Wheel {
  glm::vec2 position;
  float steps;
};
struct State {
  std::vector<Touch> fed;
  std::vector<Wheel> wheel;
  std::vector<Touch> touches;
  std::map<std::string, float, std::less<>> axes;
  glm::vec2 keys{0};
};
State& Now() {
  static State state;
  return state;
}
bool IsOver(const Touch& touch) { return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled; }
}  // namespace

const std::vector<Touch>& Input::Touches() { return Now().touches; }

const Touch* Input::Find(int id) {
  for (auto& touch : Now().touches)
    if (touch.id == id) return &touch;
  return nullptr;
}

float Input::Axis(std::string_view name) {
  auto found = Now().axes.find(name);
  return found == Now().axes.end() ? 0 : found->second;
}

void Input::SetAxis(std::string_view name, float value) { Now().axes.insert_or_assign(std::string(name), value); }

glm::vec2 Input::Keys() { return Now().keys; }
void Input::SetKeys(glm::vec2 direction) {
  const float length = glm::length(direction);
  Now().keys = length > 1 ? direction / length : direction;
}

void Input::Feed(const Touch& touch) { Now().fed.push_back(touch); }
void Input::FeedWheel(glm::vec2 position, float steps) { Now().wheel.push_back({position, steps}); }

void Input::BeginFrame() {
  auto& now = Now();
  std::erase_if(now.touches, IsOver);
  for (const Touch& touch : std::exchange(now.fed, {})) {
    auto held = std::find_if(now.touches.begin(), now.touches.end(), [&](auto& one) { return one.id == touch.id; });
    if (touch.phase == TouchPhase::Began) {
      if (held == now.touches.end())
        now.touches.push_back(touch);
      else
        *held = touch;
    } else {
      if (held == now.touches.end() || IsOver(*held)) continue;  // its beginning was somebody else's
      *held = touch;
    }
    if (auto* events = EventSystem::Current()) events->Process(touch);
  }
  for (const Wheel& wheel : std::exchange(now.wheel, {}))
    if (auto* events = EventSystem::Current()) events->Scroll(wheel.position, wheel.steps);
}

void Input::LetGo() {
  auto& now = Now();
  now.keys = {0, 0};
  now.fed.clear();
  for (const Touch& touch : now.touches)
    if (!IsOver(touch)) now.fed.push_back({touch.id, touch.position, TouchPhase::Cancelled});
}

}  // namespace Engine
