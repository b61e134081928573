#pragma once
#include "engine/core/EnumNames.h"

#include <cmath>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct DataType;
class Object;

// Types refer to each other through functions, so that a record can contain a list of itself.
using DataTypeOf = const DataType& (*)();

// The category of a reflected type. Serialization, templates, the debug editors and the data check switch on it.
enum class DataKind : std::uint8_t {
  Bool,
  Integer,
  Float,
  Double,
  Text,
  Enum,
  Numbers,  // a few named components: vectors, rotations, colours
  Written,  // has ToText and Parse: dates, time spans, decimals, asset references
  List,     // dynamic or fixed size
  Set,
  Map,
  Optional,    // nullable, of one fixed type
  Record,      // has a field list
  OneOf,       // nullable, polymorphic record
  Observable,  // a Property: notifies subscribers when set
  Link,        // refers to another object of the same template
};

// Reflection data of one member. The setters are chained after FIELD(...).
struct Field {
  // Also bounds the floating-point numbers of authored fields that have no Range.
  static constexpr double LargeNumber = 1e9;

  bool HasRange() const { return std::isfinite(Lowest) && std::isfinite(Highest); }
  std::string Key;
  DataTypeOf Type;
  std::size_t Offset;
  double Lowest = -std::numeric_limits<double>::infinity();
  double Highest = std::numeric_limits<double>::infinity();
  const char* TipText = "";
  const char* FormerName = "";
  bool IsModel = false;
  bool IsRequired = false;
  bool IsSecret = false;
  // Used only by the debug menu's editors.
  bool IsHidden = false;
  int InheritanceDepth = 0;  // 0 for the record's own fields, 1 for those of its base, and so on
  const char* ItemLabel = "";
  std::function<bool(std::int64_t)> OffersValue;

  // Sets the key in files, where it differs from the member's name.
  Field& Name(std::string other) {
    Key = std::move(other);
    return *this;
  }
  // Sets a key of older files that is still accepted.
  Field& Former(const char* older) {
    FormerName = older;
    return *this;
  }
  // Inclusive bounds for every number the field holds, also inside lists and maps.
  // A saved number is clamped to them; an authored one outside them is an error and is not read.
  Field& Range(double from, double to) {
    Lowest = from;
    Highest = to;
    return *this;
  }
  // The range of counts, levels and indices. It leaves room to add to an int without overflow.
  Field& NonNegative() { return Range(0, LargeNumber); }
  // The text is a model name ("Hen"). In authored data it must be empty or name an existing model.
  Field& Model() {
    IsModel = true;
    return *this;
  }
  Field& Tip(const char* text) {
    TipText = text;
    return *this;
  }
  // Omitting the field in authored data is an error.
  // So is an empty list, link or pointer. A list or map drops a record whose required pointer is empty.
  Field& Required() {
    IsRequired = true;
    return *this;
  }
  // The debug menu does not show the field.
  Field& Hidden() {
    IsHidden = true;
    return *this;
  }
  // For access tokens: read from files, but never written to one and never shown.
  Field& Secret() {
    IsSecret = true;
    return Hidden();
  }
  // The label of each item of a list in the debug menu.
  Field& MembersName(const char* label) {
    ItemLabel = label;
    return *this;
  }
  // The debug menu offers only the enum values for which `condition` returns true.
  template <class E>
  Field& EnumCondition(bool (*condition)(E)) {
    OffersValue = [condition](std::int64_t value) { return condition(static_cast<E>(value)); };
    return *this;
  }

  void* In(void* record) const { return static_cast<char*>(record) + Offset; }
  const void* In(const void* record) const { return static_cast<const char*>(record) + Offset; }
};

// Reflection data of one type: type-erased accessors. Which members are set depends on `Kind`.
struct DataType {
  DataKind Kind;
  std::string Name;

  // Allocates a default-constructed value. Null if the type has no default constructor.
  void* (*Create)() = nullptr;
  void (*Destroy)(void* value) = nullptr;
  // Resets the value to its default-constructed state.
  void (*Reset)(void* value) = nullptr;

  // Bool, Integer, Enum
  std::int64_t (*GetInteger)(const void* value) = nullptr;
  void (*SetInteger)(void* value, std::int64_t number) = nullptr;
  std::int64_t Lowest = INT64_MIN, Highest = INT64_MAX;
  const EnumTable* Enumeration = nullptr;

  // Numbers
  static constexpr std::size_t MostParts = 4;
  std::vector<const char*> Parts;
  bool WholeParts = false;
  std::size_t NeededParts = 0;  // minimum count in the list form [1, 2]; the rest keep their values
  void (*GetParts)(const void* value, double* numbers) = nullptr;
  void (*SetParts)(void* value, const double* numbers) = nullptr;

  // Written, Link; Numbers may have it too
  std::string (*ToText)(const void* value) = nullptr;
  bool (*FromText)(void* value, std::string_view text) = nullptr;
  bool IsNumber = false;        // the text is a number and is written without quotes
  bool EmptyIfNotText = false;  // any non-text value is read as empty

  // The element type of a List, Set, Map, Optional or Observable; the declared base type of a OneOf
  DataTypeOf Item = nullptr;
  DataTypeOf Key = nullptr;

  // List, Set, Map, Optional: number of items
  std::size_t (*Count)(const void* value) = nullptr;
  void (*Clear)(void* value) = nullptr;  // also OneOf; null for lists of a fixed size
  // List, Optional, Observable, OneOf: the address of the element. An Observable's must not be written through.
  void* (*At)(void* value, std::size_t index) = nullptr;
  // Set, Map
  void (*ForEach)(void* value, const std::function<void(const void* key, void* item)>& visit) = nullptr;
  // Inserts a default element and returns it, to be filled in place.
  void* (*Add)(void* value, const void* key) = nullptr;
  // Inserts a complete element; used instead of `add` where subscribers are notified. Also sets an Observable.
  void (*Put)(void* value, const void* key, void* item) = nullptr;
  // List, Map: undoes the last Add.
  void (*TakeBack)(void* value, const void* key) = nullptr;
  bool IsPointer = false;  // OneOf, and an Optional that is not a std::optional

  // Record
  std::vector<Field> Fields;
  std::vector<std::function<std::string(const void* record)>> Checks;  // each returns an error text or ""
  std::vector<std::function<void(void* record)>> AfterRead;            // nested records run first

  // OneOf
  const DataType* (*Actual)(const void* value) = nullptr;       // null if the pointer is empty
  void* (*Make)(void* value, std::string_view kind) = nullptr;  // replaces the value; null for an unknown kind
  std::vector<std::string> (*Kinds)() = nullptr;

  // Link: points the link at `target`. Returns false if the target has the wrong type.
  bool (*Connect)(void* value, Object* target) = nullptr;
  const Object* (*Target)(const void* value) = nullptr;  // Link: null if it is empty

  // Matches the exact name first, then ignoring case, then the former name. Null if none matches.
  const Field* FindField(std::string_view fieldName) const;
};

// Owns a default-constructed value of a reflected type.
class LooseValue {
 public:
  explicit LooseValue(const DataType& type) : _type(type), _value(type.Create()) {}
  ~LooseValue() { _type.Destroy(_value); }
  LooseValue(const LooseValue&) = delete;
  LooseValue& operator=(const LooseValue&) = delete;

  void* Get() const { return _value; }

 private:
  const DataType& _type;
  void* _value;
};

}  // namespace Engine
