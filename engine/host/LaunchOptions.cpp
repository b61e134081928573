/*
 * Turns the words of the command line into a LaunchOptions, or into a one-line error message.
 * Parse goes through the words once from left to right. It hands each value to a converter that
 * returns false for unsuitable text, and stops at the first mistake, so a caller gets either
 * complete options or none. DataFolderPath later combines two of the parsed fields into the folder
 * that holds the player's progress.
 */
#include "engine/host/LaunchOptions.h"

#include <charconv>

#include "engine/core/DateTime.h"
#include "engine/platform/DataFolder.h"

namespace Engine {
namespace {

// Succeeds only if the number reaches to the end of the text, so "12px" is refused. An empty text
// needs its own test because there the parser also stops at the end. from_chars accepts no leading
// plus sign or space.
bool ToNumber(const std::string& text, double& number) {
  const char* end = text.data() + text.size();
  return std::from_chars(text.data(), end, number).ptr == end && !text.empty();
}

// "1280x720" is cut at the x into 1280 and 720. Without an x, or with nothing on one side of it,
// the text is refused. Fractions are cut off before the range is tested, and both sides must lie
// within 64 to 8192.
bool ToSize(const std::string& text, glm::ivec2& size) {
  const auto cross = text.find('x');
  double width = 0, height = 0;
  if (cross == text.npos || !ToNumber(text.substr(0, cross), width) || !ToNumber(text.substr(cross + 1), height))
    return false;
  size = {static_cast<int>(width), static_cast<int>(height)};
  return size.x >= 64 && size.y >= 64 && size.x <= 8192 && size.y <= 8192;
}

// Sets one of two fields: "+3600" goes into ClockAhead as 3600 seconds, and a date goes into Clock
// as seconds since 1970. RunClock looks at Clock first if both are set.
bool ToClock(const std::string& text, LaunchOptions& options) {
  if (text.starts_with('+')) {
    constexpr double Century = 100 * 365.25 * 86400;
    double seconds = 0;
    // The plus sign is cut off first, as ToNumber would refuse it. "+-5" does parse, to -5, and
    // fails the test for negative numbers.
    const bool isFine = ToNumber(text.substr(1), seconds) && seconds >= 0 && seconds <= Century;  // refuses NaN too
    if (!isFine) return false;
    options.ClockAhead = seconds;
    return true;
  }
  DateTime moment;
  if (!DateTime::Parse(text, moment)) return false;
  options.Clock = moment.ToUnixSeconds();
  return true;
}

// Accepts the three words only in this spelling. Network stays empty if the option isn't given,
// which differs from choosing "local".
bool ToNetwork(const std::string& text, LaunchOptions& options) {
  if (text == "real")
    options.Network = Network::Real;
  else if (text == "local")
    options.Network = Network::Local;
  else if (text == "off")
    options.Network = Network::Off;
  else
    return false;
  return true;
}

}  // namespace

// With --data /tmp/p, --scene mall gives /tmp/p/mall, while naming the game's own first scene
// gives /tmp/p, just as without --scene.
std::string LaunchOptions::DataFolderPath(const std::string& gamesFirstScene) const {
  const std::string folder = Data.empty() ? DataFolder::ForUser("quillmoor") : Data;
  return Scene.empty() || Scene == gamesFirstScene ? folder : folder + "/" + Scene;
}

// The script commands described here are matched against the table in Commands() in Script.cpp, so
// a change to one needs a change to the other.
const char* LaunchOptions::Help() {
  return R"(usage: play [OPTION VALUE]...

  --headless          without window, picture and sound, as fast as the machine can
  --scene NAME        begins with assets/scenes/NAME.json: "mall" is the second game mode, "demo" shows the engine
  --data FOLDER       keeps the player's progress there; with --scene, in FOLDER/NAME
  --size WxH          of the window, or of the pictures that a script takes
  --notch PIXELS      height of a display cutout at the upper edge
  --speed N           runs N times as fast
  --seed N            seeds the random numbers, so that runs can be repeated
  --clock TIME        what time it is at the start: 2026-06-15T12:00:00Z, or +3600 for an hour after the last run
  --network KIND      local (the default: a server inside the game), real or off
  --check-data        lists every mistake in the assets, with file and line, instead of playing
  --assets FOLDER     reads the assets from there
  --auto-tap NAME     taps NAME if it appears in the first 5 seconds; ConsentPlay gets a script past the consent panel
  --script FILE       plays by itself; one command a line:

      wait 2.5                 seconds of game time
      until 30 TEXT            until the log says TEXT, for 30 seconds at most
      stick 0.5 -1 2           pushes the joystick to (x, y) for 2 seconds
      walk 4 8                 walks to (x, z), around obstacles
      tap NAME                 taps what has that name or path on the screen
      tap 540 1200             taps a point, counted from the upper left
      drag X Y X2 Y2 SECONDS   drags one finger from one point to another
      pinch X Y D D2 SECONDS   moves two fingers around a point, from D pixels apart to D2
      wheel X Y STEPS          turns the mouse wheel over a point
      tap Gold/Add             in the debug menu: scrolls to a control and taps it, by its label and those above it
      key F8                   presses and releases a key: Escape, Return, Backspace, ...
      type TEXT                types into the text field that was tapped
      clock 600                moves the clock 600 seconds ahead; more than 300 restart the game
      network on | off
      focus lost | gained
      finish RESULT            ends the running module: GoToMap, GoToMall, GoToNextFarm
      shot FILE.png            takes a picture
      record FILE.wav | off    writes what would be heard
      print NAME               player, money, saved, objects, tasks, bytes, drawcalls or triangles
      print frames             frame times since the last `print frames`, in milliseconds
      quit                     leaves as a person would
      kill                     ends the process on the spot
)";
}

std::optional<LaunchOptions> LaunchOptions::Parse(const std::vector<std::string>& words, std::string& error) {
  LaunchOptions options;
  for (std::size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    // The two options without a value go on to the next word before anything looks for a value
    // behind them.
    if (word == "--headless") {
      options.IsHeadless = true;
      continue;
    }
    if (word == "--check-data") {
      options.ChecksData = true;
      continue;
    }
    // An option that takes a value must be both in this list and in the chain below. Missing here,
    // it is refused as unknown; missing there, its value is accepted and has no effect.
    static const std::vector<std::string> known = {"--scene",  "--data",   "--size",    "--notch",
                                                   "--speed",  "--seed",   "--clock",   "--network",
                                                   "--script", "--assets", "--auto-tap"};
    if (std::find(known.begin(), known.end(), word) == known.end()) {
      error = "There is no option \"" + word + "\". --help lists them all.";
      return {};
    }
    if (i + 1 == words.size()) {
      error = word + " needs a value behind it. --help shows which.";
      return {};
    }
    // Advances the loop's own index, so the value isn't read as an option next. Whatever stands
    // there is taken, even a word that begins with dashes. If an option is repeated, its last
    // value counts.
    const std::string& value = words[++i];
    double number = 0;
    bool isFine = true;
    // In the branches with a comma the check is stored first and the value assigned in any case. A
    // refused value does no harm there, because the options are then dropped as a whole.
    if (word == "--scene")
      isFine = value.find('/') == value.npos, options.Scene = value;  // it also names a folder of the player's data
    else if (word == "--data")
      isFine = !value.empty(), options.Data = value;  // an unset variable of a script must not mean the player's own
    else if (word == "--assets")
      options.Assets = value;
    else if (word == "--auto-tap")
      options.AutoTap = value;
    else if (word == "--script")
      options.Script = value;
    else if (word == "--size")
      isFine = ToSize(value, options.Size);
    else if (word == "--clock")
      isFine = ToClock(value, options);
    else if (word == "--network")
      isFine = ToNetwork(value, options);
    else if (word == "--notch")
      isFine = ToNumber(value, number), options.Notch.y = static_cast<float>(number);
    else if (word == "--speed")
      isFine = ToNumber(value, options.Speed) && options.Speed > 0 && options.Speed <= 1000;
    else if (word == "--seed")
      isFine = ToNumber(value, number), options.Seed = static_cast<std::uint32_t>(number);
    // Branches that take any text leave isFine true. The others end here, for example with "5x5"
    // for --size, which is below the smallest size.
    if (!isFine) {
      error = "\"" + value + "\" is no value for " + word + ". --help shows what it takes.";
      return {};
    }
  }
  return options;
}

}  // namespace Engine
