#pragma once
#include "game/Game.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"

namespace Zolt::Core {
class AdsService;
class AudioService;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;

// State of an upgrade's next level. At the maximum level NeededRewards, UpgradeProgress and MoneyPrice are -1.
struct UpgradeStateInfo {
  bool IsMaxUpgraded = false;
  int CurrentRewardsProgress = 0;  // advertisements watched
  int NeededRewards = -1;
  int UpgradeProgress = -1;  // levels bought
  int MoneyPrice = -1;
  bool IsConditionCompleted = true;
  std::string ConditionDescription;  // empty without a condition
};

// Takes the price of something that costs either money or a number of rewarded advertisements. The caller applies the
// purchase.
class UpgradePayment : public Object {
 public:
  enum class Result {
    NotPaid,  // nothing has changed
    Counted,  // an advertisement was watched, but more are needed
    Paid,
  };

  UpgradePayment(CurrencyStorage& currencyStorage, AdsService& adsService)
      : _currencyStorage(&currencyStorage), _adsService(&adsService) {}

  // Returns false and takes nothing if the balance is too low.
  bool PayWithMoney(int price, const MoneyOperationMetaInfoModel& operation);
  // Shows one advertisement. If `needed` is 2 or more, the watched count is kept in the save under `progressKey` until
  // the price is paid; otherwise that count is left alone. `token` aborts an advertisement only while it loads.
  Task<Result> PayWithAdvertisement(std::string origin, std::string item, std::string progressKey, int needed,
                                    CancellationToken token = {});
  // Takes the price of an upgrade's next level, in Money or by one advertisement, with the sound of its button. An
  // advertisement starts after the sound. Nothing is paid for a locked level, or at the maximum.
  Task<Result> PayForLevel(UpgradeStateInfo level, bool isAds, std::string item, std::string progressKey,
                           MoneyOperationMetaInfoModel operation, AudioService* audioService);

 private:
  CurrencyStorage* _currencyStorage;
  AdsService* _adsService;
};

}  // namespace Tidewell
