#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// A 32-bit FNV-1a hash of a name, for per-frame lookups of parameters, states and clips.
class NameId {
 public:
  constexpr NameId() = default;
  constexpr NameId(std::string_view name) : _id(2166136261u) {
    for (char letter : name) _id = (_id ^ static_cast<unsigned char>(letter)) * 16777619u;
  }
  constexpr NameId(const char* name) : NameId(std::string_view(name)) {}
  NameId(const std::string& name) : NameId(std::string_view(name)) {}
  // From a value returned by Number().
  constexpr explicit NameId(std::int32_t number) : _id(static_cast<std::uint32_t>(number)) {}
  constexpr std::int32_t Number() const { return static_cast<std::int32_t>(_id); }

  constexpr bool operator==(const NameId&) const = default;

 private:
  std::uint32_t _id = 0;
};

}  // namespace Engine
