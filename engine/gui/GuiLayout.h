#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/draw/Rect.h"

namespace Engine {

// Places the items of nested rows and columns in a single pass. A row divides its width by what it held in the pass
// before, so a changed row settles one pass later. Lengths are pixels, y down.
class GuiLayout {
 public:
  enum class Sizing {
    Rigid,      // always has its width
    Shrinking,  // gets less if the row is too narrow
    Flexible,   // also shares the row's free space, and fills a column
  };
  struct Slot {
    std::uint32_t Id = 0;  // the same in every pass, as long as the items before it are
    glm::vec2 Position{0};
    float Width = 0;
  };

  void BeginPass(float spacing);
  // False if a row or column was measured differently than in the pass before.
  bool IsSettled() const { return _measured == _previous; }

  // Every Place() is followed by Advance() with the item's height.
  Slot Place(float width, Sizing sizing);
  void Advance(float height);
  void Space(float size);

  // Opens a group in `slot`, and returns the height that it had in the pass before.
  float BeginGroup(const Slot& slot, bool isRow, float padding);
  // Returns the group's height, to be passed to Advance() if it has a parent.
  float EndGroup();

  // Names the innermost group, and the groups that begin with it, unless they have a name.
  void NameGroup(const std::string& name);
  std::vector<std::string> GroupNames() const;

 private:
  struct Measure {
    float Rigid = 0, Shrinkable = 0, Height = 0;
    int FlexibleCount = 0;
    bool operator==(const Measure&) const = default;
  };
  struct Group {
    Slot Inner;
    bool IsRow = false;
    float Padding = 0;
    Measure Before, Now;
    float Cursor = 0;  // along the group's axis
    int Count = 0;
    std::string Name;
  };

  std::vector<Group> _groups;
  std::unordered_map<std::uint32_t, Measure> _measured, _previous;
  float _spacing = 0;
};

// Inserts line breaks into every word that is wider than `width`, before a capital that starts a part of a name or
// after a '_' or '/'. Other words, and a single part that is too wide, are left to ordinary word wrapping.
std::string BreakLongNames(std::string_view text, float width, const std::function<float(std::string_view)>& measure);

}  // namespace Engine
