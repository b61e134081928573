#include "engine/input/Keyboard.h"

#include <set>
#include <utility>
#include <vector>

namespace Engine {
namespace {

struct State {
  std::vector<std::pair<std::string, bool>> QueuedKeys;
  std::string QueuedText;
  std::set<std::string, std::less<>> Down, Pressed, Released;
  std::string Text;
  bool IsCaptured = false;
};

State& Current() {
  static State state;
  return state;
}

}  // namespace

bool Keyboard::IsDown(std::string_view key) { return Current().Down.contains(key) || WasPressed(key); }
bool Keyboard::WasPressed(std::string_view key) { return Current().Pressed.contains(key); }
bool Keyboard::WasReleased(std::string_view key) { return Current().Released.contains(key); }
const std::string& Keyboard::Text() { return Current().Text; }
bool Keyboard::IsCaptured() { return Current().IsCaptured; }
void Keyboard::SetCaptured(bool isCaptured) { Current().IsCaptured = isCaptured; }

void Keyboard::Feed(std::string key, bool isDown) { Current().QueuedKeys.emplace_back(std::move(key), isDown); }
void Keyboard::FeedText(std::string_view text) { Current().QueuedText += text; }

void Keyboard::BeginFrame() {
  State& state = Current();
  state.Pressed.clear();
  state.Released.clear();
  state.Text = std::exchange(state.QueuedText, {});
  for (const auto& [key, isDown] : std::exchange(state.QueuedKeys, {})) {
    // Auto-repeat sends further presses of a key that is down; they change nothing.
    if (isDown && state.Down.insert(key).second) state.Pressed.insert(key);
    if (!isDown && state.Down.erase(key) > 0) state.Released.insert(key);
  }
}

}  // namespace Engine
