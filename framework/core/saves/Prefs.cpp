/*
 * Keeps small values in the engine's preferences and holds in memory the full keys and the values
 * already seen. GetKey builds a full key once, Remember goes to the store only for a key that
 * isn't cached, and Change lets a write through only if it alters the cached value. Once a key is
 * cached, a change made to the store by other means goes unnoticed here.
 */
#include "framework/core/saves/Prefs.h"

#include "engine/host/Application.h"

namespace Zolt::Core {
namespace {

template <class T, class Read>
T Remember(std::unordered_map<std::string, T>& values, const std::string& key, Read read) {
  if (const auto known = values.find(key); known != values.end()) return known->second;
  return values[key] = read();
}

// Returns false if the value is unchanged.
template <class T>
bool Change(std::unordered_map<std::string, T>& values, const std::string& key, T value) {
  // try_emplace leaves a known value in place, so it can still be compared. A key that is new to
  // the cache counts as changed, because the stored value isn't known.
  const auto [known, isNew] = values.try_emplace(key, value);
  if (!isNew && known->second == value) return false;
  known->second = value;
  return true;
}

Engine::Preferences& Stored() { return Engine::Application::Get().GetPreferences(); }

}  // namespace

// Copies the parent's prefix and keeps no pointer to it. Parent "Debug", prefix "Audio" and key
// "Page" give "Debug.Audio.Page".
Prefs::Prefs(const std::string& prefix, const Prefs* parent)
    : _prefix(parent ? parent->_prefix + "." + prefix : prefix) {}

const std::string& Prefs::GetKey(const std::string& key) {
  // A finished key contains at least the dot, so an empty string means a new entry. The returned
  // reference survives later insertions, as unordered_map doesn't move its elements.
  std::string& full = _keys[key];
  if (full.empty()) full = _prefix + "." + key;
  return full;
}

int Prefs::GetInt(const std::string& key, int defaultValue) {
  const std::string& full = GetKey(key);
  return Remember(_intValues, full, [&] { return Stored().GetInt(full, defaultValue); });
}
void Prefs::SetInt(const std::string& key, int value) {
  const std::string& full = GetKey(key);
  if (Change(_intValues, full, value)) Stored().SetInt(full, value);
}

float Prefs::GetFloat(const std::string& key, float defaultValue) {
  const std::string& full = GetKey(key);
  return Remember(_floatValues, full, [&] { return Stored().GetFloat(full, defaultValue); });
}
void Prefs::SetFloat(const std::string& key, float value) {
  const std::string& full = GetKey(key);
  if (Change(_floatValues, full, value)) Stored().SetFloat(full, value);
}

glm::vec2 Prefs::GetVector2(const std::string& key, glm::vec2 defaultValue) {
  return {GetFloat(key + ".x", defaultValue.x), GetFloat(key + ".y", defaultValue.y)};
}
void Prefs::SetVector2(const std::string& key, glm::vec2 value) {
  SetFloat(key + ".x", value.x);
  SetFloat(key + ".y", value.y);
}

}  // namespace Zolt::Core
