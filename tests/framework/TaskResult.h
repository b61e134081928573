#pragma once
#include "engine/core/Task.h"

namespace Engine {

// Lets a test poll the result of a task. It is empty while the task runs, and if the task throws.
template <class T>
class TaskResult {
 public:
  TaskResult(Task<T> task) { Store(InCallerScope(), std::move(task), _value).Forget(); }
  const std::optional<T>& operator*() const { return *_value; }
  const T* operator->() const { return &_value->value(); }

 private:
  static Task<> Store(InCallerScope, Task<T> task, std::shared_ptr<std::optional<T>> value) {
    *value = co_await std::move(task);
  }
  std::shared_ptr<std::optional<T>> _value = std::make_shared<std::optional<T>>();
};

}  // namespace Engine
