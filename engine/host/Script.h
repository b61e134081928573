#pragma once
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "engine/host/ScriptedInput.h"
#include "engine/world/SceneObject.h"

namespace Engine {

class Host;

// Callbacks through which script commands reach the game. The game sets them at startup.
struct ScriptHooks {
  std::function<SceneObject*()> Player;
  std::function<bool(const std::string& result)> FinishModule;
  std::map<std::string, std::function<std::string()>> Values;  // for `print`
  static ScriptHooks& Get();
};

// Runs the commands of a --script file (see LaunchOptions::Help), then ends the Host: with status 1 if a command fails.
class Script : public Object {
 public:
  // Throws std::runtime_error with file and line if the script is missing or malformed.
  Script(Host& host, const std::string& path);
  ~Script() override;

  Task<> Run();

 private:
  struct Command {
    int Line;
    std::string Text;
    std::vector<std::string> Words;
  };
  // These return an error message, or an empty string on success.
  Task<std::string> Do(Command command);
  Task<std::string> Wait(std::string text, double seconds);
  Task<std::string> Push(glm::vec2 direction, double seconds);
  Task<std::string> WalkTo(glm::vec2 place);
  Task<std::string> PressKey(std::string name);
  Task<std::string> Tap(std::string name);
  std::string Print(const std::string& name) const;

  Host& _host;
  std::string _path;
  std::vector<Command> _commands;
  std::vector<std::string> _heard;  // log lines since the last `until`
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

}  // namespace Engine
