#pragma once
#include "framework/ui/Popup.h"
#include "game/Game.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

// The popups that sell the levels of a shop, of the warehouse and of its converters. An instance serves one showing.
// Call SetData before showing; its arguments must stay valid until the popup has hidden.
namespace Engine {
class Box;
class Image;
class Label;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

struct ConverterPreviewConfigData;
class CurrencyShowMeManager;
class DefaultProductConverterUpgradeController;
class GateOrderController;
struct IShopLevelUpgrader;
class LevelLadderView;
class LevelUpEffect;
struct PackingTableConverterUpgradesConfig;
class PackingTableManager;
class PackingTableProductConverterUpgradeController;
struct PriceOptionViewConfig;
struct ShopBuyPreviewModel;
class TableManagerView;

// A level ladder and the button that buys its next level. If the meta currency is short, the button closes the popup
// and shows where it is earned.
class BaseLevelUpgradePopup : public Popup {
 public:
  DECLARE_FIELDS(BaseLevelUpgradePopup);

  void Construct(CurrencyShowMeManager& showMeManager, PriceOptionViewConfig& priceViews, AudioService& audioService);

 protected:
  struct Price {
    ConsumableCurrencyTypes Currency = ConsumableCurrencyTypes::None;
    int Cost = 0;
    bool IsAffordable = false;
  };

  void Initialize() override;
  void HideByCloseButton() override;

  virtual void UpdateView() = 0;
  virtual Price GetPrice() const = 0;
  virtual void UpgradeToNextLevel() = 0;

  void ShowInProgress(int rangeMinLevel, int level, int rangeMaxLevel, bool isButtonInteractable);
  void ShowMaximum(int level);

 private:
  void OnUpgradeButtonClicked();
  void ShowLevel(int level, bool isMaximum);

  Link<LevelLadderView> _levelLadder;
  Link<LevelUpEffect> _levelUpEffect;
  Link<Button> _upgradeButton;
  Link<Box> _upgradeButtonBackground;
  std::string _insufficientCurrencyStyle;
  Link<Label> _upgradeCostText;
  Link<Image> _upgradeCostIcon;
  Color _insufficientCurrencyColor;

  CurrencyShowMeManager* _showMeManager = nullptr;
  const PriceOptionViewConfig* _priceViews = nullptr;
  AudioService* _audioService = nullptr;
};

class ShopLevelUpgradePopup : public BaseLevelUpgradePopup {
 public:
  using Super = BaseLevelUpgradePopup;
  DECLARE_FIELDS(ShopLevelUpgradePopup);

  void SetData(const ShopBuyPreviewModel& previewModel, IShopLevelUpgrader& upgradeController);

 private:
  void UpdateView() override;
  Price GetPrice() const override;
  void UpgradeToNextLevel() override;

  Link<Label> _shopTitle;
  Link<Image> _shopIcon;
  Link<Label> _currentProfitText, _nextProfitAddText, _keyLevelProfitText;
  std::string _currentProfitTextFormat, _nextProfitTextFormat, _keyLevelProfitTextFormat;
  Link<SceneObject> _upgradeCondition;
  Link<Label> _upgradeConditionText;
  std::vector<Link<SceneObject>> _shopRangeStars;

  IShopLevelUpgrader* _levelUpgrader = nullptr;
};

// Also counts the open truck gates.
class StockLevelUpgradePopup : public ShopLevelUpgradePopup {
 public:
  DECLARE_FIELDS(StockLevelUpgradePopup);

  // Call in addition to SetData.
  void SetStockData(const std::vector<Link<GateOrderController>>& gateOrderControllers);

 private:
  void UpdateActiveGatesLabel();

  Link<Label> _activeGatesLabel;
  std::string _activeGatesLabelFormat;

  std::vector<Weak<GateOrderController>> _gateOrderControllers;
};

class ConverterUpgradePopup : public BaseLevelUpgradePopup {
 public:
  DECLARE_FIELDS(ConverterUpgradePopup);

  void SetData(const ConverterPreviewConfigData& previewModel,
               DefaultProductConverterUpgradeController& upgradeController);

 protected:
  void UpdateView() override;
  virtual bool IsButtonInteractable() const;

 private:
  Price GetPrice() const override;
  void UpgradeToNextLevel() override;

  Link<Label> _converterTitle;
  Link<Image> _converterIcon;
  Link<Label> _currentCapacityLimitText, _currentTimerText, _nextUpgradeValueText, _keyLevelCapacityAddText;
  std::string _currentCapacityLimitTextFormat, _currentTimerTextFormat;
  std::string _nextUpgradeCapacityTextFormat, _nextUpgradeTimerTextFormat, _keyLevelCapacityAddTextFormat;

  DefaultProductConverterUpgradeController* _upgradeController = nullptr;
};

// Adds the panel of the table's manager, and says which manager level the next range needs.
class PackingTableConverterUpgradePopup : public ConverterUpgradePopup {
 public:
  DECLARE_FIELDS(PackingTableConverterUpgradePopup);

  void SetData(const ConverterPreviewConfigData& previewModel,
               PackingTableProductConverterUpgradeController& upgradeController,
               PackingTableManager& packingTableManager, const PackingTableConverterUpgradesConfig& upgradesConfig);

 private:
  void Initialize() override;
  void DeInitialize() override;
  void UpdateView() override;
  bool IsButtonInteractable() const override;

  Link<SceneObject> _blockMessageTableLevelUpRoot;
  Link<Label> _blockMessageTableLevelUpLabel;
  std::string _blockMessageTableLevelUpLabelFormat;
  Link<TableManagerView> _tableManagerView;

  PackingTableProductConverterUpgradeController* _tableUpgradeController = nullptr;
  PackingTableManager* _packingTableManager = nullptr;
};

}  // namespace Tidewell
