/*
 * Cleans the rooms of homes without staff and books what guests pay. The account records a guest's
 * price while polling in Watch, and earns it when the reception's queue reports that the guest has
 * left, so a Watch must run between booking and leaving. The income bonus is booked separately,
 * when the money stack is emptied.
 */
#include "engine/core/Rounding.h"
#include "game/characters/npc/VisitorCharacter.h"
#include "game/characters/player/IPlayerStatsInfoProvider.h"
#include "game/farm/hotel/HotelCashBoxInteractObject.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/hotel/HotelGalleryConfig.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/staff/GalleryStaffManager.h"
#include "game/interactive/objects/CurrencyStack.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {
namespace {

using Home = HotelHomeInteractObject;

// Cleans rooms, so that the next guests can check in. The Farmer collects the reception's money like any other.
class HotelRoutine : public Routine {
 public:
  using Routine::Routine;

  bool IsInStep() const override {
    if (_farmer.Plan() != Cleaning || !_home || _farmer.DistanceTo(*_home) > 3) return false;
    return std::ranges::any_of(
        _home->Rooms(), [](auto& room) { return room->RxCurrentState().Get() == HomeRoomModel::State::Cleaning; });
  }

  bool Work(Urgency urgency) override {
    constexpr float Nearby = 12;
    // With no free space left, cleaning becomes regular work. Spare calls take a dirty home in
    // either case.
    const bool isFull = std::ranges::none_of(_view.All<Home>(), [](auto* home) { return home->HasFreeSpace(); });
    for (auto* home : _view.All<Home>()) {
      if (!home->HasDirtyRooms() || HasStaff(*home)) continue;
      // The way to a home may lead away from it first.
      const bool isOnHisWay = _farmer.Plan() == Cleaning && _home.Get() == home;
      // A home 15 away is passed over on an urgent call, unless he is already on his way to it.
      // The first home in the list that passes is taken, not the nearest.
      if (urgency == Urgency::Urgent && !isOnHisWay && _farmer.DistanceTo(*home) > Nearby) continue;
      if (urgency == Urgency::Regular && !isFull) continue;
      // Stored before he sets out, because the next call and IsInStep recognise the home by it.
      _home = home;
      return _farmer.Stand(*home, Cleaning);
    }
    return false;
  }

  void ListPlaces(std::vector<const Component*>& places) const override {
    places.insert(places.end(), _view.All<Home>().begin(), _view.All<Home>().end());
  }

 private:
  static constexpr const char* Cleaning = "cleans";

  // Counts the workers of the whole gallery, so a single one relieves the Farmer of all its homes.
  static bool HasStaff(const Home& home) {
    return home.Owner()
               .GetInParents<HotelGallery>()
               ->Owner()
               .GetInChildren<GalleryStaffManager>()
               ->WorkerSpawnedCount() > 0;
  }

  Weak<Home> _home;
};

// A guest who leaves the reception's queue has paid the price that its home had when it booked.
class HotelAccount : public Account {
 public:
  explicit HotelAccount(Ledger& ledger) : Account(ledger) {
    // Without a hotel both pointers stay null, and Watch returns before it uses them.
    if (_view.All<HotelGallery>().empty()) return;
    _hotel = _view.All<HotelGallery>().front();
    auto& reception = *_hotel->Owner().GetInChildren<HotelCashBoxInteractObject>();
    // The lookup throws for a guest whose price was never recorded. The entry stays until the next
    // Watch erases it.
    _paid =
        reception.RxVisitorsQueue().Removed().Subscribe([this](auto& left) { _ledger.Earn(_prices.at(left.Item)); });
    _queue = &reception.RxVisitorsQueue();
    // The stack saves its raw amount; the player's income bonus is added when it is collected.
    _collected = reception.Owner().GetInChildren<CurrencyStack>()->RxCurrentFinalIncome().Subscribe(
        [this, raw = 0](int shown) mutable {
          // The raw amount is already booked guest by guest, so only the difference is earned
          // here: 101 with a bonus of 0.1 gives 111.1, rounded to 111, and books 10.
          const Decimal bonus = _view.Stats->RxCurrentIncomeBonusPercent();
          if (shown == 0) _ledger.Earn(Round::HalfAwayFromZero(Decimal(raw) * (Decimal(1) + bonus)) - raw);
          // Updated after the booking, which needs the amount from before the stack was emptied.
          raw = *_view.Progress->MoneyStackProgress.Find(HotelGallery::PROGRESS_ID);
        });
  }

  void Watch() override {
    if (!_hotel) return;
    for (auto* guest : _hotel->Visitors()) _ledger.WatchCarrier(*guest);
    std::erase_if(_prices, [this](auto& price) { return !_queue->Contains(price.first); });
    // A guest who is already listed keeps the first price, even if the home's price changes while
    // the guest queues.
    for (auto* home : _hotel->GetPurchasedHomes())
      for (auto& room : home->Rooms())
        if (auto* guest = room->CurrentVisitor(); _queue->Contains(guest))
          _prices.try_emplace(guest, home->CurrentPricePerRoomForVisitor());
  }

  // The gallery and its homes have separate upgrades; an id that is neither gives null.
  const IGalleryUpgradesConfigData* FindUpgrades(const std::string& galleryId) const override {
    const HotelGalleryConfig& config = _view.Configs->HotelGalleryConfig();
    if (galleryId == HotelGallery::PROGRESS_ID) return &config.UpgradesConfigData;
    const HotelHomeConfigData* home = config.FindHome(galleryId);
    return home ? &home->UpgradesConfigData : nullptr;
  }

 private:
  HotelGallery* _hotel = nullptr;
  const ReactiveList<VisitorCharacter*>* _queue = nullptr;
  std::map<VisitorCharacter*, int> _prices;  // of the guests who have booked and not yet paid
  Subscription _paid, _collected;
};

}  // namespace

extern const BuildingKind HotelKind = BuildingKind::Of<HotelRoutine, HotelAccount>();

}  // namespace Tidewell
