#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Problem.h"
#include "engine/host/Application.h"
#include "engine/host/LaunchOptions.h"
#include "engine/world/World.h"

namespace Engine {

class EventSystem;
class FrameDrawer;
class FrameStatistics;
class QuitSignals;
class Script;

// The main loop. Runs a game in a window, or headless at a fixed time step as fast as possible. Owns the Application
// and the World, and drives every clock that the game can read.
class Host {
 public:
  struct Game {
    std::string FirstScene;
    std::function<void()> AddComponents;  // registers the component types that the game's data names
    std::function<Problems()> CheckData;  // for --check-data
    std::string IconModel;                // rendered as the window's icon; empty for none
  };
  // Parses the command line, runs the game and returns the process exit status.
  static int Run(const std::vector<std::string>& words, const Game& game);

  // Tests and benchmarks construct a Host and call Frame() themselves.
  Host(const LaunchOptions& options, const Game& game);
  ~Host();
  void Frame(float seconds);
  int Status() const { return _status; }

  // Ends the program after this frame.
  void Leave(int status);

  // For scripts.
  FrameDrawer* Drawer();  // created on demand; logs an error and returns null if there is no OpenGL
  bool SavePicture(const std::string& path);
  // From the next frame on. Moving it by more than five minutes at once restarts the game, like a sleep.
  void MoveClockAhead(double seconds) { _startTime += seconds; }
  FrameStatistics& Statistics();  // recording begins with the first call
  Application& GetApplication() { return *_application; }
  World& GetWorld() { return *_world; }

 private:
  double ReadClock() const;
  // Returns false, and changes nothing, if the progress can't be saved.
  bool Restart(double wallTime);
  void NoteTime();
  int RunFrames(const QuitSignals& signals);
  void RunWindowFrame(double elapsed);
  void ReadEvents();
  bool OpenWindow();
  glm::vec2 PixelOf(int x, int y) const;

  LaunchOptions _options;
  TaskScope _scope{"program"};
  DataFolder _data;
  double _machineStart;  // the machine's clock at the start, in seconds since 1970
  double _startTime;     // the game's
  double _wallTime;      // the game's, at the beginning of the frame
  double _clockLag = 0;  // seconds by which _wallTime is late, because the game could not be saved after a sleep
  double _nextNote = 0;  // unscaled seconds since the start
  std::unique_ptr<Application> _application;
  Ref<World> _world;
  std::unique_ptr<FrameDrawer> _drawer;
  bool _hasTriedToDraw = false;
  Ref<EventSystem> _events;
  Ref<Script> _script;
  std::unique_ptr<FrameStatistics> _statistics;
  int _status = 0;
  bool _isLeaving = false;
};

}  // namespace Engine
