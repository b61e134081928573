#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/data/Assets.h"
#include "engine/data/Fields.h"

namespace Engine {

// Every address that a ConfigRef has been parsed from, with its record type. Used by the data check.
inline OrderedMap<std::string, const DataType*>& NamedConfigs() {
  static OrderedMap<std::string, const DataType*> named;
  return named;
}

// A field that refers to a shared configuration file: "data/PriceOptionViewConfig.json". The file is loaded on first
// access. An empty reference yields a default-constructed T.
template <class T>
class ConfigRef {
 public:
  ConfigRef() = default;
  explicit ConfigRef(std::string address) : _address(std::move(address)) {}
  static bool Parse(std::string_view text, ConfigRef& into) {
    into = ConfigRef(std::string(text));
    if (text.empty()) return true;
    NamedConfigs().Set(into._address, &Fields::Of<T>());
    return Assets::Exists(text);
  }
  const std::string& ToText() const { return _address; }

  const T& Get() const {
    if (!_config) _config = _address.empty() ? &Default() : &Assets::Load<T>(_address);
    return *_config;
  }
  const T& operator*() const { return Get(); }
  const T* operator->() const { return &Get(); }

 private:
  static const T& Default() {
    static const T config;
    return config;
  }
  std::string _address;
  mutable const T* _config = nullptr;
};

}  // namespace Engine

template <class T>
inline constexpr const char* Engine::WrittenName<Engine::ConfigRef<T>> = "configuration file that exists";
