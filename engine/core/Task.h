#pragma once
#include <coroutine>
#include <exception>
#include <optional>
#include <source_location>
#include <span>
#include <string_view>
#include <vector>

#include "engine/core/Cancellation.h"
#include "engine/core/TaskScope.h"

// Task<T> is an eagerly started C++20 coroutine that runs on the frame loop. Rules:
//  1. A task starts inside the call and runs to its first suspension. Awaiting a finished task does not suspend.
//  2. A task has an owner, which it keeps in memory: it is a member of an Object, or a free function whose first
//     parameter is a Ref<> (or a Task, whose owner it shares, or InCallerScope). Anything else, lambdas included, does
//     not compile.
//  3. Parameters are values. References, string_view and span do not compile. A raw pointer is allowed only for an
//     object that outlives the task, such as a service or a configuration record.
//  4. A task runs in its owner's TaskScope from its first statement to its last. Closing the scope cancels the task.
//  5. Cancellation throws Cancelled from the co_await, at the next update, and unwinds the task; clean up with
//     destructors. A task that returns normally when it is cancelled says so in its comment.
//  6. Destroying a component does not by itself end its tasks. Start them with Component::StartTask(), which does. In
//     any other task `this` is valid memory after a co_await, but may no longer be IsAlive().
//  7. co_await consumes the task, so it has one waiter. Several waiters share a Completion.
//  8. A dropped task keeps running. An exception that nobody awaits is logged with the name of the function.
//  9. Completing a source resumes its waiters inside that call. Waits for a frame resume in the order they began.
// 10. A loop whose iterations may not suspend awaits LoopPace::Next(); otherwise it would block the frame.
namespace Engine {

struct AtSource;
template <class T = void>
class Task;

// First parameter of a utility coroutine that has no owner and runs in the scope of its caller.
struct InCallerScope {};

class Wait;

// The part of a coroutine's promise that does not depend on its result type.
struct TaskFrame {
  std::coroutine_handle<> Handle;
  Ref<const Object> Owner;
  ScopeRef Scope;
  std::source_location Where;

  // Makes the current wait, and every later one, throw Cancelled. An awaited task of the same owner is cancelled first.
  void Cancel();
  void CancelWith(const CancellationToken& token);

 protected:
  void EnterScope();
  // Gives the caller its scope back when the first run, inside the call, ends. Wait::Continue does so for later runs.
  void LeaveScope();
  // For the transfer from a finished task to its waiter.
  static std::coroutine_handle<> ResumeInOwnScope(Wait& wait);

 private:
  friend class Wait;
  ScopeRef _callerScope;
  Wait* _wait = nullptr;
  std::unique_ptr<CancellationCallback> _onCancel;
  bool _isInFirstRun = true;
  bool _isCancelled = false;
};

// Base of every awaiter: one suspended co_await. It lives in the coroutine frame and unlinks itself when destroyed.
class Wait : public ListLink<AtSource>, public ListLink<InScope>, public ListLink<AtToken> {
 public:
  virtual ~Wait() = default;
  // Polled once a frame while the wait is in a WaitQueue.
  virtual bool IsOver() { return true; }

  // Throws Cancelled if the scope of `task` is closed. `awaited` is the task that is waited for, if it is one.
  void Suspend(TaskFrame& task, const CancellationToken& token, TaskFrame* awaited = nullptr);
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
  friend struct TaskFrame;
  void Detach();

  TaskFrame* _task = nullptr;
  TaskFrame* _awaitedTask = nullptr;
  bool _cancelled = false;
};

namespace Detail {

template <class T>
constexpr bool IsView = std::is_same_v<T, std::string_view>;
template <class T, std::size_t N>
constexpr bool IsView<std::span<T, N>> = true;
template <class T>
constexpr bool IsValue = !std::is_reference_v<T> && !IsView<std::remove_cv_t<T>>;

// The first parameter of a coroutine; for a member function that is the object, as a reference.
template <class T>
constexpr bool IsOwner = false;
template <class T>
constexpr bool IsOwner<T&> = [] {
  if constexpr (requires { sizeof(T); })
    return std::is_base_of_v<Object, T>;
  else
    return false;  // a lambda's own type is incomplete here
}();
template <>
inline constexpr bool IsOwner<InCallerScope> = true;
template <class T>
constexpr bool IsOwner<Ref<T>> = true;
template <class T>
constexpr bool IsOwner<Task<T>> = true;
template <class T>
constexpr bool IsOwner<std::vector<Task<T>>> = true;

template <class... A>
constexpr bool AreTaskParameters = false;
template <class First, class... Rest>
constexpr bool AreTaskParameters<First, Rest...> = IsOwner<First> && (IsValue<Rest> && ...);

struct PromiseBase : TaskFrame {
  ListLink<AtSource> Waiter;
  std::exception_ptr Error;
  bool IsDone = false;
  bool IsDropped = false;

  template <class First, class... Rest>
  explicit PromiseBase(First& first, Rest&...) {
    SetOwner(OwnerOf(first));
  }

  std::suspend_never initial_suspend(std::source_location location = std::source_location::current()) {
    Where = location;
    EnterScope();
    return {};
  }
  void unhandled_exception() { Error = std::current_exception(); }
  void ReportIfUnawaited();

  struct Final {
    bool await_ready() noexcept { return false; }
    template <class Promise>
    std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> handle) noexcept {
      return handle.promise().Finish();
    }
    void await_resume() noexcept {}
  };
  Final final_suspend() noexcept { return {}; }

 private:
  static const Object* OwnerOf(InCallerScope) { return nullptr; }
  static const Object* OwnerOf(const Object& object) { return &object; }
  template <class T>
  static const Object* OwnerOf(const Ref<T>& object) {
    return object.Counted();
  }
  template <class T>
  static const Object* OwnerOf(const Task<T>& task) {
    return task.Owner();
  }
  template <class T>
  static const Object* OwnerOf(const std::vector<Task<T>>& tasks) {
    for (const Task<T>& task : tasks) {
      if (const Object* owner = task.Owner()) return owner;
    }
    return nullptr;
  }
  void SetOwner(const Object* owner);
  // Returns the coroutine to run next. Destroys the frame of a dropped task.
  std::coroutine_handle<> Finish() noexcept;
};

template <class T>
struct Promise : PromiseBase {
  using PromiseBase::PromiseBase;
  std::optional<T> Result;
  Task<T> get_return_object();
  template <class U>
  void return_value(U&& result) {
    Result.emplace(std::forward<U>(result));
  }
  T Take() { return std::move(*Result); }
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
  explicit Task(Handle handle) : _handle(handle) { handle.promise().Handle = handle; }
  Task(Task&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
  Task& operator=(Task other) noexcept {
    std::swap(_handle, other._handle);
    return *this;
  }
  ~Task() {
    if (!_handle) return;
    auto& promise = _handle.promise();
    if (promise.IsDone) {
      promise.ReportIfUnawaited();
      _handle.destroy();
    } else {
      promise.IsDropped = true;
    }
  }

  // Drops the task, which keeps running.
  void Forget() && { Task dropped = std::move(*this); }
  bool IsDone() const { return !_handle || _handle.promise().IsDone; }
  // Null once the task has finished.
  const Object* Owner() const { return _handle ? _handle.promise().Owner.Get() : nullptr; }
  // Cancels the task itself with the token, and with it the tasks of the same owner that it awaits.
  Task CancelWith(const CancellationToken& token) && {
    if (!IsDone()) _handle.promise().CancelWith(token);
    return std::move(*this);
  }

  struct Awaiter : Wait {
    Awaiter(Task task, CancellationToken token) : _awaited(std::move(task)), _token(std::move(token)) {}
    bool await_ready() const { return _awaited.IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      auto& inner = _awaited._handle.promise();
      inner.Waiter.Append(*this);
      Suspend(handle.promise(), _token, &inner);
    }
    T await_resume() {
      ThrowIfCancelled();
      if constexpr (std::is_void_v<T>) {
        if (!_awaited._handle) return;
      }
      auto& promise = _awaited._handle.promise();
      if (promise.Error) std::rethrow_exception(std::exchange(promise.Error, nullptr));
      return promise.Take();
    }

   private:
    Task _awaited;
    CancellationToken _token;
  };
  Awaiter operator co_await() && { return {std::move(*this), {}}; }
  // Cancels the wait with the token; the task itself keeps running.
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

// A result that is set once. Copies share it. Any number of tasks may await it; they resume inside TrySet.
template <class T = Unit>
class Completion {
  struct State : Object {
    std::optional<T> Value;
    bool IsCancelled = false;
    ListLink<AtSource> Waits;
  };

 public:
  bool IsSet() const { return _state->Value.has_value(); }
  bool IsCompleted() const { return IsSet() || _state->IsCancelled; }
  const T& Value() const { return *_state->Value; }

  bool TrySet(T value = {}) {
    if (IsCompleted()) return false;
    _state->Value = std::move(value);
    ResumeAll();
    return true;
  }
  // Present and future waiters get Cancelled.
  bool TryCancel() {
    if (IsCompleted()) return false;
    _state->IsCancelled = true;
    ResumeAll();
    return true;
  }

  struct Awaiter : Wait {
    Awaiter(Ref<State> state, CancellationToken token) : _state(std::move(state)), _token(std::move(token)) {}
    bool await_ready() const { return _state->Value.has_value() || _state->IsCancelled; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> handle) {
      _state->Waits.Append(*this);
      Suspend(handle.promise(), _token);
    }
    T await_resume() const {
      ThrowIfCancelled();
      if (_state->IsCancelled) throw Cancelled{};
      return *_state->Value;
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
    now.TakeAll(keep->Waits);
    while (!now.IsEmpty()) static_cast<Wait*>(now.First())->Continue();
  }
  Ref<State> _state = New<State>();
};

// Awaits every task, then rethrows the first exception, if there was one.
Task<> WhenAll(std::vector<Task<>> tasks);
template <class... Tasks>
Task<> WhenAll(Task<> first, Tasks... rest) {
  std::vector<Task<>> tasks;
  tasks.push_back(std::move(first));
  (tasks.push_back(std::move(rest)), ...);
  return WhenAll(std::move(tasks));
}
// Awaits the task and returns true if it was cancelled, instead of throwing. With a token: as Task::Until.
Task<bool> WasCancelled(Task<> task);
Task<bool> WasCancelled(Task<> task, CancellationToken token);

}  // namespace Engine

template <class T, class... Arguments>
struct std::coroutine_traits<Engine::Task<T>, Arguments...> {
  static_assert(Engine::Detail::AreTaskParameters<Arguments...>,
                "a task needs an owner (an Object whose member it is, or a Ref<> as first parameter), and takes its "
                "other parameters by value: no references, no views, no lambdas");
  using promise_type = Engine::Detail::Promise<T>;
};
