#include "game/mall/popups/ManagerViews.h"

#include <ranges>

#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "framework/services/audio/AudioService.h"
#include "framework/ui/Panel.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/economy/currency/IInappShop.h"
#include "game/foundation/bridges/FeedbackSounds.h"
#include "game/foundation/bridges/SoundKeys.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/goals/showme/ShowMeMessageView.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/converters/ConverterConfigs.h"
#include "game/mall/converters/PackingTableManager.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/mall/managers/ShopManager.h"
#include "game/mall/popups/ShopManagerCardView.h"
#include "game/mall/stock/CurrencyShowMeManager.h"
#include "game/ui/animation/LevelUpEffect.h"
#include "game/ui/hud/ILockHints.h"

namespace Tidewell {

namespace {

// The number of the first converter level after the first `rangesCount` ranges.
int FirstLevelAfter(const std::vector<ProductsConverterRangeConfigData>& ranges, std::ptrdiff_t rangesCount) {
  int level = 1;
  for (const auto& range : ranges | std::views::take(std::max<std::ptrdiff_t>(rangesCount, 0)))
    level += range.TotalLevelsCount();
  return level;
}

}  // namespace

void BaseManagerView::DescribeFields(FieldList<BaseManagerView>& f) {
  FIELD(_viewConfig).Required();
  FIELD(_levelUpButton).Required();
  FIELD(_levelUpButtonBackground).Required();
  FIELD(_levelUpButtonIcon).Required();
  FIELD(_maxUpgradeViewRoot).Required();
  FIELD(_nextProfitObjects).Tip("shown while the hired manager has a next level");
  FIELD(_currencyPriceLabel).Required();
  FIELD(_priceDefaultColor);
  FIELD(_insufficientCurrencyColor);
  FIELD(_unlockButton).Required();
  FIELD(_unlockButtonBackground).Required();
  FIELD(_disabledButtonStyle).Required();
  FIELD(_needCardToUnlockMessageRoot).Required().Tip("says what is missing to hire the manager");
  FIELD(_missingCardsRoot).Required().Tip("its part about cards");
  FIELD(_missingCurrencyRoot).Required();
  FIELD(_unlockCardsPriceLabel).Required();
  FIELD(_unlockCurrencyPriceLabel).Required();
  FIELD(_unlockButtonIcon).Required();
  FIELD(_shopManagerCardView).Required();
  FIELD(_levelUpEffect).Required();
  FIELD(_hint).Required();
}

void BaseManagerView::Construct(ManagerCardsStorage& managerCardsStorage, CurrencyStorage& currencyStorage,
                                CurrencyShowMeManager& showMeManager, IInappShop& inappShop, AudioService& audioService,
                                ILockHints& lockHints) {
  _managerCardsStorage = &managerCardsStorage;
  _currencyStorage = &currencyStorage;
  _showMeManager = &showMeManager;
  _inappShop = &inappShop;
  _audioService = &audioService;
  _lockHints = &lockHints;
}

void BaseManagerView::Bind(BaseCardManager& manager, Panel& popup) {
  _manager = &manager;
  _popup = &popup;
  _unlockButtonNormalStyle = _unlockButtonBackground->Style();
  _subscriptions += manager.RxChangedParametersAffectedOnUpgrade().Subscribe([this](ICardManager*) { UpdateView(); });
  _shopManagerCardView->InitializeAvailable(manager, *_managerCardsStorage, *_currencyStorage,
                                            [this](InappShopCategory category) { OnManagerCardViewClicked(category); });
  UpdateView();
  _subscriptions += _levelUpButton->Clicked().Subscribe([this] { ClickOnLevelUp(); });
  _subscriptions += _unlockButton->Clicked().Subscribe([this] { ClickOnLevelUp(); });
}

void BaseManagerView::Dispose() {
  _shopManagerCardView->Dispose();
  _subscriptions.Clear();
}

void BaseManagerView::UpdateView() {
  const bool isHired = _manager->CurrentLevel() > 0;
  const bool hasNextLevel = _manager->HasNextLevelUp();
  const bool canLevelUp = _manager->IsCanLevelUp();
  _unlockButton->Owner().SetActive(!isHired);
  _levelUpButton->Owner().SetActive(isHired && hasNextLevel);
  for (const auto& object : _nextProfitObjects) object->SetActive(isHired && hasNextLevel);
  _maxUpgradeViewRoot->SetActive(!hasNextLevel);
  _needCardToUnlockMessageRoot->SetActive(!isHired && !canLevelUp);
  _unlockButtonBackground->SetStyle(canLevelUp ? _unlockButtonNormalStyle : _disabledButtonStyle);
  _levelUpEffect->ShowLevel(_manager->CurrentLevel());
  UpdateDescription();
  ShowPrice(canLevelUp);
}

void BaseManagerView::ShowPrice(bool canLevelUp) {
  const auto price = _manager->TryGetUpgradePrice();
  if (!price) return;
  const bool isShort = !_currencyStorage->HasEnoughCurrency(price->CurrencyType, price->CurrencyCost);
  const bool hasCards = _managerCardsStorage->HasEnoughCards(_manager->CardType(), price->CardCost);
  _missingCardsRoot->SetActive(!hasCards);
  _missingCurrencyRoot->SetActive(isShort);
  const auto show = [this](Label& label, int cost, bool isMarked) {
    label.SetText("{0}", cost);
    label.SetColor(isMarked ? _insufficientCurrencyColor : _priceDefaultColor);
  };
  show(*_unlockCardsPriceLabel, price->CardCost, !hasCards);
  for (auto* label : {&_currencyPriceLabel, &_unlockCurrencyPriceLabel})
    show(**label, price->CurrencyCost, isShort && IsShortageMarked(price->CurrencyType));
  for (auto* icon : {&_levelUpButtonIcon, &_unlockButtonIcon})
    (*icon)->SetIcon(_viewConfig->GetPriceOptionIcon(price->CurrencyType));
  _levelUpButtonBackground->SetStyle(canLevelUp ? _viewConfig->GetPriceOptionBackground(price->CurrencyType)
                                                : _disabledButtonStyle);
}

void BaseManagerView::ClickOnLevelUp() {
  if (_manager->TryBuyLevelUp()) {
    _audioService->PlaySound(UiSounds::ButtonUpgrade);
    return OnLevelBought();
  }
  const auto price = _manager->TryGetUpgradePrice();
  if (!price) return;
  const bool hasCurrency = _currencyStorage->HasEnoughCurrency(price->CurrencyType, price->CurrencyCost);
  const bool hasCards = _managerCardsStorage->HasEnoughCards(_manager->CardType(), price->CardCost);
  if (!LeadToWhatIsMissing(hasCurrency ? ConsumableCurrencyTypes::None : price->CurrencyType, !hasCards)) ShowRefusal();
}

void BaseManagerView::OnManagerCardViewClicked(InappShopCategory category) {
  if (!OpenStore(category)) ShowRefusal();
}

// The card shows the cards held and the price.
void BaseManagerView::ShowRefusal() {
  _audioService->PlaySound(FeedbackSounds::Locked);
  _refusal.Complete();
  _refusal = Tween::PunchScale(_shopManagerCardView->Owner(), glm::vec3(0.12f, 0.12f, 0), 0.4f, 4);
  if (!_inappShop->RxCanShowShopButton())
    _hint->ShowMessage(_lockHints->GetHint(_inappShop->ActivationCondition()), *Owner().Get<RectTransform>());
}

bool BaseManagerView::OpenStore(InappShopCategory category) {
  _inappShop->OpenShop(category);
  return _inappShop->RxCanShowShopButton();
}

bool BaseManagerView::OpenStoreAtCards() {
  _inappShop->OpenShopByCardTask(_manager->ManagerCardData().IsCardPartOfStock());
  return _inappShop->RxCanShowShopButton();
}

void BaseManagerView::ShowMetaCurrencySource() {
  _popup->Hide();
  _showMeManager->Show(ConsumableCurrencyTypes::Meta).Forget();
}

// ---- a shop's manager

void ShopManagerView::DescribeFields(FieldList<ShopManagerView>& f) {
  f.Base<BaseManagerView>();
  FIELD(_currentProfitLabel).Required();
  FIELD(_currentProfitFormat).Tip("{0}: percent");
  FIELD(_currentProfitWhenNotAssignCardFormat).Tip("{0}: percent at the first level");
  FIELD(_nextProfitLabel).Required();
  FIELD(_nextProfitFormat).Tip("{0}: percent at the next level");
}

void ShopManagerView::Initialize(ShopManager& shopManager, Panel& popup) {
  _shopManager = &shopManager;
  Bind(shopManager, popup);
}

void ShopManagerView::UpdateDescription() {
  const float next = _shopManager->GetNextPercentProfit();
  _currentProfitLabel->SetText(_shopManager->CurrentLevel() > 0
                                   ? Format(_currentProfitFormat, _shopManager->CurrentPercentProfit())
                                   : Format(_currentProfitWhenNotAssignCardFormat, next));
  _nextProfitLabel->SetText(_nextProfitFormat, next);
}

bool ShopManagerView::IsShortageMarked(ConsumableCurrencyTypes currency) const {
  return currency == ConsumableCurrencyTypes::Crystals || currency == ConsumableCurrencyTypes::Meta;
}

bool ShopManagerView::LeadToWhatIsMissing(ConsumableCurrencyTypes shortCurrency, bool areCardsShort) {
  switch (shortCurrency) {
    case ConsumableCurrencyTypes::None: return areCardsShort && OpenStoreAtCards();
    case ConsumableCurrencyTypes::Crystals: return OpenStore(InappShopCategory::Crystals);
    case ConsumableCurrencyTypes::Meta: ShowMetaCurrencySource(); return true;
    default: return false;
  }
}

void ShopManagerView::OnLevelBought() { _profilesMediator->Save(); }

// ---- a packing table's manager

void TableManagerView::DescribeFields(FieldList<TableManagerView>& f) {
  f.Base<BaseManagerView>();
  FIELD(_titleAvailableTableRoot).Required().Tip("shown once the manager is hired");
  FIELD(_currentStartAvailableLevelLabel).Required();
  FIELD(_nextAvailableLevelLabel).Required();
  FIELD(_nextAvailableLevelLabelRoot).Required();
}

void TableManagerView::Initialize(PackingTableManager& packingTableManager,
                                  const PackingTableConverterUpgradesConfig& upgradesConfig, Panel& upgradePopup) {
  _packingTableManager = &packingTableManager;
  _upgradesConfig = &upgradesConfig;
  Bind(packingTableManager, upgradePopup);
}

void TableManagerView::UpdateDescriptionUnlockingLabel() {
  const int level = _packingTableManager->CurrentLevel();
  _titleAvailableTableRoot->SetActive(level > 0);
  if (level < 1) return;

  const auto& ranges = _upgradesConfig->LevelsRanges();
  const auto& blocks = _upgradesConfig->BlockLevelRangesByPackingTableManagerLevel;
  const bool hasNext = level <= std::ssize(blocks) && _packingTableManager->HasNextLevelUp();
  _nextAvailableLevelLabelRoot->SetActive(hasNext);
  if (!hasNext) return _currentStartAvailableLevelLabel->SetText("{0}", FirstLevelAfter(ranges, std::ssize(ranges)));
  const int rangeNumber = blocks[level - 1];
  _currentStartAvailableLevelLabel->SetText("{0}", FirstLevelAfter(ranges, rangeNumber - 1));
  _nextAvailableLevelLabel->SetText("{0}", FirstLevelAfter(ranges, rangeNumber));
}

bool TableManagerView::IsShortageMarked(ConsumableCurrencyTypes currency) const {
  return currency == ConsumableCurrencyTypes::Meta;
}

bool TableManagerView::LeadToWhatIsMissing(ConsumableCurrencyTypes shortCurrency, bool areCardsShort) {
  if (shortCurrency != ConsumableCurrencyTypes::Meta) return areCardsShort && OpenStoreAtCards();
  ShowMetaCurrencySource();
  return true;
}

}  // namespace Tidewell
