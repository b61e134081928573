#pragma once
#include <utility>

#include "engine/core/Failure.h"

namespace Engine {

// Calls `action` when it goes out of scope, including when a cancelled task unwinds. An exception from the action is
// logged, not thrown.
template <class Action>
class ScopeExit {
 public:
  explicit ScopeExit(Action action) : _action(std::move(action)) {}
  ScopeExit(const ScopeExit&) = delete;
  ~ScopeExit() { Attempt("the end of a block", _action); }

 private:
  Action _action;
};

}  // namespace Engine
