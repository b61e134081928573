#include "engine/core/Task.h"

#include <cstdio>
#include <cstdlib>

#include "engine/core/Failure.h"
#include "engine/core/FrameLoop.h"
#include "engine/core/UnawaitedFailures.h"

namespace Engine {
namespace {
TaskScope* currentScope = nullptr;
TaskScope* programScope = nullptr;
std::vector<TaskScope*> scopes;

// WhenAll's wait for one task. It knows the tasks that come after it, so that a cancellation reaches them all at once.
struct GroupWait : Task<>::Awaiter {
  GroupWait(Task<> task, std::span<Task<>> later) : Awaiter(std::move(task), {}), _later(later) {}

  void CancelLaterTasksOf(const Object* owner) {
    CancellationSource cancelled;
    cancelled.Cancel();
    for (Task<>& task : _later) {
      if (task.Owner() == owner) task = std::move(task).CancelWith(cancelled);
    }
  }

 private:
  std::span<Task<>> _later;
};

}  // namespace

TaskScope::TaskScope(std::string name) : _name(std::move(name)) {
  _self._cell = new ScopeRef::Cell{this};
  scopes.push_back(this);
  if (!programScope) programScope = currentScope = this;
}

TaskScope::TaskScope(AlreadyClosed) : _name("closed"), _isClosed(true) { _self._cell = new ScopeRef::Cell{this}; }

TaskScope::~TaskScope() {
  // Never destroyed, because objects in static storage may refer to it until the process ends.
  static TaskScope* const closed = new TaskScope(AlreadyClosed{});
  Close();
  std::erase(scopes, this);
  _self._cell->Scope = closed;
  if (programScope == this) programScope = nullptr;
  if (currentScope == this) currentScope = programScope ? closed : nullptr;
}

TaskScope* TaskScope::Current() { return currentScope; }
TaskScope* TaskScope::Program() { return programScope; }
TaskScope* TaskScope::Switch(TaskScope* scope) { return std::exchange(currentScope, scope); }

int TaskScope::WaitCount() const {
  int count = 0;
  for (auto* link = _waits.First(); link != &_waits; link = link->After()) ++count;
  return count;
}

int TaskScope::CountAllWaits() {
  int count = 0;
  for (auto* scope : scopes) count += scope->WaitCount();
  return count;
}

void TaskScope::CancelWaits() {
  // A task may catch Cancelled and wait again in order to clean up, but one that always does would hang the program.
  // The limit is generous because a loop over a list may catch it once for every element.
  constexpr int MaxRounds = 1000;
  for (int round = 0; !_waits.IsEmpty(); ++round) {
    if (round == MaxRounds) {
      for (auto* link = _waits.First(); link != &_waits; link = link->After())
        std::fprintf(stderr, "Still running when %s closed: %s\n", _name.c_str(),
                     static_cast<Wait*>(link)->GetTask()->Where.function_name());
      std::abort();
    }
    ListLink<InScope> now;
    now.TakeAll(_waits);
    while (!now.IsEmpty()) static_cast<Wait*>(now.First())->CancelNow();
  }
}

void TaskScope::Close() {
  CancelWaits();
  _isClosed = true;
}

void TaskFrame::EnterScope() { _callerScope = TaskScope::Switch(Scope.Get()); }

void TaskFrame::LeaveScope() {
  if (std::exchange(_isInFirstRun, false)) TaskScope::Switch(std::exchange(_callerScope, {}).Get());
}

std::coroutine_handle<> TaskFrame::ResumeInOwnScope(Wait& wait) {
  wait.Detach();
  // The Wait::Continue further up the stack restores the scope that was current before.
  TaskScope::Switch(wait._task->Scope.Get());
  return wait._task->Handle;
}

void TaskFrame::Cancel() {
  _isCancelled = true;
  if (!_wait) return;
  if (auto* group = dynamic_cast<GroupWait*>(_wait)) group->CancelLaterTasksOf(Owner.Get());
  TaskFrame* awaited = _wait->_awaitedTask;
  if (!awaited || awaited->Owner != Owner) return _wait->CancelAtNextUpdate();
  // The wait throws when the inner task has ended, even if that one catches Cancelled.
  _wait->_cancelled = true;
  awaited->Cancel();
}

void TaskFrame::CancelWith(const CancellationToken& token) {
  if (token.IsCancelled()) return Cancel();
  if (!token.CanBeCancelled()) return;
  // The new callback owns the earlier one, so that every token given so far cancels the task.
  const std::shared_ptr<CancellationCallback> earlier = std::move(_onCancel);
  _onCancel = std::make_unique<CancellationCallback>(token, [this, earlier] { Cancel(); });
}

void Detail::PromiseBase::SetOwner(const Object* owner) {
  Owner = owner;
  Scope = owner ? owner->GetScope() : TaskScope::Current();
}

std::coroutine_handle<> Detail::PromiseBase::Finish() noexcept {
  IsDone = true;
  LeaveScope();
  // Released here, so that an object that stores its own finished task is not kept alive by it.
  const auto owner = std::move(Owner);
  if (IsDropped) {
    ReportIfUnawaited();
    Handle.destroy();
    return std::noop_coroutine();
  }
  if (Waiter.IsEmpty()) return std::noop_coroutine();
  return ResumeInOwnScope(*static_cast<Wait*>(Waiter.First()));
}

void Wait::Suspend(TaskFrame& task, const CancellationToken& token, TaskFrame* awaited) {
  TaskScope* scope = task.Scope.Get();
  if (scope && scope->IsClosed()) throw Cancelled{};
  _task = &task;
  _awaitedTask = awaited;
  task._wait = this;
  // The scope cancels only the innermost of its tasks; the outer ones unwind through the exception, in order.
  if (scope && (!awaited || awaited->Scope.Get() != scope)) scope->Add(*this);
  if (auto* state = token.State()) {
    if (state->IsCancelled)
      CancelAtNextUpdate();
    else
      state->Waits.Append(*this);
  }
  if (task._isCancelled) task.Cancel();
  task.LeaveScope();
}

void Wait::Detach() {
  ListLink<AtSource>::Unlink();
  ListLink<InScope>::Unlink();
  ListLink<AtToken>::Unlink();
  _task->_wait = nullptr;
}

void Wait::Continue() {
  Detach();
  TaskScope::Enter enter(_task->Scope.Get());
  _task->Handle.resume();
}

void Wait::CancelAtNextUpdate() {
  ListLink<AtToken>::Unlink();
  _cancelled = true;
  if (_isQueued) return;
  // The awaited task no longer resumes this one, so the scope must, if it closes before the next update.
  if (TaskScope* scope = _task->Scope.Get(); scope && std::exchange(_awaitedTask, nullptr)) scope->Add(*this);
  FrameLoop::Get().Update.Append(*this);
}

void CancelState::Cancel() {
  if (IsCancelled) return;
  IsCancelled = true;
  while (!Waits.IsEmpty()) static_cast<Wait*>(Waits.First())->CancelAtNextUpdate();
  ListLink<AtToken> now;
  now.TakeAll(Callbacks);
  while (!now.IsEmpty()) {
    auto* callback = static_cast<CancellationCallback*>(now.First());
    callback->Unlink();
    if (auto action = std::exchange(callback->_action, nullptr)) action();
  }
}

void CancellationCallback::Set(const CancellationToken& token, std::function<void()> action) {
  Reset();
  if (token.IsCancelled()) return action();
  if (!token.State()) return;
  _action = std::move(action);
  token.State()->Callbacks.Append(*this);
}

CancellationSource::CancellationSource(const CancellationToken& a, const CancellationToken& b) : _parents{a, b} {
  Link();
}

void CancellationSource::Link() {
  for (int i = 0; i < 2; ++i) {
    if (_parents[i].CanBeCancelled())
      _links[i] = std::make_unique<CancellationCallback>(_parents[i], [state = _state] { state->Cancel(); });
  }
}

CancellationToken CancellationSource::Renew() {
  auto old = std::exchange(_state, New<CancelState>());
  old->Cancel();
  Link();
  return Token();
}

void Detail::PromiseBase::ReportIfUnawaited() {
  if (!Error) return;
  const auto report = [](const std::string& line) {
    LogFailureOnce(line);
    UnawaitedFailures().Send(line);
  };
  const char* function = Where.function_name();
  try {
    std::rethrow_exception(std::exchange(Error, nullptr));
  } catch (const Cancelled&) {
  } catch (const std::exception& exception) {
    report(std::string(exception.what()) + " (in " + function + ", which nobody awaited)");
  } catch (...) {
    report(std::string("Unknown failure in ") + function + ", which nobody awaited");
  }
}

Task<> WhenAll(std::vector<Task<>> tasks) {
  std::exception_ptr first;
  for (std::size_t i = 0; i < tasks.size(); ++i) {
    try {
      co_await GroupWait(std::move(tasks[i]), std::span(tasks).subspan(i + 1));
    } catch (...) {
      if (!first) first = std::current_exception();
    }
  }
  if (first) std::rethrow_exception(first);
}

Task<bool> WasCancelled(Task<> task) { return WasCancelled(std::move(task), {}); }

Task<bool> WasCancelled(Task<> task, CancellationToken token) {
  try {
    co_await std::move(task).Until(std::move(token));
    co_return false;
  } catch (const Cancelled&) {
    co_return true;
  }
}

}  // namespace Engine
