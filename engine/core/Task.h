#pragma once
#include <coroutine>
#include <exception>
#include <optional>
#include <source_location>
#include <vector>

#include "engine/core/Cancellation.h"
#include "engine/core/TaskScope.h"

// Asynchronous work, in ten rules.
//  1. A task starts inside the call and runs to its first real wait. Awaiting a finished task doesn't suspend.
//  2. A task is a member of an Object, which it keeps in memory, or a free function whose first parameter is a Ref<> to
//     what it works for.
//  3. Its parameters are values or Ref<>s. Other references, and lambdas, are refused by the compiler.
//  4. Whoever completes a source resumes its waiters inside that call. Waits for a frame resume first come, first served.
//  5. A cancelled wait ends at the next update by throwing Cancelled, which ends a task quietly.
//  6. co_await takes the task away, so it has one waiter. Several waiters share a Completion.
//  7. A dropped task goes on. A failure that nobody awaits is logged with the name of the function.
//  8. A task's scope is the container that made its object. Closing that scope throws Cancelled into every wait left in it.
//  9. A loop whose steps may take no time asks a LoopPace for its next turn; otherwise the game would stand still.
// 10. After a wait `this` is valid memory. Whether it still belongs to the world is asked with IsAlive().
namespace Engine {

struct AtSource;
template <class T = void>
class Task;

struct TaskFrame {
  std::coroutine_handle<> handle;
  Ref<const Object> self;
  TaskScope* scope = nullptr;
  std::source_location where;
};

// One suspended co_await. It lives inside the frame that waits and leaves every ring by itself.
class Wait : public ListLink<AtSource>, public ListLink<InScope>, public ListLink<AtToken> {
 public:
  virtual ~Wait() = default;
  // Asked once a frame of waits that stand in a row of the frame loop.
  virtual bool IsOver() { return true; }

  void Suspend(TaskFrame& task, const CancellationToken& token, bool inScope = true);
  void Continue();
  void CancelNow() {
    _cancelled = true;
    Continue();
  }
  void CancelAtNextUpdate();

  bool IsCancelled() const { return _cancelled; }
  void ThrowIfCancelled() const {
    if (_cancelled) throw Cancelled{};
  }
  const TaskFrame* GetTask() const { return _task; }

 protected:
  bool _isQueued = false;

 private:
  friend class TaskScope;
  TaskFrame* _task = nullptr;
  bool _cancelled = false;
};

namespace Detail {

void ReportUnawaited(std::exception_ptr error, const char* function);

// What may be a parameter of a task: values. Only the object whose member it is comes as a reference; it is kept alive.
template <class P>
constexpr bool IsKeptAlive = !std::is_reference_v<P>;
template <class P>
constexpr bool IsKeptAlive<P&> = [] {
  if constexpr (requires { sizeof(P); })
    return std::is_base_of_v<Object, P>;
  else
    return false;  // a lambda's own type is incomplete here
}();
template <class... A>
constexpr bool OutliveWaits = true;
template <class First, class... Rest>
constexpr bool OutliveWaits<First, Rest...> = IsKeptAlive<First> && (!std::is_reference_v<Rest> && ...);

struct PromiseBase : TaskFrame {
  ListLink<AtSource> waiter;
  std::exception_ptr error;
  bool done = false;
  bool dropped = false;

  PromiseBase() { scope = TaskScope::Program(); }
  template <class First, class... Rest>
  explicit PromiseBase(First& first, Rest&...) {
    scope = TaskScope::Program();
    if constexpr (std::is_base_of_v<Object, std::remove_cv_t<First>>) {
      self = Ref<const Object>(&first);
      scope = first.GetScope();
    } else if constexpr (requires { first->GetScope(); }) {
      if (first) scope = first->GetScope();
    } else if constexpr (requires { first.ScopeOfTask(); }) {
      scope = first.ScopeOfTask();
    } else if constexpr (requires { first.front().ScopeOfTask(); }) {
      if (!first.empty()) scope = first.front().ScopeOfTask();
    }
  }

  std::suspend_never initial_suspend(std::source_location location = std::source_location::current()) {
    where = location;
    return {};
  }
  void unhandled_exception() { error = std::current_exception(); }
  void ReportIfUnawaited() {
    if (error) ReportUnawaited(std::exchange(error, nullptr), where.function_name());
  }

  struct Final {
    bool await_ready() noexcept { return false; }
    template <class Promise>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> handle) noexcept {
      Promise& promise = handle.promise();
      promise.done = true;
      auto keep = std::move(promise.self);  // an object may hold its own finished task: no circle stays
      if (promise.dropped) {
        promise.ReportIfUnawaited();
        handle.destroy();
        return std::noop_coroutine();
      }
      if (promise.waiter.IsEmpty()) return std::noop_coroutine();
      auto* wait = static_cast<Wait*>(promise.waiter.First());
      wait->ListLink<AtSource>::Unlink();
      wait->ListLink<InScope>::Unlink();
      wait->ListLink<AtToken>::Unlink();
      return wait->GetTask()->handle;
    }
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }
};

template <class T>
struct Promise : PromiseBase {
  using PromiseBase::PromiseBase;
  std::optional<T> value;
  Task<T> get_return_object();
  template <class U>
  void return_value(U&& result) {
    value.emplace(std::forward<U>(result));
  }
  T Take() { return std::move(*value); }
};

template <>
struct Promise<void> : PromiseBase {
  using PromiseBase::PromiseBase;
  Task<void> get_return_object();
  void return_void() {}
  void Take() {}
};

}  // namespace Detail

template <class T>
class [[nodiscard]] Task {
 public:
  using Handle = std::coroutine_handle<Detail::Promise<T>>;

  Task() = default;  // a finished task
  explicit Task(Handle handle) : _handle(handle) { handle.promise().handle = handle; }
  Task(Task&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
  Task& operator=(Task other) noexcept {
    std::swap(_handle, other._handle);
    return *this;
  }
  ~Task() {
    if (!_handle) return;
    auto& promise = _handle.promise();
    if (promise.done) {
      promise.ReportIfUnawaited();
      _handle.destroy();
    } else {
      promise.dropped = true;
    }
  }

  // Lets the work go on by itself.
  void Forget() && { Task dropped = std::move(*this); }
  bool IsDone() const { return !_handle || _handle.promise().done; }
  TaskScope* ScopeOfTask() const { return _handle ? _handle.promise().scope : TaskScope::Program(); }

  struct Awaiter : Wait {
    Awaiter(Task task, CancellationToken token) : _awaited(std::move(task)), _token(std::move(token)) {}
    bool await_ready() const { return _awaited.IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      auto& inner = _awaited._handle.promise();
      inner.waiter.Append(*this);
      // Waits for a task of the same scope are not ended by that scope: the inner task unwinds first, then the outer one.
      Suspend(handle.promise(), _token, inner.scope != handle.promise().scope);
    }
    T await_resume() {
      ThrowIfCancelled();
      if constexpr (std::is_void_v<T>) {
        if (!_awaited._handle) return;
      }
      auto& promise = _awaited._handle.promise();
      if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
      return promise.Take();
    }

   private:
    Task _awaited;
    CancellationToken _token;
  };
  Awaiter operator co_await() && { return {std::move(*this), {}}; }
  // Ends the wait when the token is cancelled, not the work.
  Awaiter Until(CancellationToken token) && { return {std::move(*this), std::move(token)}; }

 private:
  Handle _handle;
};

template <class T>
Task<T> Detail::Promise<T>::get_return_object() {
  return Task<T>(std::coroutine_handle<Promise<T>>::from_promise(*this));
}
inline Task<void> Detail::Promise<void>::get_return_object() {
  return Task<void>(std::coroutine_handle<Promise<void>>::from_promise(*this));
}

struct Unit {
  friend bool operator==(Unit, Unit) { return true; }
};

// Something that will be known once. Any number of tasks may wait for it; they resume inside TrySet.
template <class T = Unit>
class Completion {
  struct State : Object {
    std::optional<T> value;
    bool cancelled = false;
    ListLink<AtSource> waits;
  };

 public:
  bool IsSet() const { return _state->value.has_value(); }
  bool IsCompleted() const { return IsSet() || _state->cancelled; }
  const T& Value() const { return *_state->value; }

  bool TrySet(T value = {}) {
    if (IsCompleted()) return false;
    _state->value = std::move(value);
    ResumeAll();
    return true;
  }
  // Whoever waits, or comes later, gets Cancelled.
  bool TryCancel() {
    if (IsCompleted()) return false;
    _state->cancelled = true;
    ResumeAll();
    return true;
  }

  struct Awaiter : Wait {
    Awaiter(Ref<State> state, CancellationToken token) : _state(std::move(state)), _token(std::move(token)) {}
    bool await_ready() const { return _state->value.has_value() || _state->cancelled; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      _state->waits.Append(*this);
      Suspend(handle.promise(), _token);
    }
    T await_resume() const {
      ThrowIfCancelled();
      if (_state->cancelled) throw Cancelled{};
      return *_state->value;
    }

   private:
    Ref<State> _state;
    CancellationToken _token;
  };
  Awaiter Get(CancellationToken token = {}) const { return {_state, std::move(token)}; }
  Awaiter operator co_await() const { return Get(); }

 private:
  void ResumeAll() {
    Ref<State> keep = _state;
    ListLink<AtSource> now;
    now.TakeAll(keep->waits);
    while (!now.IsEmpty()) static_cast<Wait*>(now.First())->Continue();
  }
  Ref<State> _state = New<State>();
};

// Waits for all, then throws the first failure, if there was one.
Task<> WhenAll(std::vector<Task<>> tasks);
template <class... Tasks>
Task<> WhenAll(Task<> first, Tasks... rest) {
  std::vector<Task<>> tasks;
  tasks.push_back(std::move(first));
  (tasks.push_back(std::move(rest)), ...);
  return WhenAll(std::move(tasks));
}
// Cancellation as a value in place of an exception: true if the task was cancelled.
Task<bool> WasCancelled(Task<> task);
Task<bool> WasCancelled(Task<> task, CancellationToken token);

}  // namespace Engine

template <class T, class... Arguments>
struct std::coroutine_traits<Engine::Task<T>, Arguments...> {
  static_assert(
      Engine::Detail::OutliveWaits<Arguments...>,
      "a task keeps its own object alive, nothing else: take parameters by value or as Ref<>, make it a member "
      "of an Object, and never start it from a lambda");
  using promise_type = Engine::Detail::Promise<T>;
};
