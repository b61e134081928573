#pragma once
#include "engine/data/DataType.h"
#include "engine/data/Fields.h"
#include "engine/data/JsonValue.h"

#include <string>
#include <string_view>

namespace Engine {

enum class JsonMode {
  // For saves. Existing objects are filled in place, so their subscribers see the loaded values. Missing keys leave the
  // value unchanged, unknown keys are ignored, and no "$type" is written.
  // Numbers are clamped to their field's range, and null counts as a missing key (but clears an optional value).
  Fill,
  // For configuration. Nested records are reset before they are read. "$type" names the class of a polymorphic value.
  Replace,
  // For shipped data. Like Replace, but unknown and repeated keys are errors.
  Authored,
};

// Deserializes into `into`. Returns the errors; all other values have been read.
// Lists and maps never receive a null pointer. The numbers that Fill has clamped are no errors; they go into `clamped`.
Problems ReadJson(const JsonValue& tree, const DataType& type, void* into, JsonMode mode, Problems* clamped = nullptr);
Problems ReadJson(std::string_view text, const DataType& type, void* into, JsonMode mode, std::string_view file = {});
std::string WriteJson(const DataType& type, const void* from, JsonMode mode, JsonLayout layout = JsonLayout::Compact);

template <class T>
Problems ReadJson(std::string_view text, T& into, JsonMode mode, std::string_view file = {}) {
  return ReadJson(text, Fields::Of<T>(), &into, mode, file);
}
template <class T>
Problems ReadJson(const JsonValue& tree, T& into, JsonMode mode) {
  return ReadJson(tree, Fields::Of<T>(), &into, mode);
}
template <class T>
std::string WriteJson(const T& from, JsonMode mode, JsonLayout layout = JsonLayout::Compact) {
  return WriteJson(Fields::Of<T>(), &from, mode, layout);
}

}  // namespace Engine
