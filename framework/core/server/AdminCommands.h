#pragma once
#include <string>
#include <vector>

#include "framework/Framework.h"

namespace Zolt::Core {

// What a command may want.
struct AdminCommandsTypes {
  static constexpr const char* ADD_RESOURCE = "ADD_RESOURCE";
  static constexpr const char* REMOVE_RESOURCE = "REMOVE_RESOURCE";
  static constexpr const char* SET_STATE = "SET_STATE";
};

struct CommandModel {
  FIELDS(CommandModel);
  std::string UUID;
  std::string Action;
  std::string Message;  // in a form that depends on the action
};

// What a server asks of all players, and of this one.
struct AdminCommandsWrapper {
  FIELDS(AdminCommandsWrapper);
  std::vector<CommandModel> GlobalCommands;
  std::vector<CommandModel> PersonalCommands;
  std::string Time;
};

// The commands that were carried out, by their id.
struct CommandsExecutionResults {
  FIELDS(CommandsExecutionResults);
  std::vector<std::string> GlobalCommandsResults;
  std::vector<std::string> PersonalCommandsResults;
};

// Carries out the commands that it knows, and leaves the others alone.
struct ICommandHandler {
  virtual ~ICommandHandler() = default;
  virtual Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) = 0;
};

}  // namespace Zolt::Core
