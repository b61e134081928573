/*
 * Lays out nested groups with a stack: BeginGroup() pushes a row or column, Place() hands out the
 * next slot in the top one, Advance() accounts for the item's height, and EndGroup() pops the
 * group and returns its height for the parent. Each group's measure is stored under its id, and
 * BeginPass() turns these into the measures of the pass before, by which a row divides its width.
 * BreakLongNames() is independent of the stack.
 */
#include "engine/gui/GuiLayout.h"

#include <cctype>
#include <stdexcept>

namespace Engine {
namespace {

std::uint32_t ChildId(std::uint32_t parent, int index) {
  const std::uint32_t mixed = (parent ^ static_cast<std::uint32_t>(index + 1) * 0x9E3779B9u) * 0x85EBCA6Bu;
  return mixed ^ mixed >> 15;
}

// "goldCount" splits before the C, while "HTTPServer" stays whole.
bool StartsNamePart(unsigned char previous, unsigned char current) {
  return (std::isupper(current) && std::islower(previous)) || previous == '_' || previous == '/';
}

}  // namespace

// Measured in characters with a width of 8, "goldCoinCount" becomes "goldCoin" and "Count": a part
// moves to a new line only when it would overflow the current one.
std::string BreakLongNames(std::string_view text, float width, const std::function<float(std::string_view)>& measure) {
  if (measure(text) <= width) return std::string(text);
  std::string result;
  std::size_t lineStart = 0, partStart = 0;
  // Goes one past the last character, so that the final part is added too.
  for (std::size_t end = 0; end <= text.size(); ++end) {
    const bool endsWord = end == text.size() || text[end] == ' ' || text[end] == '\n';
    // Testing `end == partStart` first keeps text[end - 1] in range at 0.
    if (!endsWord && (end == partStart || !StartsNamePart(text[end - 1], text[end]))) continue;
    if (partStart > lineStart && measure(text.substr(lineStart, end - lineStart)) > width) {
      result += '\n';
      lineStart = partStart;
    }
    const std::size_t next = endsWord ? end + 1 : end;
    result += text.substr(partStart, next - partStart);
    partStart = next;
    if (endsWord) lineStart = next;
  }
  return result;
}

void GuiLayout::BeginPass(float spacing) {
  _spacing = spacing;
  _groups.clear();
  _previous = std::exchange(_measured, {});
}

GuiLayout::Slot GuiLayout::Place(float width, Sizing sizing) {
  if (_groups.empty()) throw std::logic_error("A GUI control was drawn outside an area");
  Group& group = _groups.back();
  Slot slot{ChildId(group.Inner.Id, group.Count), group.Inner.Position, width};
  const float gap = group.Count++ > 0 ? _spacing : 0;
  group.Cursor += gap;
  slot.Position[group.IsRow ? 0 : 1] += group.Cursor;
  if (!group.IsRow) {
    slot.Width = sizing == Sizing::Flexible ? group.Inner.Width : std::min(width, group.Inner.Width);
    return slot;
  }

  group.Now.Rigid += gap;
  (sizing == Sizing::Rigid ? group.Now.Rigid : group.Now.Shrinkable) += width;
  group.Now.FlexibleCount += sizing == Sizing::Flexible;
  const Measure& before = group.Before;
  // A row of 300 with 108 rigid and 240 shrinkable lacks 48, so the shrinkable items are scaled by
  // 0.8. In a row's first pass `before` is all 0, and each flexible item gets the full width
  // added.
  const float free = group.Inner.Width - before.Rigid - before.Shrinkable;
  if (free < 0 && sizing != Sizing::Rigid && before.Shrinkable > 0) slot.Width *= 1 + free / before.Shrinkable;
  if (free > 0 && sizing == Sizing::Flexible)
    slot.Width += free / static_cast<float>(std::max(before.FlexibleCount, 1));
  slot.Width = std::max(std::floor(slot.Width), 1.0f);
  group.Cursor += slot.Width;
  return slot;
}

void GuiLayout::Advance(float height) {
  Group& group = _groups.back();
  if (!group.IsRow) group.Cursor += height;
  group.Now.Height = group.IsRow ? std::max(group.Now.Height, height) : group.Cursor;
}

// A space is not counted as an item, so it leaves the ids of later items alone and adds no gap.
void GuiLayout::Space(float size) {
  if (_groups.empty()) throw std::logic_error("A GUI space was drawn outside an area");
  Group& group = _groups.back();
  group.Cursor += size;
  (group.IsRow ? group.Now.Rigid : group.Now.Height) += size;
}

float GuiLayout::BeginGroup(const Slot& slot, bool isRow, float padding) {
  Group group{{slot.Id, slot.Position + padding, std::max(slot.Width - 2 * padding, 1.0f)}, isRow, padding};
  if (const auto before = _previous.find(slot.Id); before != _previous.end()) group.Before = before->second;
  _groups.push_back(group);
  return group.Before.Height + 2 * padding;
}

// An empty plain group in a column can return a negative height: with a spacing of 4 it is -4,
// which cancels the gap that Place() added.
float GuiLayout::EndGroup() {
  const Group group = std::move(_groups.back());
  _groups.pop_back();
  _measured[group.Inner.Id] = group.Now;
  // An empty group takes no space, not even the gap before it.
  if (group.Count == 0 && group.Padding == 0 && !_groups.empty() && !_groups.back().IsRow && _groups.back().Count > 1)
    return group.Now.Height - _spacing;
  return group.Now.Height + 2 * group.Padding;
}

void GuiLayout::NameGroup(const std::string& name) {
  for (auto group = _groups.rbegin(); group != _groups.rend() && group->Name.empty(); ++group) {
    // An outer group that already holds more than one item does not begin with this one.
    if (group != _groups.rbegin() && group->Count > 1) break;
    group->Name = name;
  }
}

// NameGroup() can give nested groups the same name, which is then listed once.
std::vector<std::string> GuiLayout::GroupNames() const {
  std::vector<std::string> names;
  for (const Group& group : _groups)
    if (!group.Name.empty() && (names.empty() || names.back() != group.Name)) names.push_back(group.Name);
  return names;
}

}  // namespace Engine
