/*
 * Lets a mall play itself while its purchases are recorded and its milestones are kept. PlayUntil
 * refreshes the shared View first, because the ledger, the milestones and the end condition all
 * read it, and then gives the Shopkeeper his turn.
 */
#include "tests/play/mall/AutoplayedMall.h"

#include "framework/core/saves/ProfileService.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "game/goals/GameGoalsController.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"
#include "tests/play/Milestones.h"

namespace Tidewell {

AutoplayedMall::AutoplayedMall(const LaunchOptions& options)
    : PlayedMall(options, {}, MallEvents::On), _dataFolder(options.Data) {
  View.Look(Host.GetWorld());
}

bool AutoplayedMall::PlayUntil(const std::function<bool()>& isOver, double seconds) {
  static const bool tells = std::getenv("QUILLMOOR_VERBOSE");
  std::string plan;
  double nextLook = 0;
  return IdleUntil(
      [&] {
        if (View.Look(Host.GetWorld())) {
          Ledger.Watch();
          if (Time::UnscaledNow() >= nextLook) {
            // Milestones and the end condition are checked at most four times a second of unscaled
            // time. Milestones come first, so that one reached together with the end is still
            // kept.
            nextLook = Time::UnscaledNow() + 0.25;
            KeepMilestones();
            if (isOver()) return true;
          }
        }
        Keeper.Play();
        // Logs only when the plan has changed since the previous turn.
        if (tells && plan != Keeper.Plan()) Log::Info(Keeper.Tell());
        plan = Keeper.Plan();
        return false;
      },
      seconds);
}

int AutoplayedMall::CompletedShops() const {
  const auto& completed = View.Get<OldPlayerProgressProfile>().FullyUpgradedShops;
  return static_cast<int>(std::ranges::count_if(MallSave::ShopsOf(View.MallNumber()),
                                                [&](ShopTypes type) { return completed.Contains(type); }));
}

bool AutoplayedMall::HasTakenAllGoals() const {
  return std::ssize(View.Get<GoalsProfile>().GoalsTakedRewards.Items()) == View.Get<GameGoalsController>().TotalGoals();
}

void AutoplayedMall::KeepMilestones() {
  const int shops = CompletedShops();
  // Exact counts, so that a run that is restarted later does not replace an earlier milestone.
  const char* stage = HasTakenAllGoals() ? "finished"
                      : shops == 9       ? "fully-built"
                      : shops == 5       ? "half-built"
                      : shops == 1       ? "first-shop"
                                         : nullptr;
  if (!stage) return;
  const std::string name = Format("mall-{0}-{1}", View.MallNumber(), stage);
  // Each milestone is kept once in the life of this object, however long its stage lasts.
  if (!_milestones.insert(name).second) return;
  // Otherwise the copy of a mall that was reached in this run has no time from which the player's absence counts.
  View.Get<OfflineMallIncomePlayerActivityRegister>().StartTrackingActivity();
  // The order matters: the profiles must be saved and on disk before the data folder is kept.
  View.Get<ProfilesMediator>().Save();
  View.Get<ProfileService>().WaitForDisk();
  KeepMilestone(name, _dataFolder);
}

// A gap counts only if the purchase that opens it is not before `since`. For purchases at 10, 50
// and 70 and a `since` of 20, the result is 20, not 40. With fewer than two purchases it is 0.
double AutoplayedMall::LongestTimeWithoutPurchase(double since) const {
  double longest = 0;
  const auto& purchases = Ledger.Purchases();
  for (std::size_t i = 1; i < purchases.size(); ++i)
    if (purchases[i - 1].Time >= since) longest = std::max(longest, purchases[i].Time - purchases[i - 1].Time);
  return longest;
}

std::string AutoplayedMall::Timeline() const {
  std::string text;
  for (const MallLedger::Purchase& purchase : Ledger.Purchases()) {
    const int seconds = static_cast<int>(purchase.Time);
    // 125 seconds are shown as "2:05".
    text += Format("{0}:{1:00}  {2} for {3}\n", seconds / 60, seconds % 60, purchase.What, purchase.Price);
  }
  return text;
}

}  // namespace Tidewell
