/*
 * Keeps the display's size and covered edges in one shared state. The setters go through Change(),
 * which stores a value before sending the signal, so listeners read the new one; an equal value
 * sends nothing.
 */
#include "engine/ui/Screen.h"

namespace Engine {
namespace {
struct State {
  glm::vec2 Size{1080, 2340};
  glm::vec4 Covered{0};
  Signal Changed;
};
State& Now() {
  static State state;
  return state;
}
template <class T>
void Change(T& value, const T& wanted) {
  if (value == wanted) return;
  value = wanted;
  Now().Changed.Send();
}
}  // namespace

glm::vec2 Screen::Size() { return Now().Size; }

glm::vec4 Screen::SafeArea() {
  const auto& [size, covered, changed] = Now();
  // A size of 1080 by 2340 with insets 0, 60, 0, 100 gives 0, 60, 1080, 2180. Insets larger than
  // the screen leave an empty area, not a negative one.
  const glm::vec2 corner = glm::min(glm::vec2(covered), size);
  return {corner, glm::max(size - corner - glm::vec2(covered.z, covered.w), glm::vec2(0))};
}

ScreenOrientation Screen::Orientation() { return ScreenOrientation::Portrait; }
const Signal& Screen::Changed() { return Now().Changed; }

void Screen::SetSize(glm::ivec2 pixels) { Change(Now().Size, glm::vec2(pixels)); }
void Screen::SetCovered(glm::vec4 edges) { Change(Now().Covered, glm::max(edges, glm::vec4(0))); }

}  // namespace Engine
