#pragma once
#include "game/economy/boosts/MaxPurchaseZonePriceService.h"

namespace Tidewell {

class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
namespace Mall {
class LevelDecorator;
}

// The highest of the entrance's price, the dearest purchase and what is on offer now. Everything in a mall costs money,
// so the other currencies give 0.
class MallMaxPurchaseZonePriceService : public Object, public MaxPurchaseZonePriceService {
 public:
  void Construct(OldMallConfigsProviderService& mallConfigsProvider, OldPlayerProgressProfile& progressProfile,
                 Mall::LevelDecorator& levelDecorator);
  int GetMaxPurchaseZonePrice(ConsumableCurrencyTypes currencyType) const override;

 private:
  const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
  const OldPlayerProgressProfile* _progressProfile = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
};

}  // namespace Tidewell
