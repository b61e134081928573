#pragma once
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace Engine {

struct Enumerator {
  std::string_view Name;
  std::int64_t Value;
};

// Reflection data of one enum: its names and values, in the order given to ENUM_NAMES.
struct EnumTable {
  std::string_view Type;
  bool Flags = false;  // values are bit flags
  std::vector<Enumerator> Entries;

  EnumTable(std::string_view type, bool flags, std::string_view names, const std::vector<std::int64_t>& values);

  // Null for a value without a name, and for combined flags.
  const Enumerator* Find(std::int64_t value) const;
  // Prefers an exact match, then ignores case. Null if there is none.
  const Enumerator* Find(std::string_view name) const;

  // "Money"; "Walk, Carry" for combined flags; the number for a value without a name.
  std::string ToText(std::int64_t value) const;
  // The inverse of ToText. On failure returns false and leaves `value` unchanged.
  bool FromText(std::string_view text, std::int64_t& value) const;
  // "None, Money, Crystals"
  std::string AllNames() const;
};

// Defines the reflection table of an enum. Put it in the enum's namespace, where argument-dependent lookup finds it:
//   enum class Season { Spring, Summer };
//   ENUM_NAMES(Season, Spring, Summer)
#define ENUM_NAMES(Enumeration, ...) ENUM_TABLE(Enumeration, false, __VA_ARGS__)
// The same for an enum of bit flags.
#define ENUM_FLAGS(Enumeration, ...) ENUM_TABLE(Enumeration, true, __VA_ARGS__)
#define ENUM_TABLE(Enumeration, areFlags, ...)                                          \
  inline const ::Engine::EnumTable& EnumTableOf(Enumeration) {                          \
    using Whole = Enumeration; /* one of its values may have the same name */           \
    using enum Enumeration;                                                             \
    static const ::Engine::EnumTable table(#Enumeration, areFlags, #__VA_ARGS__,        \
                                           ::Engine::EnumValues<Whole>({__VA_ARGS__})); \
    return table;                                                                       \
  }

template <class E>
std::vector<std::int64_t> EnumValues(std::initializer_list<E> values) {
  std::vector<std::int64_t> numbers;
  for (E value : values) numbers.push_back(static_cast<std::int64_t>(value));
  return numbers;
}

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { EnumTableOf(value); };

template <NamedEnum E>
std::string EnumName(E value) {
  return EnumTableOf(value).ToText(static_cast<std::int64_t>(value));
}

template <NamedEnum E>
bool ParseEnum(std::string_view text, E& value) {
  std::int64_t number = 0;
  if (!EnumTableOf(value).FromText(text, number)) return false;
  value = static_cast<E>(number);
  return true;
}

}  // namespace Engine
