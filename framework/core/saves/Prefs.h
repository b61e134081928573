#pragma once
#include <string>
#include <unordered_map>

#include <glm/vec2.hpp>

namespace Zolt::Core {

// Cached access to Engine::Preferences under a key prefix, for the UI state of development tools.
class Prefs {
 public:
  explicit Prefs(const std::string& prefix, const Prefs* parent = nullptr);

  // The first result for a key is cached, even if it was the default.
  int GetInt(const std::string& key, int defaultValue = 0);
  void SetInt(const std::string& key, int value);
  float GetFloat(const std::string& key, float defaultValue = 0);
  void SetFloat(const std::string& key, float value);
  bool GetBool(const std::string& key, bool defaultValue = false) { return GetInt(key + ".b", defaultValue) == 1; }
  void SetBool(const std::string& key, bool value) { SetInt(key + ".b", value); }
  glm::vec2 GetVector2(const std::string& key, glm::vec2 defaultValue = {});
  void SetVector2(const std::string& key, glm::vec2 value);

 private:
  const std::string& GetKey(const std::string& key);

  std::string _prefix;
  std::unordered_map<std::string, std::string> _keys;
  std::unordered_map<std::string, int> _intValues;
  std::unordered_map<std::string, float> _floatValues;
};

}  // namespace Zolt::Core
