/*
 * Binds the members of the command records to their JSON keys, which differ from the member names:
 * GlobalCommands travels as "globalMessages". The results use the same two list keys as the
 * commands they answer.
 */
#include "framework/core/server/AdminCommands.h"

namespace Zolt::Core {

void CommandModel::DescribeFields(FieldList<CommandModel>& f) {
  FIELD(UUID).Name("uuid");
  FIELD(Action).Name("action");
  FIELD(Message).Name("message");
}

void AdminCommandsWrapper::DescribeFields(FieldList<AdminCommandsWrapper>& f) {
  FIELD(GlobalCommands).Name("globalMessages");
  FIELD(PersonalCommands).Name("directAdminMessages");
  FIELD(Time).Name("time");
}

void CommandsExecutionResults::DescribeFields(FieldList<CommandsExecutionResults>& f) {
  FIELD(GlobalCommandsResults).Name("globalMessages");
  FIELD(PersonalCommandsResults).Name("directAdminMessages");
}

}  // namespace Zolt::Core
