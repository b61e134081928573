/*
 * Adds up the reported income and payments of a game and compares the sums with its currency
 * storage, while a ledger follows the open module. Log lines set the pace: Hear turns them into
 * Open, which reads the starting balances and subscribes to the reports, and into NoteSave, which
 * copies the current state into the AuditRecord. Watch compares between those points and opens the
 * visit once a module is loaded. The next run is held against the record, so what happens after a
 * save must not reach it before the next one.
 */
#include "tests/play/random/Audit.h"

#include "engine/data/JsonText.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/local/LocalStoreLedger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/foundation/session/GameModules.h"
#include "game/store/common/InappShopProfile.h"
#include "tests/play/CurrencyReport.h"
#include "tests/play/farm/Ledger.h"
#include "tests/play/mall/MallLedger.h"
#include "tests/play/map/MapLedger.h"

namespace Tidewell {
namespace {

using enum ConsumableCurrencyTypes;

// Saved and reloaded sections both pass through here, so that they can be compared as plain
// strings.
std::string TextOf(const ProfileSection& section) { return WriteJson(section.GetFields(), &section, JsonMode::Fill); }

// Serves as the key for the money left in a farm and as the prefix that keeps the goals of
// different levels apart.
std::string LevelOf(Container& services) { return Format("level {0}", services.Get<CommonProfile>().LevelNumber()); }

}  // namespace

void AuditRecord::DescribeFields(FieldList<AuditRecord>& f) {
  FIELD(Sections);
  FIELD(Grants);
  FIELD(MoneyInFarms);
  FIELD(Totals);
}

// The ledger of the open module. One of the three is set.
struct Audit::Visit {
  explicit Visit(Host& host) : World(host.GetWorld()), Map(host) {}

  Engine::World& World;
  MallView Mall;
  MapView Map;
  MapLedger::Totals MapTotals;
  std::optional<Ledger> OnFarm;
  std::optional<MallLedger> InMall;
  std::optional<MapLedger> OnMap;
};

Audit::Audit(AuditRecord& record) : _record(record), _grants(record.Grants) {}
// Defined here because unique_ptr needs the complete Visit to destroy it, and the header only
// declares that type.
Audit::~Audit() = default;

void Audit::Hear(const std::string& line) {
  constexpr std::string_view SaveOne = "Save profile section: ";
  if (line.ends_with("Mark sections ready")) return Open();
  if (line.ends_with("Save all profile sections")) return NoteSave("");
  if (const auto at = line.find(SaveOne); at != line.npos) NoteSave(line.substr(at + SaveOne.size()));
}

// The sections have just been read.
void Audit::Open() {
  // A restart within the run logs the line again; the pointers and subscriptions of the previous
  // start have to go first.
  Close();
  _boot = Weak<Scene>(World::Current().Scenes().front().Get());
  _services = &_boot->GetContainer();
  for (const ProfileSection* section : _services->GetAll<ProfileSection>()) {
    const std::string* saved = _record.Sections.Find(section->Name());
    // The session has been counted already.
    if (saved && !dynamic_cast<const CommonProfile*>(section)) EXPECT_EQ(TextOf(*section), *saved) << section->Name();
  }
  for (const auto currency : {Money, Crystals, Meta, Coins})
    _balances[currency] = _services->Get<CurrencyStorage>().GetCurrencyValue(currency);

  auto& common = _services->Get<CommonProfile>();
  auto& modules = _services->Get<IModuleHistory>();
  _subscriptions += _services->Get<AnalyticsService>().Events().Subscribe([this](auto* event) { Book(*event); });
  // Pairwise needs two values before it fires, so the first value alone is not counted as a
  // finished level.
  _subscriptions += common.LevelsPassedCount.AsStream().Pairwise().Subscribe([this](const auto&) {
    ++_record.Totals["levels finished"];
    // Money starts from zero in the next level, and no payment is reported for what is lost.
    _balances[Money] = 0;
  });
  _subscriptions += common.RewardedVideoCounter.AsStream().Pairwise().Subscribe([this](const auto&) {
    ++_record.Totals["advertisements"];
    if (_visit && _visit->OnFarm) _visit->OnFarm->AdvertisementWatched();
  });
  _subscriptions += modules.OnModuleLoaded().Subscribe([this](Container* module) { _module = module; });
  _subscriptions += modules.OnModuleUnloaded().Subscribe([this] { _module = nullptr; });
}

void Audit::Close() {
  _visit.reset();
  _subscriptions.Clear();
  _services = _module = nullptr;
}

void Audit::Watch(Host& host) {
  // The weak reference empties when a restart destroys the boot scene. The raw pointers into its
  // container must not be used from then on, until Open sets them again.
  if (!_boot) Close();
  if (!_services) return;
  CheckBalances();
  if (_module && !_visit) OpenVisit(host);
  if (_visit) CheckVisit();
}

void Audit::CheckBalances() {
  const auto& storage = _services->Get<CurrencyStorage>();
  for (const auto& [currency, expected] : _balances) {
    // The expected value is not corrected after a failure, so a lasting difference is reported at
    // each call.
    if (storage.GetCurrencyValue(currency) == expected && storage.GetSpendableValue(currency) >= 0) continue;
    ADD_FAILURE() << EnumName(currency) << " is " << storage.GetCurrencyValue(currency) << ", of which "
                  << storage.GetSpendableValue(currency) << " can be spent; the reports add up to " << expected;
  }
}

// ---- the open module

void Audit::OpenVisit(Host& host) {
  _visit = std::make_unique<Visit>(host);
  if (_module->Has<MapToken>()) {
    ++_record.Totals["visits to the map"];
    _visit->OnMap.emplace(_visit->Map, _visit->MapTotals);
  } else if (_module->Has<FarmLevelsConfigProviderService>()) {
    ++_record.Totals["visits to a farm"];
    Ledger& ledger = _visit->OnFarm.emplace();
    // The ledger has to look at the world once before it can tell how many farms it follows or
    // what money lies there.
    ledger.Watch(host.GetWorld());
    ASSERT_EQ(ledger.Farms(), 1) << "the farm has no player";
    // There is nothing to compare for a level without a full save, or when a collection that ended
    // after the save has removed the entry.
    if (const int* left = _record.MoneyInFarms.Find(LevelOf(*_services))) EXPECT_EQ(ledger.MoneyInFarm(), *left);
  } else {
    ++_record.Totals["visits to a mall"];
    _visit->InMall.emplace(_visit->Mall);
  }
}

void Audit::CheckVisit() {
  // Calling an empty std::function throws, so the view's callback must be set by the time the
  // visit is checked.
  if (_visit->OnMap) return _visit->Map.AfterEachFrame();
  if (_visit->OnFarm) _visit->OnFarm->Watch(_visit->World);
  if (_visit->InMall && _visit->Mall.Look(_visit->World)) _visit->InMall->Watch();
  for (const std::string& fault : _visit->OnFarm ? _visit->OnFarm->Faults() : _visit->InMall->Faults())
    ADD_FAILURE() << fault;
}

// ---- income

void Audit::Book(const AnalyticsEvent& event) {
  const std::optional<CurrencyReport> report = CurrencyReport::Of(event);
  if (!report) return;
  EXPECT_NE(report->Reason, "");
  EXPECT_GE(report->Amount, 0) << report->Reason;
  ++_record.Totals[Format("{0} {1}: {2}", report->IsIncome ? "gets" : "pays", report->Currency, report->Reason)];
  // Amounts are not negative; the direction is in IsIncome. An income of 50 and a payment of 20
  // raise the expected balance by 30.
  _balances[report->Currency] += report->IsIncome ? report->Amount : -report->Amount;
  if (report->IsIncome) BookIncome(report->Currency, report->Amount, report->Reason, report->Item);
}

void Audit::BookIncome(ConsumableCurrencyTypes currency, int amount, const std::string& reason,
                       const std::string& item) {
  const auto& products = _services->Get<InAppConfig>().InappProducts;
  const bool isPurchase = std::ranges::count(products, item, &ProductConfigModel::ProductId) > 0;
  // A product that pays several currencies arrives here once for each, so counting the crystals
  // alone gives one grant per purchase.
  if (isPurchase && currency == Crystals) ++_grants[item];  // every product pays crystals
  if (reason == "Goals reward collected")
    EXPECT_EQ(++_grants[LevelOf(*_services) + " " + item], 1) << "rewards for the goal " << item;
  // A collection that is under way ends after the save with which the farm closes.
  if (!_visit && reason == "collect revenue") _record.MoneyInFarms.Remove(LevelOf(*_services));
  if (_visit && _visit->OnMap && (isPurchase || reason == "Collect month card daily reward"))
    _visit->OnMap->Earn(currency, amount);

  if (reason == "collect revenue") return;  // customers may pay the same one after the other; the ledgers check that
  constexpr double DoubleTapSeconds = 0.5;
  const std::string income = Format("{0} {1} for {2} {3}", amount, currency, reason, item);
  // The first income of a kind just stores its time. A later one swaps in the new time and
  // measures from the old: the same income at 10.0 and 10.3 seconds fails, at 10.0 and 10.6 it
  // passes. Purchases are left to CheckPurchases.
  const auto [last, isFirst] = _lastIncome.try_emplace(income, Time::UnscaledNow());
  if (!isFirst && !isPurchase)
    EXPECT_GT(Time::UnscaledNow() - std::exchange(last->second, Time::UnscaledNow()), DoubleTapSeconds) << income;
}

void Audit::CheckPurchases(bool isSettled) const {
  const LocalStoreLedger store = LocalStoreLedger::Read();
  const auto& journal = _services->Get<InappShopProfile>().NotHandledPurchases;
  for (const ProductConfigModel& product : _services->Get<InAppConfig>().InappProducts) {
    int paid = 0, acknowledged = 0;
    for (const auto& transaction : store.Transactions()) {
      if (transaction.ProductId != product.ProductId) continue;
      ++paid;
      acknowledged += transaction.IsCompleted;
    }
    const int* counted = _grants.Find(product.ProductId);
    const int granted = counted ? *counted : 0;
    const auto waiting = std::ranges::count(journal, product.ProductId, &PurchaseInfo::ProductId);
    // A payment may be granted, or still wait in the journal, but not both. With three paid and
    // two acknowledged, granted and waiting together must make two or three; once settled, three
    // must be granted.
    EXPECT_LE(granted + waiting, paid) << product.ProductId;
    EXPECT_GE(granted + waiting, acknowledged) << product.ProductId;
    if (isSettled) EXPECT_EQ(granted, paid) << product.ProductId;
  }
}

// ---- saves

// The line is logged just before the sections are written.
void Audit::NoteSave(const std::string& onlySection) {
  if (!_services) return;
  for (const ProfileSection* section : _services->GetAll<ProfileSection>())
    if (onlySection.empty() || onlySection == section->Name()) _record.Sections[section->Name()] = TextOf(*section);
  // Saving a single section leaves the grants and the farm's money in the record as of the last
  // full save.
  if (!onlySection.empty()) return;
  ++_record.Totals["saves"];
  _record.Grants = _grants;
  if (!_visit) return;
  // Checks the ledger at the instant of the save, before the farm's money is taken from it for the
  // next run.
  CheckVisit();
  if (_visit->OnFarm) _record.MoneyInFarms[LevelOf(*_services)] = _visit->OnFarm->MoneyInFarm();
  if (!_module) _visit.reset();  // this was the save that ends the module
}

}  // namespace Tidewell
