// The list editors of GUITools.
#include "framework/debug/editors/GUITools.h"

namespace Zolt::Utilities {

// Adds isPossible to the enabled state already in force and puts that state back afterwards, so a
// list drawn inside a disabled scope stays disabled. A press also marks the GUI as changed.
bool GUITools::DrawEditButton(std::string_view text, float width, bool isPossible) {
  const bool wasEnabled = Gui::IsEnabled();
  Gui::SetEnabled(wasEnabled && isPossible);
  const bool isPressed = Gui::Button(text, width);
  Gui::SetEnabled(wasEnabled);
  if (isPressed) Gui::SetChanged(true);
  return isPressed;
}

void GUITools::DrawList(std::string_view header, const ListEditor& list, const std::function<void(int)>& drawItem) {
  constexpr float ButtonWidth = 23;
  const auto section = BeginSectionScope(header);
  Gui::Column column;
  // The header has no increment because Remove moves the next item to the same index. With items
  // A, B, C and a press on B's "-", index stays 1 and C is drawn next, in the same pass.
  for (int index = 0; index < list.Count();) {
    Gui::Row row;
    const std::string number = Format("{0}:", index + 1);
    Gui::NameGroup(number);
    if (DrawEditButton("-", ButtonWidth)) {
      list.Remove(index);
      continue;
    }
    Gui::Label(number, 25);
    drawItem(index);
    if (DrawEditButton("▲", ButtonWidth, index > 0)) list.Swap(index, index - 1);
    if (DrawEditButton("▼", ButtonWidth, index < list.Count() - 1)) list.Swap(index, index + 1);
    ++index;
  }
  if (DrawEditButton("+", ButtonWidth)) list.Append();
}

void GUITools::DrawManagedList(std::string_view header, std::string_view addButtonLabel, const ListEditor& list,
                               const std::function<void(int)>& drawTitle, const std::function<bool(int)>& drawContent) {
  constexpr float ButtonWidth = 19;
  // Returns whether a button has changed the list.
  const auto drawTitleRow = [&](int index) {
    Gui::Row row;
    if (drawTitle) drawTitle(index);
    // The chain stops at the first pressed button, so at most one change is made to the list per
    // row.
    if (DrawEditButton("▲", ButtonWidth, index > 0))
      list.Swap(index, index - 1);
    else if (DrawEditButton("▼", ButtonWidth, index < list.Count() - 1))
      list.Swap(index, index + 1);
    else if (DrawEditButton("x", ButtonWidth))
      list.Remove(index);
    else
      return false;
    return true;
  };

  const auto section = BeginSectionScope(header);
  for (int index = 0; index < list.Count(); ++index) {
    Gui::Column item;
    // After a change the index may stand for another item or for none, so the content is not
    // drawn. The items that follow are drawn again in the next pass.
    if (drawTitleRow(index)) break;
    if (drawContent && drawContent(index) && index < list.Count() - 1) Gui::Separator(7);
  }
  Gui::Row row;
  Gui::Label(addButtonLabel);
  if (DrawEditButton("+", ButtonWidth)) list.Append();
}

}  // namespace Zolt::Utilities
