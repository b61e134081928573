#pragma once
#include "framework/Framework.h"

// What the platform's store sells.
namespace Zolt::Core {

enum class PaymentType {
  None = 0,
  Regular = 1,
  Offer = 2,
  Subscription = 3,
  Moneybox = 4,
  GlobalOffer = 5,
  Bundle = 6,
};
ENUM_NAMES(PaymentType, None, Regular, Offer, Subscription, Moneybox, GlobalOffer, Bundle)

enum class ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 };
ENUM_NAMES(ProductType, Consumable, NonConsumable, Subscription)

// One line of what a product contains.
struct Payout {
  FIELDS(Payout);
  std::string CurrencyName;
  int Amount = -1;  // never filled in
};

struct ProductConfigModel {
  FIELDS(ProductConfigModel);
  std::string ProductName = "Enter name";
  std::string ProductId;
  Core::PaymentType PaymentType = Core::PaymentType::None;
  Core::ProductType ProductType = Core::ProductType::Consumable;
  std::vector<Payout> Payouts;
};

// The same line as the store gives it back.
struct PayoutDefinition {
  FIELDS(PayoutDefinition);
  std::string subtype;
  double quantity = 0;
};

// A purchase that the store has confirmed.
struct PurchaseInfo {
  FIELDS(PurchaseInfo);
  std::string Placement;
  ProductType Type = ProductType::Consumable;
  std::string ProductName;
  std::string ProductId;
  Decimal Price;
  std::string Currency;
  std::vector<PayoutDefinition> Payout;
};

}  // namespace Zolt::Core
