#pragma once
#include "framework/Framework.h"

// The records that describe in-app products and confirmed purchases.
namespace Zolt::Core {

// The commercial kind of a product, for analytics and the offers.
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

// The kind under which a product is registered with the store.
enum class ProductType { Consumable = 0, NonConsumable = 1, Subscription = 2 };
ENUM_NAMES(ProductType, Consumable, NonConsumable, Subscription)

// One reward line of a configured product.
struct Payout {
  FIELDS(Payout) {
    FIELD(CurrencyName).Tip("the name of a currency or of a card type");
    FIELD(Amount).Range(-1, 2e9);
  }
  std::string CurrencyName;
  int Amount = -1;  // -1 marks an amount that was never filled in
};

// A reward line in the store's form. The member names are saved keys.
struct PayoutDefinition {
  FIELDS(PayoutDefinition) {
    FIELD(subtype);
    FIELD(quantity).Range(-1, 2e9);
  }
  std::string subtype;
  double quantity = 0;
  bool operator==(const PayoutDefinition&) const = default;
};

// The runtime definition of a product, as PurchaseService takes it.
struct ProductDef {
  std::string ProductName;
  std::string Id;
  Core::PaymentType PaymentType = Core::PaymentType::None;
  ProductType Type = ProductType::Consumable;
  std::vector<PayoutDefinition> Payouts;
};

// One entry of the catalogue in InAppConfig.
struct ProductConfigModel {
  FIELDS(ProductConfigModel) {
    FIELD(ProductName).Tip("the game's name of the product; a marker in it selects the purchase handler");
    FIELD(ProductId).Tip("the id in the platform's store");
    FIELD(PaymentType);
    FIELD(ProductType);
    FIELD(Payouts);
  }
  ProductDef ToProductDef() const;

  std::string ProductName = "Enter name";
  std::string ProductId;
  Core::PaymentType PaymentType = Core::PaymentType::None;
  Core::ProductType ProductType = Core::ProductType::Consumable;
  std::vector<Payout> Payouts;
};

// A purchase that the store has confirmed. Saved until it is granted.
struct PurchaseInfo {
  FIELDS(PurchaseInfo) {
    FIELD(Placement);
    FIELD(Type);
    FIELD(ProductName);
    FIELD(ProductId);
    FIELD(Price).NonNegative();
    FIELD(Currency);
    FIELD(Payout);
  }
  std::string Placement;
  ProductType Type = ProductType::Consumable;
  std::string ProductName;
  std::string ProductId;
  Decimal Price;         // in the user's currency
  std::string Currency;  // ISO code
  std::vector<PayoutDefinition> Payout;
  bool operator==(const PurchaseInfo&) const = default;
};

// Marks an enumeration whose member names are valid values of `Payout::CurrencyName`, for the configuration editor:
//
//   inline const ConsumableCurrenciesAttribute CardPayoutNames{EnumTableOf(BaseCardType{})};
struct ConsumableCurrenciesAttribute {
  explicit ConsumableCurrenciesAttribute(const EnumTable& table);
  // The member names of every marked enumeration.
  static const std::vector<std::string>& AllNames();
};

// The marker for an enumeration of non-consumable rewards. The game has no such enumeration.
struct NonConsumableAttribute {};

}  // namespace Zolt::Core
