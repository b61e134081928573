#pragma once
#include "engine/world/Template.h"
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Tidewell {

class CardManagersDistributor;
class ClickableFlyCurrencyWidget;
class CurrencyStorage;
class DefaultCurrencyWidget;
enum class InappShopCategory;
struct IInappShop;
struct ILockHints;
struct IShopManagersStateListener;
struct ManagerCardData;
struct ManagerCardsConfig;
class ManagerCardsStorage;
class OldMallConfigsProviderService;
class PackingTableManagersListener;
class ShopManagerCardView;
class ShowMeMessageView;
class TabsSwitcher;

// Shows every manager card of the mall, in a tab for the shops and one for the warehouse. A tile leads to the loot
// boxes that hold its card. An instance serves one showing.
class ManagerCardsStoragePopup : public Popup {
 public:
  DECLARE_FIELDS(ManagerCardsStoragePopup);
  void Construct(Container& container, OldMallConfigsProviderService& mallConfigsProvider,
                 CurrencyStorage& currencyStorage, ManagerCardsStorage& managerCardsStorage,
                 IShopManagersStateListener& shopManagersStateListener,
                 PackingTableManagersListener& packingTableManagersListener,
                 CardManagersDistributor& cardManagersDistributor, IInappShop& inappShop, ILockHints& lockHints);

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  enum class Tab { None = 0, Shop = 1, Stock = 2 };

  void Fill(SceneObject& root, const std::vector<ManagerCardData>& cards);
  // Says what opens the store while it is unavailable.
  void OpenStore(InappShopCategory category);
  void OpenTab(Tab tab);
  void UpdateNotifications();
  // Whether the next level of a manager in `cards` can be bought now.
  bool CanAnyManagerLevelUp(const std::vector<ManagerCardData>& cards) const;

  Link<SceneObject> _shopCardsRoot;
  Link<SceneObject> _stockCardsRoot;
  TemplateRef<ShopManagerCardView> _cardTemplate;
  Link<ClickableFlyCurrencyWidget> _gemsAmountDisplay;
  Link<DefaultCurrencyWidget> _goldAmountDisplay;
  Link<DefaultCurrencyWidget> _metaCurrencyAmount;
  Link<TabsSwitcher> _managerCardsTabs;
  Link<SceneObject> _shopTabNotification;
  Link<SceneObject> _stockTabNotification;
  Link<ShowMeMessageView> _hint;

  Container* _container = nullptr;
  const ManagerCardsConfig* _managerCardsConfig = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  ManagerCardsStorage* _managerCardsStorage = nullptr;
  IInappShop* _inAppShopManager = nullptr;
  ILockHints* _lockHints = nullptr;
  CardManagersDistributor* _cardManagersDistributor = nullptr;
  IShopManagersStateListener* _shopManagersStateListener = nullptr;
  PackingTableManagersListener* _packingTableManagersListener = nullptr;
  Tab _currentOpenTab = Tab::None;
  std::vector<Weak<ShopManagerCardView>> _spawnedCards;
};

}  // namespace Tidewell
