#pragma once
#include "engine/ui/widgets/Joystick.h"
#include "game/characters/triggers/PlayerIntent.h"

namespace Tidewell {

// Decides which one of the triggers around the player counts when he stops. PlayerIntent says which one he means most;
// of several, it is the one nearest to his figure. What lies behind a wall or fence doesn't count.
//
// At work, its visit begins at once; at goods, prices and windows, once the stop has lasted for SecondsUntilVisit().
// That time begins anew when a window that he looked at closes.
//
// The visit lasts until he no longer touches the trigger, or stops again where another one wins. If he has gone a step,
// another stop at the same trigger begins a new visit where he has nothing to do, and at prices and windows, but not at
// IsWindowOfLittleUse().
//
// While he stands, another trigger takes over in these cases:
// - None counts, and one appears, gets work or is marked by a tutorial. If it lost when he stopped, only the mark
//   helps. If he has bought something or worked in this stop, a new window doesn't count, nor a new price whose middle
//   he misses.
// - The object where he works has nothing left for his hands. Then it is one that he MayTurnTo().
// - A tutorial has marked work or goods since he stopped, and the visited trigger isn't at that place.
// - He is at a window that has closed. Then it is any work that he means.
// - He has been shown it. See VisitAgain().
class PlayerZoneSelector : public Component {
 public:
  void Construct(TutorialPlayStateProxy& tutorial, Joystick* joystick) {
    _tutorial = &tutorial;
    _joystick = joystick;
  }
  void LateUpdate();

  // Called by the triggers when the player begins and ceases to touch them.
  void Add(CancellablePlayerTrigger& trigger);
  void Remove(const CancellablePlayerTrigger& trigger);

  bool IsBesideVisited() const { return Intent().IsBesideVisited(); }
  bool IsTutorialAtVisited() const { return _stop.Visited && Intent().IsMarkedByTutorial(*_stop.Visited); }
  bool DoesTutorialForbidVisited() const { return _stop.Visited && Intent().IsUnwantedByTutorial(*_stop.Visited); }

  bool CarriesWhatTutorialWants() const { return Intent().CarriesWhatTutorialWants(); }

  // Call it while there is nothing to do at the visited trigger. Chooses another one that he MayTurnTo(), and returns
  // whether there was one. Its visit begins once the stop has lasted SecondsUntilVisit().
  bool TurnToOtherWork(bool onlyWhereLed = false);

  // Call it when he has been shown a place. If he stands at the trigger there, another visit of it begins once he has
  // stayed for SecondsUntilVisit(), unless he is at work there.
  void VisitAgain(glm::vec3 place);

 private:
  struct Touched {
    Weak<CancellablePlayerTrigger> Trigger;
    bool HasLost = false;      // to another one when the player stopped
    bool HasAppeared = false;  // since then
  };
  PlayerFigure Figure() const;
  PlayerIntent Intent() const { return {Owner(), *_tutorial, _stop}; }
  bool TakesGoodsAt(const CancellablePlayerTrigger& trigger) const;
  // Whether it has appeared with something that he bought in this stop. It then waits for another stop.
  bool IsWindowOfPurchase(const Touched& touched) const;
  CancellablePlayerTrigger* FindMostMeant(bool isNewStop) const;
  void BeginStop();
  void Choose(bool isNewStop);
  void SetNext(CancellablePlayerTrigger* trigger, bool yieldsToVisited = false);
  void StartVisit();
  void EndVisit();

  TutorialPlayStateProxy* _tutorial = nullptr;
  Weak<Joystick> _joystick;
  std::vector<Touched> _touched;
  bool _isStanding = false;
  PlayerStop _stop;
  double _stopTime = 0;
  glm::vec3 _stopPlace{0};
  std::optional<glm::vec3> _markedAtStop;  // by the tutorial
  glm::vec3 _visitPlace{0};
  bool _hasSeenWindow = false;  // in this visit

  Weak<CancellablePlayerTrigger> _next;  // chosen, but the stop may still be too short for it
  double _choiceTime = 0;
  bool _doesNextYield = false;  // then it is given up if the visited trigger gets work first
};

}  // namespace Tidewell
