#include "engine/core/Task.h"

#include <cstdio>
#include <cstdlib>

#include "engine/core/FrameLoop.h"
#include "engine/core/Log.h"

namespace Engine {
namespace {
TaskScope* currentScope = nullptr;
TaskScope* programScope = nullptr;
std::vector<TaskScope*> scopes;
}  // namespace

TaskScope::TaskScope(std::string name) : _name(std::move(name)) {
  scopes.push_back(this);
  if (!programScope) programScope = currentScope = this;
}

TaskScope::~TaskScope() {
  Close();
  std::erase(scopes, this);
  if (programScope == this) programScope = nullptr;
  if (currentScope == this) currentScope = programScope;
}

TaskScope* TaskScope::Current() { return currentScope; }
TaskScope* TaskScope::Program() { return programScope; }

TaskScope::Enter::Enter(TaskScope* scope) : _before(std::exchange(currentScope, scope)) {}
TaskScope::Enter::~Enter() { currentScope = _before; }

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

void TaskScope::Close() {
  // A task may answer its end with another wait, to put something away in peace. It can't do that for ever.
  constexpr int Patience = 8;
  for (int round = 0; !_waits.IsEmpty(); ++round) {
    if (round == Patience) {
      for (auto* link = _waits.First(); link != &_waits; link = link->After())
        std::fprintf(stderr, "Still running when %s closed: %s\n", _name.c_str(),
                     static_cast<Wait*>(link)->GetTask()->where.function_name());
      std::abort();
    }
    ListLink<InScope> now;
    now.TakeAll(_waits);
    while (!now.IsEmpty()) static_cast<Wait*>(now.First())->CancelNow();
  }
}

void Wait::Suspend(TaskFrame& task, const CancellationToken& token, bool inScope) {
  _task = &task;
  if (inScope && task.scope) task.scope->Add(*this);
  if (auto* state = token.State()) {
    if (state->cancelled)
      CancelAtNextUpdate();
    else
      state->waits.Append(*this);
  }
}

void Wait::Continue() {
  ListLink<AtSource>::Unlink();
  ListLink<InScope>::Unlink();
  ListLink<AtToken>::Unlink();
  TaskScope::Enter enter(_task->scope);  // what a task makes belongs where the task belongs
  _task->handle.resume();
}

void Wait::CancelAtNextUpdate() {
  ListLink<AtToken>::Unlink();
  _cancelled = true;
  if (!_isQueued) FrameLoop::Get().Update.Append(*this);
}

void CancelState::Cancel() {
  if (cancelled) return;
  cancelled = true;
  while (!waits.IsEmpty()) static_cast<Wait*>(waits.First())->CancelAtNextUpdate();
  ListLink<AtToken> now;
  now.TakeAll(callbacks);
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
  token.State()->callbacks.Append(*this);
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

void Detail::ReportUnawaited(std::exception_ptr error, const char* function) {
  try {
    std::rethrow_exception(error);
  } catch (const Cancelled&) {
  } catch (const std::exception& exception) {
    Log::Exception(std::string(exception.what()) + " (in " + function + ", which nobody awaited)");
  } catch (...) {
    Log::Exception(std::string("Unknown failure in ") + function + ", which nobody awaited");
  }
}

Task<> WhenAll(std::vector<Task<>> tasks) {
  std::exception_ptr first;
  for (auto& task : tasks) {
    try {
      co_await std::move(task);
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
