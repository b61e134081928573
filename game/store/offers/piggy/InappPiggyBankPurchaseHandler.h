#pragma once
#include "game/store/common/PurchaseJournal.h"

namespace Zolt::Core {
class InAppConfig;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;
struct InappPiggyBankConfig;
class InappPiggyBankOpenPopup;
struct InappPiggyBankProfileData;
class OfferAnalytics;

// Grants a bought piggy bank, closes it for good and shows it being opened. Lives in the framework container, so it
// also works while no InappPiggyBankManager exists.
class InappPiggyBankPurchaseHandler : public Object, public IPurchaseGranter {
 public:
  void Construct(InAppConfig& inAppConfig, InappShopProfile& profile, InappPiggyBankConfig& config,
                 CurrencyStorage& currencyStorage, OfferAnalytics& analytics,
                 PanelLoader<InappPiggyBankOpenPopup>& popupLoader);

  bool Grants(const std::string& productName) const override;
  void Grant(const PurchaseInfo& purchase) override;
  void OnGranted(const PurchaseInfo& purchase) override;

  // Sent when the opening popup has closed and the counters show the crystals.
  const Signal& OnPurchased() const { return _onPurchased; }

 private:
  void LogPiggyBankPurchased(int crystals);
  Task<> ShowPiggyBankOpenPopup(int crystals);

  InAppConfig* _inAppConfig = nullptr;
  const InappPiggyBankConfig* _config = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  OfferAnalytics* _analytics = nullptr;
  InappPiggyBankProfileData* _profileData = nullptr;
  PanelLoader<InappPiggyBankOpenPopup>* _popupLoader = nullptr;
  int _grantedCrystals = 0;  // from Grant to OnGranted
  Signal _onPurchased;
};

}  // namespace Tidewell
