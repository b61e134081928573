#pragma once
#include <string>
#include <vector>

#include "framework/Framework.h"

namespace Zolt::Core {

// Values of CommandModel::Action.
struct AdminCommandsTypes {
  static constexpr const char* ADD_RESOURCE = "ADD_RESOURCE";
  static constexpr const char* REMOVE_RESOURCE = "REMOVE_RESOURCE";
  static constexpr const char* SET_STATE = "SET_STATE";
};

struct CommandModel {
  FIELDS(CommandModel);
  std::string UUID;
  std::string Action;
  std::string Message;  // format depends on Action
};

// The commands that a server sends: for all players, and for this player.
struct AdminCommandsWrapper {
  FIELDS(AdminCommandsWrapper);
  std::vector<CommandModel> GlobalCommands;
  std::vector<CommandModel> PersonalCommands;
  std::string Time;
};

// The UUIDs of the executed commands.
struct CommandsExecutionResults {
  FIELDS(CommandsExecutionResults);
  std::vector<std::string> GlobalCommandsResults;
  std::vector<std::string> PersonalCommandsResults;
};

// Executes the commands it knows and ignores the others.
struct ICommandHandler {
  virtual ~ICommandHandler() = default;
  virtual Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) = 0;
};

}  // namespace Zolt::Core
