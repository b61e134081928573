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

// What a script can ask of the game beyond the engine. The game fills it in when it starts.
struct ScriptHooks {
  std::function<SceneObject*()> Player;
  std::function<bool(const std::string& result)> FinishModule;
  std::map<std::string, std::function<std::string()>> Values;  // for `print`
  static ScriptHooks& Get();
};

// A player made of text: one command a line, for tests and for people who want to reproduce something.
class Script : public Object {
 public:
  // Throws std::runtime_error with a line that names the mistake.
  Script(Host& host, const std::string& path);
  ~Script() override;

  Task<> Run();

 private:
  struct Command {
    int Line;
    std::string Text;
    std::vector<std::string> Words;
  };
  // An empty text means it went well.
  Task<std::string> Do(Command command);
  Task<std::string> Wait(std::string text, double seconds);
  Task<std::string> Push(glm::vec2 direction, double seconds);
  Task<std::string> WalkTo(glm::vec2 place);
  Task<std::string> Tap(std::string name);
  std::string Print(const std::string& name) const;

  Host& _host;
  std::string _path;
  std::vector<Command> _commands;
  std::vector<std::string> _heard;  // log lines since the last `until`
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

}  // namespace Engine
