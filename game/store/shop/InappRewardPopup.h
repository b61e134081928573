#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "framework/ui/Popup.h"
#include "game/store/common/Rewards.h"

namespace Engine {
class CanvasGroup;
}

namespace Zolt::Core {
class AudioService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

class ConfettiBurst;
class CurrencyWidgetsManager;
struct InappRewardPopupAnimationConfig;
class InappRewardsListView;
struct ManagerCardsConfig;
class OldGameScreen;
class OldMallConfigsProviderService;

// Shows what a purchase or a deal has granted. On Continue each item flies to its counter, and the popup closes. An
// instance serves one showing.
class InappRewardPopup : public Popup {
 public:
  DECLARE_FIELDS(InappRewardPopup);
  void Construct(CurrencyWidgetsManager& widgetsManager, PanelLoader<OldGameScreen>& gameScreenLoader,
                 OldMallConfigsProviderService& mallConfigsProvider, AudioService& audioService);
  // Call once, before showing.
  void ConfigureRewardItems(const CurrencyRewards& currencyItems, const CardRewards& cardItems);

 protected:
  void Initialize() override;

 private:
  void OnContinueButtonClicked();
  // `onArrival` may be empty.
  Tween Fly(SceneObject& item, glm::vec3 target, std::function<void()> onArrival) const;
  void PunchMapButton() const;

  ConfigRef<InappRewardPopupAnimationConfig> _config;
  Link<InappRewardsListView> _rewardsListView;
  Link<Button> _continueButton;
  Link<CanvasGroup> _backgroundCanvasGroup;
  Link<ConfettiBurst> _confetti;

  CurrencyWidgetsManager* _widgetsManager = nullptr;
  PanelLoader<OldGameScreen>* _gameScreenLoader = nullptr;
  const ManagerCardsConfig* _cardsConfig = nullptr;
  AudioService* _audioService = nullptr;
};

}  // namespace Tidewell
