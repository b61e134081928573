#pragma once
#include "engine/core/EnumNames.h"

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

// Types refer to one another by function: a record may hold a list of itself.
using DataTypeOf = const DataType& (*)();

// What a value is, for everything that handles values without knowing their class: save files, configuration,
// templates, the editors of the debug menu, the data checker.
enum class DataKind : std::uint8_t {
  Bool,
  Integer,
  Float,
  Double,
  Text,
  Enum,
  Numbers,  // a few numbers with names: vectors, rotations, colours
  Written,  // has a text form of its own: dates, time spans, decimals, references to assets
  List,     // also of a fixed size
  Set,
  Map,
  Optional,    // there or not, and always of the same type
  Record,      // has fields
  OneOf,       // there or not; a record of one of several types
  Observable,  // tells its listeners when it is set
  Link,        // to another object of the same template
};

// One entry of a field list. What follows FIELD(...) sets the details.
struct Field {
  std::string Name;
  DataTypeOf Type;
  std::size_t Offset;
  double Lowest = -std::numeric_limits<double>::infinity();
  double Highest = std::numeric_limits<double>::infinity();
  const char* Tip = "";
  const char* FormerName = "";
  bool IsModel = false;
  bool Required = false;

  // The name in files, where it differs from the member's.
  Field& Name(std::string other) {
    Name = std::move(other);
    return *this;
  }
  // The name in older files, which is understood as well.
  Field& Former(const char* older) {
    FormerName = older;
    return *this;
  }
  // For every number the field holds, also inside lists and maps.
  Field& Range(double from, double to) {
    Lowest = from;
    Highest = to;
    return *this;
  }
  // The text is the name of a model, "Hen". Authored data must name one that exists, or none.
  Field& Model() {
    IsModel = true;
    return *this;
  }
  Field& Tip(const char* text) {
    Tip = text;
    return *this;
  }
  // Authored data must give it.
  Field& Required() {
    Required = true;
    return *this;
  }

  void* In(void* record) const { return static_cast<char*>(record) + Offset; }
  const void* In(const void* record) const { return static_cast<const char*>(record) + Offset; }
};

// The table of one type. Which functions are there depends on the kind.
struct DataType {
  DataKind Kind;
  std::string Name;

  // A loose value of this type: something to read into before it goes to its place. Null if it can't be made.
  void* (*Create)() = nullptr;
  void (*Destroy)(void* value) = nullptr;
  // Makes the value what its constructor gives.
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
  std::size_t NeededParts = 0;  // in the short form, [1, 2]; the others keep what they are
  void (*GetParts)(const void* value, double* numbers) = nullptr;
  void (*SetParts)(void* value, const double* numbers) = nullptr;

  // Written, Link; Numbers may have it too
  std::string (*ToText)(const void* value) = nullptr;
  bool (*FromText)(void* value, std::string_view text) = nullptr;
  bool IsNumber = false;        // the text is that of a number and stands in files without quotes
  bool EmptyIfNotText = false;  // anything else than a text is understood as none

  // What a List, Set, Map, Optional or Observable holds; for OneOf the type it was declared as
  DataTypeOf Item = nullptr;
  DataTypeOf Key = nullptr;

  // List, Set, Map, Optional: number of items
  std::size_t (*Count)(const void* value) = nullptr;
  void (*Clear)(void* value) = nullptr;  // also OneOf; null for lists of a fixed size
  // List, Optional, Observable, OneOf: the address of what is inside. Behind an Observable it must not be changed.
  void* (*At)(void* value, std::size_t index) = nullptr;
  // Set, Map
  void (*ForEach)(void* value, const std::function<void(const void* key, void* item)>& visit) = nullptr;
  // New items are filled where they will stay...
  void* (*Add)(void* value, const void* key) = nullptr;
  // ...or handed over when they are complete, where others listen. Also sets an Observable.
  void (*Put)(void* value, const void* key, void* item) = nullptr;

  // Record
  std::vector<Field> Fields;
  std::vector<std::function<std::string(const void* record)>> Checks;  // each says what is wrong, or nothing
  std::vector<std::function<void(void* record)>> AfterRead;            // inner records come first

  // OneOf
  const DataType* (*Actual)(const void* value) = nullptr;       // null when there is nothing
  void* (*Make)(void* value, std::string_view kind) = nullptr;  // replaces what is there; null for an unknown kind
  std::vector<std::string> (*Kinds)() = nullptr;

  // Link: true if the object is what the link wants; it then points there
  bool (*Connect)(void* value, Object* target) = nullptr;

  // Exactly, or else ignoring case, or else by its former name.
  const Field* FindField(std::string_view fieldName) const;
};

// A value of its own, made from its table.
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
