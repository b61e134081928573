#pragma once
#include <compare>
#include <string_view>
#include <vector>

namespace Zolt::Core {

// Two to four numbers with points between them. What comes after "1.2" is "1.2.0", then "1.2.1".
class VersionNumber {
 public:
  VersionNumber() : _parts{0, 0} {}
  // Throws if the text isn't one.
  VersionNumber(std::string_view text);
  VersionNumber(const char* text) : VersionNumber(std::string_view(text)) {}

  static bool Parse(std::string_view text, VersionNumber& version);

  friend auto operator<=>(const VersionNumber&, const VersionNumber&) = default;

 private:
  std::vector<int> _parts;
};

}  // namespace Zolt::Core
