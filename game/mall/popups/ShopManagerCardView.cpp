/*
 * Draws a manager's card in one of three states: unavailable, with a next level to reach, or at
 * the highest level. The two initializers share ShowCard for the parts that don't change; only the
 * available one stores a manager and subscribes to it. Each change then runs UpdateView, which
 * reads the level and the held cards afresh and hands over to ShowNextLevel or ShowMaxLevel. Since
 * the same objects are reused between states, each path has to switch off what another may have
 * switched on.
 */
#include "game/mall/popups/ShopManagerCardView.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ProgressBar.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/config/PriceOptionViewConfig.h"
#include "game/mall/config/CommonManagersUpgradesConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/managers/ICardManager.h"
#include "game/mall/managers/ManagerCardsStorage.h"

namespace Tidewell {

void ShopManagerCardView::DescribeFields(FieldList<ShopManagerCardView>& f) {
  FIELD(_notificationRoot).Required().Tip("shown while the next level can be bought");
  FIELD(_managerNameLabel).Required();
  FIELD(_managerNameBackground).Required();
  FIELD(_managerLevelLabel).Required();
  FIELD(_managerLevelLabelRoot).Required();
  FIELD(_managerLevelFormat).Tip("{0}: level");
  FIELD(_currencyPriceRoot).Required();
  FIELD(_currencyPriceLabel).Required();
  FIELD(_currencyPriceIcon).Required();
  FIELD(_notEnoughCurrencyLabelColor);
  FIELD(_icon).Required();
  FIELD(_notActiveIconGrey).Range(0, 1).Tip("desaturation of the portrait until the manager is hired");
  FIELD(_collectionCardsProgress).Required();
  FIELD(_cardsPriceAndCountLabel).Required();
  FIELD(_cardsPriceAndCountFormat).Tip("{0}: cards held, {1}: cards needed");
  FIELD(_fullCardsProgressRoot).Required();
  FIELD(_findCardsInShopIndicator).Required();
  FIELD(_sliderBg).Required();
  FIELD(_defaultSliderBgColor);
  FIELD(_notEnoughCardsSliderBgColor);
  FIELD(_maxLabelRoot).Required();
  FIELD(_cardsPriceAndCountOnMaxFormat).Tip("{0}: cards held");
  FIELD(_activeCardsRoot).Required();
  FIELD(_vacantLabelRoot).Required();
  FIELD(_cardsPriceAndCountOnVacantFormat).Tip("{0}: cards held, {1}: cards needed");
  FIELD(_unavailableLabelRoot).Required();
  FIELD(_unavailableAlphaValue).Range(0, 1);
  FIELD(_alphaCardCanvasGroup).Required();
}

void ShopManagerCardView::InitializeAvailable(ICardManager& cardManager, ManagerCardsStorage& managerCardsStorage,
                                              CurrencyStorage& currencyStorage, OnClicked onClickedCallback) {
  _cardManager = &cardManager;
  _managerCardsStorage = &managerCardsStorage;
  _currencyStorage = &currencyStorage;
  _onClickedCallback = std::move(onClickedCallback);
  // Must come before UpdateView, which counts the held cards by the card type that ShowCard
  // stores.
  ShowCard(cardManager.ManagerCardData());
  _updateViewDisposable =
      cardManager.RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) { UpdateView(); });
  UpdateView();
}

// Sets neither a manager nor a callback, so on a fresh tile UpdateView returns at once and clicks
// do nothing.
void ShopManagerCardView::InitializeNotAvailable(const ManagerCardData& managerCardData) {
  ShowCard(managerCardData);
  _icon->SetGrey(_notActiveIconGrey);
  _vacantLabelRoot->SetActive(false);
  SetUnavailable(true);
}

void ShopManagerCardView::ShowCard(const ManagerCardData& card) {
  // Read only the first time, because SetUnavailable overwrites the alpha. If a template at 1 had
  // been dimmed to 0.6, a second reading would take 0.6 for the normal value and the card would
  // stay dim.
  if (!_defaultAlphaCardCanvasGroupValue) _defaultAlphaCardCanvasGroupValue = _alphaCardCanvasGroup->Alpha();
  _cardType = card.BaseCardType;
  _isPartOfStock = card.IsCardPartOfStock();
  _icon->SetIcon(card.ManagerIcon);
  _managerNameLabel->SetText(card.ShopDisplayName);
  _managerNameBackground->SetColor(card.LabelColor);
}

void ShopManagerCardView::UpdateView() {
  if (!_cardManager) return;
  const int level = _cardManager->RxCurrentLevel();
  const int heldCards = _managerCardsStorage->GetCountManagerCards(_cardType);
  const bool hasNextLevel = _cardManager->HasNextLevelUp();
  _icon->SetGrey(level < 1 ? _notActiveIconGrey : 0);
  _managerLevelLabel->SetText(_managerLevelFormat, level);
  // Level 0 means not hired, so its number is hidden unless there is no further level to show.
  _managerLevelLabelRoot->SetActive(level >= 1 || !hasNextLevel);
  _maxLabelRoot->SetActive(!hasNextLevel);
  // The list counts from zero, so the current level is also the index of the next one: level 0
  // reads entry 0, the cost of hiring, and level 2 reads entry 2, the cost of level 3.
  if (hasNextLevel)
    ShowNextLevel(level, heldCards, *_cardManager->ShopManagerLevels().at(level));
  else
    ShowMaxLevel(heldCards);
}

// Hides whatever ShowNextLevel may have left visible, as the card can reach its last level while
// on screen.
void ShopManagerCardView::ShowMaxLevel(int heldCards) {
  SetUnavailable(false);
  _vacantLabelRoot->SetActive(false);
  _currencyPriceRoot->SetActive(false);
  _findCardsInShopIndicator->SetActive(false);
  _cardsPriceAndCountLabel->SetText(_cardsPriceAndCountOnMaxFormat, heldCards);
  _fullCardsProgressRoot->SetActive(true);
  _notificationRoot->SetActive(false);
}

// With 5 cards needed, an unhired manager with 0 cards is unavailable, and one with 3 is vacant
// and shows 3 and 5 without a price. A hired one with 3 cards shows the price, the hint to find
// cards and a bar at 0.6.
void ShopManagerCardView::ShowNextLevel(int level, int heldCards, const ICardManagerUpgradeLevelInfo& next) {
  const int neededCards = next.CardCost();
  const bool isHired = level >= 1, hasEnoughCards = heldCards >= neededCards;
  _sliderBg->SetColor(hasEnoughCards ? _defaultSliderBgColor : _notEnoughCardsSliderBgColor);
  _findCardsInShopIndicator->SetActive(!hasEnoughCards);
  _vacantLabelRoot->SetActive(!isHired && heldCards > 0);
  _currencyPriceRoot->SetActive(isHired);
  SetUnavailable(!isHired && heldCards < 1);
  // SetUnavailable has just hidden the notification and the full progress; going on could show
  // them again.
  if (!isHired && heldCards < 1) return;

  _notificationRoot->SetActive(_cardManager->IsCanLevelUp());
  _fullCardsProgressRoot->SetActive(!isHired || hasEnoughCards);
  _cardsPriceAndCountLabel->SetText(isHired ? _cardsPriceAndCountFormat : _cardsPriceAndCountOnVacantFormat, heldCards,
                                    neededCards);
  if (!isHired) return;
  // Having enough cards gives 1 directly, so 7 of 5 doesn't overfill the bar and a cost of 0 never
  // reaches the division. The cast avoids integer division, which would turn 3 of 5 into 0.
  _collectionCardsProgress->SetValue(hasEnoughCards ? 1 : static_cast<float>(heldCards) / neededCards);
  ShowPrice(next);
}

void ShopManagerCardView::ShowPrice(const ICardManagerUpgradeLevelInfo& next) {
  const bool isAffordable = _currencyStorage->HasEnoughCurrency(next.CurrencyType(), next.CurrencyCost());
  _currencyPriceLabel->SetText(std::to_string(next.CurrencyCost()));
  _currencyPriceLabel->SetColor(isAffordable ? std::nullopt : std::optional(_notEnoughCurrencyLabelColor));
  _currencyPriceIcon->SetIcon(_viewConfig->GetPriceOptionIcon(next.CurrencyType()));
}

void ShopManagerCardView::SetUnavailable(bool isUnavailable) {
  _unavailableLabelRoot->SetActive(isUnavailable);
  _activeCardsRoot->SetActive(!isUnavailable);
  // The saved alpha is dereferenced unchecked, so ShowCard has to run before this.
  _alphaCardCanvasGroup->SetAlpha(isUnavailable ? _unavailableAlphaValue : *_defaultAlphaCardCanvasGroupValue);
  // When the card is available, the full progress and the notification are left to the caller,
  // since they depend on level and cards.
  if (!isUnavailable) return;
  _fullCardsProgressRoot->SetActive(false);
  _notificationRoot->SetActive(false);
}

void ShopManagerCardView::PointerClicked(const PointerEvent&) {
  // Calling an empty std::function would throw, and the callback may be empty.
  if (!_onClickedCallback) return;
  _onClickedCallback(_isPartOfStock ? InappShopCategory::CoinsLootBox : InappShopCategory::LootBox);
}

}  // namespace Tidewell
