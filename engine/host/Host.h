#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/host/Application.h"
#include "engine/host/LaunchOptions.h"
#include "engine/host/RunClock.h"
#include "engine/world/World.h"

namespace Engine {

class EventSystem;
class FrameDrawer;
class Script;

// Runs a game: with a window, or without picture and sound as fast as the machine can. Both go through the same frames;
// all clocks that the game can read come from here.
class Host {
 public:
  struct Game {
    std::string FirstScene;
    std::function<void()> AddComponents;  // that its scenes and templates name
  };
  // The program's own exit status.
  static int Run(const std::vector<std::string>& words, const Game& game);

  // For tests and measurements, which advance the frames themselves: a host without a window.
  Host(const LaunchOptions& options, const Game& game);
  ~Host();
  void Frame(float seconds);
  int Status() const { return _status; }

  // Ends the program after this frame.
  void Leave(int status);

  // For scripts.
  FrameDrawer* Drawer();  // null, with a line in the log, where nothing can be drawn
  bool SavePicture(const std::string& path);
  void MoveClockAhead(double seconds) { _clock.MoveAhead(seconds); }
  Application& GetApplication() { return *_application; }
  World& GetWorld() { return *_world; }

 private:
  int RunFrames();
  void ReadEvents();
  bool OpenWindow();
  glm::vec2 PixelOf(int x, int y) const;

  LaunchOptions _options;
  TaskScope _scope{"program"};
  DataFolder _data;
  RunClock _clock;
  std::unique_ptr<Application> _application;
  Ref<World> _world;
  std::unique_ptr<FrameDrawer> _drawer;
  bool _hasTriedToDraw = false;
  Ref<EventSystem> _events;
  Ref<Script> _script;
  int _status = 0;
  bool _isLeaving = false;
};

}  // namespace Engine
