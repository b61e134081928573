#pragma once
#include <cstdint>
#include <string>

namespace Tidewell {

struct CashStringExtension {
  // How the game writes every amount of money: "999", "12.3K", "-1.5M". Gains may show a plus.
  static std::string ToStringAsFormattedView(std::int32_t value, bool showPlusSignIfPositive = false);
};

}  // namespace Tidewell
