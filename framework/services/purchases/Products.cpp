#include "framework/services/purchases/Products.h"

namespace Zolt::Core {
namespace {

std::vector<std::string>& PayoutNames() {
  static std::vector<std::string> names;
  return names;
}

}  // namespace

ProductDef ProductConfigModel::ToProductDef() const {
  ProductDef definition{ProductName, ProductId, PaymentType, ProductType, {}};
  definition.Payouts.reserve(Payouts.size());
  for (const Payout& payout : Payouts)
    definition.Payouts.push_back({payout.CurrencyName, static_cast<double>(payout.Amount)});
  return definition;
}

ConsumableCurrenciesAttribute::ConsumableCurrenciesAttribute(const EnumTable& table) {
  for (const Enumerator& entry : table.Entries) PayoutNames().emplace_back(entry.Name);
}

const std::vector<std::string>& ConsumableCurrenciesAttribute::AllNames() { return PayoutNames(); }

}  // namespace Zolt::Core
