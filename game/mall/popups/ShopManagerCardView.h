/*
 * Declares a clickable manager card that either follows a live manager or shows fixed card data.
 * Construct supplies the view config, then one of the two initializers picks the mode; the manager
 * pointer and the callback stay empty in the fixed mode, and the code tests them instead of
 * keeping a separate flag. The linked fields come from the template, while the members after them
 * hold the state of this showing.
 */
#pragma once
#include "engine/input/PointerHandlers.h"
#include "game/economy/currency/IInappShop.h"
#include "game/foundation/ids/CardTypes.h"

namespace Engine {
class Box;
class CanvasGroup;
class Image;
class Label;
class ProgressBar;
}  // namespace Engine

namespace Tidewell {

class CurrencyStorage;
struct ICardManager;
struct ICardManagerUpgradeLevelInfo;
struct ManagerCardData;
class ManagerCardsStorage;
struct PriceOptionViewConfig;

// A manager's tile: portrait, level, the cards collected towards the next level and its price. The template is
// templates/mall/ui/ManagerCard.
class ShopManagerCardView : public Component, public IClickHandler {
 public:
  // Gets the store category whose loot boxes hold this card.
  using OnClicked = std::function<void(InappShopCategory)>;

  DECLARE_FIELDS(ShopManagerCardView);
  void Construct(PriceOptionViewConfig& viewConfig) { _viewConfig = &viewConfig; }

  // Follows the manager until Dispose. `onClickedCallback` may be empty.
  void InitializeAvailable(ICardManager& cardManager, ManagerCardsStorage& managerCardsStorage,
                           CurrencyStorage& currencyStorage, OnClicked onClickedCallback);
  // For a card whose shop is not built: dimmed, and not clickable.
  void InitializeNotAvailable(const ManagerCardData& managerCardData);
  // Can be called at any time after initialization; without a manager it does nothing.
  void UpdateView();
  // Ends only the subscription. The last state stays on screen, and the manager and callback are
  // kept, so clicks still go through.
  void Dispose() { _updateViewDisposable.Dispose(); }

  // The subscription's handler captures this, so it must not outlive the component.
  void Destroyed() override { Dispose(); }
  void PointerClicked(const PointerEvent& event) override;

 private:
  void ShowCard(const ManagerCardData& card);
  void ShowMaxLevel(int heldCards);
  void ShowNextLevel(int level, int heldCards, const ICardManagerUpgradeLevelInfo& next);
  void ShowPrice(const ICardManagerUpgradeLevelInfo& next);
  void SetUnavailable(bool isUnavailable);

  Link<SceneObject> _notificationRoot;
  Link<Label> _managerNameLabel;
  Link<Box> _managerNameBackground;
  Link<Label> _managerLevelLabel;
  Link<SceneObject> _managerLevelLabelRoot;
  std::string _managerLevelFormat = "Lvl. {0}";
  Link<SceneObject> _currencyPriceRoot;
  Link<Label> _currencyPriceLabel;
  Link<Image> _currencyPriceIcon;
  Color _notEnoughCurrencyLabelColor;
  Link<Image> _icon;
  // Applied below level 1; a hired manager's portrait gets 0 instead.
  float _notActiveIconGrey = 1;
  Link<ProgressBar> _collectionCardsProgress;
  Link<Label> _cardsPriceAndCountLabel;
  std::string _cardsPriceAndCountFormat = "{0}/{1}";
  Link<SceneObject> _fullCardsProgressRoot;
  Link<SceneObject> _findCardsInShopIndicator;
  Link<Box> _sliderBg;
  Color _defaultSliderBgColor;
  Color _notEnoughCardsSliderBgColor;
  Link<SceneObject> _maxLabelRoot;
  std::string _cardsPriceAndCountOnMaxFormat = "{0}";
  Link<SceneObject> _activeCardsRoot;
  Link<SceneObject> _vacantLabelRoot;
  std::string _cardsPriceAndCountOnVacantFormat = "{0}/{1}";
  Link<SceneObject> _unavailableLabelRoot;
  float _unavailableAlphaValue = 0.6f;
  Link<CanvasGroup> _alphaCardCanvasGroup;

  // Set by Construct alone and used unchecked when a price is drawn, so Construct must precede
  // InitializeAvailable.
  const PriceOptionViewConfig* _viewConfig = nullptr;
  // Null marks a card without a manager. Like the two storages below, it is not owned and must
  // stay valid while updates can arrive.
  ICardManager* _cardManager = nullptr;
  BaseCardType _cardType = BaseCardType::None;
  ManagerCardsStorage* _managerCardsStorage = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  OnClicked _onClickedCallback;
  Subscription _updateViewDisposable;
  // The template's own alpha, empty until the first ShowCard.
  std::optional<float> _defaultAlphaCardCanvasGroupValue;
  // Decides which store category a click reports.
  bool _isPartOfStock = false;
};

}  // namespace Tidewell
