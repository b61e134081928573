#pragma once
#include <utility>

namespace Engine {

// Calls `action` when it goes out of scope, including when a cancelled task unwinds. The action must not throw.
template <class Action>
class ScopeExit {
 public:
  explicit ScopeExit(Action action) : _action(std::move(action)) {}
  ScopeExit(const ScopeExit&) = delete;
  ~ScopeExit() { _action(); }

 private:
  Action _action;
};

}  // namespace Engine
