#pragma once
#include "framework/Framework.h"

namespace Zolt::Utilities {

// The display text and the serialized name of an enumerator. Both default to its name. To override them, declare one of
// these beside the enum; returning null selects the default:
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
