// The editors of GUITools that are driven by field tables.
#include "framework/debug/editors/GUITools.h"

#include "engine/core/Rounding.h"
#include "framework/debug/editors/NumberText.h"

namespace Zolt::Utilities {
namespace {

// Range() is on nearly every number, for validation. A slider is usable only where few steps cover the range.
constexpr double WidestIntegerSlider = 100, WidestRealSlider = 10;

// Types are compared by the address of their field table, so this relies on one table per type. A
// mismatch gives null, which lets callers try one type after another.
template <class T>
T* As(const DataType& type, void* value) {
  return &type == &Fields::Of<T>() ? static_cast<T*>(value) : nullptr;
}

template <class... Types>
bool IsAnyOf(const DataType& type) {
  return ((&type == &Fields::Of<Types>()) || ...);
}

// Assigns the result of `draw` only if the user has edited it: the editors round and clamp what they merely show.
template <class T, class F>
void Edit(T& value, F draw) {
  // `draw` has to run in every pass because it also puts the editor on the screen; only its result
  // is dropped when there was no edit.
  T result = value;
  if (Gui::WasEdited([&] { result = draw(); })) value = std::move(result);
}

// Holds the keys of the pickers that are open, shared by all pages and kept between passes. Keys
// are compared as addresses and never dereferenced.
std::set<const void*>& OpenPickers() {
  static std::set<const void*> keys;
  return keys;
}

}  // namespace

void GUITools::ThrowBadCast(const std::type_info& from, const std::type_info& to) {
  throw std::invalid_argument("Can't cast " + TypeName(from) + " to " + TypeName(to));
}

// Tries exact types and kinds in turn, and the first match draws the editor. Whatever is left goes
// to DrawVector, which draws nothing for a type it does not know.
void GUITools::DrawValue(std::string_view label, const DataType& type, void* value, NumberRange range, int size) {
  if (auto* flag = As<bool>(type, value)) return Edit(*flag, [&] { return DrawToggleField(label, *flag, size); });
  if (auto* text = As<std::string>(type, value)) return Edit(*text, [&] { return DrawTextField(label, *text, size); });
  if (type.Kind == DataKind::Integer) return DrawInteger(label, type, value, range, size);
  if (auto* number = As<float>(type, value)) return DrawReal(label, *number, range, size);
  if (auto* number = As<double>(type, value)) return DrawReal(label, *number, range, size);
  if (auto* number = As<Decimal>(type, value)) {
    double real = number->ToDouble();
    DrawReal(label, real, range, size);
    // A Decimal is edited as a double. It is replaced only if that double has changed, so merely
    // showing it cannot cost digits that a double does not hold.
    if (real != number->ToDouble()) *number = Decimal(real);
    return;
  }
  if (auto* asset = As<AssetRef>(type, value))
    return Edit(*asset, [&] { return DrawAssetReference(label, *asset, size); });
  if (auto* color = As<Color>(type, value)) return Edit(*color, [&] { return DrawColorField(label, *color); });
  if (type.Kind == DataKind::Record) return DrawSimpleFields(type, value, 0, {});
  DrawVector(label, type, value);
}

void GUITools::DrawInteger(std::string_view label, const DataType& type, void* value, NumberRange range, int size) {
  // Starts from the limits of the type and narrows them to the whole numbers inside the field's
  // range: 0.5 to 9.7 becomes 1 to 9.
  std::int64_t min = type.Lowest, max = type.Highest;
  if (range.Min != range.Max) {
    min = std::max(min, Round::Ceil<std::int64_t>(range.Min));
    // The outer max keeps the limits in order when the range contains no whole number. For 0.2 to
    // 0.8, the minimum is 1 and the floor is 0, so both limits become 1, as std::clamp needs.
    max = std::max(min, std::min(max, Round::Floor<std::int64_t>(range.Max)));
  }
  const std::int64_t before = type.GetInteger(value);
  std::int64_t number = before;
  if (range.IsSlider) {
    Edit(number, [&] {
      // The slider works in float and hundredths, so its result is cut to a whole number: 3.7
      // gives 3. The clamp follows because large limits may be rounded when converted to float.
      return std::clamp(Round::Truncate<std::int64_t>(DrawSliderField(
                            label, static_cast<float>(before), static_cast<float>(min), static_cast<float>(max), size)),
                        min, max);
    });
  } else {
    // Not DrawLongField: it cannot tell text that does not parse from the old value, which it would clamp.
    const std::string shown =
        IsAnyOf<std::uint64_t>(type) ? std::to_string(static_cast<std::uint64_t>(before)) : std::to_string(before);
    Edit(number, [&] {
      const auto typed = ParseTypedNumber<std::int64_t>(DrawTextField(label, shown, size));
      // For a type of up to 32 signed bits, a number beyond int is rejected and the old value
      // stays; a smaller excess is clamped. In a byte field without a narrower range, 300 becomes
      // 255, but 3000000000 changes nothing.
      const bool fitsField = typed && (type.Highest > INT_MAX || std::in_range<int>(*typed));
      return fitsField ? std::clamp(*typed, min, max) : before;
    });
  }
  if (number != before) type.SetInteger(value, number);
}

template <class T>
void GUITools::DrawReal(std::string_view label, T& value, NumberRange range, int size) {
  Edit(value, [&]() -> T {
    std::optional<T> result;
    if (range.IsSlider) {
      const float slid = DrawSliderField(label, static_cast<float>(value), static_cast<float>(range.Min),
                                         static_cast<float>(range.Max), size);
      result = ParseTypedNumber<T>(Format("{0}", slid));  // a cast would widen 0.1f to 0.10000000149
    } else {
      result = ParseTypedNumber<T>(DrawTextField(label, Format("{0}", value), size));
    }
    // Text that does not parse returns the old value unclamped, so a value already outside the
    // range is not altered by a typing error.
    if (!result) return value;
    // Equal limits mean that there is no range, so the number is taken as typed.
    return range.Min < range.Max ? std::clamp(*result, static_cast<T>(range.Min), static_cast<T>(range.Max)) : *result;
  });
}

void GUITools::DrawVector(std::string_view label, const DataType& type, void* value) {
  const auto draw = [&](auto* vector) {
    // At most one of the four calls below gets a pointer. Returning before the row is opened keeps
    // the others from leaving empty rows.
    if (!vector) return;
    Gui::Row row;
    if (!label.empty()) Gui::Label(std::string(label) + ":", LabelSize);
    // Each component is drawn by DrawField with its own short label, so editing one leaves the
    // others exactly as they were.
    for (int i = 0; i < vector->length(); ++i) (*vector)[i] = DrawField(type.Parts[i], (*vector)[i], 0, 0, 20);
  };
  draw(As<glm::vec2>(type, value));
  draw(As<glm::vec3>(type, value));
  draw(As<glm::ivec2>(type, value));
  draw(As<glm::ivec3>(type, value));
}

// Decides between slider and text field by the width of the range: 0 to 100 gives an integer a
// slider, but a float a text field. Equal limits give a span of 0 and therefore no slider.
GUITools::NumberRange GUITools::RangeOf(const Field& field, const DataType& type) {
  const double span = field.Highest - field.Lowest;
  const double widestSlider = type.Kind == DataKind::Integer ? WidestIntegerSlider : WidestRealSlider;
  return {field.Lowest, field.Highest, span > 0 && span <= widestSlider};
}

template <class... Items>
void GUITools::DrawListOfAny(const Field& field, void* value) {
  // Called once for each type in Items. Only the call whose vector type matches the field gets a
  // list, so a list of another item type draws nothing.
  const auto draw = [&]<class T>(std::vector<T>* list) {
    if (!list) return;
    const NumberRange range = RangeOf(field, Fields::Of<T>());
    // A new number starts at the allowed value nearest to zero, so adding an item to a list
    // limited to 5 to 10 appends 5.
    const auto create = [&] {
      if constexpr (std::is_arithmetic_v<T>)
        return static_cast<T>(std::clamp(0.0, field.Lowest, field.Highest));
      else
        return CreateInstance<T>();
    };
    DrawList(field.Key, EditorOf(*list, create),
             [&](int index) { DrawValue(field.ItemLabel, Fields::Of<T>(), &(*list)[index], range, ListLabelSize); });
  };
  (draw(As<std::vector<Items>>(field.Type(), value)), ...);
}

void GUITools::DrawRecordField(const Field& field, void* value) {
  const DataType& type = field.Type();
  if (type.Kind == DataKind::Enum) {
    // Written back in every pass; without a new choice, DrawEnumField returns the number it was
    // given.
    type.SetInteger(value, DrawEnumField(field.Key, type.GetInteger(value), field));
  } else if (type.Kind == DataKind::List) {
    DrawListOfAny<std::uint8_t, std::int8_t, std::uint16_t, std::int16_t, std::uint32_t, std::int32_t, std::uint64_t,
                  std::int64_t, double, float, std::string, glm::vec2, glm::ivec2, glm::vec3, glm::ivec3, AssetRef>(
        field, value);
  } else if (type.Kind != DataKind::Record) {
    DrawValue(field.Key, type, value, RangeOf(field, type), LabelSize);
  }
}

void GUITools::DrawSimpleFields(const DataType& type, void* typeObject, float offset, const Names& exclude) {
  // Sorting by depth puts the record's own fields before inherited ones. A multimap keeps equal
  // keys in order of insertion, so fields of one depth stay in the order of the table.
  std::multimap<int, const Field*> ownFirst;
  for (const Field& field : type.Fields)
    if (!field.IsHidden && std::ranges::find(exclude, field.Key) == exclude.end())
      ownFirst.emplace(field.InheritanceDepth, &field);
  for (const auto& [depth, field] : ownFirst) {
    Gui::Row row;
    Gui::Space(offset);
    DrawRecordField(*field, field->In(typeObject));
  }
}

// Works on names and turns the chosen one back into its number. The field must be of an enum type,
// because its enumeration table is dereferenced. The field's address is the key of the open state.
std::int64_t GUITools::DrawEnumField(std::string_view label, std::int64_t value, const Field& field, int size,
                                     int labelSize) {
  const EnumTable& table = *field.Type().Enumeration;
  // Lists the offered enumerators by number rather than in table order. Two names for the same
  // number both appear.
  std::multimap<std::int64_t, std::string_view> ascending;
  for (const Enumerator& entry : table.Entries)
    if (!field.OffersValue || field.OffersValue(entry.Value)) ascending.emplace(entry.Value, entry.Name);
  std::vector<std::string> names;
  for (const auto& [number, name] : ascending) names.emplace_back(name);

  const std::string current = table.ToText(value);
  const std::string chosen = DrawChoice(label, current, names, &field, size, labelSize);
  // Comparing the texts first returns an unchanged value as it is, even if it has no enumerator or
  // is not offered. A different text came from the table's entries, so Find can look it up.
  return chosen == current ? value : table.Find(chosen)->Value;
}

std::string GUITools::DrawChoice(std::string_view label, const std::string& value,
                                 const std::vector<std::string>& choices, const void* key, int size, int labelSize) {
  Gui::Row row;
  if (!label.empty()) Gui::Label(std::string(label) + ":", static_cast<float>(labelSize));
  // The set holds the state from the last pass, and the button flips it. The list below already
  // follows the new state in this pass.
  const bool isOpen = Gui::Toggle(OpenPickers().contains(key), "...", 23, ButtonStyle);
  Gui::Column column;
  // `size` is a minimum in effect: a longer name takes the rest of the row instead of wrapping.
  Gui::Label(value, value.size() * 8 > static_cast<std::size_t>(size) ? 0 : static_cast<float>(size));
  std::string result = value;
  if (isOpen) {
    // The toggles below report any tap as a change, so the earlier state is saved and combined
    // with whether the choice really differs.
    const bool wasChanged = Gui::IsChanged();
    Gui::Column list(GuiStyle::Box);
    // Tapping the current choice turns its toggle off, which leaves `result` alone, so a choice
    // can be replaced but not cleared.
    for (const std::string& choice : choices)
      if (Gui::Toggle(choice == result, choice)) result = choice;
    Gui::SetChanged(wasChanged || result != value);  // a tap on the current choice is no edit
  }
  // Picking a different choice closes the list; otherwise it stays open until the button is
  // pressed again.
  if (isOpen && result == value)
    OpenPickers().insert(key);
  else
    OpenPickers().erase(key);
  return result;
}

}  // namespace Zolt::Utilities
