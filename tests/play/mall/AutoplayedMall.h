#pragma once
#include "tests/play/mall/MallLedger.h"
#include "tests/play/mall/PlayedMall.h"
#include "tests/play/mall/Shopkeeper.h"

namespace Tidewell {

// A PlayedMall that is played by a Shopkeeper and checked by a MallLedger. It keeps milestones (see Milestones.h) as
// "mall-N-first-shop", "-half-built", "-fully-built" and "-finished".
class AutoplayedMall : public PlayedMall {
 public:
  explicit AutoplayedMall(const LaunchOptions& options);

  // Plays until `isOver` or for at most `seconds`. Returns false on time-out.
  bool PlayUntil(const std::function<bool()>& isOver, double seconds);

  int CompletedShops() const;
  bool HasTakenAllGoals() const;
  // Seconds, between the purchases made since that time.
  double LongestTimeWithoutPurchase(double since = 0) const;
  // One line for each purchase.
  std::string Timeline() const;

  MallView View;
  Shopkeeper Keeper{Host, View};
  MallLedger Ledger{View};

 private:
  void KeepMilestones();

  std::string _dataFolder;
  std::set<std::string> _milestones;
};

}  // namespace Tidewell
