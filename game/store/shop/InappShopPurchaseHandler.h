#pragma once
#include "game/store/common/PurchaseJournal.h"
#include "game/store/common/Rewards.h"

namespace Tidewell {

// Grants crystal packs, bundles and special offers: every product that no other granter takes. Lives in the framework
// container, so it also works while no module with a store is loaded.
class InappShopPurchaseHandler : public Object, public IPurchaseGranter {
 public:
  void Construct(InappShopProfile& profile, RewardGranter& granter);

  bool Grants(const std::string& productName) const override;
  // Also starts a special offer's cooldown, or records a bundle as bought and noticed.
  void Grant(const PurchaseInfo& purchase) override;
  void OnGranted(const PurchaseInfo& purchase) override;

  // Sent after the grant is saved.
  const Subject<PurchaseInfo>& OnBoughtResult() const { return _onBoughtResult; }
  // Sent after OnBoughtResult. A subscriber must call RewardGranter::Publish; without one, the handler does.
  const Subject<Rewards>& OnBoughtWithRewards() const { return _onBoughtWithRewards; }

 private:
  InappShopProfile* _profile = nullptr;
  RewardGranter* _granter = nullptr;
  Rewards _granted;  // from Grant to OnGranted, which the journal calls without waiting in between
  Subject<PurchaseInfo> _onBoughtResult;
  Subject<Rewards> _onBoughtWithRewards;
};

}  // namespace Tidewell
