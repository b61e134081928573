#pragma once
#include <filesystem>
#include <optional>
#include <set>

#include "tests/play/farm/Ledger.h"

namespace Tidewell {

// Records what happens when on one farm, and keeps its milestones (see Milestones.h) as "farm-N-first-purchase",
// "-half-built", "-fully-built" and "-finished". Times are seconds since the Timeline was created.
class Timeline {
 public:
  // The farm must be open in the ledger's view. The ledger must outlive the Timeline.
  Timeline(const Ledger& ledger, std::filesystem::path dataFolder);

  // Call after each frame. Does nothing once the farm is finished.
  void Watch();

  int FarmNumber() const { return _farmNumber; }
  // True once the reward of every goal is taken.
  bool IsFinished() const { return _isFinished; }
  double Length() const { return _length; }
  // Each of these is Length() if it never happened.
  double FirstMoney() const { return _firstMoney.value_or(_length); }
  double FirstPurchase() const;
  double FirstHelper() const { return _firstHelper.value_or(_length); }
  double MapOpened() const { return _mapOpened.value_or(_length); }
  // When the last building was bought.
  double FullyBuilt() const { return _fullyBuilt.value_or(_length); }
  double LongestTimeWithoutPurchase() const { return LongestGap(Kind::Purchase); }
  // New are the first of each product, the first guest, each place's first worker, the first boost and the map.
  double LongestTimeWithoutNovelty() const { return LongestGap(Kind::Novelty); }
  double LastNovelty() const;
  // One line for each event, followed by the figures above and the ledger's totals.
  std::string Describe() const;

 private:
  enum class Kind { Purchase, Novelty, Milestone };
  struct Event {
    double Time;
    Kind Of;
    std::string What;
    int Earned;  // money earned on this farm so far
  };

  void WatchPurchases();
  void WatchNovelties();
  void WatchMilestones();
  void Add(Kind kind, std::string what);
  // Returns false if `what` has been recorded before.
  bool AddOnce(Kind kind, const std::string& what);
  void ReachMilestone(const std::string& name);
  double LongestGap(Kind kind) const;
  int Earned() const;
  Container& Services() const;

  const Ledger& _ledger;
  const FarmView& _view;
  const std::filesystem::path _dataFolder;
  const double _start;
  const int _farmNumber;
  const int _boostsAtStart;
  std::size_t _seenPurchases;
  double _length = 0, _nextLook = 0;
  bool _isFinished = false;
  std::optional<double> _firstMoney, _firstHelper, _mapOpened, _fullyBuilt;
  std::vector<Event> _events;
  std::set<std::string> _recorded;
  std::string _totals;
};

}  // namespace Tidewell
