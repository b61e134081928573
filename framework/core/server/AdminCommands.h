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
  FIELDS(CommandModel) {
    FIELD(UUID).Name("uuid");
    FIELD(Action).Name("action");
    FIELD(Message).Name("message");
  }
  std::string UUID;
  std::string Action;
  std::string Message;  // in a form that depends on the action
};

// What a server asks of all players, and of this one.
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

// The commands that were carried out, by their id.
struct CommandsExecutionResults {
  FIELDS(CommandsExecutionResults) {
    FIELD(GlobalCommandsResults).Name("globalMessages");
    FIELD(PersonalCommandsResults).Name("directAdminMessages");
  }
  std::vector<std::string> GlobalCommandsResults;
  std::vector<std::string> PersonalCommandsResults;
};

// Carries out the commands that it knows, and leaves the others alone.
struct ICommandHandler {
  virtual ~ICommandHandler() = default;
  virtual Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) = 0;
};

}  // namespace Zolt::Core
