/*
 * Copies a JSON tree into C++ objects that are described by DataType, and collects errors with
 * file, line and path instead of stopping. ReadJson creates a JsonReader, whose Read picks a
 * method by the kind of the type; the methods for containers and records come back to Read for
 * their parts. Three members carry state through this recursion: Problems, whose growth tells a
 * caller that a nested read failed, _field, which supplies ranges, and _isIncomplete, which
 * reports a missing required pointer upwards. Code that enters a nested record must save and
 * restore the last two.
 */
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/DataPlace.h"
#include "engine/data/JsonText.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <unordered_set>

namespace Engine {
namespace {

// These kinds can be empty, so a JSON null clears them in every mode, even in Fill, where null
// otherwise changes nothing.
bool IsNullable(const DataType& type) { return type.Kind == DataKind::Optional || type.Kind == DataKind::OneOf; }

// A polymorphic pointer is null when it has no actual type; any other pointer type is null when it
// holds no element.
bool IsNullPointer(const DataType& type, const void* value) {
  return type.IsPointer && (type.Kind == DataKind::OneOf ? !type.Actual(value) : type.Count(value) == 0);
}

// Gives a link without a path one that matches nothing, so that Link::Get() throws instead of returning null.
void BreakIfEmptyLink(const DataType& type, void* value) {
  if (type.Kind == DataKind::Link && type.ToText(value).empty()) type.FromText(value, "(not given)");
}

// The default of a field that could not be read may lie outside the field's range.
void ClampToRange(const Field& field, void* value) {
  // ReadField calls this after an error and CheckRequired for a field that was not given. With
  // Range(1, 10) and a default of 0, the field ends up as 1.
  const DataType& type = field.Type();
  const auto clamp = [&](double number) { return std::clamp(number, field.Lowest, field.Highest); };
  if (!field.HasRange()) return;
  if (type.Kind == DataKind::Integer)
    type.SetInteger(value, static_cast<std::int64_t>(clamp(static_cast<double>(type.GetInteger(value)))));
  if (type.Kind == DataKind::Float)
    *static_cast<float*>(value) = static_cast<float>(clamp(*static_cast<float*>(value)));
  if (type.Kind == DataKind::Double) *static_cast<double*>(value) = clamp(*static_cast<double*>(value));
}

// Renders the offending value for an error message. Bools and numbers appear as their own text,
// while containers are only named, since their contents could be long.
std::string Describe(const JsonValue& value) {
  switch (value.GetKind()) {
    case JsonValue::Kind::Null: return "null";
    case JsonValue::Kind::Text: {
      constexpr std::size_t Enough = 40;
      // A text of 45 bytes is shown as its first 40 followed by "..."; one of exactly 40 is shown
      // whole.
      return '"' + (value.Text().size() > Enough ? value.Text().substr(0, Enough) + "..." : value.Text()) + '"';
    }
    case JsonValue::Kind::List: return "a list";
    case JsonValue::Kind::Object: return "an object";
    default: return value.Text();
  }
}

// Deserializes a JsonValue into reflected objects. Continues after an error, so that one pass reports them all.
class JsonReader {
 public:
  explicit JsonReader(JsonMode mode) : _mode(mode) {}
  // Numbers that Fill moved into range. They are kept apart from the errors, so comparing
  // Problems.size() before and after a read doesn't take a clamped number for a failure. This must
  // stay above the next member, whose name hides the type Problems from there on.
  Problems Clamped;
  Problems Problems;

  void Read(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    // This is how Fill treats null as a missing key. Optional and polymorphic values go on,
    // because for them null means "clear".
    if (from.IsNull() && _mode == JsonMode::Fill && !IsNullable(type)) return;
    switch (type.Kind) {
      case DataKind::Bool: return ReadBool(from, type, into, place);
      case DataKind::Integer: return ReadInteger(from, type, into, place);
      case DataKind::Float: return ReadNumber(from, *static_cast<float*>(into), place);
      case DataKind::Double: return ReadNumber(from, *static_cast<double*>(into), place);
      case DataKind::Text: return ReadText(from, *static_cast<std::string*>(into), place);
      case DataKind::Enum: return ReadEnum(from, type, into, place);
      case DataKind::Numbers: return ReadNumbers(from, type, into, place);
      case DataKind::Written:
      case DataKind::Link: return ReadWritten(from, type, into, place);
      case DataKind::List: return ReadList(from, type, into, place);
      case DataKind::Set: return ReadSet(from, type, into, place);
      case DataKind::Map: return ReadMap(from, type, into, place);
      case DataKind::Optional: return ReadOptional(from, type, into, place);
      case DataKind::Record: return ReadRecord(from, type, into, place);
      case DataKind::OneOf: return ReadOneOf(from, type, into, place);
      case DataKind::Observable: return ReadObservable(from, type, into, place);
    }
  }

 private:
  // Only records the error; the caller decides whether to return. Line and file come from the
  // value, the path from the chain of places.
  void Report(const JsonValue& value, const DataPlace& place, std::string what) {
    Problems.push_back({value.File(), value.Line(), place.ToText(), std::move(what)});
  }
  void Expected(std::string_view wanted, const JsonValue& found, const DataPlace& place) {
    Report(found, place, "expected " + std::string(wanted) + ", found " + Describe(found));
  }

  void ReadBool(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    // There is no conversion: 1 and "true" are errors here.
    if (from.GetKind() != JsonValue::Kind::Bool) return Expected("true or false", from, place);
    type.SetInteger(into, from.ToBool());
  }

  void ReadInteger(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    // ToInteger returns its argument if the value isn't whole, so two calls with different
    // fallbacks tell a failure from a real 0. For 2.5 they give 0 and 1, which differ; for 5.0
    // both give 5.
    std::int64_t number = from.ToInteger(0);
    if (!from.IsNumber() || from.ToInteger(1) != number) return Expected("a whole number", from, place);
    // The limits of the C++ type, not of the field. Exceeding them is an error even in Fill, which
    // clamps to the field's range only.
    if (number < type.Lowest || number > type.Highest) {
      return Report(from, place, from.Text() + " is beyond what this number can hold");
    }
    // A double can't hold every 64-bit integer: 9007199254740993 becomes 9007199254740992. So the
    // exact integer is stored unless the range really changed the value.
    const auto given = static_cast<double>(number);
    if (const auto fitted = FitRange(given, std::numeric_limits<double>::infinity(), from, place))
      type.SetInteger(into, *fitted == given ? number : static_cast<std::int64_t>(*fitted));
  }

  template <class Number>
  void ReadNumber(const JsonValue& from, Number& into, const DataPlace& place) {
    if (!from.IsNumber()) return Expected("a number", from, place);
    Number number = 0;
    const std::string& text = from.Text();
    // Parsing straight into the target type finds values it can't hold: 1e39 fits a double but not
    // a float. On any error `into` keeps its old value.
    if (std::from_chars(text.data(), text.data() + text.size(), number).ec != std::errc{}) {
      return Report(from, place, text + " is beyond what this number can hold");
    }
    // Compared as a double, so that 0.05 is inside Range(0.05, 1) although the nearest float may not be.
    const double given = from.ToNumber();
    // A saved number without a range may have any size, whereas in the other modes
    // Field::LargeNumber is the limit.
    const double limit = _mode == JsonMode::Fill ? std::numeric_limits<double>::infinity() : Field::LargeNumber;
    if (const auto fitted = FitRange(given, limit, from, place))
      into = *fitted == given ? number : static_cast<Number>(*fitted);
  }

  // Clamps a saved number; reports any other that is out of range and returns nullopt. Without a range on the field,
  // `limit` bounds the magnitude.
  std::optional<double> FitRange(double number, double limit, const JsonValue& from, const DataPlace& place) {
    // One finite end is enough to make a range, and then `limit` plays no part. `_field` is null
    // while the root value is read outside of any record.
    const bool hasRange = _field && (std::isfinite(_field->Lowest) || std::isfinite(_field->Highest));
    const double fitted =
        hasRange ? std::clamp(number, _field->Lowest, _field->Highest) : std::clamp(number, -limit, limit);
    // Callers compare the result with the number they passed in, so an unchanged number must come
    // back exactly.
    if (fitted == number) return fitted;
    const std::string what =
        from.Text() + (number < fitted ? " is less than " : " is more than ") + JsonValue::Of(fitted).Text();
    // With Range(0, 1) and 1.5 in the file, Fill stores 1 and adds a note to Clamped; the other
    // modes report an error and the caller stores nothing.
    if (_mode != JsonMode::Fill) {
      Report(from, place, what);
      return {};
    }
    Clamped.push_back({from.File(), from.Line(), place.ToText(), what});
    return fitted;
  }

  void ReadText(const JsonValue& from, std::string& into, const DataPlace& place) {
    // In effect this serves Replace, where null means an empty text. In Fill, Read has already
    // returned for null.
    if (from.IsNull() && _mode != JsonMode::Authored) return into.clear();
    if (!from.IsText()) return Expected("a text", from, place);
    into = from.Text();
    // The name is stored before this check, so a missing model is reported but the field still
    // holds what was written. "tree" is looked up as "models/tree.glb".
    if (_mode != JsonMode::Authored || !_field || !_field->IsModel || into.empty()) return;
    if (!Assets::Exists("models/" + into + ".glb")) Report(from, place, "there is no model " + Describe(from));
  }

  void ReadEnum(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    std::int64_t value = 0;
    if (from.IsText()) {
      // Enums may be written as a name or as a number; both then pass the same check of the limits
      // below.
      if (!type.Enumeration->FromText(from.Text(), value)) {
        return Report(from, place, Describe(from) + " is none of " + type.Enumeration->AllNames());
      }
    } else {
      // INT64_MIN serves as the mark for "not a whole number", so 2.5, a list or null end in the
      // error.
      value = from.ToInteger(INT64_MIN);
      if (value == INT64_MIN) return Expected("one of " + type.Enumeration->AllNames(), from, place);
    }
    if (value < type.Lowest || value > type.Highest) return Expected("the number of a " + type.Name, from, place);
    type.SetInteger(into, value);
  }

  void ReadNumbers(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    std::array<double, DataType::MostParts> numbers{};
    // Starts from the current numbers, so a part that is absent or can't be read keeps its value
    // when all are written back at the end.
    type.GetParts(into, numbers.data());
    auto read = [&](const JsonValue& part, std::size_t i) {
      DataPlace partPlace{&place, type.Parts[i]};
      // If ReadNumber has already reported this part, the test for a whole number is skipped, so
      // that one part doesn't produce two errors.
      std::size_t before = Problems.size();
      double number = numbers[i];
      ReadNumber(part, number, partPlace);
      // ToInteger gives 0 for 2.5, which differs from 2.5, so the part is refused. For 3.0 both
      // sides are 3.
      if (type.WholeParts && Problems.size() == before && part.ToInteger(0) != part.ToNumber()) {
        return Expected("a whole number", part, partPlace);
      }
      numbers[i] = number;
    };

    // A type with a text form takes its value from FromText alone. This returns before SetParts,
    // which would otherwise write the old numbers over it.
    if (from.IsText() && type.FromText) {
      if (!type.FromText(into, from.Text())) Expected("a " + type.Name, from, place);
      return;
    }
    if (from.IsList()) {
      std::size_t count = from.Items().size();
      // Trailing parts may be left out down to NeededParts. If a type needs 3 of 4 parts, a list
      // of 3 leaves the fourth as it was.
      if (count < type.NeededParts || count > type.Parts.size()) {
        return Report(from, place,
                      "a " + type.Name + " has " + std::to_string(type.Parts.size()) + " numbers, found " +
                          std::to_string(count));
      }
      for (std::size_t i = 0; i < count; ++i) read(from.Items()[i], i);
    } else if (from.IsObject()) {
      // Parts given by name have no required number, and letter case doesn't matter. Unknown names
      // are errors only in Authored.
      for (const JsonValue& member : from.Items()) {
        auto part = std::find_if(type.Parts.begin(), type.Parts.end(),
                                 [&](std::string_view name) { return EqualsIgnoringCase(name, member.Key()); });
        if (part != type.Parts.end())
          read(member, part - type.Parts.begin());
        else
          ReportUnknown(member, place);
      }
    } else {
      return Expected("a " + type.Name, from, place);
    }
    type.SetParts(into, numbers.data());
  }

  // For types that are converted from text by their own FromText, links included. With IsNumber,
  // the JSON value must be a number, and its text is what gets converted.
  void ReadWritten(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    bool hasForm = type.IsNumber ? from.IsNumber() : from.IsText();
    // Such a type accepts null or any other form outside Authored and becomes whatever its
    // FromText makes of an empty text, without an error.
    if (!hasForm && type.EmptyIfNotText && _mode != JsonMode::Authored) {
      type.FromText(into, "");
      return;
    }
    std::string text = from.Text();
    if (hasForm && type.IsNumber) {
      const auto fitted = FitRange(from.ToNumber(), std::numeric_limits<double>::infinity(), from, place);
      if (!fitted) return;
      // The number's original text is passed on unless it was clamped, so that no digits are lost
      // by a detour through double.
      if (*fitted != from.ToNumber()) text = std::to_string(*fitted);
    }
    if (!hasForm || !type.FromText(into, text)) return Expected("a " + type.Name, from, place);
    // Compares addresses, so it relies on Fields::Of returning the same object for a type each
    // time. The check comes last, because it reads the id that FromText has just stored.
    if (_mode == JsonMode::Authored && &type == &Fields::Of<AssetRef>()) CheckAsset(from, into, place);
  }

  // The cast is valid only for an AssetRef, which the caller has to ensure. An empty id passes.
  void CheckAsset(const JsonValue& from, const void* reference, const DataPlace& place) {
    const std::string& id = static_cast<const AssetRef*>(reference)->Id();
    if (!id.empty() && !Assets::Exists(id)) Report(from, place, "there is no asset " + Describe(from));
  }

  void ReadList(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (!from.IsList() && !from.IsNull()) return Expected("a list", from, place);
    const DataType& itemType = type.Item();
    const std::vector<JsonValue>& items = from.Items();

    // A collection that can't be cleared has a fixed number of slots. Surplus items are reported,
    // yet those that fit are still read.
    if (!type.Clear) {
      std::size_t room = type.Count(into);
      if (items.size() > room) {
        Report(from, place, "has room for " + std::to_string(room) + ", found " + std::to_string(items.size()));
      }
      for (std::size_t i = 0; i < room; ++i) {
        // Slots without an item are reset as well, in every mode: with 3 slots and 2 items, the
        // third goes back to its default.
        itemType.Reset(type.At(into, i));
        if (i < items.size()) Read(items[i], itemType, type.At(into, i), {&place, {}, i, true});
      }
      return;
    }

    // Growing lists are replaced, not merged, even in Fill. If an element is dropped, the later
    // ones move up, but error paths keep the index from the file.
    type.Clear(into);
    for (std::size_t i = 0; i < items.size(); ++i) {
      ReadNewItem(items[i], type, into, nullptr, {&place, {}, i, true});
    }
    Finish(from, type, into, place);
  }

  void ReadSet(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (!from.IsList() && !from.IsNull()) return Expected("a list", from, place);
    // Old elements go in every mode, as for lists. Null gets this far only outside Fill and gives
    // an empty set.
    type.Clear(into);
    for (std::size_t i = 0; i < from.Items().size(); ++i) {
      ReadNewItem(from.Items()[i], type, into, nullptr, {&place, {}, i, true});
    }
  }

  void ReadMap(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (!from.IsObject() && !from.IsNull()) return Expected("an object", from, place);
    type.Clear(into);
    ReportRepeated(from, place);
    for (const JsonValue& member : from.Items()) {
      // The map has just been cleared, so skipping a null member in Fill leaves its key out. A
      // nullable element that isn't a pointer is still read, and its key stays with an empty
      // value.
      if (member.IsNull() && _mode == JsonMode::Fill && (!IsNullable(type.Item()) || type.Item().IsPointer)) continue;
      DataPlace memberPlace{&place, member.Key()};
      // The key is read into a temporary first. If it can't be read, its member is skipped and the
      // rest of the map is still read.
      LooseValue key(type.Key());
      if (ReadKey(member, type.Key(), key.Get(), memberPlace)) {
        ReadNewItem(member, type, into, key.Get(), memberPlace);
      }
    }
  }

  // JSON keys are always text, so each kind of key needs its own conversion. Enum keys must be
  // names here; numbers are not accepted as they are in ReadEnum.
  bool ReadKey(const JsonValue& member, const DataType& type, void* key, const DataPlace& place) {
    if (type.Kind == DataKind::Text) {
      *static_cast<std::string*>(key) = member.Key();
      return true;
    }
    if (type.Kind == DataKind::Enum) {
      std::int64_t value = 0;
      if (type.Enumeration->FromText(member.Key(), value)) {
        type.SetInteger(key, value);
        return true;
      }
      Report(member, place, "\"" + member.Key() + "\" is none of " + type.Enumeration->AllNames());
      return false;
    }
    std::int64_t value = 0;
    const char* end = member.Key().data() + member.Key().size();
    auto [rest, error] = std::from_chars(member.Key().data(), end, value);
    // from_chars stops at the first character that doesn't fit, so for "12a" it yields 12. Only
    // `rest == end` shows that the whole key was a number.
    if (type.Kind == DataKind::Integer && error == std::errc{} && rest == end && value >= type.Lowest &&
        value <= type.Highest) {
      type.SetInteger(key, value);
      return true;
    }
    if (type.FromText && type.FromText(key, member.Key())) return true;
    Report(member, place, "\"" + member.Key() + "\" is no " + type.Name);
    return false;
  }

  // Observable collections get their elements through `put`, so that subscribers never see a half-read one.
  void ReadNewItem(const JsonValue& from, const DataType& collection, void* into, const void* key,
                   const DataPlace& place) {
    // There are two ways in. With Add, the element is created in place and read there, so one with
    // errors stays unless ReadItem refuses it. Without Add, it is read into a temporary and handed
    // over by Put only if there was no error at all.
    const DataType& type = collection.Item();
    if (collection.Add) {
      if (!ReadItem(from, type, collection.Add(into, key), place)) collection.TakeBack(into, key);
      return;
    }
    std::size_t before = Problems.size();
    LooseValue item(type);
    if (ReadItem(from, type, item.Get(), place) && Problems.size() == before) collection.Put(into, key, item.Get());
  }

  // Returns false if the element must be dropped, because using it would dereference a null pointer.
  bool ReadItem(const JsonValue& from, const DataType& type, void* item, const DataPlace& place) {
    // Sets aside the flag of the surrounding record, so that the element starts with a clean one.
    const bool wasIncomplete = std::exchange(_isIncomplete, false);
    Read(from, type, item, place);
    if (_field && _field->IsRequired) BreakIfEmptyLink(type, item);
    // Returns the element's own flag and puts the outer one back in a single step. A dropped
    // element therefore doesn't make the record around its list incomplete.
    return !std::exchange(_isIncomplete, wasIncomplete) && !IsNullPointer(type, item);
  }

  void ReadOptional(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (from.IsNull()) return type.Clear(into);
    bool wasThere = type.Count(into) > 0;
    // In Fill an existing value is updated in place instead of being replaced, so the object keeps
    // its identity.
    if (wasThere && _mode == JsonMode::Fill) return Read(from, type.Item(), type.At(into, 0), place);
    std::size_t before = Problems.size();
    Read(from, type.Item(), type.Add(into, nullptr), place);
    // A partly read record is kept; any other value that failed to read is dropped.
    if (Problems.size() > before && type.Item().Kind != DataKind::Record) type.Clear(into);
  }

  // Needed where a record's JSON isn't an object: ReadFields doesn't run then, so CheckRequired
  // can't find the null pointers.
  bool LacksRequiredPointer(const DataType& type, void* record) {
    return std::ranges::any_of(type.Fields, [&](const Field& field) {
      return field.IsRequired && IsNullPointer(field.Type(), field.In(record));
    });
  }

  void ReadRecord(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (from.IsNull() && _mode != JsonMode::Authored) return;
    if (!from.IsObject()) {
      _isIncomplete |= _mode != JsonMode::Fill && LacksRequiredPointer(type, into);
      return Expected("an object with the fields of " + type.Name, from, place);
    }
    // Outside Fill, fields that the JSON omits get their defaults, not what was there before. The
    // root has no Outer and isn't reset, so its omitted fields keep the caller's values.
    if (place.Outer && _mode != JsonMode::Fill && type.Reset) type.Reset(into);
    ReadFields(from, type, into, place);
  }

  void ReadFields(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    // Reading a nested record changes `_field`. It must be restored, because the remaining items
    // of an outer list still need the range and IsRequired of their own field.
    const Field* outerField = _field;
    const bool wasIncomplete = std::exchange(_isIncomplete, false);
    ReportRepeated(from, place);
    for (const JsonValue& member : from.Items()) {
      const Field* field = type.FindField(member.Key());
      if (!field) {
        ReportUnknown(member, place);
        continue;
      }
      _field = field;
      ReadField(member, *field, into, {&place, field->Key});
    }
    _field = outerField;
    // Runs after all members, so their order in the file doesn't matter. Fill skips it, since a
    // save may lack any key.
    if (_mode != JsonMode::Fill) {
      for (const Field& field : type.Fields)
        if (field.IsRequired) CheckRequired(from, field, into, {&place, field.Key});
    }
    // AfterRead and Check callbacks may rely on required pointers.
    if (!_isIncomplete) Finish(from, type, into, place);
    // An embedded record passes its incompleteness on to the record that contains it, which then
    // skips Finish too.
    _isIncomplete |= wasIncomplete;
  }

  void ReadField(const JsonValue& from, const Field& field, void* record, const DataPlace& place) {
    const DataType& type = field.Type();
    const std::size_t before = Problems.size();
    const bool wasIncomplete = std::exchange(_isIncomplete, false);
    Read(from, type, field.In(record), place);
    // Incomplete content of an optional or polymorphic field is discarded here and the flag is
    // consumed, so the outer record stays usable. If that field is itself required, CheckRequired
    // then finds it null and marks the record.
    if (IsNullable(type) && std::exchange(_isIncomplete, false)) type.Clear(field.In(record));
    _isIncomplete |= wasIncomplete;
    if (Problems.size() > before) ClampToRange(field, field.In(record));
  }

  void CheckRequired(const JsonValue& from, const Field& field, void* record, const DataPlace& place) {
    const DataType& type = field.Type();
    void* value = field.In(record);
    // The error carries the line of the enclosing object, as there may be no member to point to.
    // The steps below run for given fields too, because their value may have failed to read.
    if (!IsGiven(from, field)) {
      Report(from, place, "must be given");
      ClampToRange(field, value);
    }
    BreakIfEmptyLink(type, value);
    _isIncomplete |= IsNullPointer(type, value);
  }

  void Finish(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    // AfterRead comes first, so the checks see the prepared value. It also runs in Fill, but the
    // checks don't.
    for (const auto& prepare : type.AfterRead) prepare(into);
    if (_mode == JsonMode::Fill) return;
    for (const auto& check : type.Checks) {
      if (std::string wrong = check(into); !wrong.empty()) Report(from, place, std::move(wrong));
    }
  }

  // Chooses the class from "$type"; without it, the name of the declared item type is used if
  // there is one.
  void ReadOneOf(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (from.IsNull()) return type.Clear(into);
    if (!from.IsObject()) return Expected("an object", from, place);

    const DataType* present = type.Actual(into);
    const JsonValue* named = from.Find(TypeKey);
    std::string kind = named ? named->Text() : type.Item ? type.Item().Name : "";
    // In Fill, the existing object is kept if the save names no class or the same one. Otherwise a
    // new object is made, as in the other modes.
    if (present && _mode == JsonMode::Fill && (!named || present->Name == kind)) {
      return ReadFields(from, *present, type.At(into, 0), place);
    }
    // Make returns null for an unknown name. The error then lists the known kinds and points at
    // "$type" if it was given, else at the object.
    void* made = type.Make(into, kind);
    if (!made) {
      std::string known;
      for (const std::string& name : type.Kinds()) known += (known.empty() ? "" : ", ") + name;
      return Report(named ? *named : from, place,
                    (named ? Describe(*named) + " is none of " : "needs a \"$type\", one of ") + known);
    }
    // Reads by the actual class, so its own fields are found too. A new object needs no reset,
    // hence ReadFields and not ReadRecord.
    ReadFields(from, *type.Actual(into), made, place);
  }

  void ReadObservable(const JsonValue& from, const DataType& type, void* into, const DataPlace& place) {
    if (from.IsNull() && _mode != JsonMode::Authored) return;
    // An observable is written as an object with one member, such as {"Value": 5}; a bare 5 is an
    // error.
    if (!from.IsObject()) return Expected("an object with a \"Value\"", from, place);
    for (const JsonValue& member : from.Items()) {
      if (EqualsIgnoringCase(member.Key(), "Value"))
        ReadNewItem(member, type, into, nullptr, {&place, "Value"});
      else
        ReportUnknown(member, place);
    }
  }

  static bool IsGiven(const JsonValue& from, const Field& field) {
    return std::any_of(from.Items().begin(), from.Items().end(), [&](const JsonValue& member) {
      // Null and an empty list count as not given, so a required list must have an element. An
      // empty text or object does count as given.
      const bool isEmpty = member.IsNull() || (member.IsList() && member.Items().empty());
      return !isEmpty && EqualsIgnoringCase(member.Key(), field.Key);
    });
  }

  void ReportUnknown(const JsonValue& member, const DataPlace& place) {
    // "$type" is exempt because ReadOneOf passes the same object on to ReadFields, where no field
    // has that name.
    if (_mode != JsonMode::Authored || member.Key() == TypeKey) return;
    Report(member, {&place, member.Key()}, "there is no such field");
  }

  void ReportRepeated(const JsonValue& from, const DataPlace& place) {
    if (_mode != JsonMode::Authored) return;
    const std::vector<JsonValue>& members = from.Items();
    auto report = [&](const JsonValue& member) { Report(member, {&place, member.Key()}, "is given twice"); };
    constexpr std::size_t Few = 16;
    if (members.size() <= Few) {  // for small objects a quadratic scan is faster than a hash set
      for (std::size_t i = 1; i < members.size(); ++i) {
        for (std::size_t before = 0; before < i; ++before) {
          if (members[i].Key() == members[before].Key()) report(members[i]);
        }
      }
      return;
    }
    // The views point into the members' keys, which stay unchanged while this set exists.
    std::unordered_set<std::string_view> keys;
    for (const JsonValue& member : members) {
      if (!keys.insert(member.Key()).second) report(member);
    }
  }

  static constexpr std::string_view TypeKey = "$type";
  JsonMode _mode;
  bool _isIncomplete = false;     // the record being read, or one embedded in it, lacks a required pointer
  const Field* _field = nullptr;  // the field being read; its range applies to nested numbers
};

}  // namespace

Problems ReadJson(const JsonValue& tree, const DataType& type, void* into, JsonMode mode, Problems* clamped) {
  JsonReader reader(mode);
  // The empty place marks the root, which ReadRecord doesn't reset.
  reader.Read(tree, type, into, {});
  // Replaces what the caller's list held before.
  if (clamped) *clamped = std::move(reader.Clamped);
  return std::move(reader.Problems);
}

Problems ReadJson(std::string_view text, const DataType& type, void* into, JsonMode mode, std::string_view file) {
  Problems problems;
  JsonValue tree = JsonValue::Parse(text, file, problems);
  // After a syntax error the values that precede it are still read.
  if (!problems.empty() && tree.IsNull()) return problems;
  // Syntax errors stay in front of those found while reading.
  Problems more = ReadJson(tree, type, into, mode);
  problems.insert(problems.end(), more.begin(), more.end());
  return problems;
}

}  // namespace Engine
