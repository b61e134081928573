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
  FIELDS(CommandModel) {
    FIELD(UUID).Name("uuid");
    FIELD(Action).Name("action");
    FIELD(Message).Name("message");
  }
  std::string UUID;
  std::string Action;
  std::string Message;  // format depends on Action
};

// The commands that a server sends: for all players, and for this player.
struct AdminCommandsWrapper {
  FIELDS(AdminCommandsWrapper) {
    FIELD(GlobalCommands).Name("globalMessages");
    FIELD(PersonalCommands).Name("directAdminMessages");
    FIELD(Time).Name("time");
  }
  std::vector<CommandModel> GlobalCommands;
  std::vector<CommandModel> PersonalCommands;
  std::string Time;
};

// The UUIDs of the executed commands.
struct CommandsExecutionResults {
  FIELDS(CommandsExecutionResults) {
    FIELD(GlobalCommandsResults).Name("globalMessages");
    FIELD(PersonalCommandsResults).Name("directAdminMessages");
  }
  std::vector<std::string> GlobalCommandsResults;
  std::vector<std::string> PersonalCommandsResults;
};

// Executes the commands it knows and ignores the others.
struct ICommandHandler {
  virtual ~ICommandHandler() = default;
  virtual Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) = 0;
};

}  // namespace Zolt::Core
