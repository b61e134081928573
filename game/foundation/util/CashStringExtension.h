#pragma once
#include <cstdint>
#include <string>

namespace Tidewell {

struct CashStringExtension {
  // Abbreviates a currency amount for display: "999", "12.3K", "-1.5M".
  static std::string ToStringAsFormattedView(std::int32_t value, bool showPlusSignIfPositive = false);
};

}  // namespace Tidewell
