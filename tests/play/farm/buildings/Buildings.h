#pragma once
#include <map>
#include "tests/play/farm/FarmView.h"

namespace Tidewell {

// Each kind of building has one source file in this folder, with a Routine for the Farmer and an Account for the
// Ledger. Buildings.cpp lists them.

class Farmer;
struct IGalleryUpgradesConfigData;
class Ledger;

// What the Farmer does at one kind of building. Functions that return bool return true if they gave the Farmer a place
// to stand. A routine outlives the farms, so it must not keep pointers into one.
class Routine {
 public:
  enum class Urgency { Urgent, Regular, Spare };

  explicit Routine(Farmer& farmer);
  virtual ~Routine() = default;

  // True while walking away would waste a step that has begun.
  virtual bool IsInStep() const { return false; }
  // Starts or continues a job of that urgency. The player carries nothing.
  virtual bool Work(Urgency urgency) = 0;
  // How many of the product are worth fetching for these buildings.
  virtual int Demand(const std::string& /*product*/) const { return 0; }
  // Brings the carried product to a building that needs it.
  virtual bool Deliver(const std::string& /*product*/) { return false; }
  // Adds the places to which a clumsy Farmer may run off.
  virtual void ListPlaces(std::vector<const Component*>& /*places*/) const {}

 protected:
  // Fetches water for this routine, pumping first if the storage holds less than `needed`.
  bool FetchWater(int needed);

  Farmer& _farmer;
  const FarmView& _view;
};

using Goods = std::map<std::string, int>;  // count by product id

// Books what happens at one kind of building. Created anew for each farm that opens.
class Account {
 public:
  explicit Account(Ledger& ledger);
  virtual ~Account() = default;

  // Called after each frame.
  virtual void Watch() {}
  // Adds the products inside these buildings, except those in a ProductsStorage or on a watched carrier.
  virtual void CountGoods(Goods& /*goods*/) const {}
  // Null unless the upgrades saved under `galleryId` belong to this kind of building.
  virtual const IGalleryUpgradesConfigData* FindUpgrades(const std::string& /*galleryId*/) const { return nullptr; }

 protected:
  Ledger& _ledger;
  const FarmView& _view;
};

// Products on their way into a building. One that has not arrived in time was lost because its carrier left.
class Deliveries {
 public:
  // The product is for one of these targets, all of which its carrier can reach.
  void Begin(std::vector<const Component*> targets, const std::string& product);
  // Of the deliveries that may be for `target`, the one with the fewest targets has arrived; of several, the most recent.
  void Arrive(const Component& target);
  void BookLosses(Ledger& ledger);

 private:
  struct Delivery {
    std::vector<const Component*> Targets;
    std::string Product;
    double Time;
  };
  std::vector<Delivery> _pending;
};

// In order of preference among jobs of equal urgency.
std::vector<std::unique_ptr<Routine>> MakeRoutines(Farmer& farmer);
std::vector<std::unique_ptr<Account>> MakeAccounts(Ledger& ledger);

struct BuildingKind {
  std::unique_ptr<Routine> (*MakeRoutine)(Farmer&);
  std::unique_ptr<Account> (*MakeAccount)(Ledger&);

  template <class TRoutine, class TAccount>
  static constexpr BuildingKind Of() {
    return {[](Farmer& farmer) -> std::unique_ptr<Routine> { return std::make_unique<TRoutine>(farmer); },
            [](Ledger& ledger) -> std::unique_ptr<Account> { return std::make_unique<TAccount>(ledger); }};
  }
};

}  // namespace Tidewell
