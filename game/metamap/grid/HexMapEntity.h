#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class HexMapEntityState { None = 0, NotActive = 1, Active = 2, Completed = 3 };
ENUM_NAMES(HexMapEntityState, None, NotActive, Active, Completed)

inline bool IsUnlocked(HexMapEntityState state) {
  return state == HexMapEntityState::Active || state == HexMapEntityState::Completed;
}

// Base class of areas, regions and clusters: a state that only moves forward and is final at Completed.
// `isImmediate` is true while the map is being restored, and false for changes that come from play.
class HexMapEntity : public Component {
 public:
  const Property<HexMapEntityState>& State() const { return _state; }
  // Notifies subscribers, then updates the children. A lower state logs an error and is ignored.
  void UpdateState(HexMapEntityState newState, bool isImmediate);

 protected:
  // `noun` is used in error messages.
  explicit HexMapEntity(const char* noun) : _noun(noun) {}

  virtual void OnNotActive(bool isImmediate) = 0;
  virtual void OnActive(bool isImmediate) = 0;
  virtual void OnCompleted(bool isImmediate) = 0;

  // False if the entity holds no bought hexes. Logs an error if it has no state yet.
  bool CanCountBoughtHexes() const;
  void DisposeState() { _state.Dispose(); }

 private:
  const char* _noun;
  Property<HexMapEntityState> _state;
};

// The children of a region, cluster or continent, which the player completes one after another.
class HexMapEntitySequence {
 public:
  // `onChildCompleted` is called when the active child completes in play.
  template <class Child>
  void Initialize(const std::vector<Link<Child>>& children, std::function<void()> onChildCompleted) {
    for (const Link<Child>& child : children) _children.push_back(&*child);
    _onChildCompleted = std::move(onChildCompleted);
  }
  void Dispose() { _activeChildWatch.Dispose(); }

  void UpdateAll(HexMapEntityState state, bool isImmediate);
  // Completes the children before `activeIndex`, activates that one and sets the later ones to NotActive.
  void Restore(int activeIndex, bool isImmediate);
  // Returns false if there is no child at `index`.
  bool TryActivate(int index, bool isImmediate);

 private:
  std::vector<HexMapEntity*> _children;
  std::function<void()> _onChildCompleted;
  Subscription _activeChildWatch;
};

}  // namespace Tidewell
