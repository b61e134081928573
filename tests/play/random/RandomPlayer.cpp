/*
 * Plays by random choices drawn from one set of dice, so that a seed determines the input. Play
 * gives back focus and network when their time has come, may disturb the game again, and then acts
 * by its current mood: walking with the joystick, making gestures or waiting. Taps and drags are
 * put into a queue as timed touches, and FeedTouches passes on those that are due. Resume is used
 * instead of Play to find out whether the game can still be played: it ends the disturbances of
 * focus and network and tries one way out after another until IsPlayable agrees.
 */
#include "tests/play/random/RandomPlayer.h"

#include "engine/host/Script.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Screen.h"
#include "framework/debug/menu/LogConsole.h"
#include "framework/ui/Panel.h"
#include "framework/ui/PanelHelper.h"
#include "framework/ui/system/VersionPanel.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "tests/play/Bot.h"

namespace Tidewell {
namespace {

// With ids of their own, these fingers do not end or move the touch of the joystick.
constexpr int FirstFinger = 200;  // ScriptedInput uses 100

double Now() { return Time::UnscaledNow(); }

// Null also tells the callers that there is no one to steer, so they tap instead.
SceneObject* FindPlayer() { return ScriptHooks::Get().Player ? ScriptHooks::Get().Player() : nullptr; }

// For QUILLMOOR_VERBOSE.
void Tell(const std::string& action) { Log::Info(Format("[RandomPlayer] {0:0.00}: {1}", Now(), action)); }

// The graphic that is hit may be just a part of a button, so this returns the object that would
// get the click, or null.
SceneObject* ClickedAt(glm::vec2 point) {
  Graphic* touched = EventSystem::Raycast(point);
  return touched ? EventSystem::ClickedBy(&touched->Owner()) : nullptr;
}

// Its cheats would upset the books.
bool OpensDebugMenu(const SceneObject* clicked) { return clicked && clicked->GetInParents<VersionPanel>(); }

}  // namespace

void RandomPlayer::Play() {
  if (_networkReturns && Now() >= *_networkReturns) SetNetwork(true);
  if (!_hasFocus && Now() >= _focusReturns) SetFocus(true);
  // Disturbances go on while the focus is away, so the clock or the network can change in the
  // background; moods and gestures wait for its return.
  if (Now() >= _nextDisturbance) Disturb();
  if (!_hasFocus) return;
  // Not while two fingers are down: with the joystick, they would open the debug menu.
  if ((Now() >= _nextMood && _touches.empty()) || _mood == Mood::Resume) ChangeMood();
  if (_mood == Mood::Wander) Walk();
  if (_mood != Mood::Wait && _touches.empty() && Now() >= _nextGesture) Gesture();
  FeedTouches();
}

void RandomPlayer::ChangeMood() {
  using enum Mood;
  _stick->ReleaseStick();
  // Repeated entries are weights: Bot, Wander and Tap have three chances in ten each, Wait has
  // one.
  _mood = _dice.OneOf({Bot, Bot, Bot, Wander, Wander, Wander, Tap, Tap, Tap, Wait});
  _nextMood = Now() + _dice.Between(2, 25);
  _nextGesture = Now() + 0.2;
}

// ---- joystick

void RandomPlayer::Walk() {
  const SceneObject* player = FindPlayer();
  if (!player) return;
  if (Now() >= _nextWalk) ChooseDestination(*player);
  if (!_destination) {
    _stick->PushStick(_direction);
  } else if (_stick->SteerTo(*player, *_destination)) {
    // Once SteerTo returns true, each further call draws a new end and the earliest one wins, so
    // the stay is usually much shorter than 8 seconds.
    _nextWalk = std::min(_nextWalk, Now() + _dice.Between(0, 8));
  }
}

void RandomPlayer::ChooseDestination(const SceneObject& player) {
  _stick->ReleaseStick();  // a popup or a camera flight may have ended the touch
  _destination.reset();
  _direction = {_dice.Between(-1, 1), _dice.Between(-1, 1)};
  _nextWalk = Now() + _dice.Between(0.1, 2);
  // In three of ten cases the random direction is kept, for at most 2 seconds.
  if (_dice.Chance(0.3)) return;

  std::vector<glm::vec3> zones;
  const Scene& level = *player.GetScene();
  for (auto* zone : level.FindAll<CancellablePlayerTrigger>(false)) zones.push_back(zone->Owner().Position());
  for (auto* zone : level.FindAll<TriggerTransmitter>(false)) zones.push_back(zone->Owner().Position());
  // The nearest of a few, or most of the time would go into walking.
  const auto distanceTo = [&](glm::vec3 place) { return glm::distance(place, player.Position()); };
  // The number of tries sets how strongly near zones are preferred: one try takes any zone, eight
  // tend to find a close one. The same zone may be drawn twice.
  for (int tries = _dice.OneOf({1, 3, 8}); tries > 0 && !zones.empty(); --tries) {
    const glm::vec3 zone = zones[_dice.Below(zones.size())];
    if (!_destination || distanceTo(zone) < distanceTo(*_destination)) _destination = zone;
  }
  // Leaves 6.1 to 8 seconds to get there, so an unreachable zone is given up. Without any zone,
  // the random direction is kept that long.
  _nextWalk += 6;
}

// ---- fingers and keys

void RandomPlayer::Gesture() {
  const bool isTapping = _mood == Mood::Tap || !FindPlayer();
  _nextGesture = Now() + (isTapping ? _dice.Between(0, 0.9) : _dice.Between(0.3, _mood == Mood::Bot ? 12 : 4));
  // Two fingers only without the joystick, because three open the debug menu.
  switch (_dice.Below(_mood == Mood::Tap ? 20 : 17)) {
    case 0:
    case 1:
    case 2: return Tap(AnyPoint());
    case 3: return PressEscape();
    case 4:
    case 5: {
      // The first point is drawn in a statement of its own, because C++ does not fix the order in
      // which arguments are evaluated; otherwise a seed could give different drags with different
      // compilers.
      const glm::vec2 from = AnyPoint();
      return Drag(from, AnyPoint());
    }
    case 6: {
      const glm::vec2 point = AnyPoint();
      return Input::FeedWheel(point, static_cast<float>(_dice.Between(-20, 20)));
    }
    case 7:
    case 8:
    case 9: {
      const glm::vec2 button = AnyButton();
      Tap(button);
      // The last entry in the queue is the end of the previous tap, and the gap is counted from
      // there. If that tap is held for 0.08 seconds and the gap is 0.05, the next one begins 0.13
      // seconds after the first.
      for (int taps = _dice.OneOf({1, 1, 2, 5}); taps > 0; --taps)
        Tap(button, _touches.rbegin()->first - Now() + _dice.OneOf({0.0, 0.05, 0.2}));
      return;
    }
    case 17:
    case 18:
      for (const int finger : {0, 1}) Tap(AnyButton(), 0, finger);
      return;
    case 19:
      for (const int finger : {0, 1}) {
        const glm::vec2 from = AnyPoint();
        Drag(from, AnyPoint(), finger);
      }
      return;
    // Takes 10 to 16, so a single tap on a button is the most frequent gesture.
    default: return Tap(AnyButton());
  }
}

void RandomPlayer::Tap(glm::vec2 point, double delay, int finger) {
  const SceneObject* clicked = ClickedAt(point);
  Tell("taps " + (clicked ? clicked->Path() : "nothing"));
  const double held = _dice.OneOf({0.0, 0.0, 0.08, 0.08, 0.08, 0.6});
  // When held is 0, both touches have the same time; the queue must keep equal keys in the order
  // of insertion, or the finger would not go down before it goes up.
  _touches.emplace(Now() + delay, Touch{FirstFinger + finger, point, TouchPhase::Began});
  _touches.emplace(Now() + delay + held, Touch{FirstFinger + finger, point, TouchPhase::Ended});
}

void RandomPlayer::Drag(glm::vec2 from, glm::vec2 to, int finger) {
  constexpr int Steps = 6;
  const double seconds = _dice.Between(0.05, 0.8);
  // Gives seven touches: one that begins, five that move and one that ends. A drag of 0.6 seconds
  // has one every 0.1 seconds.
  for (int step = 0; step <= Steps; ++step) {
    const TouchPhase phase = step == 0 ? TouchPhase::Began : step == Steps ? TouchPhase::Ended : TouchPhase::Moved;
    const float progress = static_cast<float>(step) / Steps;
    _touches.emplace(Now() + seconds * progress, Touch{FirstFinger + finger, glm::mix(from, to, progress), phase});
  }
}

void RandomPlayer::PressEscape() {
  Tell("presses Esc");
  for (const bool isDown : {true, false}) Keyboard::Feed("Escape", isDown);
}

void RandomPlayer::FeedTouches() {
  for (; !_touches.empty() && _touches.begin()->first <= Now(); _touches.erase(_touches.begin())) {
    Touch touch = _touches.begin()->second;
    // Checked again at the moment of the touch, because the screen may have changed since it was
    // queued, and random points were not checked at all. The touch is moved outside the screen
    // instead of dropped, so that its end still has a beginning.
    if (touch.Phase == TouchPhase::Began && OpensDebugMenu(ClickedAt(touch.Position))) touch.Position = {-1, -1};
    // After an error, its popup would open the log on top of the game.
    if (auto* console = _host.GetWorld().Scenes().front()->GetContainer().TryGet<LogConsole>())
      console->SetPopupEnabled(false);
    Input::Feed(touch);
  }
}

glm::vec2 RandomPlayer::AnyPoint() { return Screen::Size() * glm::vec2{_dice.Between(0, 1), _dice.Between(0, 1)}; }

glm::vec2 RandomPlayer::AnyButton() {
  // Positions must be current, or the raycast at the centre below could miss the button.
  Layout::Update();
  std::vector<Graphic*> graphics;
  for (Canvas* canvas : Canvas::InOrder())
    for (Graphic* graphic : canvas->Owner().GetAllInChildren<Graphic>(false))
      if (graphic->TakesPointers()) graphics.push_back(graphic);
  while (!graphics.empty()) {
    // Swapping the choice to the back and removing it draws without repetition, so the loop ends
    // after each graphic has been tried once at most.
    std::swap(graphics[_dice.Below(graphics.size())], graphics.back());
    Graphic& graphic = *graphics.back();
    graphics.pop_back();
    const SceneObject* button = EventSystem::ClickedBy(&graphic.Owner());
    if (!button || OpensDebugMenu(button)) continue;
    // Or no visit would last longer than a few taps.
    if ((button->Name() == "Map" || button->Name() == "ToFarm") && !_dice.Chance(0.05)) continue;
    const glm::vec2 center = graphic.GetRect().GetCanvas()->ToScreen(graphic.GetRect().WorldCenter());
    // A button whose centre is covered by something else is passed over.
    if (ClickedAt(center) == button) return center;
  }
  return AnyPoint();
}

// ---- the world outside the game

void RandomPlayer::Disturb() {
  // Three in ten follow within a second, so that disturbances also overlap, such as a network loss
  // while the focus is away.
  _nextDisturbance = Now() + _dice.Between(0, _dice.Chance(0.3) ? 1 : 30);
  switch (_dice.Below(8)) {
    case 0:
    case 1:
    case 2:
      SetFocus(false);
      // Together with the lost focus, this looks like a return after a long absence, or to a clock
      // that was set back.
      if (_dice.Chance(0.5)) SetClock();
      return;
    case 3:
    case 4: return SetClock();
    case 5: return SetNetwork(false);
    case 6: return Screen::SetSize(_dice.OneOf<glm::ivec2>({{1080, 2340}, {424, 918}, {360, 640}, {1366, 768}}));
    default:
      if (const auto& finish = ScriptHooks::Get().FinishModule; finish && (finish("GoToMap") || finish("GoToMall")))
        Tell("ends the module");
  }
}

void RandomPlayer::SetFocus(bool hasFocus) {
  // Without a change nothing is done, so Resume can ask for the focus regardless of the current
  // state.
  if (std::exchange(_hasFocus, hasFocus) == hasFocus) return;
  Tell(hasFocus ? "gives the focus back" : "takes the focus");
  Application& application = _host.GetApplication();
  if (!hasFocus) {
    _focusReturns = Now() + _dice.OneOf({0.0, 0.3, 2.0, 8.0});
    // Queued touches are dropped and held ones released, so no finger stays down through the
    // absence.
    _touches.clear();
    _stick->ReleaseStick();
    Input::ReleaseAll();
  }
  application.SetFocus(hasFocus);
  // Losing the focus pauses in three of ten cases, but its return lifts the pause in any case, as
  // it is not remembered whether there was one.
  if (hasFocus || _dice.Chance(0.3)) application.Pause(!hasFocus);  // the window is minimized
}

void RandomPlayer::SetNetwork(bool isOn) {
  Tell(isOn ? "switches the network on" : "switches the network off");
  _networkReturns = isOn ? std::nullopt : std::optional(Now() + _dice.Between(0.1, 25));
  _host.GetApplication().GetWeb().SetNetwork(isOn ? Network::Local : Network::Off);
}

void RandomPlayer::SetClock() {
  constexpr double Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
  const double reach = _dice.OneOf({Minute, Hour, Hour, 8 * Hour, 2 * Day, 40 * Day, -Minute, -Hour, -2 * Day});
  // The reach is an upper bound: 8 hours and a draw of 0.25 give 2 hours. Negative ones set the
  // clock back.
  const double seconds = reach * _dice.Between(0, 1);
  Tell(Format("moves the clock by {0:0} s", seconds));
  _host.MoveClockAhead(seconds);
}

// ---- back to a playable game

bool RandomPlayer::Resume() {
  // The preparation runs on the first call after Play; later calls go straight to the attempts.
  if (std::exchange(_mood, Mood::Resume) != Mood::Resume) {
    Tell("tries to resume");
    SetFocus(true);
    if (_networkReturns) SetNetwork(true);
    _stick->ReleaseStick();
    _pushedFrom.reset();
    _nextGesture = Now();
  }
  FeedTouches();
  // An attempt gets its touches fed and half a second to take effect before it is judged.
  if (!_touches.empty() || Now() < _nextGesture) return false;
  _nextGesture = Now() + 0.5;
  if (IsPlayable()) return true;

  const SceneObject* player = FindPlayer();
  _direction = {_dice.Between(-1, 1), _dice.Between(-1, 1)};
  // The position at the push is kept for the next call, which measures how far the player has
  // come. If the stick cannot be pushed, something probably covers it, and the other ways are
  // tried.
  if (player && _stick->PushStick(_direction))
    _pushedFrom = player->Position();
  else if (const auto pointer = Bot::TutorialPointer(); pointer && _dice.Chance(0.5))
    Tap(*pointer);
  else if (_dice.Chance(0.6))
    PressEscape();
  else
    Tap(AnyButton());  // some popups have no close button
  return false;
}

bool RandomPlayer::IsPlayable() {
  _stick->ReleaseStick();
  // Taking the position out makes a push count for one judgement, so an old one cannot pass later.
  const std::optional<glm::vec3> pushedFrom = std::exchange(_pushedFrom, std::nullopt);
  const SceneObject* player = FindPlayer();
  // With a player, the answer is a movement of more than 0.2 since the push, so the first check
  // cannot succeed. Without one, the button ToFarm has to be tappable.
  const bool answers =
      player ? pushedFrom && glm::distance(*pushedFrom, player->Position()) > 0.2f : FindElement("ToFarm").CanBeTapped;
  if (!answers || Time::Scale() != 1) return false;
  const auto& panels = _host.GetWorld().Scenes().back()->GetContainer().Get<PanelHelper>().Panels();
  // A panel that is not in the state Show, such as one left halfway, makes the game unplayable; an
  // empty list passes.
  return std::ranges::all_of(panels, [](const Panel* panel) { return panel->State().Get() == PanelState::Show; });
}

}  // namespace Tidewell
