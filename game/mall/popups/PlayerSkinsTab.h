/*
 * Declares a tab of skin tiles and the tile it is built from. Each tile points at its skin's data
 * and carries its own unlocked and equipped flags, while the tab holds weak references to two of
 * the tiles and the price buttons for the current choice. The services arrive as references in
 * Construct and are kept as raw pointers that are null until then, so Construct has to run before
 * Initialize.
 */
#pragma once
#include <span>

#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Button;
class Image;
class Label;
class ScrollView;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class ConfettiBurst;
struct IPlayerSkinsController;
struct PlayerSkinInfo;
struct PlayerSkinsConfig;
struct PriceOption;
class PriceOptionButton;
class PriceOptionsHelper;
class ProfilesMediator;

// The tile of one skin.
class SkinItemView : public Component {
 public:
  DECLARE_FIELDS(SkinItemView);

  void Initialize(const PlayerSkinInfo& skinInfo, AudioService& audioService, bool isUnlocked, bool isEquipped);
  void UpdateUnlockState(bool value);
  void UpdateEquippedState(bool value);
  // Toggles the stroke and nothing else: unlike the unlocked and equipped states, selection leaves
  // no flag in the tile that could be read back.
  void MarkSelected(bool value) { _selectedStroke->SetActive(value); }

  bool IsUnlocked() const { return _isUnlocked; }
  bool IsEquipped() const { return _isEquipped; }
  // Dereferences a pointer that starts out null, so it must not be called on a tile that has no
  // skin yet.
  const PlayerSkinInfo& SkinInfo() const { return *_skinInfo; }
  const Signal& RxSelected() const;

 private:
  Link<Image> _icon;
  Link<SceneObject> _selectedStroke, _equippedCheckMark;
  std::vector<Link<SceneObject>> _reachLevelLockState;
  Link<Button> _selectButton;

  // Not owned: the skin data has to outlive the tile.
  const PlayerSkinInfo* _skinInfo = nullptr;
  bool _isUnlocked = false;
  bool _isEquipped = false;
  Subscription _clickSound;
};

// Lists the skins, previews the selected one, and sells or equips it. An advertisement that ends after the tab has
// closed still counts.
class PlayerSkinsTab : public Component {
 public:
  DECLARE_FIELDS(PlayerSkinsTab);

  void Construct(Container& container, PlayerSkinsConfig& config, AudioService& audioService,
                 IPlayerSkinsController& skinsController, ProfilesMediator& profilesMediator,
                 PriceOptionsHelper& priceOptionsHelper);
  // Call once, while the tab is active.
  void Initialize();
  // Drops the subscriptions but leaves the service pointers and the tile references as they are,
  // so a purchase still in progress can go on using them.
  void Dispose() { _popupLifeCycleDisposables.Clear(); }

 private:
  void AddTile(const PlayerSkinInfo& skin);
  void Select(SkinItemView& view);
  void MarkEquipped(SkinItemView& view);
  void EquipSelected();
  void UpdatePreview();
  void UpdatePriceOptionsAvailability();
  // Empty unless the selected skin is for sale.
  std::span<const PriceOption> OfferedPriceOptions() const;
  Task<> BuySelected(std::size_t optionIndex);

  TemplateRef<SkinItemView> _skinItemTemplate;
  Link<ScrollView> _scrollRect;
  Link<Label> _selectedSkinTitle, _selectedSkinReachLevelLabel;
  Link<Image> _selectedSkinPreview;
  Link<SceneObject> _equippedMark;
  std::string _reachLevelTextFormat;
  std::vector<Link<PriceOptionButton>> _priceOptionButtons;
  Link<Button> _equipButton;
  Link<ConfettiBurst> _boughtConfetti;

  Container* _container = nullptr;
  const PlayerSkinsConfig* _config = nullptr;
  AudioService* _audioService = nullptr;
  IPlayerSkinsController* _skinsController = nullptr;
  ProfilesMediator* _profilesMediator = nullptr;
  PriceOptionsHelper* _priceOptionsHelper = nullptr;
  // Weak, so neither reference keeps its tile alive.
  Weak<SkinItemView> _selectedSkinView, _activeSkinView;
  bool _isBuying = false;  // keeps a second tap from paying twice
  Subscriptions _popupLifeCycleDisposables;
};

}  // namespace Tidewell
