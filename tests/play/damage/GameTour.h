#pragma once
#include "engine/host/Host.h"
#include "game/Game.h"

#include <set>

namespace Zolt::Core {
class Panel;
}

namespace Tidewell {

// Exercises as much of a game as it can reach, on the farm or in the mall, and on the map: it stands in every trigger
// zone, taps hexes, presses every button, and shows every popup that is bound. It finds all of these in the scene and
// the containers, so new ones need no change here. It expects nothing to work, because the game's data may be damaged.
class GameTour {
 public:
  explicit GameTour(Host& host) : _host(host) {}

  // `beforeNextFarm` is called when the tour is back from the map, if it gets that far.
  void Run(const std::function<void()>& beforeNextFarm = [] {});

  // Class names of the popups that are bound and were never shown.
  std::set<std::string> MissedPopups() const;
  // The buttons that were pressed in the windows of the local SDKs.
  const std::set<std::string>& PressedWindowButtons() const { return _pressedWindowButtons; }
  bool HasSeenTheMap() const { return _hasSeenTheMap; }

 private:
  // Runs `step`, and ignores the exceptions with which the game rejects damaged data.
  static void Try(const std::function<void()>& step);
  void Wait(double seconds);
  Container* FindModule() const;
  bool WaitForModule();
  bool LeaveModule(const std::string& result);
  void TourModule();
  void UseOutsideServices();
  void PressWindowButton(const std::string& name);
  void VisitZones();
  void TapHexes();
  void OpenMonthlyCard();
  void OpenOffers();
  void OpenOfflineIncome();
  void PressButtons(SceneObject& root, int depth);
  std::vector<Ref<Panel>> ShownPopups();
  void UseShownPopups(int depth);
  void ShowRemainingPopups();

  Host& _host;
  std::set<std::string> _pressedButtons;  // by path
  std::set<std::string> _pressedWindowButtons;
  std::set<std::string> _boundPopups, _shownPopups;
  bool _hasSeenTheMap = false;
};

}  // namespace Tidewell
