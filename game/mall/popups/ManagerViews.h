#pragma once
#include "engine/data/ConfigRef.h"
#include "engine/motion/Tween.h"
#include "game/Game.h"
#include "game/foundation/config/PriceOptionViewConfig.h"

namespace Engine {
class Box;
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
class Panel;
}  // namespace Zolt::Core

namespace Tidewell {

class BaseCardManager;
class CurrencyShowMeManager;
class CurrencyStorage;
struct IInappShop;
struct ILockHints;
enum class InappShopCategory;
class LevelUpEffect;
class ManagerCardsStorage;
struct PackingTableConverterUpgradesConfig;
class PackingTableManager;
class ProfilesMediator;
class ShopManager;
class ShopManagerCardView;
class ShowMeMessageView;

// A manager's card, with the button that hires the manager and the one that buys later levels. The buttons only look
// disabled: a tap that cannot buy leads to where the missing cards or currency come from.
class BaseManagerView : public Component {
 public:
  DECLARE_FIELDS(BaseManagerView);

  void Construct(ManagerCardsStorage& managerCardsStorage, CurrencyStorage& currencyStorage,
                 CurrencyShowMeManager& showMeManager, IInappShop& inappShop, AudioService& audioService,
                 ILockHints& lockHints);
  void Dispose();

 protected:
  // Both must stay valid until Dispose.
  void Bind(BaseCardManager& manager, Panel& popup);

  // Shows what the manager's level gives.
  virtual void UpdateDescription() = 0;
  // The currencies whose price turns red when the balance is short.
  virtual bool IsShortageMarked(ConsumableCurrencyTypes currency) const = 0;
  // Called for a tap that cannot buy. Returns false if there is nowhere to send the player.
  virtual bool LeadToWhatIsMissing(ConsumableCurrencyTypes shortCurrency, bool areCardsShort) = 0;
  virtual void OnLevelBought() {}

  // Both return false while the store is unavailable.
  bool OpenStore(InappShopCategory category);
  bool OpenStoreAtCards();
  void ShowMetaCurrencySource();

 private:
  void UpdateView();
  void ShowPrice(bool canLevelUp);
  void ClickOnLevelUp();
  void OnManagerCardViewClicked(InappShopCategory category);
  // Says what opens the store while it is unavailable.
  void ShowRefusal();

  ConfigRef<PriceOptionViewConfig> _viewConfig;
  Link<Button> _levelUpButton, _unlockButton;
  Link<Box> _levelUpButtonBackground, _unlockButtonBackground;
  std::string _disabledButtonStyle;
  Link<Image> _levelUpButtonIcon, _unlockButtonIcon;
  Link<SceneObject> _maxUpgradeViewRoot, _needCardToUnlockMessageRoot, _missingCardsRoot, _missingCurrencyRoot;
  std::vector<Link<SceneObject>> _nextProfitObjects;
  Link<Label> _currencyPriceLabel, _unlockCardsPriceLabel, _unlockCurrencyPriceLabel;
  Color _priceDefaultColor, _insufficientCurrencyColor;
  Link<ShopManagerCardView> _shopManagerCardView;
  Link<LevelUpEffect> _levelUpEffect;
  Link<ShowMeMessageView> _hint;

  ManagerCardsStorage* _managerCardsStorage = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  CurrencyShowMeManager* _showMeManager = nullptr;
  IInappShop* _inappShop = nullptr;
  AudioService* _audioService = nullptr;
  ILockHints* _lockHints = nullptr;
  BaseCardManager* _manager = nullptr;
  Panel* _popup = nullptr;
  std::string _unlockButtonNormalStyle;
  Tween _refusal;
  Subscriptions _subscriptions;
};

// The manager of a shop or of the warehouse, in its staff popup. Saves after each level.
class ShopManagerView : public BaseManagerView {
 public:
  using Super = BaseManagerView;
  DECLARE_FIELDS(ShopManagerView);

  void Construct(ProfilesMediator& profilesMediator) { _profilesMediator = &profilesMediator; }
  void Initialize(ShopManager& shopManager, Panel& popup);

 private:
  void UpdateDescription() override;
  bool IsShortageMarked(ConsumableCurrencyTypes currency) const override;
  bool LeadToWhatIsMissing(ConsumableCurrencyTypes shortCurrency, bool areCardsShort) override;
  void OnLevelBought() override;

  Link<Label> _currentProfitLabel, _nextProfitLabel;
  std::string _currentProfitFormat, _currentProfitWhenNotAssignCardFormat, _nextProfitFormat;

  ProfilesMediator* _profilesMediator = nullptr;
  const ShopManager* _shopManager = nullptr;
};

// The manager of a packing table, in its upgrade popup.
class TableManagerView : public BaseManagerView {
 public:
  DECLARE_FIELDS(TableManagerView);

  void Initialize(PackingTableManager& packingTableManager, const PackingTableConverterUpgradesConfig& upgradesConfig,
                  Panel& upgradePopup);

 private:
  void UpdateDescription() override { UpdateDescriptionUnlockingLabel(); }
  void UpdateDescriptionUnlockingLabel();
  bool IsShortageMarked(ConsumableCurrencyTypes currency) const override;
  bool LeadToWhatIsMissing(ConsumableCurrencyTypes shortCurrency, bool areCardsShort) override;

  Link<SceneObject> _titleAvailableTableRoot, _nextAvailableLevelLabelRoot;
  Link<Label> _currentStartAvailableLevelLabel, _nextAvailableLevelLabel;

  const PackingTableManager* _packingTableManager = nullptr;
  const PackingTableConverterUpgradesConfig* _upgradesConfig = nullptr;
};

}  // namespace Tidewell
