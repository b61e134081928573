#pragma once
#include "game/ui/popups/PlayerCharacterPopup.h"
#include "game/ui/popups/TabsSwitcher.h"

namespace Engine {
class Label;
}

namespace Tidewell {

class DefaultCurrencyWidget;
struct ILockHints;
struct IPlayerSkinsStateListener;
struct IPlayerUpgradesInfoProvider;
struct PlayerSkinsConfig;
class PlayerSkinsTab;

// The mall's player popup: upgrades in the left tab, skins in the right one. While the skins are locked, that tab says
// what opens them. An instance serves one showing.
class OldPlayerCharacterPopup : public PlayerCharacterPopup {
 public:
  using Super = PlayerCharacterPopup;
  DECLARE_FIELDS(OldPlayerCharacterPopup);

  // `lockHints` may be null.
  void Construct(IPlayerUpgradesInfoProvider& playerStatsController, IPlayerSkinsStateListener& skinsStateListener,
                 PlayerSkinsConfig& skinsConfig, ILockHints* lockHints);

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  void OnTabSwitched(TabType tab);
  void ShowSkins();
  void ShowSkinsLockHint();

  Link<TabsSwitcher> _tabsSwitcher;
  Link<PlayerSkinsTab> _skinsTab;
  Link<SceneObject> _skinsLockedRoot;
  Link<Label> _skinsLockedLabel;
  Link<SceneObject> _upgradesTabNotification, _skinsTabNotification;
  Link<DefaultCurrencyWidget> _goldAmountDisplay, _metaAmountDisplay, _gemsAmountDisplay;
  TabType _targetTab = TabType::Left;

  const IPlayerUpgradesInfoProvider* _playerStatsController = nullptr;
  IPlayerSkinsStateListener* _skinsStateListener = nullptr;
  const PlayerSkinsConfig* _skinsConfig = nullptr;
  const ILockHints* _lockHints = nullptr;
  bool _isSkinsTabInitialized = false;
};

}  // namespace Tidewell
