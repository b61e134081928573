/*
 * Loads the catalogue, the offer configs and the popup templates, and collects every disagreement
 * between them as a list of problems. CheckStore loads the catalogue once and hands it to one
 * check per offer kind, and each check appends to the same list. FindProductMistake holds the
 * rules shared by products on offer: the product exists, its name carries the right marker and it
 * is consumable. The checks look up a product's payouts only after that function has found no
 * mistake, because the lookup returns null for an unknown name.
 */
#include "game/store/StoreRules.h"

#include "engine/data/Assets.h"
#include "framework/services/notifications/NotificationsConfig.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/local/LocalStoreCatalog.h"
#include "game/mall/config/MallsConfig.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/store/bundles/InAppBundlesConfig.h"
#include "game/store/cards/LootBoxPopup.h"
#include "game/store/common/ProductNameMarkers.h"
#include "game/store/offers/OffersBindings.h"
#include "game/store/offers/endless/InappEndlessOffersConfig.h"
#include "game/store/offers/endless/InappEndlessOffersPopup.h"
#include "game/store/offers/monthly/InappMonthlyCardConfig.h"
#include "game/store/offers/piggy/InappPiggyBankConfig.h"
#include "game/store/offers/special/InappSpecialOffersConfig.h"
#include "game/store/shop/InappShopBindings.h"
#include "game/store/shop/InappShopConfig.h"
#include "game/store/shop/StoreItemViews.h"

namespace Tidewell {
namespace {

// Each path is used both to load the file and to name it in a reported problem, so the two cannot
// drift apart.
constexpr const char* CatalogueFile = "Configs/InAppConfig.json";
constexpr const char* CardFile = "data/InappMonthlyCardConfig.json";
constexpr const char* ShopFile = "data/mall/InappShopConfig.json";
constexpr const char* BundlesFile = "data/mall/InAppBundlesConfig.json";

// Empty if `name` is a consumable product with that marker, or without any if `marker` is empty.
std::string FindProductMistake(const InAppConfig& catalogue, const std::string& name, std::string_view marker) {
  // This test comes first because the last line reads the product's type through the pointer.
  const ProductConfigModel* product = catalogue.GetModelByProductName(name);
  if (!product) return Format("there is no such product in {0}", CatalogueFile);
  // Each known marker must be in the name exactly when it is the wanted one. With the Bundle
  // marker wanted, a name without it fails with "must contain", and a name that also has the
  // PiggyBank marker fails with "must not contain". With an empty `marker` no entry is the wanted
  // one, so one marker in the name is enough to fail.
  for (const std::string_view other : ProductNameMarkers::All)
    if (ProductNameMarkers::Has(name, other) != (other == marker))
      return Format("the name must {0}contain \"{1}\"", other == marker ? "" : "not ", other);
  return product->ProductType == ProductType::Consumable ? "" : "only a consumable is granted each time it is bought";
}

// Returns false after reporting a mistake of FindProductMistake for `file`.
bool CheckProduct(const InAppConfig& catalogue, const std::string& name, std::string_view marker, const char* file,
                  Problems& problems) {
  // The text is copied into the problem and not moved, because the return value still reads it.
  // Callers that go on to read the product's payouts must stop on false.
  const std::string mistake = FindProductMistake(catalogue, name, marker);
  if (!mistake.empty()) problems.push_back({file, 0, name, mistake});
  return mistake.empty();
}

// Checks the catalogue by itself, whether or not an offer uses the product. Of two products with
// the same name or id, the later one is reported.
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
    // Prices are looked up by product id, while the offers find their products by name. A missing
    // entry and a price of zero or less give the same report.
    const auto* price = prices.Find(product.ProductId);
    if (!price || price->Price <= 0)
      report(Format("{0} has no price in {1}", product.ProductId, LocalStoreCatalog::Address));
    const auto isInName = [&](std::string_view marker) { return ProductNameMarkers::Has(product.ProductName, marker); };
    // One marker or none is fine here, as this loop doesn't know which offer a product belongs to.
    // FindProductMistake later compares the marker with the offer.
    if (std::ranges::count_if(ProductNameMarkers::All, isInName) > 1) report("the name has more than one marker");
    for (const Payout& payout : product.Payouts) {
      // "None" is refused even if it is among the known names, since it would pay out nothing.
      if (payout.CurrencyName == "None" || std::ranges::find(payoutNames, payout.CurrencyName) == payoutNames.end())
        report(Format("\"{0}\" is neither a currency nor a card", payout.CurrencyName));
      if (payout.Amount < 1) report("the amount of " + payout.CurrencyName + " must be at least 1");
    }
  }
}

// The card has a normal and a discounted product, and both must pass. Other payouts may stand
// beside the Crystals, but two separate Crystals payouts fail just as none does. The payouts are
// read only in the else branch, where the product is known to exist.
void CheckMonthlyCard(const InAppConfig& catalogue, Problems& problems) {
  for (const bool isDiscount : {false, true}) {
    const std::string& name = Assets::Load<InappMonthlyCardConfig>(CardFile).GetProductName(isDiscount);
    const auto report = [&](std::string what) { problems.push_back({CardFile, 0, name, std::move(what)}); };
    if (std::string mistake = FindProductMistake(catalogue, name, ProductNameMarkers::MonthlyCard); !mistake.empty())
      report(std::move(mistake));
    else if (std::ranges::count(catalogue.GetModelByProductName(name)->Payouts,
                                EnumName(ConsumableCurrencyTypes::Crystals), &Payout::CurrencyName) != 1)
      report("the product must have one payout of Crystals");
  }
}

// The crystal packs have no config of their own here: their product names are read from the views
// inside the store popup's template. They must be names without a marker, which is what the empty
// marker asks for.
void CheckCrystalPacks(const InAppConfig& catalogue, Problems& problems) {
  const SceneObject& popup = Template::Find(InappShopTemplates::Store)->Example<Panel>()->Owner();
  for (const InappCrystalsView* pack : popup.GetAllInChildren<InappCrystalsView>())
    if (std::string mistake = FindProductMistake(catalogue, pack->ProductName(), {}); !mistake.empty())
      problems.push_back({InappShopTemplates::Store, 0, pack->ProductName(), std::move(mistake)});
}

// Besides the product, a bundle needs a shop name for each mall, because BundleCardView sets the
// ribbon and the shop name only when it finds one for the current mall.
void CheckBundles(const InAppConfig& catalogue, Problems& problems) {
  const auto& malls = Assets::Load<MallsConfig>("data/mall/MallsConfig.json");
  for (const InAppBundleConfigModel& bundle : Assets::Load<InAppBundlesConfig>(BundlesFile).Bundles) {
    const auto report = [&](std::string what) {
      problems.push_back({BundlesFile, 0, bundle.ProductName, std::move(what)});
    };
    if (std::string mistake = FindProductMistake(catalogue, bundle.ProductName, ProductNameMarkers::Bundle);
        !mistake.empty())
      report(std::move(mistake));
    // Counts up from mall 1 and stops at the first level that doesn't exist. With malls 1 to 3 and
    // shop names for 1 and 3, only mall 2 is reported.
    for (int mall = 1; malls.HasMallLevel(mall); ++mall)
      if (std::ranges::count(bundle.ShopNames, mall, &InAppBundleConfigModel::ShopNameModel::LevelNumber) == 0)
        report(Format("there is no shop name for mall {0}", mall));
  }
}

void CheckEndlessOffer(const InAppConfig& catalogue, Problems& problems) {
  constexpr const char* File = "data/mall/InappEndlessOffersConfig.json";
  // The limit comes from the popup's own template, so a change of its layout changes this check
  // too.
  const std::size_t most =
      Template::Find(EndlessOffersPopupTemplate)->Example<InappEndlessOffersPopup>()->MaxRewardsPerSlot();
  int number = 0;
  for (const auto& slot : Assets::Load<InappEndlessOffersConfig>(File).SlotsData) {
    // Slots are numbered from 1 in reports. The number goes up before the `continue` below, so a
    // skipped slot doesn't shift the later ones.
    const std::string name = Format("slot {0}", ++number);
    std::size_t rewards = 0;
    if (const auto* free = dynamic_cast<const FreeEndlessOfferSlotData*>(slot.get())) {
      // A free slot lists its rewards itself, in two lists that share the same places in the
      // popup.
      rewards = free->CurrencyRewards.size() + free->CardRewards.size();
    } else if (const auto* paid = dynamic_cast<const InappEndlessOfferSlotData*>(slot.get())) {
      // Without a valid product there are no payouts to count, and CheckProduct has already
      // reported the slot's product.
      if (!CheckProduct(catalogue, paid->InappProductName, ProductNameMarkers::EndlessOffer, File, problems)) continue;
      rewards = catalogue.GetModelByProductName(paid->InappProductName)->Payouts.size();
    }
    // A slot of neither type keeps its count of 0 and is reported here as well.
    if (rewards < 1 || rewards > most)
      problems.push_back({File, 0, name, Format("a slot must have 1 to {0} rewards", most)});
  }
}

// The result of CheckProduct is ignored because nothing more is checked for these offers.
void CheckSpecialOffers(const InAppConfig& catalogue, Problems& problems) {
  constexpr const char* File = "data/mall/InappSpecialOffersConfig.json";
  for (const InappSpecialOfferConfigData& offer : Assets::Load<InappSpecialOffersConfig>(File).SpecialOffersData)
    CheckProduct(catalogue, offer.ProductName, ProductNameMarkers::SpecialOffer, File, problems);
}

void CheckPiggyBank(const InAppConfig& catalogue, Problems& problems) {
  constexpr const char* File = "data/mall/InappPiggyBankConfig.json";
  const auto& bank = Assets::Load<InappPiggyBankConfig>(File);
  if (CheckProduct(catalogue, bank.ProductName, ProductNameMarkers::PiggyBank, File, problems)) {
    const std::vector<Payout>& payouts = catalogue.GetModelByProductName(bank.ProductName)->Payouts;
    // The size is compared first, so `payouts[0]` is never read from an empty list.
    if (payouts.size() != 1 || payouts[0].CurrencyName != EnumName(ConsumableCurrencyTypes::Crystals))
      problems.push_back({File, 0, bank.ProductName, "the product must pay out Crystals and nothing else"});
  }
  // Walks the enum's own table, so a newly added activity type is reported until the config has a
  // reward for it. None stands for no activity and is left out.
  for (const Enumerator& kind : EnumTableOf(ActivityTypes{}).Entries) {
    const auto type = static_cast<ActivityTypes>(kind.Value);
    if (type != ActivityTypes::None &&
        std::ranges::count(bank.ActivitiesRewards, type, &InappPiggyBankConfig::ActivityReward::ActivityType) == 0)
      problems.push_back({File, 0, EnumName(type), "there is no reward for this event"});
  }
}

// Only the notification id is checked, so this is the one check that needs no catalogue.
void CheckOfflineIncome(Problems& problems) {
  constexpr const char* File = "data/mall/OfflineIncomeConfig.json";
  const std::string& id = Assets::Load<OfflineIncomeConfig>(File).MaxOfflineIncomeReachedNotificationId;
  if (!Assets::Load<NotificationsConfig>("Configs/Notifications.json").FindNotification(id))
    problems.push_back({File, 0, id, "there is no such notification in Configs/Notifications.json"});
}

void CheckLootBoxes(const InAppConfig& catalogue, Problems& problems) {
  const auto& shop = Assets::Load<InappShopConfig>(ShopFile);
  const std::size_t slots = Template::Find(InappShopTemplates::LootBox)->Example<LootBoxPopup>()->SlotCount();
  // The boxes are listed by hand: a box added to the config is checked only once it is added here.
  for (const LootBoxModel* box : std::initializer_list<const LootBoxModel*>{
           &shop.ADLootBox, &shop.MediumLootBox, &shop.LargeLootBox, &shop.SecondAdLootBox, &shop.CoinsMediumLootBox,
           &shop.CoinsLargeLootBox}) {
    const auto report = [&](std::string what) {
      problems.push_back({ShopFile, 0, box->LootBoxViewData.LootBoxIconClosed, std::move(what)});
    };
    // Gathers the distinct card types over all pickups of one box, so a type that occurs in
    // several pickups counts once.
    std::set<BaseCardType> cardTypes;
    for (const LootBoxConfigItemData& entry : box->LootBoxConfig.ItemsData) {
      const PickupConfigData& pickup = *entry.PickupConfigData;
      for (const PickupConfigItemData& item : pickup.Items) cardTypes.insert(item.CardType);
      // A pickup passes if it may fall back to any item, or if at least one item is open without a
      // building. One with no items and no fallback fails too, because none_of is true for an
      // empty list.
      if (!pickup.IsAllowAnyItemIfFailedAllCondition &&
          std::ranges::none_of(pickup.Items, &PickupConfigItemData::IsOpenWithoutBuildBuilding))
        report(Format("the pickup {0} gives nothing in a mall that is not built yet", pickup.Id));
    }
    if (cardTypes.empty()) report("the box is empty");
    // A box can't show more kinds than it has types, nor more than it has cards. With 8 types and
    // 5 cards at most 5 kinds appear, so 6 slots are enough; with 8 cards they would not be.
    if (std::min<std::size_t>(cardTypes.size(), box->CardsCount()) > slots)
      report(Format("the popup can show only {0} kinds of card", slots));
  }
  if (catalogue.GetModelByProductName(shop.CoinsMediumLootBox.UniqueId))
    problems.push_back({ShopFile, 0, shop.CoinsMediumLootBox.UniqueId, "the id must not be the name of a product"});
}

}  // namespace

// An empty result means that no rule was broken. The checks don't depend on each other, so their
// order decides only the order of the reports.
Problems CheckStore() {
  Problems problems;
  const auto& catalogue = Assets::Load<InAppConfig>(CatalogueFile);
  CheckProducts(catalogue, problems);
  CheckMonthlyCard(catalogue, problems);
  CheckCrystalPacks(catalogue, problems);
  CheckBundles(catalogue, problems);
  CheckLootBoxes(catalogue, problems);
  CheckEndlessOffer(catalogue, problems);
  CheckSpecialOffers(catalogue, problems);
  CheckPiggyBank(catalogue, problems);
  CheckOfflineIncome(problems);
  return problems;
}

}  // namespace Tidewell
