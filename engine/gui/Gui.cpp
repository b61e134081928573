/*
 * Implements an immediate-mode GUI on top of Dear ImGui, with its own layout. A control asks the
 * layout for a slot, draws itself there and, on leaving, advances the layout by its height; Item
 * wraps these steps. Values stay with the caller, who passes the current one and gets the new one
 * back. Scale, enabled and changed flags, scrolling and the list of recorded controls are shared
 * through GuiState. Each Begin call needs its matching End call, in nested order.
 */
#include "engine/gui/Gui.h"

#include <imgui/imgui_internal.h>
#include <imgui/imgui_stdlib.h>

#include "engine/gui/GuiState.h"

namespace Engine {
namespace {

using Sizing = GuiLayout::Sizing;

// In GUI units.
constexpr float BoxPadding = 4, AreaPadding = 4, WheelStep = 60;
constexpr float SmallestTarget = 26;  // narrower buttons are hard to hit with a finger
// The natural width of text fields, sliders, rows and columns for which the caller gives none.
constexpr float SmallestField = 50;
constexpr float WidestRigid = 90;  // wider fixed widths give way in a row that is too narrow

ImVec2 ToImGui(glm::vec2 value) { return {value.x, value.y}; }

float TextWidth(std::string_view text) { return ImGui::CalcTextSize(text.data(), text.data() + text.size()).x; }

// Text as it is drawn in a limited width.
struct WrappedText {
  // Dear ImGui takes a wrap width of 0 as no wrapping at all, so at least one pixel is kept.
  WrappedText(std::string_view text, float width)
      : Width(std::max(width, 1.0f)),
        Text(BreakLongNames(text, Width, TextWidth)),
        Height(ImGui::CalcTextSize(Text.data(), Text.data() + Text.size(), false, Width).y) {}

  // The order of these fields matters: Text is broken to fit Width, and Height is measured from
  // the broken Text.
  float Width;
  std::string Text;
  float Height;
};

// `width` is the caller's, in GUI units; `naturalPixels` applies where that is 0.
GuiLayout::Slot Place(float width, float naturalPixels) {
  GuiState& state = GuiState::OfPass();
  if (width <= 0) return state.Layout.Place(naturalPixels, Sizing::Flexible);
  // The limit is compared in GUI units, before scaling: 90 is still rigid, 91 may shrink.
  return state.Layout.Place(state.ToPixels(width), width <= WidestRigid ? Sizing::Rigid : Sizing::Shrinking);
}

// Surrounds the Dear ImGui calls of one control: places it, gives it its id and records it.
class Item {
 public:
  Item(float width, float naturalPixels) : _state(GuiState::OfPass()), _slot(Place(width, naturalPixels)) {
    ImGui::SetCursorScreenPos(ToImGui(_slot.Position));
    // Dear ImGui combines fixed names such as "##button" with this id, which keeps two buttons in
    // one window apart.
    ImGui::PushOverrideID(_slot.Id);
    ImGui::BeginDisabled(!_state.IsEnabled);
  }
  // The layout learns the height only here, so a control can still change it while it is being
  // drawn.
  ~Item() {
    ImGui::EndDisabled();
    ImGui::PopID();
    _state.Layout.Advance(Height);
  }

  const GuiLayout::Slot& Slot() const { return _slot; }

  // Draws wrapped text, `indent` pixels from the left edge. A single line is as high as a button.
  void DrawText(std::string_view text, float indent, ImU32 color) {
    const WrappedText wrapped(text, _slot.Width - indent);
    Height = std::max(Height, wrapped.Height);
    // Centres the text vertically on a whole pixel: with a height of 26 and text of 15, it starts
    // 5 pixels down.
    const ImVec2 position{_slot.Position.x + indent, _slot.Position.y + std::floor((Height - wrapped.Height) / 2)};
    ImGui::GetWindowDrawList()->AddText(nullptr, 0, position, color, wrapped.Text.c_str(), nullptr, wrapped.Width);
  }

  // Stores the control under the names of its groups, followed by its own label. Call it once
  // Height is final, because the rectangle is stored as well.
  void Record(std::string_view label, std::string value, bool isLabel = false) {
    // A label without a letter or digit, such as "--", does not name the group. The cast to
    // unsigned char is needed because std::isalnum is undefined for negative values.
    if (std::ranges::any_of(label, [](unsigned char c) { return std::isalnum(c); }) && (isLabel || NamesGroup))
      _state.Layout.NameGroup(std::string(label));
    auto path = _state.Layout.GroupNames();
    // The label may already be the name of the group, perhaps since the lines above; it is not
    // added twice.
    if (!label.empty() && (path.empty() || path.back() != label)) path.emplace_back(label);
    _state.Controls.push_back({std::move(path),
                               std::move(value),
                               {_slot.Position.x, _slot.Position.y, _slot.Width, Height},
                               isLabel,
                               _state.IsEnabled,
                               _state.IsInScrollView});
  }

  // In pixels. It starts as the height of a one-line control.
  float Height = ImGui::GetFrameHeight();
  // Lets a control that is not a label name its group. Toggles drawn as buttons set it.
  bool NamesGroup = false;

 private:
  GuiState& _state;
  GuiLayout::Slot _slot;
};

// The text is drawn here and not by ImGui::Button, which would treat "##" in it as the start of an id.
bool DrawButton(Item& item, std::string_view text, bool isSelected) {
  const GuiLayout::Slot& slot = item.Slot();
  ImGui::PushStyleColor(ImGuiCol_Button,
                        ImGui::GetStyleColorVec4(isSelected ? ImGuiCol_ButtonActive : ImGuiCol_Button));
  const float padding = ImGui::GetStyle().FramePadding.x / 2;
  // Centres the text: 40 pixels in a slot of 100 are indented by 30. Text that is too wide starts
  // at the padding and wraps.
  const float indent = std::max(std::floor((slot.Width - TextWidth(text)) / 2), padding);
  // The button needs its final height before it is drawn. This measures with the same width as
  // DrawText, which therefore does not enlarge the item afterwards.
  item.Height = std::max(item.Height, WrappedText(text, slot.Width - indent).Height);
  const bool isPressed = ImGui::Button("##button", {slot.Width, item.Height});
  ImGui::PopStyleColor();
  // Drawn after the button so that the text lies on top of its background.
  item.DrawText(text, indent, ImGui::GetColorU32(ImGuiCol_Text));
  return isPressed;
}

Item ButtonItem(std::string_view text, float width) {
  GuiState::OfPass();
  // A width of 0 is passed on, so that the natural width applies; 10 becomes 26. The braces build
  // the Item directly in the caller, so its destructor runs just once.
  return {width > 0 ? std::max(width, SmallestTarget) : 0, TextWidth(text) + 2 * ImGui::GetStyle().FramePadding.x};
}

bool DrawCheckBox(bool value, std::string_view text, float width) {
  const float box = ImGui::GetFrameHeight(), indent = box + ImGui::GetStyle().FramePadding.x;
  Item item(width > 0 ? std::max(width, SmallestTarget) : 0, text.empty() ? box : indent + TextWidth(text));
  const GuiLayout::Slot& slot = item.Slot();
  // The text comes before the invisible button because wrapping may increase item.Height, which is
  // the height of the target.
  item.DrawText(text, indent, ImGui::GetColorU32(ImGuiCol_Text));
  // The whole item is the target, not only the box.
  if (ImGui::InvisibleButton("##toggle", {slot.Width, item.Height})) {
    value = !value;
    Gui::SetChanged(true);
  }
  // IsItemHovered refers to the last Dear ImGui item, so the frame must follow the invisible
  // button.
  ImGui::RenderFrame(ToImGui(slot.Position), ToImGui(slot.Position + box),
                     ImGui::GetColorU32(ImGui::IsItemHovered() ? ImGuiCol_FrameBgHovered : ImGuiCol_FrameBg), false,
                     ImGui::GetStyle().FrameRounding);
  if (value)
    ImGui::RenderCheckMark(ImGui::GetWindowDrawList(), ToImGui(slot.Position + box * 0.2f),
                           ImGui::GetColorU32(ImGuiCol_Text), box * 0.6f);
  item.Record(text, value ? "on" : "off");
  return value;
}

void DrawLabel(std::string_view text, float width, ImU32 color, bool isCompact) {
  Item item(width, TextWidth(text));
  // From 0, DrawText raises the height to that of the text alone. Other labels are at least as
  // high as a button.
  if (isCompact || text.empty()) item.Height = 0;
  item.DrawText(text, 0, color);
  item.Record(text, std::string(text), true);
}

}  // namespace

void Gui::SetScale(float scale) { GuiState::OfPass().RequestedScale = scale; }

void Gui::BeginArea(std::string_view name, Rect area, float opacity, bool isInteractive) {
  GuiState& state = GuiState::OfPass();
  state.BeginFrame();
  // Whole pixels: at a scale of 1.5, a position of 5 becomes 8 instead of 7.5.
  const glm::vec2 position = glm::round(area.Position() * state.Scale), size = glm::round(area.Size() * state.Scale);
  ImGui::SetNextWindowPos(ToImGui(position));
  ImGui::SetNextWindowSize(ToImGui(size));
  ImGui::SetNextWindowBgAlpha(opacity);
  ImGui::Begin(std::string(name).c_str(), nullptr,
               ImGuiWindowFlags_NoDecoration | ImGuiWindowFlags_NoMove | ImGuiWindowFlags_NoNav |
                   ImGuiWindowFlags_NoFocusOnAppearing | (isInteractive ? 0 : ImGuiWindowFlags_NoInputs));
  // Repeated in every pass, so areas overlap in the order of the calls, with the last on top.
  ImGui::BringWindowToDisplayFront(ImGui::GetCurrentWindow());
  if (isInteractive) state.InteractiveAreas.push_back({position.x, position.y, size.x, size.y});
  state.Layout.BeginGroup({ImGui::GetID("area"), position, size.x}, false, state.ToPixels(AreaPadding));
}

void Gui::EndArea() {
  // The height of the content is not needed, since the area keeps the size it was given.
  GuiState::OfPass().Layout.EndGroup();
  ImGui::End();
}

glm::vec2 Gui::BeginScrollView(glm::vec2 position, float height) {
  GuiState& state = GuiState::OfPass();
  const GuiLayout::Slot slot = Place(0, 0);
  const float pixels = std::max(state.ToPixels(height), 1.0f);
  // The height is fixed, so the outer group advances at once, before the group for the content
  // begins. EndScrollView must not advance it again.
  state.Layout.Advance(pixels);
  ImGui::SetCursorScreenPos(ToImGui(slot.Position));
  ImGui::BeginChild(slot.Id, {slot.Width, pixels}, false, ImGuiWindowFlags_AlwaysVerticalScrollbar);
  ImGuiWindow& window = *ImGui::GetCurrentWindow();

  // The window knows the height of its content only from its second pass on; until then `position` must not be clamped.
  float scroll = position.y * state.Scale;
  // While the user drags the scrollbar, Dear ImGui's own offset takes precedence over the
  // caller's.
  if (ImGui::GetActiveID() == ImGui::GetWindowScrollbarID(&window, ImGuiAxis_Y)) scroll = window.Scroll.y;
  // The pending scroll is consumed, so it acts once. A wheel value of -1 moves the view 60 GUI
  // units further down the content.
  scroll +=
      std::exchange(state.PendingScroll, 0) - state.Pointer.ScrollDelta() - state.Wheel * state.ToPixels(WheelStep);
  if (!window.Appearing && window.ContentSize.y > 0) scroll = std::clamp(scroll, 0.0f, window.ScrollMax.y);
  ImGui::SetScrollY(std::round(scroll));
  // SetScrollY takes effect only in the window's next pass, so window.Scroll still holds the old
  // offset here. Differences of up to one pixel, such as those from rounding, do not count as
  // scrolling.
  state.IsScrolling = std::abs(scroll - window.Scroll.y) > 1;

  // Leaves room for the scrollbar, which is always shown, and a small gap.
  const float width = slot.Width - ImGui::GetStyle().ScrollbarSize - state.ToPixels(2);
  state.ScrollArea = {slot.Position.x, slot.Position.y, width, pixels};
  state.IsInScrollView = true;
  // Unlike ScrollArea, which stays in place, this origin moves with the scroll offset, and so does
  // all content laid out from it.
  const ImVec2 origin = ImGui::GetCursorScreenPos();
  state.Layout.BeginGroup({slot.Id, {origin.x, origin.y}, width}, false, 0);
  // Without scrolling, the caller gets its exact number back. Multiplying and dividing by the
  // scale could alter it slightly and look like a change.
  return {position.x, scroll == position.y * state.Scale ? position.y : scroll / state.Scale};
}

void Gui::EndScrollView() {
  GuiState& state = GuiState::OfPass();
  ImGui::SetCursorPos({0, 0});
  // The controls are placed at absolute positions, so this item of the full height tells Dear
  // ImGui how far the content can scroll.
  ImGui::Dummy({1, state.Layout.EndGroup()});
  state.IsInScrollView = false;
  ImGui::EndChild();
}

void Gui::BeginRow(float width) {
  GuiState& state = GuiState::OfPass();
  state.Layout.BeginGroup(Place(width, state.ToPixels(SmallestField)), true, 0);
}

void Gui::BeginColumn(GuiStyle style, float width) {
  GuiState& state = GuiState::OfPass();
  const GuiLayout::Slot slot = Place(width, state.ToPixels(SmallestField));
  // The box has to be drawn before its contents to lie behind them, so it uses the height that
  // BeginGroup returns at the start of the group.
  const float height = state.Layout.BeginGroup(slot, false, style == GuiStyle::Box ? state.ToPixels(BoxPadding) : 0);
  if (style != GuiStyle::Box) return;
  ImGui::GetWindowDrawList()->AddRectFilled(ToImGui(slot.Position),
                                            ToImGui(slot.Position + glm::vec2(slot.Width, height)),
                                            IM_COL32(255, 255, 255, 14), ImGui::GetStyle().FrameRounding);
}

void Gui::EndGroup() {
  GuiLayout& layout = GuiState::OfPass().Layout;
  // The inner group is closed first; its height then advances the group around it.
  layout.Advance(layout.EndGroup());
}

void Gui::NameGroup(const std::string& name) { GuiState::OfPass().Layout.NameGroup(name); }

void Gui::Space(float size) {
  GuiState& state = GuiState::OfPass();
  state.Layout.Space(state.ToPixels(size));
}

void Gui::Separator(float height) {
  Item item(0, 0);
  item.Height = GuiState::OfPass().ToPixels(height);
  const GuiLayout::Slot& slot = item.Slot();
  ImGui::GetWindowDrawList()->AddRectFilled(ToImGui(slot.Position),
                                            ToImGui(slot.Position + glm::vec2(slot.Width, item.Height)),
                                            ImGui::GetColorU32(ImGuiCol_Separator), item.Height / 2);
}

void Gui::Label(std::string_view text, float width, GuiStyle style) {
  GuiState& state = GuiState::OfPass();
  // Pushed before DrawLabel, which measures the text in the current font. Null selects the default
  // font.
  ImGui::PushFont(style == GuiStyle::Title     ? state.TitleFont
                  : style == GuiStyle::Heading ? state.HeadingFont
                                               : nullptr);
  // The colour is fixed before Item disables anything, so a disabled label must be dimmed here.
  DrawLabel(text, width, ImGui::GetColorU32(ImGuiCol_Text, state.IsEnabled ? 1 : ImGui::GetStyle().DisabledAlpha),
            false);
  ImGui::PopFont();
}

void Gui::ColoredLabel(std::string_view text, Color color) { DrawLabel(text, 0, color.Packed(), true); }

void Gui::Graph(std::span<const float> values, float highest, float height) {
  Item item(0, 0);
  item.Height = GuiState::OfPass().ToPixels(height);
  // The scale runs from 0 to `highest` and is not fitted to the values.
  ImGui::PlotLines("##graph", values.data(), static_cast<int>(values.size()), 0, nullptr, 0, highest,
                   {item.Slot().Width, item.Height});
}

bool Gui::Button(std::string_view text, float width, float height) {
  Item item = ButtonItem(text, width);
  // This is a minimum: DrawButton still enlarges the item if the wrapped text needs more.
  if (height > 0) item.Height = GuiState::OfPass().ToPixels(height);
  const bool isPressed = DrawButton(item, text, false);
  item.Record(text, {});
  return isPressed;
}

bool Gui::Toggle(bool value, std::string_view text, float width, GuiStyle style) {
  GuiState::OfPass();
  if (style != GuiStyle::Button) return DrawCheckBox(value, text, width);
  Item item = ButtonItem(text, width);
  if (DrawButton(item, text, value)) value = !value;
  item.NamesGroup = true;
  item.Record(text, value ? "on" : "off");
  return value;
}

std::string Gui::TextArea(const std::string& text, float width) {
  GuiState& state = GuiState::OfPass();
  Item item(width, state.ToPixels(SmallestField));
  std::string edited = text;
  bool isEdited = false;
  // The text as passed in decides the kind of field. Two line breaks add two lines to the height
  // of a single-line field.
  if (const auto breaks = std::ranges::count(text, '\n'); breaks > 0) {
    item.Height += static_cast<float>(breaks) * ImGui::GetTextLineHeight();
    isEdited = ImGui::InputTextMultiline("##text", &edited, {item.Slot().Width, item.Height});
  } else {
    ImGui::SetNextItemWidth(item.Slot().Width);
    isEdited = ImGui::InputText("##text", &edited, ImGuiInputTextFlags_AutoSelectAll);
  }
  // Dear ImGui reports an edit in every pass in which the typed text differs from `text` ("1." and "1"). Count it once.
  const bool isRepeat = state.EditedId == item.Slot().Id && state.EditedText == edited;
  if (isEdited && !isRepeat) {
    state.IsChanged = true;
    state.EditedId = item.Slot().Id;
    state.EditedText = edited;
  } else if (state.EditedId == item.Slot().Id && !ImGui::IsItemActive()) {
    // The field is no longer active, so typing the same text again later counts as a new edit.
    state.EditedId = 0;
  }
  // The field has no label of its own and is recorded under the names of its groups.
  item.Record({}, edited);
  return edited;
}

float Gui::Slider(float value, float min, float max) {
  GuiState& state = GuiState::OfPass();
  Item item(0, state.ToPixels(SmallestField));
  ImGui::SetNextItemWidth(item.Slot().Width);
  // The empty format shows no number, and NoRoundToFormat keeps the value unrounded.
  if (ImGui::SliderFloat("##slider", &value, min, max, "", ImGuiSliderFlags_NoInput | ImGuiSliderFlags_NoRoundToFormat))
    state.IsChanged = true;
  item.Record({}, {});
  return value;
}

int Gui::SelectionGrid(int selected, std::span<const std::string> captions) {
  Column column;
  int result = selected;
  for (int index = 0; const std::string& caption : captions) {
    Item item = ButtonItem(caption, 0);
    // Highlights and records follow the old selection during this pass; the new index appears once
    // the caller passes it back. An index outside the captions, such as -1, highlights none.
    if (DrawButton(item, caption, index == selected)) result = index;
    item.Record(caption, index++ == selected ? "on" : "off");
  }
  // Pressing the button that is already selected is not a change.
  if (result != selected) SetChanged(true);
  return result;
}

bool Gui::IsEnabled() { return GuiState::OfPass().IsEnabled; }
// Affects the controls that follow, because Item reads the flag when it is built.
void Gui::SetEnabled(bool isEnabled) { GuiState::OfPass().IsEnabled = isEnabled; }
bool Gui::IsChanged() { return GuiState::OfPass().IsChanged; }
// The controls above only set the flag to true. To learn whether certain controls changed, clear
// it before them and read it afterwards.
void Gui::SetChanged(bool isChanged) { GuiState::OfPass().IsChanged = isChanged; }

}  // namespace Engine
