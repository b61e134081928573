#pragma once

#include "engine/platform/Report.h"

#include <cstdint>
#include <map>
#include <string>
#include <variant>

namespace Engine {

// Small values that outlast a run, by key. They are read once, when the object is made, and live in memory; Save()
// brings changes to the disk, so call it when the application is paused, loses the focus or quits.
class Preferences {
 public:
  // A damaged file is set aside and reported; what could be read of it stays.
  Preferences(const std::string& path, Report report);

  // The fallback also stands in for a value of another type.
  int32_t GetInt(const std::string& key, int32_t fallback = 0) const;
  float GetFloat(const std::string& key, float fallback = 0) const;
  std::string GetText(const std::string& key, const std::string& fallback = {}) const;

  void SetInt(const std::string& key, int32_t value) { Set(key, value); }
  void SetFloat(const std::string& key, float value) { Set(key, value); }
  void SetText(const std::string& key, const std::string& value) { Set(key, value); }

  bool Has(const std::string& key) const { return _values.contains(key); }
  void Remove(const std::string& key);

  // Writes only if something changed. A failure is reported, and the next call tries again.
  void Save();

 private:
  using Value = std::variant<int32_t, float, std::string>;

  bool Load(const std::string& text);
  void Set(const std::string& key, Value value);
  std::string ToText() const;

  std::string _path;
  Report _report;
  std::map<std::string, Value> _values;
  bool _changed = false;
};

}  // namespace Engine
