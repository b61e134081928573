#include "engine/host/LaunchOptions.h"

#include <charconv>

#include "engine/core/DateTime.h"

namespace Engine {
namespace {

bool ToNumber(const std::string& text, double& number) {
  const char* end = text.data() + text.size();
  return std::from_chars(text.data(), end, number).ptr == end && !text.empty();
}

bool ToSize(const std::string& text, glm::ivec2& size) {
  const auto cross = text.find('x');
  double width = 0, height = 0;
  if (cross == text.npos || !ToNumber(text.substr(0, cross), width) || !ToNumber(text.substr(cross + 1), height))
    return false;
  size = {static_cast<int>(width), static_cast<int>(height)};
  return size.x >= 64 && size.y >= 64 && size.x <= 8192 && size.y <= 8192;
}

bool ToClock(const std::string& text, LaunchOptions& options) {
  if (text.starts_with('+')) {
    double seconds = 0;
    if (!ToNumber(text.substr(1), seconds)) return false;
    options.clockAhead = seconds;
    return true;
  }
  DateTime moment;
  if (!DateTime::Parse(text, moment)) return false;
  options.clock = moment.ToUnixSeconds();
  return true;
}

bool ToNetwork(const std::string& text, LaunchOptions& options) {
  if (text == "real") options.network = Network::Real;
  else if (text == "local") options.network = Network::Local;
  else if (text == "off") options.network = Network::Off;
  else return false;
  return true;
}

}  // namespace

const char* LaunchOptions::Help() {
  return "usage: play [--headless] [--scene NAME] [--data DIR] [--size WxH] [--notch PIXELS] [--speed N] [--seed N]\n"
         "            [--clock TIME|+SECONDS] [--network real|local|off] [--script FILE]\n"
         "\n"
         "A script plays instead of a person, one command a line:\n"
         "  wait SECONDS             until SECONDS TEXT    waits at most so long for a line of the log with that text\n"
         "  stick X Y SECONDS        walk X Z              the joystick from -1 to 1; a place in the world\n"
         "  tap NAME                 tap X Y               what is tapped, by its name or its pixel\n"
         "  shot FILE                record FILE|off       a picture; the sound\n"
         "  print NAME               player, money, objects, bytes, tasks, drawcalls\n"
         "  clock SECONDS            network on|off        focus lost|gained\n"
         "  finish RESULT            ends the module       quit, kill: end the program\n";
}

std::optional<LaunchOptions> LaunchOptions::Parse(const std::vector<std::string>& words, std::string& error) {
  LaunchOptions options;
  for (std::size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    if (word == "--headless") {
      options.isHeadless = true;
      continue;
    }
    static const std::vector<std::string> known = {"--scene", "--data",  "--size",    "--notch",  "--speed",
                                                   "--seed",  "--clock", "--network", "--script", "--assets"};
    if (std::find(known.begin(), known.end(), word) == known.end()) {
      error = "There is no option \"" + word + "\". --help lists them all.";
      return {};
    }
    if (i + 1 == words.size()) {
      error = word + " needs a value behind it. --help shows which.";
      return {};
    }
    const std::string& value = words[++i];
    double number = 0;
    bool isFine = true;
    if (word == "--scene") options.scene = value;
    else if (word == "--data") options.data = value;
    else if (word == "--assets") options.assets = value;
    else if (word == "--script") options.script = value;
    else if (word == "--size") isFine = ToSize(value, options.size);
    else if (word == "--clock") isFine = ToClock(value, options);
    else if (word == "--network") isFine = ToNetwork(value, options);
    else if (word == "--notch") isFine = ToNumber(value, number), options.notch.y = static_cast<float>(number);
    else if (word == "--speed") isFine = ToNumber(value, options.speed) && options.speed > 0 && options.speed <= 1000;
    else if (word == "--seed") isFine = ToNumber(value, number), options.seed = static_cast<std::uint32_t>(number);
    if (!isFine) {
      error = "\"" + value + "\" is no value for " + word + ". --help shows what it takes.";
      return {};
    }
  }
  return options;
}

}  // namespace Engine
