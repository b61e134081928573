#pragma once
#include <string>

#include "engine/core/IntrusiveList.h"

namespace Engine {

struct InScope;

// Where objects and their tasks belong: the program, or one module of the game. Closing a scope ends every wait left
// in it, so that no task of a module touches what the module has already put away.
class TaskScope {
 public:
  explicit TaskScope(std::string name);
  ~TaskScope();
  TaskScope(const TaskScope&) = delete;
  TaskScope& operator=(const TaskScope&) = delete;

  // Throws Cancelled into every frame that still waits, inner tasks before outer ones.
  void Close();

  void Add(ListLink<InScope>& wait) { _waits.Append(wait); }
  int WaitCount() const;
  static int CountAllWaits();
  const std::string& Name() const { return _name; }

  // The scope of objects that are made now.
  static TaskScope* Current();
  static TaskScope* Program();

  class Enter {
   public:
    explicit Enter(TaskScope* scope);
    ~Enter();

   private:
    TaskScope* _before;
  };

 private:
  std::string _name;
  ListLink<InScope> _waits;
};

}  // namespace Engine
