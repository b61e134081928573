#pragma once
#include "game/store/common/PurchaseJournal.h"
#include "game/store/common/Rewards.h"

namespace Tidewell {

struct InappEndlessOffersConfig;
struct InappEndlessOffersProfileData;
class OfferAnalytics;

// Grants the paid slots of the endless offer. Every such purchase counts as the first unclaimed slot, whichever product
// it was. Lives in the framework container, so it also works while no InappEndlessOffersManager exists.
class InappEndlessOffersPurchaseHandler : public Object, public IPurchaseGranter {
 public:
  struct BoughtSlot {
    int Index = 0;
    bool WasLast = false;
    Rewards Granted;
  };

  void Construct(InappEndlessOffersConfig& config, InappShopProfile& profile, RewardGranter& granter,
                 OfferAnalytics& analytics);

  bool Grants(const std::string& productName) const override;
  // Also counts the slot, and starts the cooldown after the last one.
  void Grant(const PurchaseInfo& purchase) override;
  void OnGranted(const PurchaseInfo& purchase) override;

  // Sent after the grant is saved. The counters are told afterwards, unless a subscriber has published the currencies.
  const Subject<BoughtSlot>& OnBought() const { return _onBought; }

 private:
  const InappEndlessOffersConfig* _config = nullptr;
  InappEndlessOffersProfileData* _profileData = nullptr;
  RewardGranter* _granter = nullptr;
  OfferAnalytics* _analytics = nullptr;
  BoughtSlot _bought;  // from Grant to OnGranted, which the journal calls without waiting in between
  Subject<BoughtSlot> _onBought;
};

}  // namespace Tidewell
