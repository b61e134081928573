#pragma once
#include "game/Game.h"
#include "game/characters/triggers/PlayerFigure.h"

namespace Tidewell {

class CancellablePlayerTrigger;
class PlayerCharacter;
class TutorialPlayStateProxy;
struct IPlayerPayment;

// What PlayerZoneSelector remembers of the player's current visit and stop.
struct PlayerStop {
  Weak<CancellablePlayerTrigger> Visited;  // null if none counts
  bool HasStepped = false;                 // away from where that visit began, even if he has come back
  bool HasTakenGoods = false;              // since he stopped or last put goods back
  bool HasWorked = false;                  // since he stopped
  bool HasOpenedWindow = false;            // or in a stop before, if he hasn't gone a step since
};

// Judges which of the triggers around him a player means who has stopped: by what his figure is on, what he carries,
// what he has just done and what a tutorial asks of him. There are four kinds: work for his hands, goods, prices, and
// windows, that is, what opens a window or needs a stop for another reason. Short-lived, like PlayerFigure.
class PlayerIntent {
 public:
  // How far from his feet he reaches work and goods that a tutorial marks, and goods behind which he stands.
  static constexpr float Reach = 0.9f;

  // From the one that counts first. "Just worked" is HasJustWorkedHere().
  enum Rank {
    Asked,        // what a tutorial marks, if he can do it
    Meant,        // work under his figure; goods, windows and affordable prices that IsAimedAt(); a price being paid
    AskedBeside,  // work and goods that a tutorial marks, a step beside him
    Beside,       // other work, and goods on which his feet or his figure are, or which hide his feet
    Offered,      // prices at IsNearMarkedPlace(), and windows if he carries something, whose middle he hits
    Refusing,     // nothing that he can do with these hands, and it says why
    Likely,       // other prices and windows that he touches
    Idle,         // nothing to do, also in a window that he has just seen; after work, goods on which he doesn't stand
    Grazed,       // what he may touch by chance; IsUnwantedByTutorial() goods on which he doesn't stand
    Ignored       // what he doesn't mean, or must not touch by chance
  };

  PlayerIntent(const SceneObject& player, const TutorialPlayStateProxy& tutorial, const PlayerStop& stop);

  Rank RankOf(const CancellablePlayerTrigger& trigger) const;
  // How long the stop must last until the trigger acts: longer, the less he can mean it. With `yieldsToVisited`, he has
  // nothing to do at the visited trigger, and may wait there.
  double SecondsUntilVisit(const CancellablePlayerTrigger& trigger, bool yieldsToVisited) const;
  // Whether a player who has nothing to do at the visited trigger may mean this one instead. With `onlyWhereLed`, only
  // if a tutorial leads him there.
  bool MayTurnTo(const CancellablePlayerTrigger& trigger, bool onlyWhereLed) const;

  // Whether he is at work that has nothing to do now, but doesn't refuse him: a growing crop, or a shelf to which he
  // has brought all that he carried.
  bool MayHaveWorkSoon(const CancellablePlayerTrigger& trigger) const;

  // Whether his figure isn't on the visited trigger, so that he may have stopped there by chance: at most the edge of
  // his feet or the side of his hat touches it, or he is a step beside it.
  bool IsBesideVisited() const;
  // Whether he touches the trigger, stands behind the goods in it, or is a step beside work or goods that a tutorial
  // marks. The physics also report other triggers that are not further away.
  bool IsInReach(const CancellablePlayerTrigger& trigger) const;
  bool HasWorkAt(const CancellablePlayerTrigger& trigger) const;
  bool IsMarkedByTutorial(const CancellablePlayerTrigger& trigger) const;
  // Whether it gives goods that the player mustn't carry for what a tutorial asks of him.
  bool IsUnwantedByTutorial(const CancellablePlayerTrigger& trigger) const;
  bool CarriesWhatTutorialWants() const;
  // Whether this opens a window, but he can buy nothing there or carries goods elsewhere.
  bool IsWindowOfLittleUse(const CancellablePlayerTrigger& trigger) const;

  static bool IsAt(const CancellablePlayerTrigger& trigger, glm::vec3 place);
  static bool GivesGoods(const CancellablePlayerTrigger& trigger);
  // Null unless the trigger is a price.
  static const IPlayerPayment* FindPayment(const CancellablePlayerTrigger& trigger);

 private:
  Rank RankWithoutWork(const CancellablePlayerTrigger& trigger) const;
  Rank RankOfWork(const CancellablePlayerTrigger& trigger) const;
  Rank RankOfGoods(const CancellablePlayerTrigger& trigger) const;
  Rank RankOfPrice(const CancellablePlayerTrigger& trigger, const IPlayerPayment& payment) const;
  Rank RankOfWindow(const CancellablePlayerTrigger& trigger) const;
  double SecondsAtGoods(const CancellablePlayerTrigger& trigger) const;
  double SecondsAtPrice(const CancellablePlayerTrigger& trigger, const IPlayerPayment& payment) const;
  double SecondsAtWindow(const CancellablePlayerTrigger& trigger) const;
  bool MayTurnToPrice(const CancellablePlayerTrigger& trigger, const IPlayerPayment& payment) const;
  bool MayTurnToWindow(const CancellablePlayerTrigger& trigger) const;

  // Whether the trigger's middle is under his figure.
  bool IsAimedAt(const CancellablePlayerTrigger& trigger) const;
  bool IsNearMarkedPlace() const;
  bool IsCarrying() const;
  bool HasJustWorkedHere() const;
  // Whether the work at the visited trigger needs other hands. Ask only while he has nothing to do there.
  bool IsRefused() const;

  const PlayerCharacter& _player;
  const TutorialPlayStateProxy& _tutorial;
  const PlayerStop& _stop;
  PlayerFigure _figure;
};

}  // namespace Tidewell
