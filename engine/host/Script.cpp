/*
 * Plays a game from a text file by feeding it input and watching its log and screen. The
 * constructor checks every line against a table of argument patterns before the first command
 * runs. Run then takes the commands in order, and Do performs each one, waiting across frames
 * where it needs to. The log listener fills _heard at any time, and Wait consumes it. An error
 * text travels back from the helpers through Do to Run, which prints it and ends the Host.
 */
#include "engine/host/Script.h"

#include <charconv>
#include <csignal>
#include <cstdio>
#include <fstream>
#include <stdexcept>

#include <SDL2/SDL_keyboard.h>
#include <malloc.h>

#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/gui/GuiContext.h"
#include "engine/host/FrameDrawer.h"
#include "engine/host/FrameStatistics.h"
#include "engine/host/Host.h"
#include "engine/input/Input.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Screen.h"

namespace Engine {
namespace {

// Seconds by Time::UnscaledNow() for which WalkTo and Tap keep trying before they report failure.
constexpr double WalkPatience = 30, TapPatience = 5;

// The carriage return counts as a blank, so files with Windows line ends give the same words. The
// last word has no blank behind it, and min() then ends it at the end of the line.
std::vector<std::string> Words(const std::string& line) {
  std::vector<std::string> words;
  std::size_t at = 0;
  while ((at = line.find_first_not_of(" \t\r", at)) != line.npos) {
    const auto end = std::min(line.find_first_of(" \t\r", at), line.size());
    words.push_back(line.substr(at, end - at));
    at = end;
  }
  return words;
}

// The whole word must be a number: "5s" is none, and neither is "+5". An empty word would pass,
// but Words() makes none.
bool IsNumber(const std::string& word) {
  double number = 0;
  const char* end = word.data() + word.size();
  return std::from_chars(word.data(), end, number).ptr == end;
}

// malloc counts the free blocks in its per-thread cache as allocated. Filling it first makes its share constant.
std::size_t AllocatedBytes() {
  // From 24 to 1032 in steps of 16 makes 64 sizes, with 32 blocks of each.
  constexpr std::size_t LargestCachedBlock = 1032, SizeStep = 16, BlocksPerSize = 32;
  for (std::size_t size = 24; size <= LargestCachedBlock; size += SizeStep) {
    // Volatile keeps the compiler from removing the pairs of malloc and free, whose results
    // nothing else uses.
    void* volatile blocks[BlocksPerSize];
    // All blocks of a size must be held at once before the first is freed. Freed one by one, the
    // same block would come back each time and the cache would not fill.
    for (auto& block : blocks) block = std::malloc(size);
    for (void* block : blocks) std::free(block);
  }
  return mallinfo2().uordblks;
}

// strtod reports nothing and gives 0 for a word that is no number. Telling numbers from other
// words is the work of IsNumber.
double Number(const std::string& word) { return std::strtod(word.c_str(), nullptr); }

// The argument patterns of each command: n is a number, t a word, * the rest of the line.
const std::map<std::string, std::vector<std::string>>& Commands() {
  // A line must fit one of its command's patterns. The empty pattern of quit and kill means no
  // arguments, whereas an empty list would refuse every line. A command added here also needs a
  // branch in Do, which otherwise does nothing and reports success.
  static const std::map<std::string, std::vector<std::string>> commands = {
      {"wait", {"n"}},      {"until", {"n*"}},  {"stick", {"nnn"}}, {"walk", {"nn"}},  {"tap", {"nn", "*"}},
      {"clock", {"n"}},     {"network", {"t"}}, {"focus", {"t"}},   {"finish", {"t"}}, {"shot", {"t"}},
      {"record", {"t"}},    {"print", {"t"}},   {"quit", {""}},     {"kill", {""}},    {"drag", {"nnnnn"}},
      {"pinch", {"nnnnn"}}, {"wheel", {"nnn"}}, {"key", {"*"}},     {"type", {"*"}}};
  return commands;
}

// Starts behind the command's name. For "n*", the line "until 30 game saved" fits: 30 is the
// number and a word is left for the star. "until 30" doesn't, as the star needs at least one word.
// Without a star, surplus words are refused too.
bool Fits(const std::vector<std::string>& words, const std::string& form) {
  std::size_t at = 1;
  for (char kind : form) {
    if (kind == '*') return at < words.size();
    if (at >= words.size() || (kind == 'n' && !IsNumber(words[at]))) return false;
    ++at;
  }
  return at == words.size();
}

// Cuts from the original line, so blanks inside the text survive: with 2 words before, "until 30
// a  b" gives "a  b". The line must have a word behind those skipped, or substr throws.
std::string RestOfLine(const std::string& line, int wordsBefore) {
  std::size_t at = line.find_first_not_of(" \t");
  for (int i = 0; i < wordsBefore; ++i) at = line.find_first_not_of(" \t", line.find_first_of(" \t", at));
  return line.substr(at, line.find_last_not_of(" \t\r") + 1 - at);
}

}  // namespace

// One instance for the whole process, made at the first call, so the game can fill it before a
// Script exists.
ScriptHooks& ScriptHooks::Get() {
  static ScriptHooks hooks;
  return hooks;
}

Script::Script(Host& host, const std::string& path) : _host(host), _path(path) {
  std::ifstream file(path);  // may be a pipe
  if (!file) throw std::runtime_error("There is no script \"" + path + "\".");
  // Reads to the end without asking for a size, which a pipe doesn't have.
  const std::string text(std::istreambuf_iterator<char>(file), {});
  int number = 0;
  std::size_t at = 0;
  while (at < text.size()) {
    // A last line without a line break ends at the end of the text, and the next start then lies
    // beyond it, which ends the loop.
    const auto end = std::min(text.find('\n', at), text.size());
    const std::string line = text.substr(at, end - at);
    at = end + 1;
    // Counted before blank lines and comments are skipped, so that messages give the line as an
    // editor shows it.
    ++number;
    auto words = Words(line);
    if (words.empty() || words[0][0] == '#') continue;
    const auto command = Commands().find(words[0]);
    const std::string place = path + ":" + std::to_string(number) + ": ";
    if (command == Commands().end()) throw std::runtime_error(place + "there is no command \"" + words[0] + "\"");
    auto& forms = command->second;
    if (std::none_of(forms.begin(), forms.end(), [&](auto& form) { return Fits(words, form); }))
      throw std::runtime_error(place + "\"" + line + "\" is not how " + words[0] + " is written");
    _commands.push_back({number, line, std::move(words)});
  }
  // Must stay behind everything that can throw. The destructor doesn't run for a constructor that
  // failed, and the listener would keep a pointer to a dead object.
  Log::Listen([this](LogLevel, const std::string& line) { _heard.push_back(line); });
}

// The listener points to this object and must go before _heard does.
Script::~Script() { Log::Listen({}); }

Task<> Script::Run() {
  for (auto& command : _commands) {
    const std::string problem = co_await Do(command);
    if (problem.empty()) continue;
    // Reads like "shop.txt:7: tap Gold: nothing of that name can be seen". The commands behind the
    // failed one don't run.
    std::fprintf(stderr, "%s:%d: %s: %s\n", _path.c_str(), command.Line, command.Text.c_str(), problem.c_str());
    _host.Leave(1);
    co_return;
  }
  _host.Leave(0);
}

// Takes the command by value, so that the coroutine's frame owns the words that the references
// below point to while it waits. Branches that can't fail run on to the empty string at the end.
Task<std::string> Script::Do(Command command) {
  const auto& words = command.Words;
  const std::string& name = words[0];
  // The index counts the command's name as 0, so number(1) is the first argument.
  const auto number = [&](int index) { return Number(words[static_cast<std::size_t>(index)]); };
  // Scripts count y from the top.
  const auto point = [&](int index) { return glm::vec2(number(index), Screen::Size().y - number(index + 1)); };
  auto& application = _host.GetApplication();
  if (name == "wait") {
    co_await Seconds(number(1), {}, ClockKind::Unscaled);
  } else if (name == "until") {
    co_return co_await Wait(RestOfLine(command.Text, 2), number(1));
  } else if (name == "stick") {
    co_return co_await Push({number(1), number(2)}, number(3));
  } else if (name == "walk") {
    co_return co_await WalkTo({number(1), number(2)});
  } else if (name == "tap") {
    if (words.size() != 3 || !IsNumber(words[1])) co_return co_await Tap(RestOfLine(command.Text, 1));
    // On a screen 1920 pixels high, "tap 540 1200" taps (540, 720), as point() turns y around.
    co_await _input->TapPoint(point(1));
  } else if (name == "drag") {
    co_await _input->Drag(point(1), point(3), number(5));
  } else if (name == "pinch") {
    co_await _input->Pinch(point(1), static_cast<float>(number(3)), static_cast<float>(number(4)), number(5));
  } else if (name == "wheel") {
    Input::FeedWheel(point(1), static_cast<float>(number(3)));
    co_await Frames(2);  // until the debug GUI has begun to scroll
  } else if (name == "key") {
    co_return co_await PressKey(RestOfLine(command.Text, 1));
  } else if (name == "type") {
    if (!Keyboard::IsCaptured()) co_return "no text field has the focus";
    Keyboard::FeedText(RestOfLine(command.Text, 1));
    co_await Frames(2);
  } else if (name == "clock") {
    _host.MoveClockAhead(number(1));
    co_await NextFrame();  // from which on it applies
  } else if (name == "network") {
    // The pattern asks only for some word, so a wrong one is noticed when the script gets here,
    // not at loading.
    if (words[1] != "on" && words[1] != "off") co_return "it is switched on or off";
    // "on" selects the server inside the game, even if the run began with the real network.
    application.GetWeb().SetNetwork(words[1] == "on" ? Network::Local : Network::Off);
  } else if (name == "focus") {
    if (words[1] != "lost" && words[1] != "gained") co_return "it is lost or gained";
    application.SetFocus(words[1] == "gained");
  } else if (name == "finish") {
    auto& finish = ScriptHooks::Get().FinishModule;
    if (!finish || !finish(words[1])) co_return "no running module ends with that";
  } else if (name == "shot") {
    co_await EndOfFrame();
    if (!_host.SavePicture(words[1])) co_return "no picture could be taken";
  } else if (name == "record") {
    if (words[1] == "off")
      application.GetAudio().StopRecording();
    else if (!application.GetAudio().Record(words[1]))
      co_return "the file can't be written";
  } else if (name == "print") {
    const std::string value = Print(words[1]);
    if (value.empty()) co_return "nothing has that name now";
    Log::Info(words[1] + " = " + value);
  } else if (name == "quit") {
    application.Quit();
    co_await Seconds(60, {}, ClockKind::Unscaled);  // the Host exits before this ends
  } else if (name == "kill") {
    // SIGKILL can't be caught and leaves no time for clean-up, so buffered output would be lost
    // without this.
    std::fflush(nullptr);
    std::raise(SIGKILL);
  }
  co_return std::string();
}

// Looks first at lines that were logged before the command began, so a quick reply isn't missed.
// The index survives the frames, so each line is searched once.
Task<std::string> Script::Wait(std::string text, double seconds) {
  const double end = Time::UnscaledNow() + seconds;
  for (std::size_t at = 0;; co_await NextFrame()) {
    for (; at < _heard.size(); ++at) {
      if (_heard[at].find(text) == std::string::npos) continue;
      // Drops everything up to the match but keeps what came later. If A, B and C were heard,
      // waiting for B leaves C for the next `until`, while A can't be found any more.
      _heard.erase(_heard.begin(), _heard.begin() + static_cast<std::ptrdiff_t>(at) + 1);
      co_return std::string();
    }
    // Tested after the search, so even a limit of 0 seconds finds a line that has already been
    // logged.
    if (Time::UnscaledNow() >= end) co_return "the log never said so";
  }
}

// ---- input

Task<std::string> Script::Push(glm::vec2 direction, double seconds) {
  if (!_input->PushStick(direction)) co_return "there is no joystick to push";
  co_await Seconds(seconds, {}, ClockKind::Unscaled);
  _input->ReleaseStick();
  // A frame passes with the stick released before the next command can push it again.
  co_await NextFrame();
  co_return std::string();
}

// Asks for the player anew in each frame, since there may be none for a while, and steers until
// SteerTo reports arrival. The second number of the place is z, not height.
Task<std::string> Script::WalkTo(glm::vec2 place) {
  auto& player = ScriptHooks::Get().Player;
  const double end = Time::UnscaledNow() + WalkPatience;
  for (; Time::UnscaledNow() < end; co_await NextFrame()) {
    SceneObject* walker = player ? player() : nullptr;
    if (walker && _input->SteerTo(*walker, {place.x, 0, place.y})) co_return std::string();
  }
  // Time ran out, perhaps in mid-walk, so the stick must not stay pushed.
  _input->ReleaseStick();
  SceneObject* walker = player ? player() : nullptr;
  co_return walker ? "the player got no further than " + Print("player") : std::string("there is no player");
}

Task<std::string> Script::PressKey(std::string name) {
  const SDL_Keycode key = SDL_GetKeyFromName(name.c_str());
  if (key == SDLK_UNKNOWN) co_return "there is no such key";
  for (const bool isDown : {true, false}) {
    // SDL finds names regardless of case, and feeding the name it gives back turns "escape" into
    // "Escape". Press and release are two frames apart.
    Keyboard::Feed(SDL_GetKeyName(key), isDown);
    co_await Frames(2);
  }
  co_return std::string();
}

// Tries again in every frame, because the target may still have to appear, be enabled or come
// within reach. The debug GUI goes first: while it has a control of this name, elements of the
// screen aren't considered.
Task<std::string> Script::Tap(std::string name) {
  const double end = Time::UnscaledNow() + TapPatience;
  bool wasSeen = false;
  for (; Time::UnscaledNow() < end; co_await NextFrame()) {
    GuiContext* gui = GuiContext::Current();
    if (const GuiControl* control = gui ? gui->Find(name) : nullptr) {
      wasSeen = true;
      const auto point = control->IsEnabled ? gui->Reveal(*control) : std::nullopt;
      if (!point) continue;
      co_await _input->TapPoint(*point);
      // The GUI gets the press only after the release, and lays out its result one pass later.
      co_await Frames(2);
      co_return std::string();
    }
    const auto element = FindElement(name);
    // Remembers a sighting from any frame, so that the final message can tell a blocked target
    // from a missing one.
    wasSeen |= static_cast<bool>(element);
    if (!element.CanBeTapped) continue;
    co_await _input->TapPoint(element.Center);
    co_return std::string();
  }
  co_return wasSeen ? "it can be seen, but a tap doesn't reach it" : "nothing of that name can be seen";
}

// Values of the game come first and can replace a built-in name. An empty result makes the `print`
// command fail.
std::string Script::Print(const std::string& name) const {
  auto& hooks = ScriptHooks::Get();
  if (auto value = hooks.Values.find(name); value != hooks.Values.end()) return value->second();
  if (name == "player") {
    SceneObject* player = hooks.Player ? hooks.Player() : nullptr;
    return player ? Format("{0:0.00} {1:0.00}", player->Position().x, player->Position().z) : std::string();
  }
  if (name == "objects") return std::to_string(Object::Count());
  if (name == "bytes") return std::to_string(AllocatedBytes());
  if (name == "tasks") return std::to_string(TaskScope::CountAllWaits());
  if (name == "frames") return _host.Statistics().TakeSummary();
  // Drawer() is called for these two names only, since it creates the drawer, or logs an error
  // without OpenGL. If it gives null, the result is empty.
  if (FrameDrawer* drawer = name == "drawcalls" || name == "triangles" ? _host.Drawer() : nullptr) {
    drawer->Draw();  // a headless run has drawn nothing yet
    return std::to_string(name == "triangles" ? drawer->Counts().Triangles : drawer->Counts().Calls);
  }
  return {};
}

}  // namespace Engine
