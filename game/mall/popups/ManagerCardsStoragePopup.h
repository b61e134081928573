#pragma once
#include "engine/world/Template.h"
#include "framework/ui/Popup.h"
#include "game/Game.h"

namespace Engine {
class Label;
}

namespace Tidewell {

namespace Mall {
class LevelDecorator;
}

class CardManagersDistributor;
class ClickableFlyCurrencyWidget;
class CurrencyStorage;
class DefaultCurrencyWidget;
struct GoalsShowMeConfig;
class HighlightObjectShowMeFacade;
struct ICardManager;
struct IInappShop;
enum class InappShopCategory;
struct IShopManagersStateListener;
struct ManagerCardData;
struct ManagerCardsConfig;
class ManagerCardsStorage;
class OldMallConfigsProviderService;
class PackingTableManagersListener;
class ShopManagerCardView;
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
                 CardManagersDistributor& cardManagersDistributor, IInappShop& inappShop,
                 Mall::LevelDecorator& levelDecorator, HighlightObjectShowMeFacade& showMeFacade,
                 GoalsShowMeConfig& showMeConfig);

 protected:
  void Initialize() override;
  void DeInitialize() override;

 private:
  enum class Tab { None = 0, Shop = 1, Stock = 2 };

  void Fill(SceneObject& root, const std::vector<ManagerCardData>& cards);
  // Opens the store. While that is closed, shows the staff door at which the card's manager can be paid.
  void OnCardClicked(const ICardManager& manager, InappShopCategory category);
  // Null if the manager has no open staff door.
  SceneObject* FindStaffDoor(const ICardManager& manager) const;
  void OpenTab(Tab tab);
  void UpdateNotifications();
  // The manager of the first of `cards` whose next level can be bought now; null if there is none.
  const ICardManager* FindReadyManager(const std::vector<ManagerCardData>& cards) const;
  void ShowWhereToHire(const ICardManager* readyManager);

  Link<SceneObject> _shopCardsRoot;
  Link<SceneObject> _stockCardsRoot;
  Link<Label> _note;
  std::string _staffDoorNote;
  std::string _packingTableNote;
  std::string _hire;
  std::string _levelUp;
  TemplateRef<ShopManagerCardView> _cardTemplate;
  Link<ClickableFlyCurrencyWidget> _gemsAmountDisplay;
  Link<DefaultCurrencyWidget> _goldAmountDisplay;
  Link<DefaultCurrencyWidget> _metaCurrencyAmount;
  Link<TabsSwitcher> _managerCardsTabs;
  Link<SceneObject> _shopTabNotification;
  Link<SceneObject> _stockTabNotification;

  Container* _container = nullptr;
  const ManagerCardsConfig* _managerCardsConfig = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  ManagerCardsStorage* _managerCardsStorage = nullptr;
  IInappShop* _inappShop = nullptr;
  CardManagersDistributor* _cardManagersDistributor = nullptr;
  IShopManagersStateListener* _shopManagersStateListener = nullptr;
  PackingTableManagersListener* _packingTableManagersListener = nullptr;
  const Mall::LevelDecorator* _levelDecorator = nullptr;
  HighlightObjectShowMeFacade* _showMeFacade = nullptr;
  const GoalsShowMeConfig* _showMeConfig = nullptr;
  Tab _currentOpenTab = Tab::None;
  std::string _generalNote;
  std::vector<Weak<ShopManagerCardView>> _spawnedCards;
};

}  // namespace Tidewell
