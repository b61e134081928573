#include "framework/services/purchases/Products.h"

namespace Zolt::Core {

void Payout::DescribeFields(FieldList<Payout>& f) {
  FIELD(CurrencyName).Tip("a currency or a card, by its name in the game");
  FIELD(Amount);
}

void ProductConfigModel::DescribeFields(FieldList<ProductConfigModel>& f) {
  FIELD(ProductName);
  FIELD(ProductId).Tip("in the platform's store");
  FIELD(PaymentType);
  FIELD(ProductType);
  FIELD(Payouts);
}

void PayoutDefinition::DescribeFields(FieldList<PayoutDefinition>& f) {
  FIELD(subtype);
  FIELD(quantity);
}

void PurchaseInfo::DescribeFields(FieldList<PurchaseInfo>& f) {
  FIELD(Placement);
  FIELD(Type);
  FIELD(ProductName);
  FIELD(ProductId);
  FIELD(Price);
  FIELD(Currency);
  FIELD(Payout);
}

}  // namespace Zolt::Core
