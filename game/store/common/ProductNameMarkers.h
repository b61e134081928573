#pragma once
#include <string_view>

namespace Tidewell {

// A marker in a product's name selects the feature that sells it. A product without one is a pack of the store.
struct ProductNameMarkers {
  static constexpr std::string_view PiggyBank = "money_box";
  static constexpr std::string_view MonthlyCard = "monthly_card";
  static constexpr std::string_view EndlessOffer = "endless_offer";
  static constexpr std::string_view SpecialOffer = "special_offer";
  static constexpr std::string_view Bundle = "bundle";
  static constexpr std::string_view All[] = {PiggyBank, MonthlyCard, EndlessOffer, SpecialOffer, Bundle};

  // Case-sensitive.
  static constexpr bool Has(std::string_view productName, std::string_view marker) {
    return productName.find(marker) != std::string_view::npos;
  }
};

}  // namespace Tidewell
