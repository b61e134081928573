#pragma once
#include <functional>
#include <memory>

#include "engine/core/IntrusiveList.h"
#include "engine/core/Object.h"

namespace Engine {

struct AtToken;

// Thrown by a cancelled co_await. A task that ends with it is not logged as failed.
struct Cancelled {};

class CancelState : public Object {
 public:
  void Cancel();
  bool IsCancelled = false;
  ListLink<AtToken> Waits;
  ListLink<AtToken> Callbacks;
};

// Observes a CancellationSource. Cheap to copy, and valid after the source is gone. The default one never cancels.
class CancellationToken {
 public:
  CancellationToken() = default;
  CancellationToken(std::nullptr_t) {}
  explicit CancellationToken(Ref<CancelState> state) : _state(std::move(state)) {}

  bool IsCancelled() const { return _state && _state->IsCancelled; }
  void ThrowIfCancelled() const {
    if (IsCancelled()) throw Cancelled{};
  }
  bool CanBeCancelled() const { return static_cast<bool>(_state); }
  CancelState* State() const { return _state.Get(); }

 private:
  Ref<CancelState> _state;
};

// Calls an action once, inside Cancel(), or at once if the token is already cancelled. Destruction unregisters it.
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

// Issues tokens and cancels them. Destroying a source does not cancel it.
class CancellationSource {
 public:
  CancellationSource() = default;
  // Linked source: also cancelled when `a` or `b` is.
  CancellationSource(const CancellationToken& a, const CancellationToken& b = {});
  CancellationSource(CancellationSource&&) = default;
  CancellationSource& operator=(CancellationSource&&) = default;

  CancellationToken Token() const { return CancellationToken(_state); }
  operator CancellationToken() const { return Token(); }
  bool IsCancelled() const { return _state->IsCancelled; }
  void Cancel() { Ref<CancelState>(_state)->Cancel(); }
  // Cancels the current token and returns a new one.
  CancellationToken Renew();

 private:
  void Link();

  Ref<CancelState> _state = New<CancelState>();
  CancellationToken _parents[2];
  std::unique_ptr<CancellationCallback> _links[2];
};

}  // namespace Engine
