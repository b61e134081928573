#include "engine/platform/Preferences.h"

#include "engine/platform/AtomicFile.h"

#include <charconv>

#include <nlohmann/json.hpp>

namespace Engine {

using Json = nlohmann::json;

Preferences::Preferences(const std::string& path, Report report) : _path(path), _report(std::move(report)) {
  std::string problem;
  try {
    std::optional<std::string> text = AtomicFile::Read(_path);
    if (!text || Load(*text)) return;
    problem = "The preferences were damaged; " + std::to_string(_values.size()) + " of them could be read";
  } catch (const std::runtime_error& error) {
    problem = error.what();
  }
  try {
    problem += ". The old file is now " + AtomicFile::KeepSideCopy(_path);
    _changed = true;
  } catch (const std::runtime_error&) {
    // What can't be moved can't be written over either.
  }
  _report(problem);
}

int32_t Preferences::GetInt(const std::string& key, int32_t fallback) const {
  auto found = _values.find(key);
  const int32_t* value = found == _values.end() ? nullptr : std::get_if<int32_t>(&found->second);
  return value ? *value : fallback;
}

float Preferences::GetFloat(const std::string& key, float fallback) const {
  auto found = _values.find(key);
  const float* value = found == _values.end() ? nullptr : std::get_if<float>(&found->second);
  return value ? *value : fallback;
}

std::string Preferences::GetText(const std::string& key, const std::string& fallback) const {
  auto found = _values.find(key);
  const std::string* value = found == _values.end() ? nullptr : std::get_if<std::string>(&found->second);
  return value ? *value : fallback;
}

void Preferences::Remove(const std::string& key) { _changed |= _values.erase(key) > 0; }

void Preferences::Save() {
  if (!_changed) return;
  try {
    AtomicFile::Write(_path, ToText());
    _changed = false;
  } catch (const std::runtime_error& error) {
    _report(error.what());
  }
}

void Preferences::Set(const std::string& key, Value value) {
  auto [entry, isNew] = _values.try_emplace(key, value);
  if (!isNew && entry->second == value) return;
  entry->second = std::move(value);
  _changed = true;
}

// Whole numbers are ints; a float always has a point or an exponent.
bool Preferences::Load(const std::string& text) {
  Json all = Json::parse(text, nullptr, false);
  if (!all.is_object()) return false;
  bool whole = true;
  for (const auto& [key, value] : all.items()) {
    if (value.is_number_float()) {
      _values[key] = value.get<float>();
    } else if (value.is_number_integer() && std::abs(value.get<double>() + 0.5) < 2147483648.0) {
      _values[key] = value.get<int32_t>();
    } else if (value.is_string()) {
      _values[key] = value.get<std::string>();
    } else {
      whole = false;
    }
  }
  return whole;
}

std::string Preferences::ToText() const {
  auto quoted = [](const std::string& text) { return Json(text).dump(-1, ' ', false, Json::error_handler_t::replace); };
  std::string text = "{";
  for (const auto& [key, value] : _values) {
    std::string shown;
    if (const std::string* words = std::get_if<std::string>(&value)) {
      shown = quoted(*words);
    } else if (const int32_t* whole = std::get_if<int32_t>(&value)) {
      shown = std::to_string(*whole);
    } else {
      float number = std::get<float>(value);
      if (!std::isfinite(number)) continue;  // the format has no word for them
      char digits[32];
      shown.assign(digits, std::to_chars(digits, digits + sizeof digits, number).ptr);
      if (shown.find_first_of(".e") == std::string::npos) shown += ".0";
    }
    text += text.size() > 1 ? ",\n  " : "\n  ";
    text += quoted(key) + ": " + shown;
  }
  return text + "\n}\n";
}

}  // namespace Engine
