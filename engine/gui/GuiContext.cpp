/*
 * Drives a GUI pass from the input of the frame to finished draw data. RunPass() moves the pointer
 * on, clears the results of the last pass and calls `draw`; GuiState::BeginFrame() starts Dear
 * ImGui's frame on demand, so a pass that draws nothing skips that work. The recorded areas and
 * controls stay until the next pass, and Covers(), Find() and Reveal() answer from them. All of
 * this shares the GuiState of the one GuiContext, found through `current`.
 */
#include "engine/gui/GuiContext.h"

#include <filesystem>
#include <stdexcept>

#include <imgui/imgui_internal.h>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/core/Time.h"
#include "engine/gui/GuiState.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/Screen.h"

namespace Engine {
namespace {

GuiContext* current = nullptr;

constexpr float TextSize = 14, HeadingSize = 15, TitleSize = 21, Spacing = 4, DragThreshold = 8;  // GUI units
constexpr float LargestScale = 8;                                                                 // bounds the atlas

constexpr std::pair<ImGuiKey, const char*> EditingKeys[] = {{ImGuiKey_LeftArrow, "Left"},
                                                            {ImGuiKey_RightArrow, "Right"},
                                                            {ImGuiKey_UpArrow, "Up"},
                                                            {ImGuiKey_DownArrow, "Down"},
                                                            {ImGuiKey_Home, "Home"},
                                                            {ImGuiKey_End, "End"},
                                                            {ImGuiKey_Delete, "Delete"},
                                                            {ImGuiKey_Backspace, "Backspace"},
                                                            {ImGuiKey_Enter, "Return"},
                                                            {ImGuiKey_Escape, "Escape"},
                                                            {ImGuiKey_A, "A"},
                                                            {ImGuiKey_C, "C"},
                                                            {ImGuiKey_V, "V"},
                                                            {ImGuiKey_X, "X"},
                                                            {ImGuiKey_Z, "Z"}};

ImFont* AddFont(const char* file, float pixels) {
  // Pairs of first and last character, ended by 0. Static because the atlas keeps the pointer
  // until it is built.
  static constexpr ImWchar Ranges[] = {0x20, 0x17F, 0x2013, 0x2026, 0x25B2, 0x25BC, 0};  // Latin, dashes, triangles
  ImFontAtlas& atlas = *ImGui::GetIO().Fonts;
  ImFontConfig config;
  config.SizePixels = pixels;
  config.OversampleH = 2;
  const std::string path = std::string("/usr/share/fonts/truetype/dejavu/") + file;
  if (!std::filesystem::exists(path)) return atlas.AddFontDefault(&config);
  return atlas.AddFontFromFileTTF(path.c_str(), pixels, &config, Ranges);
}

// The GUI is laid out in pixels and its fonts are rasterized at their final size, which keeps text sharp.
void ApplyScale(GuiState& state) {
  // Counts across all contexts of the process, so a renderer that outlives a context still notices
  // a new atlas.
  static int fontVersion = 0;
  ImGui::GetIO().Fonts->Clear();
  // Dear ImGui uses the first font added as its default, so the plain one comes first.
  AddFont("DejaVuSans.ttf", state.ToPixels(TextSize));
  state.HeadingFont = AddFont("DejaVuSans-Bold.ttf", state.ToPixels(HeadingSize));
  state.TitleFont = AddFont("DejaVuSans-Bold.ttf", state.ToPixels(TitleSize));
  ImGui::GetIO().Fonts->Build();
  state.FontVersion = ++fontVersion;

  // ScaleAllSizes() multiplies the present sizes, so they start again from the defaults. Otherwise
  // scales of 2 and then 3 would leave the sizes not set here 6 times as large.
  ImGuiStyle& style = ImGui::GetStyle() = ImGuiStyle();
  style.WindowPadding = style.ItemSpacing = {0, 0};
  style.WindowBorderSize = 0;
  style.FramePadding = {4, 6};
  style.FrameRounding = style.GrabRounding = 4;
  style.ScrollbarSize = 12;
  style.GrabMinSize = 16;
  style.DisabledAlpha = 0.4f;
  style.ScaleAllSizes(state.Scale);
  style.WindowMinSize = {1, 1};  // after scaling, which could round it down to an invalid 0
  style.Colors[ImGuiCol_WindowBg] = {0.07f, 0.08f, 0.1f, 1};
}

void FeedInput(const GuiPointer& pointer) {
  ImGuiIO& io = ImGui::GetIO();
  // Dear ImGui takes this position as no mouse at all.
  const glm::vec2 position = pointer.Position().value_or(glm::vec2(-FLT_MAX));
  io.MousePos = {position.x, position.y};
  io.MouseDown[0] = pointer.IsDown();
  const bool isControlDown = Keyboard::IsDown("Left Ctrl") || Keyboard::IsDown("Right Ctrl");
  const bool isShiftDown = Keyboard::IsDown("Left Shift") || Keyboard::IsDown("Right Shift");
#if IMGUI_VERSION_NUM >= 18700
  for (const auto& [key, name] : EditingKeys) io.AddKeyEvent(key, Keyboard::IsDown(name));
  io.AddKeyEvent(ImGuiMod_Ctrl, isControlDown);
  io.AddKeyEvent(ImGuiMod_Shift, isShiftDown);
#else  // Debian 12
  for (const auto& [key, name] : EditingKeys) {
    // Older versions look a key up through KeyMap, so each key is mapped to its own index in
    // KeysDown.
    io.KeyMap[key] = key;
    io.KeysDown[key] = Keyboard::IsDown(name);
  }
  io.KeyCtrl = isControlDown;
  io.KeyShift = isShiftDown;
#endif
  io.AddInputCharactersUTF8(Keyboard::Text().c_str());
}

// "Coins: " gives "Coins". In a name of only colons and spaces nothing is found, and npos + 1
// wraps to 0, which gives an empty name.
std::string_view WithoutColon(std::string_view name) { return name.substr(0, name.find_last_not_of(": ") + 1); }

// The last names must be equal, and the other wanted ones must occur in order among the groups,
// with gaps allowed. The names Shop, Gold, Row, Add match Gold/Add: `found` reaches 1 at Gold, and
// 1 + 1 is the wanted count. `wanted` must not be empty.
bool Matches(const std::vector<std::string>& names, const std::vector<std::string_view>& wanted) {
  if (names.empty() || WithoutColon(names.back()) != WithoutColon(wanted.back())) return false;
  std::size_t found = 0;
  for (std::size_t i = 0; i + 1 < names.size() && found + 1 < wanted.size(); ++i)
    found += WithoutColon(names[i]) == WithoutColon(wanted[found]);
  return found + 1 == wanted.size();
}

}  // namespace

GuiState& GuiState::OfPass() {
  if (!current || !current->State().IsInPass) throw std::logic_error("Gui was used outside a GUI pass");
  return current->State();
}

void GuiState::BeginFrame() {
  if (std::exchange(HasFrame, true)) return;
  if (!Library) {
    Library = ImGui::CreateContext();
    ImGui::GetIO().IniFilename = nullptr;
    ImGui::GetIO().MouseDoubleClickTime = 0;  // two quick taps on a field would select only a word of it
    // Lets a draw list exceed 65536 vertices with 16-bit indices. GuiRenderer applies the offset
    // of each command.
    ImGui::GetIO().BackendFlags |= ImGuiBackendFlags_RendererHasVtxOffset;
  }
  // Scale starts at 0, below the smallest allowed, so the first frame builds the fonts. This has
  // to precede NewFrame(), which locks the atlas.
  if (const float scale = std::clamp(RequestedScale, 0.25f, LargestScale); scale != Scale) {
    Scale = scale;
    ApplyScale(*this);
  }
  ImGuiIO& io = ImGui::GetIO();
  io.DisplaySize = {Screen::Size().x, Screen::Size().y};
  // Dear ImGui asserts that time moves on between frames, so a zero step is raised.
  io.DeltaTime = std::max(Time::UnscaledDelta(), 1e-4f);
  FeedInput(Pointer);
  ImGui::NewFrame();
  Layout.BeginPass(ToPixels(Spacing));
}

GuiContext::GuiContext() : _state(std::make_unique<GuiState>()) {
  // Thrown before `current` is set, and the destructor does not run then, so the existing context
  // stays registered.
  if (current) throw std::logic_error("There is a GuiContext already");
  current = this;
}

GuiContext::~GuiContext() {
  if (_state->Library) ImGui::DestroyContext(_state->Library);
  Keyboard::SetCaptured(false);
  current = nullptr;
}

GuiContext* GuiContext::Current() { return current; }

void GuiContext::RunPass(const std::function<void()>& draw) {
  GuiState& state = *_state;
  // Judged by the last pass, so that the tap which opens a tool does not also press a control of it.
  state.Pointer.Update(!state.InteractiveAreas.empty(), state.ScrollArea, state.ToPixels(DragThreshold));
  state.Controls.clear();
  state.InteractiveAreas.clear();
  state.ScrollArea = {};
  state.HasFrame = state.IsChanged = state.IsInScrollView = state.IsScrolling = false;
  state.IsInPass = state.IsEnabled = true;
  try {
    draw();
    // After a pass without a failure, the same message is logged again.
    state.LastFailure.clear();
  } catch (const std::exception& failure) {
    if (std::exchange(state.LastFailure, failure.what()) != failure.what()) Log::Exception(failure.what());
  }
  state.IsInPass = false;
  state.Wheel = 0;
  if (state.HasFrame) {
    ImGui::ErrorCheckEndFrameRecover(nullptr);  // ends the windows that an exception has left open
    ImGui::Render();
  }
  // HasFrame is tested first, because without a frame there may be no library context to ask.
  Keyboard::SetCaptured(state.HasFrame && ImGui::GetIO().WantTextInput);
}

bool GuiContext::Covers(glm::vec2 screenPoint) const {
  const glm::vec2 point{screenPoint.x, Screen::Size().y - screenPoint.y};
  return std::ranges::any_of(_state->InteractiveAreas, [&](const Rect& area) { return area.Contains(point); });
}

void GuiContext::FeedWheel(float steps) { _state->Wheel += steps; }

const std::vector<GuiControl>& GuiContext::Controls() const { return _state->Controls; }

// The result points into Controls, so it is valid until the next RunPass().
const GuiControl* GuiContext::Find(std::string_view path) const {
  const auto wanted = SplitText(path, '/');
  for (const GuiControl& control : _state->Controls)
    if (!control.IsLabel && Matches(control.Path, wanted)) return &control;
  return nullptr;
}

std::optional<glm::vec2> GuiContext::Reveal(const GuiControl& control) {
  if (!_state->Layout.IsSettled() || _state->IsScrolling) return {};
  const glm::vec2 center = control.Place.Center();
  // The area that holds the control counts too, so only a second one means an overlap.
  const bool isCovered =
      std::ranges::count_if(_state->InteractiveAreas, [&](const Rect& area) { return area.Contains(center); }) > 1;
  if (!control.IsInScrollView || (_state->ScrollArea.Contains(center) && !isCovered))
    return glm::vec2(center.x, Screen::Size().y - center.y);
  // With the control at 900 and the middle of the view at 500 this asks for 400 pixels, which
  // would bring the control to the middle.
  _state->PendingScroll = center.y - _state->ScrollArea.Center().y;
  return {};
}

}  // namespace Engine
