#pragma once
#include "framework/Framework.h"

namespace Zolt::Utilities {

// What people read for an enumerator, and what goes over the wire for it. Both are its name unless the enumeration says
// otherwise, with a function beside it that returns a text, or null for the name:
//   const char* DescriptionOf(Season season);
//   const char* MemberNameOf(Season season);
class EnumExtensions {
 public:
  template <NamedEnum E>
  static std::string ToDescription(E value) {
    if constexpr (requires { DescriptionOf(value); })
      if (const char* text = DescriptionOf(value)) return text;
    return EnumName(value);
  }
  template <NamedEnum E>
  static std::string ToMemberName(E value) {
    if constexpr (requires { MemberNameOf(value); })
      if (const char* text = MemberNameOf(value)) return text;
    return EnumName(value);
  }
};

}  // namespace Zolt::Utilities
