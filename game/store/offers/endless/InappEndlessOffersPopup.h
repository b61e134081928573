#pragma once
#include <deque>

#include "engine/world/Template.h"
#include "framework/ui/Popup.h"
#include "game/store/offers/endless/EndlessOfferViews.h"

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class OldMallConfigsProviderService;

// Lists the next slots of the endless offer; only the first can be claimed. A claimed slot shrinks away, the others
// move up, and its view comes back as the last one. The popup closes after the chain's last slot.
class InappEndlessOffersPopup : public PopupBase {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    // Adds an injected slot view to the popup, which owns it. Null if the template is damaged.
    InappEndlessOfferSlotView* Create(const InappEndlessOffersPopup& popup) const;

   private:
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(InappEndlessOffersPopup);
  void Construct(Factory& elementFactory, OldMallConfigsProviderService& mallConfigsProvider,
                 AudioService& audioService);

  // Call before showing. The manager must outlive the popup.
  void Configure(IEndlessOffersManager& manager) { _manager = &manager; }
  void UpdateTimerTex(const std::string& text);
  // Plays the claim of the first slot, for a purchase that was granted without a press here.
  void ProcessDelayedPurchaseAfterForceWindowOpen(EndlessOfferSlotPurchaseResult result);
  std::size_t MaxRewardsPerSlot() const { return _animatedRewardViewsGrid->ItemsCount(); }

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  void OnSlotBuyButtonClicked(const InappEndlessOfferSlotView& view);
  Task<> OnFirstSlotBuyButtonClicked();
  // Blocks the input until it ends.
  Task<> PlayClaimSequence(EndlessOfferSlotPurchaseResult result);
  Tween MoveSlotsUp(Ref<InappEndlessOfferSlotView> claimed);

  ConfigRef<InappEndlessOffersPopupConfig> _config;
  Link<Label> _offerTimer;
  Link<AnimatedRewardViewsGrid> _animatedRewardViewsGrid;
  TemplateRef<InappEndlessOfferSlotView> _slotViewPrefab;
  Link<SceneObject> _slotViewInstancesRoot;
  std::vector<Link<RectTransform>> _emptySlotsByOrder;
  Link<RectTransform> _invisibleEmptySlot;

  const Factory* _elementFactory = nullptr;
  const ManagerCardsConfig* _cardsConfig = nullptr;
  AudioService* _audioService = nullptr;
  IEndlessOffersManager* _manager = nullptr;
  std::deque<Ref<InappEndlessOfferSlotView>> _slotViewInstances;  // the front is the claimable slot
  bool _isPlayingClaim = false;
};

}  // namespace Tidewell
