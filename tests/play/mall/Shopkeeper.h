#pragma once
#include <deque>
#include <set>

#include "game/foundation/ids/ActivityTypes.h"
#include "tests/play/Bot.h"
#include "tests/play/mall/MallView.h"

namespace Tidewell {

class BaseShopObject;
class GateOrderController;
struct IConcreteActivityStrategy;
enum class StaffUpgradeType;
class VipCharacter;

// A bot that plays the mall. It buys what it can afford, hires two workers for each shop, and does by hand what the
// staff doesn't. It resolves the special events. It watches no advertisement and buys nothing for real money.
class Shopkeeper : public Bot {
 public:
  // `view` must be up to date at each Play().
  Shopkeeper(Host& host, const MallView& view) : Bot(host), _view(view) {}

  // Call once per frame.
  void Play();
  // The current plan, for diagnosing a failed run.
  std::string Tell() const;
  // Empty until he has won a skin.
  const std::string& ChosenSkin() const { return _chosenSkin; }

  bool ChoosesLastShop = false;  // of those on offer for a plot, instead of the first
  bool Spends = true;            // on anything but fuel
  bool GoesToNextMall = false;
  int WantedStars = 20;  // he fills truck orders until this mall has paid that many
  // He lets the next VIP wait in vain, or the next thief steal for a while, and then removes that type.
  std::set<ActivityTypes> IgnoresOnce;

 private:
  bool Decide() override;

  // ---- Shopkeeper.cpp: popups and money
  bool UsePopup();
  // These remember the buttons to tap, in order, in the popup that they open.
  bool Open(const std::string& button, std::deque<std::string> taps);
  bool Visit(const Component& zone, std::deque<std::string> taps, std::string plan);
  bool TakeRewards();
  bool ChangeSkin();
  bool UpgradePlayer();
  bool Buy();
  bool Hire();
  bool Improve();
  bool CollectMoney(bool isIdle);
  int CheapestPrice() const;
  // The price of the shop's next staff level; nullopt if that can't be bought now, whatever the balance.
  std::optional<int> StaffPrice(const Shop& shop, StaffUpgradeType type) const;

  // ---- ShopkeeperChores.cpp: work by hand
  bool ContinueChore();
  bool Deliver();
  bool TendShops();
  static bool CanServe(const Shop& shop);
  bool FillOrders();
  bool FetchForOrder(const std::string& product, int count);
  // Stands at the object until `isDone`.
  bool DoChore(const Component& place, std::string plan, std::function<bool()> isDone);
  bool Fetch(const BaseShopObject& source, int count);
  const BaseShopObject* FindSource(const std::vector<BaseShopObject*>& sources, const std::string& product) const;
  GateOrderController* GateThatNeeds(const std::string& product) const;

  // ---- ShopkeeperEvents.cpp
  bool AttendToEvent();
  // `event` is null while none runs.
  bool LetsEventPass(const IConcreteActivityStrategy* event);
  bool ServeVip(const VipCharacter& vip);

  struct Chore {
    Weak<const Component> Place;
    std::string Plan;
    std::function<bool()> IsDone;
    double Deadline;
  };

  const MallView& _view;
  std::optional<Chore> _chore;
  std::deque<std::string> _taps;
  Weak<const Component> _zone;  // the popup zone that was entered last
  std::map<const Component*, double> _nextVisit;
  const CurrencyStack* _pile = nullptr;  // only compared
  glm::vec3 _placeAtPile{0};
  double _atPileSince = 0;
  double _nextOwnUpgrade = 0;
  std::string _chosenSkin;
  ActivityTypes _ignoredEvent = ActivityTypes::None;
  double _ignoredSince = 0;
};

}  // namespace Tidewell
