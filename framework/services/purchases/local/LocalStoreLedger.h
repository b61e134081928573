#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// The transactions of LocalStoreSdk, in "store/ledger.json" in the data folder. Every change is on the disk before the
// call returns. The functions throw if the file cannot be read or written.
class LocalStoreLedger {
 public:
  struct Transaction {
    FIELDS(Transaction) {
      FIELD(Id);
      FIELD(ProductId);
      FIELD(IsCompleted);
    }
    std::string Id;
    std::string ProductId;
    bool IsCompleted = false;  // the game has acknowledged it
  };

  FIELDS(LocalStoreLedger) { FIELD(_transactions).Name("Transactions"); }
  // A missing file is an empty ledger. So is a damaged one, which is kept under another name.
  static LocalStoreLedger Read();

  const std::vector<Transaction>& Transactions() const { return _transactions; }
  Transaction AddPending(const std::string& productId);
  void Complete(const std::string& transactionId);

 private:
  // Leaves the ledger unchanged if the write fails.
  void Replace(std::vector<Transaction> transactions);

  std::vector<Transaction> _transactions;
};

}  // namespace Zolt::Core
