#pragma once
#include <string>
#include <utility>

#include "engine/core/IntrusiveList.h"

namespace Engine {

struct InScope;
class TaskScope;

// Reference to a TaskScope that may outlive it. Once the scope is destroyed it refers to a shared, closed scope.
class ScopeRef {
 public:
  ScopeRef() = default;
  ScopeRef(TaskScope* scope);
  ScopeRef(const ScopeRef& other) : _cell(other._cell) {
    if (_cell) ++_cell->References;
  }
  ScopeRef& operator=(ScopeRef other) noexcept {
    std::swap(_cell, other._cell);
    return *this;
  }
  ~ScopeRef() {
    if (_cell && --_cell->References == 0) delete _cell;
  }

  // Null only if it was made from null.
  TaskScope* Get() const { return _cell ? _cell->Scope : nullptr; }

 private:
  friend class TaskScope;
  struct Cell {
    TaskScope* Scope;
    int References = 1;
  };
  Cell* _cell = nullptr;
};

// The lifetime that objects and their tasks belong to: the program, or one module (each Container has a scope). An
// Object takes the current scope when it is constructed. Tasks, subscribers and component callbacks make their owner's
// scope current while they run; a plain function runs in its caller's. So a service that creates a long-lived Object in
// a plain function must enter its own scope first: `TaskScope::Enter enter(GetScope());`. Main thread only.
class TaskScope {
 public:
  // The first scope that is constructed becomes the program's, and the current one.
  explicit TaskScope(std::string name);
  ~TaskScope();
  TaskScope(const TaskScope&) = delete;
  TaskScope& operator=(const TaskScope&) = delete;

  // Throws Cancelled into every suspended task of this scope, inner tasks before those that await them.
  void CancelWaits();
  // CancelWaits, and from then on a task of this scope gets Cancelled instead of suspending.
  void Close();
  bool IsClosed() const { return _isClosed; }

  void Add(ListLink<InScope>& wait) { _waits.Append(wait); }
  int WaitCount() const;
  static int CountAllWaits();
  const std::string& Name() const { return _name; }

  // The scope that new objects get.
  static TaskScope* Current();
  static TaskScope* Program();

  // Makes a scope current until the end of the block. Must not live across a co_await.
  class Enter {
   public:
    explicit Enter(TaskScope* scope) : _before(Switch(scope)) {}
    ~Enter() { Switch(_before.Get()); }

   private:
    ScopeRef _before;
  };

 private:
  friend class ScopeRef;
  friend struct TaskFrame;
  struct AlreadyClosed {};
  explicit TaskScope(AlreadyClosed);
  // Returns the scope that was current.
  static TaskScope* Switch(TaskScope* scope);

  std::string _name;
  ScopeRef _self;
  ListLink<InScope> _waits;
  bool _isClosed = false;
};

inline ScopeRef::ScopeRef(TaskScope* scope) : _cell(scope ? scope->_self._cell : nullptr) {
  if (_cell) ++_cell->References;
}

}  // namespace Engine
