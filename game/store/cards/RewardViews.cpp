/*
 * Fills the views that show rewards, from large cards down to small tiles. InappRewardsListView
 * and BundleRewardsView create the item views from templates, and each item view only copies icons
 * and texts into its widgets. Currencies take their icons from CurrencyViewsConfig and cards
 * theirs from ManagerCardData. A card type that the config does not know is skipped, and so is a
 * view that could not be created. Construct has to run before either container creates items.
 */
#include "game/store/cards/RewardViews.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/util/SceneObjectExtensions.h"
#include "game/mall/config/MallShopsConfig.h"
#include "game/mall/config/ManagerCardsConfig.h"
#include "game/mall/config/OldMallConfigsProviderService.h"
#include "game/mall/stock/StockConfig.h"

namespace Tidewell {
namespace {

// Picks the picture of the place where a manager works. Stock has one icon for all its cards, a
// table is looked up by the concrete card type, and any other owner falls to the default branch
// and is looked up by shop type.
std::string WorkplaceIcon(const StockConfig& stockConfig, const MallShopsConfig& shopsConfig,
                          const ManagerCardData& card) {
  // A missing preview gives an empty icon name instead of a null dereference.
  const auto iconOf = [](const auto* preview) { return preview ? preview->Icon : std::string(); };
  switch (card.CardOwnerType) {
    case CardOwnerType::Stock: return stockConfig.BuyPreviewModel.Icon;
    case CardOwnerType::Table: return iconOf(stockConfig.GetStockTablePreviewDataByCardType(card.ConcreteCardType));
    default: return iconOf(shopsConfig.TryGetShopPreviewByType(card.MatchingShopType));
  }
}

}  // namespace

// ---- large cards

void LootBoxCardItemView::DescribeFields(FieldList<LootBoxCardItemView>& f) {
  FIELD(_root).Required();
  FIELD(_canvasGroup).Required();
  FIELD(_cardIcon).Required();
  FIELD(_shopName).Required();
  FIELD(_shopNameLabel).Required().Tip("the background of the name");
  FIELD(_counter).Required();
}

void LootBoxCardItemView::SetData(const ManagerCardData& viewData, int count) {
  _cardIcon->SetIcon(viewData.ManagerIcon);
  _shopName->SetText(viewData.ShopDisplayName);
  _shopNameLabel->SetColor(viewData.LabelColor);
  // The large card writes a count of 3 as "x3", while the small tiles below write a plain "3".
  _counter->SetText("x{0}", count);
}

void InAppRewardCurrencyItemView::DescribeFields(FieldList<InAppRewardCurrencyItemView>& f) {
  FIELD(_currencyIcon).Required();
  FIELD(_currencyText).Required();
}

// The texts arrive ready for display; the type is only stored and does not influence the look.
void InAppRewardCurrencyItemView::SetData(std::string icon, std::string amountText, ConsumableCurrencyTypes type) {
  _currencyIcon->SetIcon(std::move(icon));
  _currencyText->SetText(std::move(amountText));
  _type = type;
}

void InappRewardsListView::Construct(Container& container, CurrencyViewsConfig& currencyViewsConfig) {
  _container = &container;
  _currencyViewsConfig = &currencyViewsConfig;
}

// Adds the currencies first and then the cards, each in the order of its list. It does not remove
// earlier items, so a second call would append to them.
void InappRewardsListView::Initialize(const ManagerCardsConfig& cardsConfig, const CurrencyRewards& currencyItems,
                                      const CardRewards& cardItems) {
  // Hides the whole block if there is nothing to show. One list with entries is enough to keep it,
  // and nothing here turns the root on again.
  if (currencyItems.empty() && cardItems.empty()) return _rewardsRoot->SetActive(false);
  for (const auto& [type, amount] : currencyItems) {
    auto* view = _currencyItemViewTemplate.Instantiate(*_container, _rewardsRoot.Get());
    if (!view) continue;
    // The amount goes through the configured text format, so its look can change without touching
    // the code.
    view->SetData(_currencyViewsConfig->GetIcon(type), Format(_currencyTextFormat, amount), type);
    _currencyItemViews.emplace_back(view);
  }
  for (const auto& [type, count] : cardItems) {
    const ManagerCardData* card = cardsConfig.GetManagerCardDataByCardType(type);
    // The template is not instantiated for an unknown card, so no blank item is left under the
    // root.
    auto* view = card ? _cardItemViewTemplate.Instantiate(*_container, _rewardsRoot.Get()) : nullptr;
    if (!view) continue;
    view->SetData(*card, count);
    _cardItemViews.emplace_back(view);
  }
}

// ---- small tiles

void BundleResourcesRewardView::DescribeFields(FieldList<BundleResourcesRewardView>& f) {
  FIELD(_icon).Required();
  FIELD(_labelCount).Required();
}

void BundleResourcesRewardView::Initialize(const CurrencyViewsConfig& currencyViewsConfig,
                                           ConsumableCurrencyTypes currencyType, int currencyCount) {
  _icon->SetIcon(currencyViewsConfig.GetIcon(currencyType));
  // The count is written without a prefix or digit grouping: 1500 becomes "1500".
  _labelCount->SetText(std::to_string(currencyCount));
}

void BundleManagerRewardView::DescribeFields(FieldList<BundleManagerRewardView>& f) {
  FIELD(_managerIcon).Required();
  FIELD(_shopIcon).Required();
  FIELD(_labelCount).Required();
}

// Shows two pictures, the manager and the workplace. The workplace icon can be empty if its
// preview is not configured.
void BundleManagerRewardView::Initialize(const StockConfig& stockConfig, const MallShopsConfig& shopsConfig,
                                         const ManagerCardData& cardData, int managersCount) {
  _shopIcon->SetIcon(WorkplaceIcon(stockConfig, shopsConfig, cardData));
  _managerIcon->SetIcon(cardData.ManagerIcon);
  _labelCount->SetText(std::to_string(managersCount));
}

void BundleRewardsView::Construct(Container& container, CurrencyViewsConfig& currencyViewsConfig,
                                  OldMallConfigsProviderService& mallConfigsProvider) {
  _container = &container;
  _currencyViewsConfig = &currencyViewsConfig;
  _mallConfigsProvider = &mallConfigsProvider;
}

// Destroys each child of this object, not just the tiles spawned here, so nothing permanent may be
// placed under it. The Spawn methods only append, so a refill needs this call first.
void BundleRewardsView::Clear() { SceneObjectExtensions::DestroyChildren(Owner()); }

// Adds one tile per call as the last child; two calls with the same currency give two tiles and
// not a sum.
void BundleRewardsView::SpawnCurrencyReward(ConsumableCurrencyTypes currencyType, int amount) {
  if (auto* view = _rewardResourceViewPrefab.Instantiate(*_container, &Owner()))
    view->Initialize(*_currencyViewsConfig, currencyType, amount);
}

// Looks the card up before creating the tile, so an unknown type leaves the row unchanged. The
// configs are read from the provider at each call and not kept.
void BundleRewardsView::SpawnCardReward(BaseCardType cardType, int amount) {
  const ManagerCardData* card = _mallConfigsProvider->ManagerCardsConfig().GetManagerCardDataByCardType(cardType);
  if (auto* view = card ? _rewardManagerViewPrefab.Instantiate(*_container, &Owner()) : nullptr)
    view->Initialize(_mallConfigsProvider->StockConfig(), _mallConfigsProvider->ShopsConfig(), *card, amount);
}

}  // namespace Tidewell
