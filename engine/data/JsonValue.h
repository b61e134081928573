#pragma once
#include "engine/data/Problem.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

enum class JsonLayout { Compact, Indented };

// A JSON document tree, for code that inspects or edits JSON before deserializing it (migrations, template
// inheritance). Preserves the order of members and the file and line of each value.
class JsonValue {
 public:
  enum class Kind : std::uint8_t { Null, Bool, Number, Text, List, Object };

  JsonValue() = default;
  explicit JsonValue(Kind kind) : _kind(kind) {}
  // Makes a text, number or boolean value.
  template <class T>
  static JsonValue Of(const T& value) {
    if constexpr (std::is_same_v<T, bool>)
      return FromWord(Kind::Bool, value ? "true" : "false");
    else if constexpr (std::is_integral_v<T>)
      return FromWord(Kind::Number, std::to_string(value));
    else if constexpr (std::is_floating_point_v<T>)
      return FromWord(Kind::Number, NumberText(value));
    else
      return FromWord(Kind::Text, std::string(value));
  }

  // Comments are allowed. On a syntax error appends to `problems` and returns the part before the error.
  static JsonValue Parse(std::string_view text, std::string_view file, Problems& problems);
  std::string ToText(JsonLayout layout = JsonLayout::Indented) const;

  Kind GetKind() const { return _kind; }
  bool IsNull() const { return _kind == Kind::Null; }
  bool IsText() const { return _kind == Kind::Text; }
  bool IsNumber() const { return _kind == Kind::Number; }
  bool IsList() const { return _kind == Kind::List; }
  bool IsObject() const { return _kind == Kind::Object; }

  // The text, or a number or boolean as it was written; empty for other kinds.
  const std::string& Text() const { return _text; }
  // These return `otherwise` if the value is of another kind or out of range.
  bool ToBool(bool otherwise = false) const;
  std::int64_t ToInteger(std::int64_t otherwise = 0) const;
  double ToNumber(double otherwise = 0) const;

  // Items of a list, or members of an object with their keys.
  std::vector<JsonValue>& Items() { return _items; }
  const std::vector<JsonValue>& Items() const { return _items; }
  const std::string& Key() const { return _key; }

  // Finds a member by its exact key; null if there is none.
  JsonValue* Find(std::string_view key);
  const JsonValue* Find(std::string_view key) const { return const_cast<JsonValue*>(this)->Find(key); }
  // Adds the member, or replaces it in place.
  JsonValue& Set(std::string_view key, JsonValue value);
  bool Remove(std::string_view key);
  bool Rename(std::string_view key, std::string_view newKey);
  JsonValue& Add(JsonValue item);
  // Applies `differences`: objects are merged recursively, every other value is replaced.
  void Merge(const JsonValue& differences);

  int Line() const { return _line; }
  const std::string& File() const;

 private:
  friend class JsonTreeBuilder;
  static JsonValue FromWord(Kind kind, std::string text);
  static std::string NumberText(double number);
  static std::string NumberText(float number);

  std::vector<JsonValue> _items;
  std::string _key;
  std::string _text;
  const std::string* _file = nullptr;  // interned, never freed
  int _line = 0;
  Kind _kind = Kind::Null;
};

}  // namespace Engine
