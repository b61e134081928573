/*
 * Turns the server's commands into changes of the player's currency balances and reports the ids
 * of those carried out. ApplyCommand hands each of its two lists to Handle, which tries the
 * commands one by one; the overload for a single command checks the action, parses the message and
 * finds the currency.
 */
#include "game/app/server/ServerCommandsHandler.h"

#include "engine/data/JsonText.h"
#include "framework/core/util/CoreLogger.h"
#include "game/economy/currency/CurrencyStorage.h"

namespace Tidewell {
namespace {

// The content of a command's message. A ResourceType equal to EnumName(Coins) with an Amount of 50
// makes an adding command call AddCurrency with Coins and 50.
struct ResourceModel {
  FIELDS(ResourceModel) {
    FIELD(ResourceType);
    FIELD(Amount);
  }
  std::string ResourceType;
  int Amount = 0;
};

}  // namespace

Task<CommandsExecutionResults> ServerCommandsHandler::ApplyCommand(AdminCommandsWrapper commands) {
  CommandsExecutionResults results;
  // Global commands come first, so the personal ones work on balances that these have already
  // changed.
  results.GlobalCommandsResults = Handle(commands.GlobalCommands);
  results.PersonalCommandsResults = Handle(commands.PersonalCommands);
  co_return results;
}

std::vector<std::string> ServerCommandsHandler::Handle(const std::vector<CommandModel>& commands) {
  std::vector<std::string> executed;
  for (const CommandModel& command : commands)
    if (Handle(command)) executed.push_back(command.UUID);
  return executed;
}

bool ServerCommandsHandler::Handle(const CommandModel& command) {
  const bool isAdding = command.Action == AdminCommandsTypes::ADD_RESOURCE;
  // Other actions are refused before their message is parsed, so they log no error.
  if (!isAdding && command.Action != AdminCommandsTypes::REMOVE_RESOURCE) return false;

  // A malformed command must not keep the others from being executed and reported.
  ResourceModel resource;
  Problems problems;
  const JsonValue message = JsonValue::Parse(command.Message, "command " + command.UUID, problems);
  // Read only if parsing succeeded; the single test below then covers both steps.
  if (problems.empty()) problems = ReadJson(message, Fields::Of<ResourceModel>(), &resource, JsonMode::Replace);
  if (!problems.empty()) {
    CoreLogger::LogError("ServerCommandsHandler", problems.front().ToText());
    return false;
  }
  for (const auto type : {ConsumableCurrencyTypes::Money, ConsumableCurrencyTypes::Crystals,
                          ConsumableCurrencyTypes::Meta, ConsumableCurrencyTypes::Coins}) {
    if (EnumName(type) != resource.ResourceType) continue;
    const MoneyOperationMetaInfoModel operation("Server command", "NaN");
    if (isAdding)
      _currencyStorage->AddCurrency(type, resource.Amount, operation);
    else
      _currencyStorage->RemoveCurrency(type, resource.Amount, operation);
    return true;
  }
  // The resource is none of the four currencies: nothing is changed or logged, and the id is left
  // out of the results.
  return false;
}

}  // namespace Tidewell
