#pragma once
#include "tests/play/Bot.h"
#include "tests/play/farm/FarmView.h"
#include "tests/play/farm/buildings/Buildings.h"

namespace Tidewell {

// A bot that plays the farm. It is greedy: it does the nearest job first and buys whatever it can afford. What it does
// at each kind of building is a Routine in buildings/.
class Farmer : public Bot {
 public:
  explicit Farmer(Host& host) : Bot(host) {}
  // From now on the bot often abandons its job and walks to a random place.
  void BecomeErratic() { _isClumsy = true; }
  // Without it, the bot stays on a finished farm.
  bool GoesToNextFarm = true;

  // Call once per frame.
  void Play();
  // The current plan and the farm's state, for diagnosing a failed run.
  std::string Tell() const;

  // ---- for routines. Those that return bool return true if they chose a place to stand.
  const FarmView& View() const { return _view; }
  // Takes what `routine` wants from the storage, and offers the load to that routine first.
  bool Take(const ProductsStorage& pile, Routine& routine);
  // True if the product is piled up, so that making more of it can wait.
  bool HasPlentyOf(const std::string& product) const;

 private:
  bool Decide() override;
  // Each returns true if it chose a place to stand or a button to tap.
  bool RunOff();
  bool FinishStep();
  bool UseCarriedProducts();
  bool TakeRewards();
  bool Buy();
  bool Upgrade();
  bool CollectMoney();
  bool Work(Routine::Urgency urgency);
  // In an open popup: buys what is affordable, claims rewards, then closes it.
  bool UsePopup();

  bool IsSaving() const;

  FarmView _view;
  std::vector<std::unique_ptr<Routine>> _routines = MakeRoutines(*this);
  Routine* _errand = nullptr;  // the routine for which the carried products were taken
  bool _isClumsy = false;
  double _nextUpgrade = 0;
};

}  // namespace Tidewell
