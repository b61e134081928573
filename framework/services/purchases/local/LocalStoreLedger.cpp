#include "framework/services/purchases/local/LocalStoreLedger.h"

#include <random>

#include "engine/data/JsonText.h"
#include "engine/data/ProblemLog.h"
#include "engine/host/Application.h"
#include "engine/platform/AtomicFile.h"
#include "framework/core/util/CoreLogger.h"

namespace Zolt::Core {
namespace {

std::string LedgerPath() { return Application::Get().PersistentDataPath() + "/store/ledger.json"; }

}  // namespace

LocalStoreLedger LocalStoreLedger::Read() {
  LocalStoreLedger ledger;
  const auto text = AtomicFile::Read(LedgerPath());
  const Problems problems = text ? ReadJson(*text, ledger, JsonMode::Replace, LedgerPath()) : Problems();
  if (problems.empty()) return ledger;
  CoreLogger::Warning("LocalStoreLedger",
                      Summarize(problems) + ". The damaged ledger is now " + AtomicFile::KeepSideCopy(LedgerPath()));
  return {};
}

LocalStoreLedger::Transaction LocalStoreLedger::AddPending(const std::string& productId) {
  // Not a running number: the game skips ids that it has seen, also after the ledger was lost.
  std::random_device random;
  const Transaction transaction{Format("local-{0:X}-{1:X}", random(), random()), productId};
  std::vector<Transaction> transactions = _transactions;
  transactions.push_back(transaction);
  Replace(std::move(transactions));
  return transaction;
}

void LocalStoreLedger::Complete(const std::string& transactionId) {
  std::vector<Transaction> transactions = _transactions;
  for (Transaction& transaction : transactions) transaction.IsCompleted |= transaction.Id == transactionId;
  Replace(std::move(transactions));
}

void LocalStoreLedger::Replace(std::vector<Transaction> transactions) {
  LocalStoreLedger changed;
  changed._transactions = std::move(transactions);
  AtomicFile::Write(LedgerPath(), WriteJson(changed, JsonMode::Replace, JsonLayout::Indented));
  *this = std::move(changed);
}

}  // namespace Zolt::Core
