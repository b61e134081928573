#pragma once

#include "engine/data/JsonValue.h"

#include <cstdint>
#include <string>

namespace Engine {

// Persistent key-value store for small settings. The constructor reads the file; changes stay in memory until Save(),
// which should be called on pause, focus loss and quit.
class Preferences {
 public:
  // A damaged file is renamed and a warning logged; its readable values are kept.
  // A file that can't be read at all is left alone, and Save() does nothing.
  explicit Preferences(const std::string& path);

  // `fallback` is also returned for a value of another type.
  int32_t GetInt(const std::string& key, int32_t fallback = 0) const;
  float GetFloat(const std::string& key, float fallback = 0) const;
  std::string GetText(const std::string& key, const std::string& fallback = {}) const;

  void SetInt(const std::string& key, int32_t value) { Set(key, JsonValue::Of(value)); }
  void SetFloat(const std::string& key, float value) { Set(key, JsonValue::Of(value)); }
  void SetText(const std::string& key, const std::string& value) { Set(key, JsonValue::Of(value)); }

  bool Has(const std::string& key) const { return _values.Find(key) != nullptr; }
  void Remove(const std::string& key) { _changed |= _values.Remove(key); }

  // Writes only if something changed. A failure is logged, and the next call tries again.
  void Save();

 private:
  void Set(const std::string& key, JsonValue value);

  std::string _path;
  JsonValue _values{JsonValue::Kind::Object};
  bool _changed = false;
  bool _isReadOnly = false;
};

}  // namespace Engine
