#pragma once
#include <string>

#include "engine/core/IntrusiveList.h"

namespace Engine {

struct InHome;

// Where objects and their tasks belong: the program, or one module of the game. Closing a home ends every wait left
// in it, so that no task of a module touches what the module has already put away.
class Home {
 public:
  explicit Home(std::string name);
  ~Home();
  Home(const Home&) = delete;
  Home& operator=(const Home&) = delete;

  // Throws Cancelled into every frame that still waits, inner tasks before outer ones.
  void Close();

  void Add(ListLink<InHome>& wait) { _waits.Append(wait); }
  int WaitCount() const;
  static int CountAllWaits();
  const std::string& Name() const { return _name; }

  // The home of objects that are made now.
  static Home* Current();
  static Home* Program();

  class Enter {
   public:
    explicit Enter(Home* home);
    ~Enter();

   private:
    Home* _before;
  };

 private:
  std::string _name;
  ListLink<InHome> _waits;
};

}  // namespace Engine
