#include "engine/host/Host.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <thread>
#include <tuple>

#include <SDL2/SDL.h>
#include <fcntl.h>
#include <unistd.h>

#include "engine/EngineComponents.h"
#include "engine/core/Failure.h"
#include "engine/core/Format.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Assets.h"
#include "engine/host/FrameDrawer.h"
#include "engine/host/FrameStatistics.h"
#include "engine/host/Script.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/platform/AtomicFile.h"
#include "engine/platform/FolderLock.h"
#include "engine/platform/QuitSignals.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Screen.h"
#include "engine/ui/widgets/CancelButton.h"
#include "engine/view/Camera.h"
#include "engine/world/Template.h"

namespace Engine {
namespace {

constexpr float FrameSeconds = 1 / 60.0f;
constexpr double LongestFrame = 0.1;     // seconds; limits the time step after a stall
constexpr double LongestStall = 2;       // the same in the background, where a desktop draws windows seldom
constexpr double LongestPause = 5 * 60;  // seconds without a frame; after more, the game restarts
constexpr glm::ivec2 Phone{1080, 2340};
constexpr glm::ivec2 SmallestWindow{360, 640};  // the smallest text is then 9 pixels high

// Seconds since 1970.
double MachineTime() {
  return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

double StartTime(const LaunchOptions& options, const DataFolder& data, double machineTime) {
  if (options.Clock) return *options.Clock;
  if (!options.ClockAhead) return machineTime;
  DateTime lastRun = DateTime::FromUnixSeconds(machineTime);
  Attempt("reading the time of the last run",
          [&] { DateTime::Parse(AtomicFile::Read(data / DataFolder::LastRun).value_or(""), lastRun); });
  return lastRun.ToUnixSeconds() + *options.ClockAhead;
}

double RealSeconds() {
  static const auto start = std::chrono::steady_clock::now();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// A file that is opened later would get the number of a closed standard stream, and the log would be written into it.
void OpenClosedStreams() {
  for (int stream = STDIN_FILENO; stream <= STDERR_FILENO; ++stream)
    if (fcntl(stream, F_GETFD) < 0) std::ignore = open("/dev/null", O_RDWR);  // takes the lowest free number
}

int CheckData(const Host::Game& game) {
  TaskScope scope("program");
  AddEngineComponents();
  game.AddComponents();
  const Problems problems = game.CheckData ? game.CheckData() : Problems{};
  for (const Problem& problem : problems) std::printf("%s\n", problem.ToText().c_str());
  if (problems.empty()) std::puts("No mistakes found.");
  Template::ForgetAll();
  Assets::Unload();
  return problems.empty() ? 0 : 1;
}

// The shape of a phone, as tall as the display allows. On a low display it is a shorter, wider phone, because the size
// of text follows the width.
glm::ivec2 DefaultWindowSize() {
  constexpr int Unknown = 1080, LegibleWidth = 424, Decorations = 68;  // title bar and task bar
  SDL_DisplayMode mode{};
  const int display = SDL_Init(SDL_INIT_VIDEO) == 0 && SDL_GetDesktopDisplayMode(0, &mode) == 0 ? mode.h : Unknown;
  const int height = std::max(display * 85 / 100, std::min(display - Decorations, LegibleWidth * 16 / 9));
  return {std::max(height * Phone.x / Phone.y, std::min(LegibleWidth, height * 9 / 16)), height};
}

// Returns the exit status.
int SaveAtEnd(Application& application) {
  application.Quitting.Send();
  application.GetPreferences().Save();
  return application.IsProgressLost() ? 1 : 0;
}

// By default, Xlib ends the process on the spot when the display server has gone or refuses a request, as it does when
// another program has destroyed the window. Don't go on after a refusal: graphics drivers may crash.
void SaveOnDisplayErrors() {
  struct Refusal {  // Xlib's XErrorEvent
    int Type;
    void* Display;
    unsigned long Resource, Serial;
    unsigned char Error, Request, MinorRequest;
  };
  using LossHandler = int (*)(void* display);
  using RefusalHandler = int (*)(void* display, Refusal* refusal);
  void* xlib = SDL_LoadObject("libX11.so.6");  // SDL has opened it already, unless it uses another kind of display
  void* setForLoss = xlib ? SDL_LoadFunction(xlib, "XSetIOErrorHandler") : nullptr;
  void* setForRefusal = xlib ? SDL_LoadFunction(xlib, "XSetErrorHandler") : nullptr;
  if (!setForLoss || !setForRefusal) return;
  reinterpret_cast<LossHandler (*)(LossHandler)>(setForLoss)(
      [](void*) -> int { std::_Exit(SaveAtEnd(Application::Get())); });
  // SDL puts its own in place while it makes requests that may be refused.
  reinterpret_cast<RefusalHandler (*)(RefusalHandler)>(setForRefusal)([](void*, Refusal* refusal) -> int {
    Log::Error(Format("The game ends: the display server refused request {0}.{1} with error {2}", int{refusal->Request},
                      int{refusal->MinorRequest}, int{refusal->Error}));
    std::_Exit(SaveAtEnd(Application::Get()));
  });
}

Task<> TapIfShown(Ref<ScriptedInput> input, std::string name) {
  constexpr double StartUpSeconds = 5;
  for (; Time::UnscaledNow() < StartUpSeconds; co_await NextFrame())
    if (const FoundElement element = FindElement(name); element.CanBeTapped)
      co_return co_await input->TapPoint(element.Center);
}

}  // namespace

int Host::Run(const std::vector<std::string>& words, const Game& game) {
  OpenClosedStreams();
  if (std::ranges::find(words, "--help") != words.end()) {
    std::fputs(LaunchOptions::Help(), stdout);
    return 0;
  }
  std::string error;
  const auto options = LaunchOptions::Parse(words, error);
  if (!options) {
    std::fprintf(stderr, "%s\n", error.c_str());
    return 2;
  }
  if (!Assets::FindFolder(options->Assets)) {
    std::fputs(
        "The folder \"assets\" is missing. Start the game from the folder that holds it, or name it with --assets.\n",
        stderr);
    return 2;
  }
  if (options->ChecksData) return CheckData(game);
  // Looked for before the lock, which would make a data folder for a mistyped name.
  if (!options->Scene.empty() && !Assets::Exists("scenes/" + options->Scene + ".json")) {
    std::fprintf(stderr, "There is no scene \"%s\" in assets/scenes.\n", options->Scene.c_str());
    return 2;
  }
  const FolderLock lock(options->DataFolderPath(game.FirstScene));
  if (lock.IsRefused()) {
    std::fprintf(stderr,
                 "The game is already running with the data folder %s. Close it, or choose another with --data.\n",
                 options->DataFolderPath(game.FirstScene).c_str());
    return 1;
  }
  Log::SetPrintedLevel(options->PrintedLevel(Build::IsRelease()));
  const QuitSignals signals;  // before SDL, which would install its own for some of them
  Host host(*options, game);
  return host.RunFrames(signals);
}

Host::Host(const LaunchOptions& options, const Game& game)
    : _options(options),
      _data(options.DataFolderPath(game.FirstScene)),
      _machineStart(MachineTime()),
      _startTime(StartTime(options, _data, _machineStart)),
      _wallTime(_startTime) {
  if (!_data.Problem().empty()) Log::Error(_data.Problem());
  auto& clocks = Time::Control();
  clocks = {};
  clocks.wall = [this] { return _wallTime; };
  if (!options.IsHeadless) clocks.real = RealSeconds;
  if (options.Seed)
    Random::Seed(options.Seed);
  else if (options.IsHeadless)
    Random::Seed(1);
  else
    Random::Seed(static_cast<std::uint32_t>(_machineStart));

  Application::Settings settings;
  settings.DataFolder = _data.Path();
  settings.Network = options.Network.value_or(Network::Local);
  settings.HasDevice = !options.IsHeadless;
  _application = std::make_unique<Application>(settings);
  if (!_data.Problem().empty()) _application->MarkProgressAsLost();

  Screen::SetSize(options.Size.x ? options.Size : Phone);
  if (!options.IsHeadless && !OpenWindow()) {
    // A script can continue headless; an interactive run cannot.
    if (options.Script.empty()) {
      Leave(1);
      return;
    }
    _options.IsHeadless = true;
  }
  if (_drawer && !game.IconModel.empty()) _drawer->SetWindowIcon(game.IconModel);
  Screen::SetCovered({options.Notch.x, options.Notch.w, options.Notch.z, options.Notch.y});

  _world = New<World>();
  _events = New<EventSystem>();
  AddEngineComponents();
  game.AddComponents();
  if (!options.Script.empty()) {
    try {
      _script = New<Script>(*this, options.Script);
    } catch (const std::exception& problem) {
      std::fprintf(stderr, "%s\n", problem.what());
      Leave(1);
      return;
    }
  }
  const std::string scene = options.Scene.empty() ? game.FirstScene : options.Scene;
  try {
    if (!_world->LoadScene(scene)) throw std::runtime_error("assets/scenes/" + scene + ".json should hold it.");
  } catch (const std::exception& problem) {
    std::fprintf(stderr, "The scene \"%s\" can't be opened: %s\n", scene.c_str(), problem.what());
    Leave(1);
    return;
  }
  if (!options.AutoTap.empty()) TapIfShown(New<ScriptedInput>(), options.AutoTap).Forget();
  if (_script) _script->Run().Forget();
}

Host::~Host() {
  // Destroy the world first: its components still use the Application.
  _script = nullptr;
  _world = nullptr;
  _events = nullptr;
  _scope.Close();
  Template::ForgetAll();
  Assets::Unload();  // loaded records hold references to templates
  _drawer = nullptr;
  NoteTime();
  _application = nullptr;
  Time::Control() = {};
}

void Host::Leave(int status) {
  if (_isLeaving) return;
  _isLeaving = true;
  _status = status;
}

bool Host::OpenWindow() {
  std::string error;
  GraphicsDevice::Options device;
  device.Title = _application->ProductName();
  device.Size = _options.Size.x ? _options.Size : DefaultWindowSize();
  device.SmallestSize = SmallestWindow;
  auto opened = GraphicsDevice::Create(device, error);
  _hasTriedToDraw = true;
  if (!opened) {
    Log::Error("No picture: " + error + ".");
    return false;
  }
  Screen::SetSize(opened->Size());
  _drawer = std::make_unique<FrameDrawer>(std::move(opened));
  SaveOnDisplayErrors();
  // Only now, because opening a window changes environment variables, which the thread of the sound reads.
  _application->GetAudio().OpenDevice();
  return true;
}

FrameDrawer* Host::Drawer() {
  if (!_drawer && !std::exchange(_hasTriedToDraw, true)) {
    std::string error;
    GraphicsDevice::Options device;
    device.Size = glm::ivec2(Screen::Size());
    device.Offscreen = true;
    if (auto opened = GraphicsDevice::Create(device, error))
      _drawer = std::make_unique<FrameDrawer>(std::move(opened));
    else
      Log::Error(error);
  }
  return _drawer.get();
}

FrameStatistics& Host::Statistics() {
  if (!_statistics) _statistics = std::make_unique<FrameStatistics>();
  return *_statistics;
}

bool Host::SavePicture(const std::string& path) {
  if (!Drawer()) return false;
  _drawer->Draw();
  std::string error;
  if (_drawer->Device().ReadPixels().SavePng(path, error)) return true;
  Log::Error(error);
  return false;
}

// In a window, the clock follows the machine's, also if that is set. Headless it goes on by the frames, so that runs can
// be repeated.
double Host::ReadClock() const {
  return _startTime + (_options.IsHeadless ? Time::UnscaledNow() : MachineTime() - _machineStart);
}

// For --clock +N, which counts from the end of the run even if the game's clock was late. Also during the run, which may
// be killed.
void Host::NoteTime() {
  constexpr double NoteEvery = 10;
  _nextNote = Time::UnscaledNow() + NoteEvery;
  const DateTime now = DateTime::FromUnixSeconds(_wallTime + _clockLag);
  Attempt("noting the time", [&] { AtomicFile::WriteUnflushed(_data / DataFolder::LastRun, now.ToText()); });
}

// The clock moves on only after the old scenes have been saved: whatever they save carries the time of the last frame.
bool Host::Restart(double wallTime) {
  if (_application->SaveProgress && !_application->SaveProgress()) return false;
  // An open advertisement is about to be destroyed without closing. Do this first, while the listeners still work.
  _application->SetCovered(false);
  SaveAtEnd(*_application);
  const std::string boot = _world->Scenes().front()->Name();
  while (!_world->Scenes().empty()) _world->RemoveScene(*Ref<Scene>(_world->Scenes().back()));
  _world->EndFrame();  // or the destroyed components would still hear events
  _wallTime = wallTime;
  _world->LoadScene(boot);
  return true;
}

void Host::Frame(float seconds) {
  const std::optional<double> start = _statistics ? std::optional(RealSeconds()) : std::nullopt;
  Time::Advance(seconds);
  const double clock = ReadClock();
  const double passed = std::max(clock - _wallTime, 0.0);
  _clockLag = std::min(_clockLag, passed);  // the machine's clock may have been set back
  // While the machine sleeps, countdowns stand still. The game already accounts for the time in which it was closed. If
  // it can't be saved, its clock stands still as well, so that the next restart or start accounts for the sleep.
  if (passed - _clockLag > LongestPause) _application->Restart();
  if (_application->TakeRestart()) _clockLag = Restart(clock) ? 0 : passed;
  _wallTime = clock - _clockLag;
  if (Time::UnscaledNow() >= _nextNote) NoteTime();
  _application->Update(seconds);
  Input::BeginFrame();
  Keyboard::BeginFrame();
  if (Keyboard::WasPressed("Escape") && !Keyboard::IsCaptured()) CancelButton::ClickTopmost();
  _world->AdvanceFrame();
  if (auto* camera = Camera::Main()) Canvas::SetCamera(camera->WorldToClip(), camera->Owner().Rotation());
  if (start) _statistics->AddLogic(RealSeconds() - *start);
}

int Host::RunFrames(const QuitSignals& signals) {
  double last = RealSeconds();
  while (!_isLeaving) {
    if (_options.IsHeadless) {
      Frame(FrameSeconds);
    } else {
      ReadEvents();
      const double now = RealSeconds();
      const double longest = _application->HasFocus() ? LongestFrame : LongestStall;
      RunWindowFrame(std::min(now - std::exchange(last, now), longest));
      // Slightly less than a frame, so that a display of this rate sets the pace. At the same pace, the two would drift
      // until a frame misses its refresh.
      const int rate = _application->TargetFrameRate;
      const double spare = (rate > 0 ? 0.98 / rate : 0) - (RealSeconds() - now);
      if (spare > 0) std::this_thread::sleep_for(std::chrono::duration<double>(spare));
    }
    if (_application->WantsToQuit() || signals.HasArrived()) Leave(0);
  }
  const int saved = SaveAtEnd(*_application);
  return _status == 0 ? saved : _status;
}

void Host::RunWindowFrame(double elapsed) {
  const double start = RealSeconds();
  // --speed and long pauses add frames instead of lengthening them, so that the simulation behaves the same.
  const double frames = std::ceil(_options.Speed * std::max(1.0, elapsed / LongestFrame));
  for (int i = 0; i < frames && !_isLeaving; ++i) Frame(static_cast<float>(elapsed * _options.Speed / frames));
  if (SDL_GetWindowFlags(_drawer->Device().Window()) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) return;
  _drawer->Draw();
  _drawer->Device().Present();
  if (_statistics) _statistics->AddDrawn(RealSeconds() - start, _drawer->Counts());
}

void Host::ReadEvents() {
  constexpr int Mouse = 0;
  const auto size = Screen::Size();
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT: _application->Quit(); break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) Screen::SetSize(_drawer->Device().Size());
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
          Input::ReleaseAll();
          _application->SetFocus(false);
        }
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) _application->SetFocus(true);
        if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) _application->Pause(true);
        if (event.window.event == SDL_WINDOWEVENT_RESTORED) _application->Pause(false);
        break;
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) break;
        Input::Feed({Mouse, PixelOf(event.button.x, event.button.y),
                     event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::Began : TouchPhase::Ended});
        break;
      case SDL_MOUSEMOTION:
        if (event.motion.which == SDL_TOUCH_MOUSEID || !(event.motion.state & SDL_BUTTON_LMASK)) break;
        Input::Feed({Mouse, PixelOf(event.motion.x, event.motion.y), TouchPhase::Moved});
        break;
      case SDL_MOUSEWHEEL: {
        int x = 0, y = 0;
        SDL_GetMouseState(&x, &y);
        Input::FeedWheel(PixelOf(x, y), event.wheel.preciseY);
        break;
      }
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP:
        Input::Feed({static_cast<int>(event.tfinger.fingerId % 64) + 1,
                     glm::vec2(event.tfinger.x, 1 - event.tfinger.y) * size,
                     event.type == SDL_FINGERDOWN ? TouchPhase::Began
                     : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                  : TouchPhase::Moved});
        break;
      case SDL_KEYDOWN:
      case SDL_KEYUP: Keyboard::Feed(SDL_GetKeyName(event.key.keysym.sym), event.type == SDL_KEYDOWN); break;
      case SDL_TEXTINPUT: Keyboard::FeedText(event.text.text); break;
      default: break;
    }
  }
  // Only while a text field is open, because an input method, as for Chinese, composes text from W, A, S and D.
  if (SDL_IsTextInputActive() != SDL_bool(Keyboard::IsCaptured()))
    Keyboard::IsCaptured() ? SDL_StartTextInput() : SDL_StopTextInput();
  const Uint8* keys = SDL_GetKeyboardState(nullptr);
  const auto isDown = [&](int a, int b) { return (keys[a] || keys[b]) && !Keyboard::IsCaptured() ? 1.0f : 0.0f; };
  Input::SetKeys({isDown(SDL_SCANCODE_RIGHT, SDL_SCANCODE_D) - isDown(SDL_SCANCODE_LEFT, SDL_SCANCODE_A),
                  isDown(SDL_SCANCODE_UP, SDL_SCANCODE_W) - isDown(SDL_SCANCODE_DOWN, SDL_SCANCODE_S)});
}

// Converts window points (y down) to screen pixels (y up).
glm::vec2 Host::PixelOf(int x, int y) const {
  int width = 1, height = 1;
  SDL_GetWindowSize(_drawer->Device().Window(), &width, &height);
  const glm::vec2 size = Screen::Size();
  return {static_cast<float>(x) * size.x / static_cast<float>(width),
          size.y - static_cast<float>(y) * size.y / static_cast<float>(height)};
}

}  // namespace Engine
