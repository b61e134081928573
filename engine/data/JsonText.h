#pragma once
#include "engine/data/DataType.h"
#include "engine/data/Fields.h"
#include "engine/data/JsonValue.h"

#include <string>
#include <string_view>

namespace Engine {

enum class JsonMode {
  // Saves. Objects that are there are filled where they are, so that whoever listens to them hears the loaded values.
  // What the text doesn't give stays as it was, and keys that nobody knows are passed over. Classes are not named.
  Fill,
  // Configuration. Objects are made anew and hold exactly what the text gives. "$type" names the class of a value
  // where the field allows several.
  Replace,
  // Data made by people for this very program: like configuration, but unknown keys are mistakes.
  Authored,
};

// Returns what was wrong; everything else has been read.
Problems ReadJson(const JsonValue& tree, const DataType& type, void* into, JsonMode mode);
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
