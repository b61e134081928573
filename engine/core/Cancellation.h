#pragma once
#include <functional>
#include <memory>

#include "engine/core/IntrusiveList.h"
#include "engine/core/Object.h"

namespace Engine {

struct AtToken;

// What a cancelled wait throws. It ends a task quietly.
struct Cancelled {};

class CancelState : public Object {
 public:
  void Cancel();
  bool cancelled = false;
  ListLink<AtToken> waits;
  ListLink<AtToken> callbacks;
};

// Asks a piece of work to end. A token is a value: it may be asked after its source is gone.
class CancellationToken {
 public:
  CancellationToken() = default;
  CancellationToken(std::nullptr_t) {}
  explicit CancellationToken(Ref<CancelState> state) : _state(std::move(state)) {}

  bool IsCancelled() const { return _state && _state->cancelled; }
  void ThrowIfCancelled() const {
    if (IsCancelled()) throw Cancelled{};
  }
  bool CanBeCancelled() const { return static_cast<bool>(_state); }
  CancelState* State() const { return _state.Get(); }

 private:
  Ref<CancelState> _state;
};

// Runs once, inside the call that cancels; at once if the token is cancelled already. Dropping it forgets the call.
class CancellationCallback : private ListLink<AtToken> {
 public:
  CancellationCallback() = default;
  CancellationCallback(const CancellationToken& token, std::function<void()> action) { Set(token, std::move(action)); }
  void Set(const CancellationToken& token, std::function<void()> action);
  void Reset() {
    Unlink();
    _action = nullptr;
  }

 private:
  friend class CancelState;
  std::function<void()> _action;
};

// The end of a source doesn't cancel: whoever wants that says so.
class CancellationSource {
 public:
  CancellationSource() = default;
  // Also cancelled when one of the others is.
  CancellationSource(const CancellationToken& a, const CancellationToken& b = {});
  CancellationSource(CancellationSource&&) = default;
  CancellationSource& operator=(CancellationSource&&) = default;

  CancellationToken Token() const { return CancellationToken(_state); }
  operator CancellationToken() const { return Token(); }
  bool IsCancelled() const { return _state->cancelled; }
  void Cancel() { Ref<CancelState>(_state)->Cancel(); }
  // Cancels what ran under the old token and gives a fresh one.
  CancellationToken Renew();

 private:
  void Link();

  Ref<CancelState> _state = New<CancelState>();
  CancellationToken _parents[2];
  std::unique_ptr<CancellationCallback> _links[2];
};

}  // namespace Engine
