#pragma once
#include "engine/world/Template.h"
#include "game/store/common/Rewards.h"

namespace Engine {
class Box;
class CanvasGroup;
class Image;
class Label;
}  // namespace Engine

// The small views of one reward each, shared by the store and the offers. Their templates are in
// templates/store/rewards.
namespace Tidewell {

struct CurrencyViewsConfig;
struct MallShopsConfig;
struct ManagerCardData;
struct ManagerCardsConfig;
class OldMallConfigsProviderService;
struct StockConfig;

// Manager cards of one kind, as a large card.
class LootBoxCardItemView : public Component {
 public:
  DECLARE_FIELDS(LootBoxCardItemView);
  void SetData(const ManagerCardData& viewData, int count);

  // The part to animate; the view's own object stays where its layout puts it.
  SceneObject& Root() const { return *_root; }
  Engine::CanvasGroup& CanvasGroup() const { return *_canvasGroup; }

 private:
  Link<SceneObject> _root;
  Link<Engine::CanvasGroup> _canvasGroup;
  Link<Image> _cardIcon;
  Link<Label> _shopName;
  Link<Box> _shopNameLabel;
  Link<Label> _counter;
};

// An amount of one currency, as a large card.
class InAppRewardCurrencyItemView : public Component {
 public:
  DECLARE_FIELDS(InAppRewardCurrencyItemView);
  void SetData(std::string icon, std::string amountText, ConsumableCurrencyTypes type);
  ConsumableCurrencyTypes Type() const { return _type; }

 private:
  Link<Image> _currencyIcon;
  Link<Label> _currencyText;
  ConsumableCurrencyTypes _type = ConsumableCurrencyTypes::None;
};

// A list of large reward cards: the currencies, then the manager cards.
class InappRewardsListView : public Component {
 public:
  FIELDS(InappRewardsListView) {
    FIELD(_currencyItemViewTemplate).Required();
    FIELD(_cardItemViewTemplate).Required();
    FIELD(_currencyTextFormat).Tip("{0}: amount");
    FIELD(_rewardsRoot).Required();
  }
  void Construct(Container& container, CurrencyViewsConfig& currencyViewsConfig);
  // Call once. Hides the root if there are no rewards; skips cards that `cardsConfig` lacks.
  void Initialize(const ManagerCardsConfig& cardsConfig, const CurrencyRewards& currencyItems,
                  const CardRewards& cardItems);

  const std::vector<Ref<InAppRewardCurrencyItemView>>& CurrencyItemViews() const { return _currencyItemViews; }
  const std::vector<Ref<LootBoxCardItemView>>& CardItemViews() const { return _cardItemViews; }

 private:
  TemplateRef<InAppRewardCurrencyItemView> _currencyItemViewTemplate;
  TemplateRef<LootBoxCardItemView> _cardItemViewTemplate;
  std::string _currencyTextFormat = "x{0}";
  Link<SceneObject> _rewardsRoot;

  Container* _container = nullptr;
  const CurrencyViewsConfig* _currencyViewsConfig = nullptr;
  std::vector<Ref<InAppRewardCurrencyItemView>> _currencyItemViews;
  std::vector<Ref<LootBoxCardItemView>> _cardItemViews;
};

// An amount of one currency, as a small tile on an offer.
class BundleResourcesRewardView : public Component {
 public:
  DECLARE_FIELDS(BundleResourcesRewardView);
  void Initialize(const CurrencyViewsConfig& currencyViewsConfig, ConsumableCurrencyTypes currencyType,
                  int currencyCount);

 private:
  Link<Image> _icon;
  Link<Label> _labelCount;
};

// Manager cards of one kind, as a small tile on an offer: the portrait, and the shop that the manager runs.
class BundleManagerRewardView : public Component {
 public:
  DECLARE_FIELDS(BundleManagerRewardView);
  void Initialize(const StockConfig& stockConfig, const MallShopsConfig& shopsConfig, const ManagerCardData& cardData,
                  int managersCount);

 private:
  Link<Image> _managerIcon;
  Link<Image> _shopIcon;
  Link<Label> _labelCount;
};

// Fills an object, usually a layout, with the small tiles of an offer's rewards.
class BundleRewardsView : public Component {
 public:
  FIELDS(BundleRewardsView) {
    FIELD(_rewardResourceViewPrefab).Required();
    FIELD(_rewardManagerViewPrefab).Required();
  }
  void Construct(Container& container, CurrencyViewsConfig& currencyViewsConfig,
                 OldMallConfigsProviderService& mallConfigsProvider);

  void Clear();
  void SpawnCurrencyReward(ConsumableCurrencyTypes currencyType, int amount);
  // Adds nothing for a card that the current mall lacks.
  void SpawnCardReward(BaseCardType cardType, int amount);

 private:
  TemplateRef<BundleResourcesRewardView> _rewardResourceViewPrefab;
  TemplateRef<BundleManagerRewardView> _rewardManagerViewPrefab;

  Container* _container = nullptr;
  const CurrencyViewsConfig* _currencyViewsConfig = nullptr;
  const OldMallConfigsProviderService* _mallConfigsProvider = nullptr;
};

}  // namespace Tidewell
