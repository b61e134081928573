#include "game/store/StoreRules.h"

#include "engine/data/Assets.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/local/LocalStoreCatalog.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"

namespace Tidewell {
namespace {

constexpr const char* CatalogueFile = "Configs/InAppConfig.json";
constexpr const char* CardFile = "data/InappMonthlyCardConfig.json";

void CheckProducts(const InAppConfig& catalogue, Problems& problems) {
  const auto& prices = Assets::Load<LocalStoreCatalog>(LocalStoreCatalog::Address);
  const std::vector<std::string>& payoutNames = ConsumableCurrenciesAttribute::AllNames();
  std::set<std::string> names, ids;
  for (const ProductConfigModel& product : catalogue.InappProducts) {
    const auto report = [&](std::string what) {
      problems.push_back({CatalogueFile, 0, product.ProductName, std::move(what)});
    };
    if (!names.insert(product.ProductName).second) report("another product has this name");
    if (!ids.insert(product.ProductId).second) report("another product has the id " + product.ProductId);
    const auto* price = prices.Find(product.ProductId);
    if (!price || price->Price <= 0)
      report(Format("{0} has no price in {1}", product.ProductId, LocalStoreCatalog::Address));
    const auto isInName = [&](std::string_view marker) { return ProductNameMarkers::Has(product.ProductName, marker); };
    if (std::ranges::count_if(ProductNameMarkers::All, isInName) > 1) report("the name has more than one marker");
    for (const Payout& payout : product.Payouts) {
      if (payout.CurrencyName == "None" || std::ranges::find(payoutNames, payout.CurrencyName) == payoutNames.end())
        report(Format("\"{0}\" is neither a currency nor a card", payout.CurrencyName));
      if (payout.Amount < 1) report("the amount of " + payout.CurrencyName + " must be at least 1");
    }
  }
}

void CheckMonthlyCard(const InAppConfig& catalogue, Problems& problems) {
  for (const bool isDiscount : {false, true}) {
    const std::string& name = Assets::Load<InappMonthlyCardConfig>(CardFile).GetProductName(isDiscount);
    const auto report = [&](std::string what) { problems.push_back({CardFile, 0, name, std::move(what)}); };
    const ProductConfigModel* product = catalogue.GetModelByProductName(name);
    if (!product) {
      report(Format("there is no such product in {0}", CatalogueFile));
      continue;
    }
    if (!ProductNameMarkers::Has(name, ProductNameMarkers::MonthlyCard))
      report(Format("the name must contain \"{0}\"", ProductNameMarkers::MonthlyCard));
    if (std::ranges::count(product->Payouts, EnumName(ConsumableCurrencyTypes::Crystals), &Payout::CurrencyName) != 1)
      report("the product must have one payout of Crystals");
    if (product->ProductType != ProductType::Consumable)
      report("only a consumable can be bought again after it expires");
  }
}

}  // namespace

Problems CheckStore() {
  Problems problems;
  const auto& catalogue = Assets::Load<InAppConfig>(CatalogueFile);
  CheckProducts(catalogue, problems);
  CheckMonthlyCard(catalogue, problems);
  return problems;
}

}  // namespace Tidewell
