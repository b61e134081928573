/*
 * Converts between a Google Play receipt and the few values the analytics need. Parse unwraps the
 * text level by level, from wrapper to payload to purchase and item details, and stops with an
 * error at the first level that does not fit. ToReceiptText builds the same levels from the inside
 * out.
 */
#include "framework/services/purchases/GoogleReceipt.h"

#include "engine/data/JsonValue.h"

namespace Zolt::Core {
namespace {

constexpr const char* StoreName = "GooglePlay";
constexpr std::int64_t MicrosPerUnit = 1'000'000;

// One reported problem is enough to reject the text, even if a value could be read.
std::optional<JsonValue> ParseObject(const std::string& text) {
  Problems problems;
  JsonValue value = JsonValue::Parse(text, "receipt", problems);
  if (!problems.empty() || !value.IsObject()) return std::nullopt;
  return value;
}

// A member of another kind is treated like a missing one.
std::string TextOf(const JsonValue& object, std::string_view key, std::string otherwise = {}) {
  const JsonValue* member = object.Find(key);
  return member && member->IsText() ? member->Text() : otherwise;
}

// Yields a string value holding the object's JSON, which is escaped again when the outer object is
// written.
JsonValue Nested(const JsonValue& object) { return JsonValue::Of(object.ToText(JsonLayout::Compact)); }

}  // namespace

std::optional<GoogleReceipt> GoogleReceipt::Parse(const std::string& receipt, std::string& error) {
  // `error` is set only here, so a successful Parse leaves the caller's old text in it.
  const auto fail = [&](std::string message) {
    error = std::move(message);
    return std::nullopt;
  };
  const auto wrapper = ParseObject(receipt);
  if (!wrapper) return fail("Can not deserialize wrapper");
  const std::string store = TextOf(*wrapper, "Store");
  if (store != StoreName) return fail("No " + store + " store type specified");

  const auto payload = ParseObject(TextOf(*wrapper, "Payload"));
  const auto purchase = payload ? ParseObject(TextOf(*payload, "json")) : std::nullopt;
  const JsonValue* allDetails = payload ? payload->Find("skuDetails") : nullptr;
  if (!purchase || !allDetails || !allDetails->IsList()) return fail("The payload of the receipt is malformed");

  GoogleReceipt parsed{TextOf(*purchase, "productId"), TextOf(*purchase, "orderId")};
  // An empty list is valid: the price stays -1 and the currency "Unknown".
  if (allDetails->Items().empty()) return parsed;
  // Only the first item's details are used.
  const auto details = ParseObject(allDetails->Items().front().Text());
  if (!details) return fail("The item details of the receipt are malformed");
  // Prices come in millionths: 1990000 gives 1.99. The fallback of -1000000 gives -1, the same as
  // a missing price.
  if (const JsonValue* micros = details->Find("price_amount_micros"))
    parsed.Price = Decimal(micros->ToInteger(-MicrosPerUnit)) / Decimal(MicrosPerUnit);
  parsed.CurrencyCode = TextOf(*details, "price_currency_code", parsed.CurrencyCode);
  return parsed;
}

std::string GoogleReceipt::ToReceiptText() const {
  JsonValue purchase(JsonValue::Kind::Object), details(JsonValue::Kind::Object);
  purchase.Set("productId", JsonValue::Of(ProductId));
  purchase.Set("orderId", JsonValue::Of(OrderId));
  // The reverse of Parse: 1.99 becomes 1990000. The inner division gives the Decimal units in one
  // millionth.
  details.Set("price_amount_micros",
              JsonValue::Of(static_cast<std::int64_t>(Price.Units() / (Decimal::One / MicrosPerUnit))));
  details.Set("price_currency_code", JsonValue::Of(CurrencyCode));

  JsonValue payload(JsonValue::Kind::Object), wrapper(JsonValue::Kind::Object);
  // Nested takes a snapshot as text, so each object must be complete before it goes into the next.
  payload.Set("json", Nested(purchase));
  payload.Set("skuDetails", JsonValue(JsonValue::Kind::List)).Add(Nested(details));
  wrapper.Set("Store", JsonValue::Of(StoreName));
  wrapper.Set("Payload", Nested(payload));
  return wrapper.ToText(JsonLayout::Compact);
}

}  // namespace Zolt::Core
