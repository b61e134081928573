#pragma once
#include <any>
#include <cfloat>
#include <climits>

#include "engine/gui/Gui.h"
#include "framework/Framework.h"

namespace Zolt::Core {
class Prefs;
}

namespace Zolt::Utilities {

// Editors for the pages of the debug menu, built on Gui. Call them inside a GUI pass; each returns the value as the
// user left it in that pass. `size` is the width of the label in GUI units, and an empty label is left out.
//
// DrawField, the list editors and DrawSimpleFields change a value only when the user edits it, and then set
// Gui::IsChanged(). Text that does not parse keeps the old value.
class GUITools {
 public:
  static constexpr int LabelSize = 155, ListLabelSize = 75;
  static constexpr GuiStyle ButtonStyle = GuiStyle::Button;
  using Names = std::vector<std::string_view>;

  // ---- sections and foldouts
  static void BeginSection(std::string_view title = {});
  static void EndSection();
  // A section that ends when the result goes out of scope.
  struct SectionScope : Gui::Group {
    explicit SectionScope(std::string_view title) { BeginSection(title); }
  };
  [[nodiscard]] static SectionScope BeginSectionScope(std::string_view title = {}) { return SectionScope(title); }
  static bool DrawFoldout(std::string_view label, bool value, float offset = 0);
  // A foldout whose state is kept in `prefs` under the key followed by "_fold-state". True means open.
  static bool IsFolded(const std::string& sectionName, Core::Prefs& prefs);
  static bool IsFolded(const std::string& sectionName, const std::string& prefsKey, Core::Prefs& prefs);
  // A foldout whose state is kept in `prefs` under exactly that key.
  static bool DrawStoredFoldout(std::string_view label, Core::Prefs& prefs, const std::string& key, float offset = 0,
                                bool isOpenByDefault = false);

  // ---- single values. The slider rounds to 0.01 and the number fields clamp, whether or not the user has edited them.
  static bool DrawToggleField(std::string_view label, bool value, int size = LabelSize);
  static std::string DrawTextField(std::string_view label, const std::string& value, int size = LabelSize);
  static float DrawSliderField(std::string_view label, float value, float min, float max, int size = LabelSize);
  static float DrawFloatField(std::string_view label, float value, float min = -FLT_MAX, float max = FLT_MAX,
                              int size = LabelSize);
  static int DrawIntField(std::string_view label, int value, int min = INT_MIN, int max = INT_MAX,
                          int size = LabelSize);
  static std::int64_t DrawLongField(std::string_view label, std::int64_t value, std::int64_t min = INT64_MIN,
                                    std::int64_t max = INT64_MAX, int size = LabelSize);
  // Shows "RRGGBBAA"; accepts "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" and basic colour names.
  static Color DrawColorField(std::string_view label, Color value, int size = LabelSize);
  static AssetRef DrawAssetReference(std::string_view label, const AssetRef& value, int size = LabelSize);

  // These three draw nothing and change nothing. DrawChoice and Gui::WasEdited are the working forms.
  static std::string DrawDropdownList(std::string currentValue, const std::vector<std::string>&) {
    return currentValue;
  }
  static void BeginChangeCheck() {}
  static void EndChangeCheck(const std::function<void()>& /*onChangeCheck*/) {}

  // Scales the GUI so that the safe area is `screenWidth` units wide, and returns the safe area in those units (y
  // down), shortened by `botOffset` pixels.
  static Rect ResizeGUI(int screenWidth, float botOffset = 0);
  // ResizeGUI for a tool designed `width` units wide. A window wider than an upright tablet gets more units instead of
  // larger controls. All areas of a pass share one scale, so every tool must use this with the same `width`.
  static Rect FitToScreen(int width);

  // ---- any value with a field table
  // Picks the editor by T: bool, number, string, Decimal, Color, AssetRef, vector or, for a record, DrawSimpleFields.
  // A number gets a slider if `min` differs from `max`.
  template <class T>
  static T DrawField(std::string_view label, T value, float min = 0, float max = 0, int size = LabelSize) {
    DrawValue(label, Fields::Of<T>(), &value, {min, max, min != max}, size);
    return value;
  }
  static std::string DrawField(std::string_view label, const char* value, float min = 0, float max = 0,
                               int size = LabelSize) {
    return DrawField(label, std::string(value), min, max, size);
  }
  template <class T>
  static T DrawVectorField(std::string_view label, T value) {
    DrawVector(label, Fields::Of<T>(), &value);
    return value;
  }
  template <class T>
  static T CreateInstance() {
    return T{};
  }
  // Throws std::invalid_argument, naming both types, unless `value` holds exactly a T.
  template <class T>
  static T CastTo(const std::any& value) {
    if (value.type() != typeid(T)) ThrowBadCast(value.type(), typeid(T));
    return std::any_cast<T>(value);
  }

  // ---- lists, edited in place
  // A button whose press counts as an edit. It is disabled unless `isPossible`.
  static bool DrawEditButton(std::string_view text, float width, bool isPossible = true);
  template <class T>
  using ItemDrawer = std::function<T(std::string_view label, T value, float min, float max, int size)>;
  template <class T>
  static void DrawListField(std::string_view header, std::string_view label, std::vector<T>& list, float min = 0,
                            float max = 0, int size = ListLabelSize, std::type_identity_t<ItemDrawer<T>> drawer = {}) {
    DrawList(header, EditorOf(list, CreateInstance<T>), [&](int index) {
      list[index] = drawer ? drawer(label, list[index], min, max, size) : DrawField(label, list[index], min, max, size);
    });
  }
  // The caller draws each item's title and content; `drawContent` returns whether it drew anything.
  template <class T>
  static void DrawListFieldManaged(std::string_view header, std::string_view addButtonLabel, std::vector<T>& list,
                                   const std::type_identity_t<std::function<T()>>& addToList,
                                   const std::function<void(int)>& drawTitle,
                                   const std::function<bool(int)>& drawContent) {
    DrawManagedList(header, addButtonLabel, EditorOf(list, addToList), drawTitle, drawContent);
  }

  // ---- records
  // One row for each field in the record's FIELDS list (its own first, then inherited ones) that is neither Hidden()
  // nor in `exclude`. Nested records and other kinds without an editor are skipped. Edits stay within the field's
  // Range(); a narrow range gets a slider.
  template <HasFields T>
  static void DrawSimpleFields(T& typeObject, const Names& exclude = {}) {
    DrawSimpleFields(Fields::Of<T>(), &typeObject, 0, exclude);
  }
  template <HasFields T>
  static void DrawSimpleFields(T& typeObject, float offset, const Names& exclude = {}) {
    DrawSimpleFields(Fields::Of<T>(), &typeObject, offset, exclude);
  }
  static void DrawSimpleFields(const DataType& type, void* typeObject, float offset, const Names& exclude);
  // The picker for an enum field, limited by its EnumCondition(). All objects of one type share its open state.
  static std::int64_t DrawEnumField(std::string_view label, std::int64_t value, const Field& field, int size = 75,
                                    int labelSize = LabelSize);
  // The same picker for a list of texts. `key` identifies its open state.
  static std::string DrawChoice(std::string_view label, const std::string& value,
                                const std::vector<std::string>& choices, const void* key, int size = 0,
                                int labelSize = LabelSize);

 private:
  struct NumberRange {
    double Min = 0, Max = 0;  // equal: the whole range of the type
    bool IsSlider = false;
  };
  // A vector of any item type.
  struct ListEditor {
    std::function<int()> Count;
    std::function<void()> Append;
    std::function<void(int)> Remove;
    std::function<void(int, int)> Swap;
  };
  template <class T, class Create>
  static ListEditor EditorOf(std::vector<T>& list, Create create) {
    return {[&list] { return static_cast<int>(list.size()); }, [&list, create] { list.push_back(create()); },
            [&list](int index) { list.erase(list.begin() + index); },
            [&list](int a, int b) { std::swap(list[a], list[b]); }};
  }

  [[noreturn]] static void ThrowBadCast(const std::type_info& from, const std::type_info& to);
  static void DrawValue(std::string_view label, const DataType& type, void* value, NumberRange range, int size);
  static void DrawInteger(std::string_view label, const DataType& type, void* value, NumberRange range, int size);
  template <class T>
  static void DrawReal(std::string_view label, T& value, NumberRange range, int size);
  static void DrawVector(std::string_view label, const DataType& type, void* value);
  static void DrawList(std::string_view header, const ListEditor& list, const std::function<void(int)>& drawItem);
  static void DrawManagedList(std::string_view header, std::string_view addButtonLabel, const ListEditor& list,
                              const std::function<void(int)>& drawTitle, const std::function<bool(int)>& drawContent);
  static void DrawRecordField(const Field& field, void* value);
  static NumberRange RangeOf(const Field& field, const DataType& type);
  template <class... Items>
  static void DrawListOfAny(const Field& field, void* value);
};

}  // namespace Zolt::Utilities
