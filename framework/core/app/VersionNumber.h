#pragma once
#include <compare>
#include <string_view>
#include <vector>

namespace Zolt::Core {

// A version of two to four dot-separated numbers. Ordered lexicographically: "1.2" < "1.2.0" < "1.2.1".
class VersionNumber {
 public:
  VersionNumber() : _parts{0, 0} {}
  // Throws std::runtime_error if `text` is not a version.
  VersionNumber(std::string_view text);
  VersionNumber(const char* text) : VersionNumber(std::string_view(text)) {}

  static bool Parse(std::string_view text, VersionNumber& version);

  friend auto operator<=>(const VersionNumber&, const VersionNumber&) = default;

 private:
  std::vector<int> _parts;
};

}  // namespace Zolt::Core
