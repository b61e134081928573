#pragma once
#include "game/ui/hud/BottomBarButtonController.h"

namespace Zolt::Core {
class AudioService;
template <class TPanel>
class PanelLoader;
}  // namespace Zolt::Core

namespace Tidewell {

struct ILevelConfigs;
struct IInappShop;
struct IPlayerSkinsStateListener;
struct IPlayerUpgradesInfoProvider;
struct IShopManagersStateListener;
class ManagerCardsStoragePopup;
class PackingTableManagersListener;
class PlayerCharacterPopup;
struct PlayerSkinsConfig;

// A bottom bar button that unlocks for good when a flag first turns true, and only then starts to show its dot.
class BaseMallBarButtonController : public BottomBarButtonController {
 protected:
  virtual const Property<bool>& UnlockSource() const = 0;
  // The subscription keeps the dot up to date.
  virtual Subscription TrackNotification() = 0;

 private:
  void InitializeInternal() final;
  void DeInitializeInternal() final { _lifeCycleDisposable.Clear(); }

  Subscriptions _lifeCycleDisposable;
};

// Opens the store. Its dot shows that something free waits there.
class InappShopButtonController : public BaseMallBarButtonController {
 public:
  FIELDS(InappShopButtonController) { f.Base<BottomBarButtonController>(); }

  void Construct(IInappShop& inappShop) { _inappShop = &inappShop; }

 private:
  const Property<bool>& UnlockSource() const override;
  const BaseStaticConditionData* UnlockCondition() const override;
  Subscription TrackNotification() override;
  void OnButtonClickedInternal() override;

  IInappShop* _inappShop = nullptr;
};

// Opens the manager cards. Its dot shows that a manager can level up.
class ManagerCardsStorageButtonController : public BaseMallBarButtonController {
 public:
  FIELDS(ManagerCardsStorageButtonController) { f.Base<BottomBarButtonController>(); }

  void Construct(IShopManagersStateListener& shopManagersStateListener,
                 PackingTableManagersListener& packingTableManagersListener,
                 PanelLoader<ManagerCardsStoragePopup>& managerCardsStoragePopupLoader, AudioService& audioService);

 private:
  const Property<bool>& UnlockSource() const override;
  Subscription TrackNotification() override;
  void OnButtonClickedInternal() override { StartTask(OpenPopup()); }
  bool CanAnyManagerLevelUp() const;
  Task<> OpenPopup();

  const IShopManagersStateListener* _shopManagersStateListener = nullptr;
  const PackingTableManagersListener* _packingTableManagersListener = nullptr;
  PanelLoader<ManagerCardsStoragePopup>* _managerCardsStoragePopupLoader = nullptr;
  AudioService* _audioService = nullptr;
};

// Opens the player's upgrades and skins. Its dot shows an affordable upgrade, or a new skin once the skins are open.
class OldPlayerCharacterButtonController : public BaseMallBarButtonController {
 public:
  FIELDS(OldPlayerCharacterButtonController) { f.Base<BottomBarButtonController>(); }

  void Construct(IPlayerUpgradesInfoProvider& playerStatsController, IPlayerSkinsStateListener& skinsStateListener,
                 PanelLoader<PlayerCharacterPopup>& playerUpgradesScreenLoader, AudioService& audioService,
                 ILevelConfigs& levelConfigs);

 private:
  const Property<bool>& UnlockSource() const override;
  const BaseStaticConditionData* UnlockCondition() const override;
  Subscription TrackNotification() override;
  void OnButtonClickedInternal() override { StartTask(OpenPopup()); }
  Task<> OpenPopup();

  const IPlayerUpgradesInfoProvider* _playerStatsController = nullptr;
  IPlayerSkinsStateListener* _skinsStateListener = nullptr;
  PanelLoader<PlayerCharacterPopup>* _playerUpgradesScreenLoader = nullptr;
  AudioService* _audioService = nullptr;
  const ILevelConfigs* _levelConfigs = nullptr;
};

// Shows the head of the equipped skin in the Image on the same object.
class EquippedSkinIcon : public Component {
 public:
  FIELDS(EquippedSkinIcon) {}
  void Construct(IPlayerSkinsStateListener& skinsStateListener, PlayerSkinsConfig& skinsConfig);
  void Started() override;

 private:
  const IPlayerSkinsStateListener* _skinsStateListener = nullptr;
  const PlayerSkinsConfig* _skinsConfig = nullptr;
  Subscription _activeSkinChanged;
};

}  // namespace Tidewell
