#pragma once
#include "engine/ui/widgets/Joystick.h"
#include "game/Game.h"
#include "game/characters/triggers/PlayerFigure.h"

namespace Tidewell {

class CancellablePlayerTrigger;
class TutorialPlayStateProxy;
struct IPlayerPayment;
struct IPlayerWorkplace;

// Decides which one of the triggers that the player touches counts when he stops. PlayerFigure says what he touches; a
// step beside work or goods that a tutorial marks is enough, too. What lies behind a wall or fence doesn't count.
//
// When he stops, Choose() takes the trigger with the first `Rank`, and of several the one nearest to his figure. At
// work, its visit begins at once. At goods, money and windows, the stop must last for SecondsUntilVisit(), which is
// longer the less he can mean it; at money and windows, that time begins anew when a window that he looked at closes.
//
// The visit lasts until he no longer touches the trigger, or stops again where another one wins. If he has gone a step,
// another stop at the same trigger begins a new visit where he has nothing to do, and at money and windows, but not at
// IsWindowInPassing().
//
// While he stands, another trigger takes over in four cases:
// - None counts, and one appears, gets work or is marked by a tutorial. If it lost when he stopped, only the mark
//   helps. A new price whose middle he misses doesn't count if he has bought something or worked in this stop.
// - The object where he works has nothing left for his hands. Then it is other work that he means or, while no tutorial
//   marks a place, a price that he touches and, once, a window at his feet. See TurnToOtherWork().
// - He is at a price or window. Then it is work or goods that a tutorial has marked since he stopped and, after a
//   window has closed, any work that he means.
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

  // Whether his figure isn't on the chosen trigger, so that he may have stopped there by chance: at most the edge of
  // his feet or the side of his hat touches it, or he is a step beside it.
  bool OnlyGrazesChosen() const { return _selected && !Figure().IsOn(*_selected); }
  bool IsTutorialAtChosen() const { return _selected && IsMarkedByTutorial(*_selected); }
  bool DoesTutorialForbidChosen() const { return _selected && IsUnwantedByTutorial(*_selected); }

  // Call it while there is nothing to do at the chosen trigger. Chooses another one that the player means and that has
  // work for him, or a price or window that he may mean; with `onlyWhereLed`, only work to which a tutorial leads him.
  // Returns whether there was one. Its visit begins once the stop has lasted SecondsUntilVisit().
  bool TurnToOtherWork(bool onlyWhereLed = false);

  // Call it when he has been shown a place. If he stands at the trigger there, another visit of it begins once he has
  // stayed for SecondsUntilVisit(), unless he is at work there.
  void VisitAgain(glm::vec3 place);

 private:
  // From a mark's middle, for a figure that is meant to be there.
  static constexpr float LargestMiss = 0.45f, LargestMissInDoubt = 0.3f;
  // How far from his feet he reaches work and goods that a tutorial marks, and goods behind which he stands.
  static constexpr float Reach = 0.9f;

  struct Touched {
    Weak<CancellablePlayerTrigger> Trigger;
    bool HasLost = false;      // to another one when the player stopped
    bool HasAppeared = false;  // since then
  };
  PlayerFigure Figure() const;
  // Whether he touches the trigger, stands behind the goods in it, or is a step beside work or goods that a tutorial
  // marks. The physics also report other triggers that are not further away.
  bool IsInReach(const CancellablePlayerTrigger& trigger) const;
  bool IsCarrying() const;
  // Whether this opens a window, but he can buy nothing there or carries goods elsewhere.
  bool IsWindowInPassing(const CancellablePlayerTrigger& trigger) const;
  // Whether the work at the chosen trigger needs other hands. Ask only while he has nothing to do there.
  bool IsRefusedAtChosen() const;
  // Whether he may want the price or window, although he is at work that has nothing for his hands.
  bool MayMeanPrice(const CancellablePlayerTrigger& trigger) const;
  bool MayMeanWindow(const CancellablePlayerTrigger& trigger) const;
  static bool IsAt(const CancellablePlayerTrigger& trigger, glm::vec3 place);
  bool IsMarkedByTutorial(const CancellablePlayerTrigger& trigger) const;
  bool IsNearMarkedPlace() const;
  // Whether it gives goods that the player mustn't carry for what a tutorial asks of him.
  bool IsUnwantedByTutorial(const CancellablePlayerTrigger& trigger) const;
  // Whether the trigger's middle is under his figure.
  bool IsAimedAt(const CancellablePlayerTrigger& trigger) const;
  // Null unless the trigger is a price.
  static const IPlayerPayment* FindPayment(const CancellablePlayerTrigger& trigger);
  static bool GivesGoods(const CancellablePlayerTrigger& trigger);
  bool HasWorkAt(const CancellablePlayerTrigger& trigger) const;
  // From the one that counts first. "Just worked" is HasJustWorkedHere().
  enum Rank {
    Asked,        // what a tutorial marks, if he can do it
    Meant,        // work under his figure; goods, prices and windows that IsAimedAt(); a price that he goes on paying
    AskedBeside,  // work and goods that a tutorial marks, a step beside him
    Beside,       // other work, and goods on which his feet or his figure are, or which hide his feet
    Offered,      // prices at IsNearMarkedPlace(), and windows if he carries something, whose middle he hits
    Refusing,     // nothing that he can do with these hands, and it says why
    Likely,       // prices and windows that he touches besides their middle
    Idle,         // nothing to do, also in a window that he has just seen; after work, goods on which he doesn't stand
    Grazed,       // what he may touch by chance; IsUnwantedByTutorial() goods on which he doesn't stand
    // Unmarked places without work. Those where nobody waits, unless he has work there and Covers() them. Right after
    // work: prices that his figure covers, but not his feet. Prices and windows whose middle he misses at
    // IsNearMarkedPlace(). IsWindowInPassing() if he misses its middle while a tutorial leads him elsewhere, or if only
    // the side of his hat touches it.
    Ignored
  };
  Rank RankOf(const CancellablePlayerTrigger& trigger) const;
  // Of a price or window.
  Rank RankOfShop(const CancellablePlayerTrigger& trigger) const;
  Rank RankOfGoods(const CancellablePlayerTrigger& trigger) const;
  CancellablePlayerTrigger* FindNearest(bool isNewStop) const;
  double SecondsUntilVisit(const CancellablePlayerTrigger& trigger) const;
  void Choose(bool isNewStop);
  void SetNext(CancellablePlayerTrigger* trigger);
  void StartVisit();

  TutorialPlayStateProxy* _tutorial = nullptr;
  Weak<Joystick> _joystick;
  std::vector<Touched> _touched;
  Weak<CancellablePlayerTrigger> _selected;
  Weak<CancellablePlayerTrigger> _next;  // chosen, but the stop may still be too short for it
  bool _isNextForIdle = false;           // _next is given up if _selected has work before its visit
  bool _isStanding = false;
  double _choiceTime = 0;
  std::optional<glm::vec3> _markedAtStop;  // by the tutorial
  glm::vec3 _visitPlace{0};
  bool _hasStepped = false;     // away from there, even if he has come back
  bool _hasSeenWindow = false;  // in this visit
  double _stopTime = 0;
  // In this stop.
  bool _hasTakenGoods = false;
  bool _hasWorked = false;
  bool _hasOpenedWindow = false;  // or in one before, if he hasn't gone a step since
};

}  // namespace Tidewell
