/*
 * Drives the upgrade popups of map hexes. The base class owns the common flow: a click plays its
 * effects, asks the subclass to upgrade and then redraws everything from the controller.
 * Subclasses supply the controller through LevelState() and add their own texts in
 * UpdateDetails(), which also decides the price and whether the button is shown. A controller has
 * to be set before the popup is initialized, because the first redraw happens there.
 */
#include "game/metamap/ui/HexUpgradePopups.h"

#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/Panel.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/util/CashStringExtension.h"
#include "game/metamap/hexes/BaseUpgradableHex.h"
#include "game/metamap/hexes/IHexLevelStateProvider.h"
#include "game/metamap/hexes/StockHexUpgradeController.h"
#include "game/metamap/production/CurrenciesProducerHexUpgradeController.h"
#include "game/ui/popups/LevelLadderView.h"

namespace Tidewell {

void BaseHexUpgradePopup::DescribeFields(FieldList<BaseHexUpgradePopup>& f) {
  f.Base<Panel>();
  FIELD(_hexIcon).Required();
  FIELD(_upgradeTitle).Required();
  FIELD(_upgradeTitleTexFormat);
  FIELD(_upgradeButton).Required();
  FIELD(_upgradeCostText).Required();
  FIELD(_cannotUpgradeCostColor);
  FIELD(_shopRangeStars).Tip("one for each level range");
  FIELD(_upgradeAnimation).Tip("played on the icon");
}

void BaseHexUpgradePopup::SetPreview(const UpgradableHexPreviewData& previewData) {
  _upgradeTitle->SetText(_upgradeTitleTexFormat, previewData.Title);
  _hexIcon->SetIcon(previewData.Icon);
}

void BaseHexUpgradePopup::Initialize() {
  PopupBase::Initialize();
  Disposers() += _upgradeButton->Clicked().Subscribe([this] { OnUpgradeClicked(); });
  // The first fill, before any click. It already goes through LevelState(), which dereferences the
  // controller.
  UpdateView();
}

void BaseHexUpgradePopup::OnUpgradeClicked() {
  _audioService->PlaySound(UiSounds::ButtonUpgrade);
  _upgradeAnimation.Play(_hexIcon->Owner());
  // The outcome isn't checked here. The redraw below reads the controller again, so the popup
  // shows the state that resulted, whether or not a level was gained.
  Upgrade();
  UpdateView();
}

void BaseHexUpgradePopup::UpdateView() {
  ShowRangeStars(_shopRangeStars, LevelState().CurrentRangeIndex());
  const bool canUpgrade = LevelState().RxCanUpgrade();
  _upgradeButton->SetInteractable(canUpgrade);
  // nullopt sets no colour of the popup's own. It is passed on each redraw, so a red or waiting
  // colour from an earlier state doesn't stay.
  _upgradeCostText->SetColor(canUpgrade ? std::nullopt : std::optional(_cannotUpgradeCostColor));
  // Last on purpose: a subclass may replace the price colour set above, and would be overwritten
  // if it ran earlier.
  UpdateDetails();
}

// Hiding the button is separate from disabling it: a price that can't be paid stays visible on a
// disabled button, while a missing price removes the button.
void BaseHexUpgradePopup::ShowUpgradeCost(std::optional<int> cost) {
  _upgradeButton->Owner().SetActive(cost.has_value());
  if (cost) _upgradeCostText->SetText(CashStringExtension::ToStringAsFormattedView(*cost));
}

void BaseHexUpgradePopup::SetUpgradeCostColor(Color color) { _upgradeCostText->SetColor(color); }

void CoinsProducerHexUpgradePopup::DescribeFields(FieldList<CoinsProducerHexUpgradePopup>& f) {
  f.Base<BaseHexUpgradePopup>();
  FIELD(_currentCapacityLimitText).Required();
  FIELD(_currentCapacityLimitTextFormat);
  FIELD(_currentCoinsProductionText).Required();
  FIELD(_currentCoinsProductionTextFormat);
  FIELD(_nextUpgradeValueText).Required();
  FIELD(_nextUpgradeCapacityTextFormat).Tip("used if the key level is next");
  FIELD(_nextUpgradeCoinsProductionTextFormat);
  FIELD(_keyLevelCapacityText).Required();
  FIELD(_keyLevelCapacityTextFormat);
  FIELD(_levelLadder).Required();
  FIELD(_upgradeCondition).Required();
  FIELD(_upgradeConditionText).Required();
  FIELD(_waitingCostColor).Tip("while the level waits for its condition");
}

void CoinsProducerHexUpgradePopup::SetData(const UpgradableHexPreviewData& previewData,
                                           Ref<CurrenciesProducerHexUpgradeController> upgradeController) {
  SetPreview(previewData);
  _upgradeController = std::move(upgradeController);
}

// The controller is itself the level provider, so the stars and the button state come from the
// same object as the details.
const IHexLevelStateProvider& CoinsProducerHexUpgradePopup::LevelState() const { return *_upgradeController; }

void CoinsProducerHexUpgradePopup::Upgrade() { _upgradeController->UpgradeToNextLevel(); }

void CoinsProducerHexUpgradePopup::UpdateDetails() {
  const CurrenciesProducerHexUpgradeState& state = _upgradeController->State();
  _currentCapacityLimitText->SetText(_currentCapacityLimitTextFormat, state.CurrentCapacityLimit);
  _currentCoinsProductionText->SetText(_currentCoinsProductionTextFormat, state.CurrentCoinsProduction);
  // Set before the early return below, so the condition block is updated at the maximum level as
  // well.
  _upgradeCondition->SetActive(!_upgradeController->UpgradeConditionCompleted());
  // Without a next level there is no price or gain to show, so only the ladder is switched to its
  // maximum state and the button is hidden.
  if (state.IsMaxLevelReached) {
    _levelLadder->ShowMaximum(state.CurrentRangeMaxLevel);
    return ShowUpgradeCost(std::nullopt);
  }
  _levelLadder->ShowInProgress(state.CurrentRangeMinLevel, state.CurrentRangeLevelNumber, state.CurrentRangeMaxLevel);
  // The step before a key level advertises capacity instead of production. If the key level adds
  // 50 capacity, this label shows 50 in the capacity format; on other steps it shows
  // NextCoinsProductionAdd.
  if (state.IsKeyLevelNext)
    _nextUpgradeValueText->SetText(_nextUpgradeCapacityTextFormat, state.KeyLevelCoinsCapacityLimitAdd);
  else
    _nextUpgradeValueText->SetText(_nextUpgradeCoinsProductionTextFormat, state.NextCoinsProductionAdd);
  // Shown on each step below the maximum, not just the one before the key level, so the player
  // sees what the current range leads to.
  _keyLevelCapacityText->SetText(_keyLevelCapacityTextFormat, state.KeyLevelCoinsCapacityLimitAdd);
  _upgradeConditionText->SetText(state.ConditionDescription);
  // A red price would say that it can't be paid.
  if (!_upgradeController->UpgradeConditionCompleted()) SetUpgradeCostColor(_waitingCostColor);
  ShowUpgradeCost(state.UpgradeCost);
}

void StockHexUpgradePopup::DescribeFields(FieldList<StockHexUpgradePopup>& f) {
  f.Base<BaseHexUpgradePopup>();
  FIELD(_levelText).Required();
  FIELD(_levelTextFormat);
  FIELD(_maxStateObject).Required();
}

void StockHexUpgradePopup::SetData(const UpgradableHexPreviewData& previewData,
                                   Ref<StockHexUpgradeController> upgradeController) {
  SetPreview(previewData);
  _upgradeController = std::move(upgradeController);
}

const IHexLevelStateProvider& StockHexUpgradePopup::LevelState() const { return *_upgradeController; }

// The same click path as for producers, but the purchase is an attempt that the controller may
// turn down.
void StockHexUpgradePopup::Upgrade() { _upgradeController->TryBuyUpgrade(); }

void StockHexUpgradePopup::UpdateDetails() {
  const bool isMaximum = _upgradeController->IsMaxLevelReached();
  // The level shown for a stock hex is its range index, the same number that lights the stars.
  _levelText->SetText(_levelTextFormat, _upgradeController->CurrentRangeIndex());
  _maxStateObject->SetActive(isMaximum);
  // The conditional evaluates one branch only, so UpgradeCost() isn't asked for at the maximum
  // level.
  ShowUpgradeCost(isMaximum ? std::nullopt : std::optional(_upgradeController->UpgradeCost()));
}

}  // namespace Tidewell
