#include "engine/input/Input.h"

#include "engine/input/EventSystem.h"

namespace Engine {
namespace {
struct Wheel {
  glm::vec2 Position;
  float Steps;
};
struct State {
  std::vector<Touch> Fed;
  std::vector<Wheel> Wheel;
  std::vector<Touch> Touches;
  std::map<int, glm::vec2> Starts;  // by touch id
  std::map<std::string, float, std::less<>> Axes;
  glm::vec2 Keys{0};
};
State& Now() {
  static State state;
  return state;
}
bool IsOver(const Touch& touch) { return touch.Phase == TouchPhase::Ended || touch.Phase == TouchPhase::Cancelled; }
}  // namespace

const std::vector<Touch>& Input::Touches() { return Now().Touches; }

const Touch* Input::Find(int id) {
  for (auto& touch : Now().Touches)
    if (touch.Id == id) return &touch;
  return nullptr;
}

glm::vec2 Input::StartOf(const Touch& touch) { return Now().Starts.at(touch.Id); }

float Input::Axis(std::string_view name) {
  auto found = Now().Axes.find(name);
  return found == Now().Axes.end() ? 0 : found->second;
}

void Input::SetAxis(std::string_view name, float value) { Now().Axes.insert_or_assign(std::string(name), value); }

glm::vec2 Input::Keys() { return Now().Keys; }
void Input::SetKeys(glm::vec2 direction) {
  const float length = glm::length(direction);
  Now().Keys = length > 1 ? direction / length : direction;
}

void Input::Feed(const Touch& touch) { Now().Fed.push_back(touch); }
void Input::FeedWheel(glm::vec2 position, float steps) { Now().Wheel.push_back({position, steps}); }

void Input::BeginFrame() {
  auto& now = Now();
  std::erase_if(now.Touches, IsOver);
  for (const Touch& touch : std::exchange(now.Fed, {})) {
    auto held = std::find_if(now.Touches.begin(), now.Touches.end(), [&](auto& one) { return one.Id == touch.Id; });
    if (touch.Phase == TouchPhase::Began) {
      now.Starts[touch.Id] = touch.Position;
      if (held == now.Touches.end())
        now.Touches.push_back(touch);
      else
        *held = touch;
    } else {
      if (held == now.Touches.end() || IsOver(*held)) continue;  // its Began was never fed, or it has already ended
      *held = touch;
    }
    if (auto* events = EventSystem::Current()) events->Process(touch);
  }
  if (auto* events = EventSystem::Current())
    for (const Touch& touch : std::vector(now.Touches)) events->ResumeDrag(touch, StartOf(touch));
  for (const Wheel& wheel : std::exchange(now.Wheel, {}))
    if (auto* events = EventSystem::Current()) events->Scroll(wheel.Position, wheel.Steps);
}

void Input::ReleaseAll() {
  auto& now = Now();
  now.Keys = {0, 0};
  now.Fed.clear();
  for (const Touch& touch : now.Touches)
    if (!IsOver(touch)) now.Fed.push_back({touch.Id, touch.Position, TouchPhase::Cancelled});
}

}  // namespace Engine
