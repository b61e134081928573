#pragma once
#include "engine/motion/Sequence.h"
#include "framework/ui/Panel.h"
#include "game/store/cards/LootBoxOpener.h"

namespace Engine {
class Image;
}

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class ConfettiBurst;
class LootBoxCardItemView;
struct LootBoxPopupAnimationConfig;

// Presents a closed loot box; a tap opens it, and its cards fly out one after another. The cards are granted before it
// is shown. An instance serves one showing.
class LootBoxPopup : public Panel {
 public:
  DECLARE_FIELDS(LootBoxPopup);
  // Call before showing.
  void SetData(AudioService& audioService, std::vector<ManagerCardViewInfo> cardsToShow,
               LootBoxViewData lootBoxViewData);
  std::size_t SlotCount() const { return _itemViews.size(); }

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  Task<> Appear();
  void StartRattling();
  void OnOpenButtonClicked();
  void AnimateCards();
  void InsertFlight(Sequence& sequence, std::size_t index);

  Link<Button> _openLootBoxButton;
  Link<Button> _continueButton;
  Link<Image> _lootBoxImage;
  std::vector<Link<LootBoxCardItemView>> _itemViews;
  Link<RectTransform> _cardsRoot;
  Link<SceneObject> _cardStartFlyPoint;
  Link<ConfettiBurst> _confetti;
  ConfigRef<LootBoxPopupAnimationConfig> _config;

  AudioService* _audioService = nullptr;
  std::vector<ManagerCardViewInfo> _cardsToShow;
  LootBoxViewData _lootBoxViewData;
  Sequence _rattling;
};

}  // namespace Tidewell
