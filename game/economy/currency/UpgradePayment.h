#pragma once
#include "game/Game.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"

namespace Zolt::Core {
class AdsService;
}

namespace Tidewell {

class CurrencyStorage;

// Takes the price of something that costs either money or a number of rewarded advertisements. The caller applies the
// purchase.
class UpgradePayment : public Object {
 public:
  enum class AdResult {
    NotWatched,  // nothing has changed
    Counted,     // watched, but more are needed
    Paid,
  };

  UpgradePayment(CurrencyStorage& currencyStorage, AdsService& adsService)
      : _currencyStorage(&currencyStorage), _adsService(&adsService) {}

  // Returns false and takes nothing if the balance is too low.
  bool PayWithMoney(int price, const MoneyOperationMetaInfoModel& operation);
  // Shows one advertisement. If `needed` is 2 or more, the watched count is kept in the save under `progressKey` until
  // the price is paid; otherwise that count is left alone. `token` aborts an advertisement only while it loads.
  Task<AdResult> PayWithAdvertisement(std::string origin, std::string item, std::string progressKey, int needed,
                                      CancellationToken token = {});

 private:
  CurrencyStorage* _currencyStorage;
  AdsService* _adsService;
};

}  // namespace Tidewell
