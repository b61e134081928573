#pragma once
#include <map>

#include "engine/host/Host.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Zolt::Core {
class AnalyticsEvent;
class ProfileSection;
}  // namespace Zolt::Core

namespace Tidewell {

// What the Audit of one run leaves for that of the next.
struct AuditRecord {
  DECLARE_FIELDS(AuditRecord);

  // As of the last save.
  OrderedMap<std::string, std::string> Sections;  // their texts, by name
  OrderedMap<std::string, int> Grants;            // how often each product and each goal's reward was granted
  OrderedMap<std::string, int> MoneyInFarms;      // see Ledger::MoneyInFarm

  OrderedMap<std::string, int> Totals;  // how often things have happened, to show what the runs reached
};

// Keeps the books of a game through all its modules and restarts. Every difference fails the test.
//  - A balance is never negative, and changes only by amounts that are reported with their reason.
//  - The ledger of the open module (Ledger, MallLedger, MapLedger) balances, also at the instant of a save.
//  - A run starts with exactly what the run before it saved last, and a farm opens with the money it was left with.
//  - Each paid transaction and each goal is granted once, and no reward comes twice in quick succession.
class Audit {
 public:
  // Construct it before the game's Host, and give it every line of the log.
  explicit Audit(AuditRecord& record);
  ~Audit();
  void Hear(const std::string& line);
  // Call after each frame.
  void Watch(Host& host);
  // Call before the Host is destroyed.
  void Close();

  // `isSettled`: there has been time to grant everything that was paid.
  void CheckPurchases(bool isSettled) const;

 private:
  struct Visit;

  void Open();
  void OpenVisit(Host& host);
  void CheckVisit();
  void CheckBalances();
  void Book(const AnalyticsEvent& event);
  void BookIncome(ConsumableCurrencyTypes currency, int amount, const std::string& reason, const std::string& item);
  void NoteSave(const std::string& onlySection);

  AuditRecord& _record;
  Weak<Scene> _boot;               // empty after a restart
  Container* _services = nullptr;  // null until the saves are loaded
  Container* _module = nullptr;
  std::unique_ptr<Visit> _visit;
  Subscriptions _subscriptions;
  std::map<ConsumableCurrencyTypes, int> _balances;
  OrderedMap<std::string, int> _grants;
  std::map<std::string, double> _lastIncome;  // the time, by reason, item and amount
};

}  // namespace Tidewell
