#include "game/mall/popups/LevelUpgradePopups.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/config/PriceOptionViewConfig.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/converters/ConverterConfigs.h"
#include "game/mall/converters/ConverterUpgradeController.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/popups/ManagerViews.h"
#include "game/mall/stock/CurrencyShowMeManager.h"
#include "game/mall/stock/GateOrderController.h"
#include "game/mall/upgrades/IShopLevelUpgrader.h"
#include "game/ui/animation/LevelUpEffect.h"
#include "game/ui/popups/LevelLadderView.h"

namespace Tidewell {

void BaseLevelUpgradePopup::DescribeFields(FieldList<BaseLevelUpgradePopup>& f) {
  f.Base<Panel>();
  FIELD(_levelLadder).Required();
  FIELD(_levelUpEffect).Required();
  FIELD(_upgradeButton).Required();
  FIELD(_upgradeButtonBackground).Required();
  FIELD(_insufficientCurrencyStyle).Required().Tip("of the button, even if it can be pressed");
  FIELD(_upgradeCostText).Required();
  FIELD(_upgradeCostIcon).Required();
  FIELD(_insufficientCurrencyColor);
}

void BaseLevelUpgradePopup::Construct(CurrencyShowMeManager& showMeManager, PriceOptionViewConfig& priceViews,
                                      AudioService& audioService) {
  _showMeManager = &showMeManager;
  _priceViews = &priceViews;
  _audioService = &audioService;
}

void BaseLevelUpgradePopup::Initialize() {
  Popup::Initialize();
  Disposers() += _upgradeButton->Clicked().Subscribe([this] { OnUpgradeButtonClicked(); });
  UpdateView();
}

void BaseLevelUpgradePopup::HideByCloseButton() {
  _audioService->PlaySound(UiSounds::WindowClose);
  Popup::HideByCloseButton();
}

void BaseLevelUpgradePopup::OnUpgradeButtonClicked() {
  if (IsHiddenOrHiding(State())) return;
  const Price price = GetPrice();
  if (price.Currency == ConsumableCurrencyTypes::Meta && !price.IsAffordable) {
    HideByCloseButton();
    return _showMeManager->Show(ConsumableCurrencyTypes::Meta).Forget();
  }
  UpgradeToNextLevel();
  UpdateView();
}

void BaseLevelUpgradePopup::ShowInProgress(int rangeMinLevel, int level, int rangeMaxLevel, bool isButtonInteractable) {
  _levelLadder->ShowInProgress(rangeMinLevel, level, rangeMaxLevel);
  ShowLevel(level, false);
  const Price price = GetPrice();
  // A disabled Button restores its previous style when it is enabled, so set the style while it is enabled.
  _upgradeButton->SetInteractable(true);
  _upgradeButtonBackground->SetStyle(price.IsAffordable ? _priceViews->GetPriceOptionBackground(price.Currency)
                                                        : _insufficientCurrencyStyle);
  _upgradeButton->SetInteractable(isButtonInteractable);
  _upgradeCostIcon->SetIcon(_priceViews->GetPriceOptionIcon(price.Currency));
  _upgradeCostText->SetText("{0}", price.Cost);
  _upgradeCostText->SetColor(price.IsAffordable ? std::nullopt : std::optional(_insufficientCurrencyColor));
}

void BaseLevelUpgradePopup::ShowMaximum(int level) {
  _levelLadder->ShowMaximum(level);
  ShowLevel(level, true);
}

void BaseLevelUpgradePopup::ShowLevel(int level, bool isMaximum) {
  _levelUpEffect->ShowLevel(level);
  _upgradeButton->Owner().SetActive(!isMaximum);
}

// ---- shops and the warehouse

void ShopLevelUpgradePopup::DescribeFields(FieldList<ShopLevelUpgradePopup>& f) {
  f.Base<BaseLevelUpgradePopup>();
  FIELD(_shopTitle).Required();
  FIELD(_shopIcon).Required();
  FIELD(_currentProfitText).Required();
  FIELD(_currentProfitTextFormat).Tip("{0}: percent");
  FIELD(_nextProfitAddText).Required();
  FIELD(_nextProfitTextFormat).Tip("{0}: percent that the next level adds");
  FIELD(_keyLevelProfitText).Required();
  FIELD(_keyLevelProfitTextFormat).Tip("{0}: percent that the last level of the range adds");
  FIELD(_upgradeCondition).Required();
  FIELD(_upgradeConditionText).Required();
  FIELD(_shopRangeStars).Tip("one for each level range");
}

void ShopLevelUpgradePopup::SetData(const ShopBuyPreviewModel& previewModel, IShopLevelUpgrader& upgradeController) {
  _shopTitle->SetText(previewModel.Title);
  _shopIcon->SetIcon(previewModel.Icon);
  _levelUpgrader = &upgradeController;
}

void ShopLevelUpgradePopup::UpdateView() {
  const ShopLevelsRangeStateInfo& state = _levelUpgrader->State();
  _currentProfitText->SetText(_currentProfitTextFormat, state.CurrentIncomeBuffPercent);
  ShowRangeStars(_shopRangeStars, state.CurrentRangeIndex);
  _upgradeCondition->SetActive(!state.IsMaxLevelReached && !_levelUpgrader->UpgradeConditionCompleted());
  if (state.IsMaxLevelReached) return ShowMaximum(state.CurrentRangeMaxLevel);

  _nextProfitAddText->SetText(_nextProfitTextFormat, state.NextIncomeBuffPercentAdd);
  _keyLevelProfitText->SetText(_keyLevelProfitTextFormat, state.KeyLevelIncomeBuffPercentAdd);
  _upgradeConditionText->SetText(state.ConditionDescription);
  // Short of the meta currency, the button leads to where it is earned.
  const bool leadsToMeta =
      _levelUpgrader->UpgradeConditionCompleted() && GetPrice().Currency == ConsumableCurrencyTypes::Meta;
  ShowInProgress(state.CurrentRangeMinLevel, state.CurrentRangeLevelNumber, state.CurrentRangeMaxLevel,
                 leadsToMeta || _levelUpgrader->CanUpgrade());
}

BaseLevelUpgradePopup::Price ShopLevelUpgradePopup::GetPrice() const {
  Price price{.Cost = _levelUpgrader->State().UpgradeCost};
  price.IsAffordable = _levelUpgrader->IsEnoughCurrency(price.Currency);
  return price;
}

void ShopLevelUpgradePopup::UpgradeToNextLevel() { _levelUpgrader->UpgradeToNextLevel(); }

void StockLevelUpgradePopup::DescribeFields(FieldList<StockLevelUpgradePopup>& f) {
  f.Base<ShopLevelUpgradePopup>();
  FIELD(_activeGatesLabel).Required();
  FIELD(_activeGatesLabelFormat).Tip("{0}: open gates");
}

void StockLevelUpgradePopup::SetStockData(const std::vector<Link<GateOrderController>>& gateOrderControllers) {
  for (const auto& gate : gateOrderControllers) {
    _gateOrderControllers.emplace_back(gate.Get());
    Disposers() += gate->IsOpenGate().SubscribeToChanges([this](bool) { UpdateActiveGatesLabel(); });
  }
  UpdateActiveGatesLabel();
}

void StockLevelUpgradePopup::UpdateActiveGatesLabel() {
  const auto isOpen = [](const Weak<GateOrderController>& gate) { return gate && gate->IsOpenGate(); };
  _activeGatesLabel->SetText(_activeGatesLabelFormat,
                             static_cast<int>(std::ranges::count_if(_gateOrderControllers, isOpen)));
}

// ---- converters

void ConverterUpgradePopup::DescribeFields(FieldList<ConverterUpgradePopup>& f) {
  f.Base<BaseLevelUpgradePopup>();
  FIELD(_converterTitle).Required();
  FIELD(_converterIcon).Required();
  FIELD(_currentCapacityLimitText).Required();
  FIELD(_currentCapacityLimitTextFormat);
  FIELD(_currentTimerText).Required();
  FIELD(_currentTimerTextFormat).Tip("{0}: seconds for one product");
  FIELD(_nextUpgradeValueText).Required();
  FIELD(_nextUpgradeCapacityTextFormat).Tip("used if the next level adds capacity");
  FIELD(_nextUpgradeTimerTextFormat).Tip("{0}: seconds saved");
  FIELD(_keyLevelCapacityAddText).Required();
  FIELD(_keyLevelCapacityAddTextFormat);
}

void ConverterUpgradePopup::SetData(const ConverterPreviewConfigData& previewModel,
                                    DefaultProductConverterUpgradeController& upgradeController) {
  _converterTitle->SetText(previewModel.Title);
  _converterIcon->SetIcon(previewModel.Icon);
  _upgradeController = &upgradeController;
}

void ConverterUpgradePopup::UpdateView() {
  const ProductsConverterUpgradeState& state = _upgradeController->State();
  _currentCapacityLimitText->SetText(_currentCapacityLimitTextFormat, state.CurrentCapacityLimit);
  _currentTimerText->SetText(_currentTimerTextFormat, state.CurrentTimerSeconds.TotalSeconds());
  if (state.IsMaxLevelReached) return ShowMaximum(state.CurrentLevelNumberInRangeMaxLevel);

  _nextUpgradeValueText->SetText(state.NextCapacityLimitAdd < 1
                                     ? Format(_nextUpgradeTimerTextFormat, state.NextTimerSecondsReduce)
                                     : Format(_nextUpgradeCapacityTextFormat, state.NextCapacityLimitAdd));
  _keyLevelCapacityAddText->SetText(_keyLevelCapacityAddTextFormat, state.KeyLevelCapacityLimitAdd);
  ShowInProgress(state.CurrentRangeMinLevel, state.CurrentLevelNumberInRange, state.CurrentLevelNumberInRangeMaxLevel,
                 IsButtonInteractable());
}

bool ConverterUpgradePopup::IsButtonInteractable() const { return _upgradeController->IsButtonInteractable(); }

BaseLevelUpgradePopup::Price ConverterUpgradePopup::GetPrice() const {
  return {_upgradeController->CurrencyType(), _upgradeController->State().UpgradeCost,
          _upgradeController->IsEnoughCurrency()};
}

void ConverterUpgradePopup::UpgradeToNextLevel() { _upgradeController->UpgradeToNextLevel(); }

void PackingTableConverterUpgradePopup::DescribeFields(FieldList<PackingTableConverterUpgradePopup>& f) {
  f.Base<ConverterUpgradePopup>();
  FIELD(_blockMessageTableLevelUpRoot).Required();
  FIELD(_blockMessageTableLevelUpLabel).Required();
  FIELD(_blockMessageTableLevelUpLabelFormat).Tip("{0}: the manager level needed");
  FIELD(_tableManagerView).Required();
}

void PackingTableConverterUpgradePopup::SetData(const ConverterPreviewConfigData& previewModel,
                                                PackingTableProductConverterUpgradeController& upgradeController,
                                                PackingTableManager& packingTableManager,
                                                const PackingTableConverterUpgradesConfig& upgradesConfig) {
  ConverterUpgradePopup::SetData(previewModel, upgradeController);
  _tableUpgradeController = &upgradeController;
  _packingTableManager = &packingTableManager;
  _tableManagerView->Initialize(packingTableManager, upgradesConfig, *this);
}

void PackingTableConverterUpgradePopup::Initialize() {
  ConverterUpgradePopup::Initialize();
  Disposers() += _tableUpgradeController->CanUpgrade().SubscribeToChanges([this](bool) { UpdateView(); });
  // A manager level bought here can lift the block, or spend the currency, without changing CanUpgrade.
  Disposers() +=
      _packingTableManager->RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) { UpdateView(); });
}

void PackingTableConverterUpgradePopup::DeInitialize() {
  ConverterUpgradePopup::DeInitialize();
  _tableManagerView->Dispose();
}

void PackingTableConverterUpgradePopup::UpdateView() {
  ConverterUpgradePopup::UpdateView();
  const std::optional<int> missingLevel = _tableUpgradeController->GetMissingManagerLevel();
  _blockMessageTableLevelUpRoot->SetActive(missingLevel.has_value());
  if (missingLevel) _blockMessageTableLevelUpLabel->SetText(_blockMessageTableLevelUpLabelFormat, *missingLevel);
}

bool PackingTableConverterUpgradePopup::IsButtonInteractable() const {
  return !_tableUpgradeController->GetMissingManagerLevel() && ConverterUpgradePopup::IsButtonInteractable();
}

}  // namespace Tidewell
