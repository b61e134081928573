#pragma once
#include "game/Game.h"
#include "game/foundation/config/PriceOption.h"

namespace Zolt::Core {
class AdsService;
}

namespace Tidewell {

class CurrencyStorage;

// Takes the price of something that can be paid in several ways. The caller applies the purchase.
class PriceOptionsHelper : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(CurrencyStorage& currencyStorage, AdsService& adsService);
  void Initialize() override;
  // Gives up an advertisement that is still loading.
  void Dispose() override;

  // Sent when a balance or the readiness of advertisements changes.
  const Signal& PriceOptionsAvailabilityUpdated() const { return _priceOptionsAvailabilityUpdated; }
  // Never true for the meta currency.
  bool IsPriceOptionAvailable(const PriceOption& priceOption) const;
  // The number of advertisements watched towards a price.
  int GetRewardAdProgress(const std::string& rewardProgressId) const;

  // True only if the whole price has been paid. Short crystals open the store, and give false when it closes. Throws
  // std::out_of_range for the meta currency. `origin` and `item` go to analytics.
  Task<bool> WithdrawPriceOption(PriceOption priceOption, std::string rewardProgressId, std::string origin,
                                 std::string item);
  // Shows one advertisement. True if it was the last of the `price` needed; the counter is then removed.
  Task<bool> ShowPriceOptionRewardedAd(int price, std::string rewardProgressId, std::string origin, std::string item);

 private:
  CurrencyStorage* _currencyStorage = nullptr;
  AdsService* _adsService = nullptr;
  Signal _priceOptionsAvailabilityUpdated;
  CancellationSource _lifeCycleTokenSrc;
  Subscription _resourceDisposable, _adReadyDisposable;
};

}  // namespace Tidewell
