/*
 * Offers a batch of commands to the handlers one after another and merges their results. Handlers
 * are kept per container, so those of a module come and go with it. What one handler has executed
 * is taken out of the batch before the next one sees it.
 */
#include "framework/core/server/CommandsHandler.h"

namespace Zolt::Core {
namespace {

// Removes executed commands, so that no later handler runs them again.
void MoveExecuted(const std::vector<std::string>& executed, std::vector<CommandModel>& commands,
                  std::vector<std::string>& results) {
  // An id that isn't in the list is still reported. With a repeated id, each report removes one
  // command, the first match.
  for (const std::string& id : executed) {
    results.push_back(id);
    const auto command = std::ranges::find(commands, id, &CommandModel::UUID);
    if (command != commands.end()) commands.erase(command);
  }
}

}  // namespace

void CommandsHandler::Construct(Container& container, IModuleHistory& moduleHistory) {
  _container = &container;
  _moduleHistory = &moduleHistory;
}

void CommandsHandler::Initialize() {
  _modules += _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { Collect(*module); });
  _modules += _moduleHistory->OnModuleUnloaded().Subscribe([this](Container* module) { _handlers.Remove(module); });
  // The root container is collected directly, without waiting for a module event.
  Collect(*_container);
}

void CommandsHandler::Dispose() {
  _modules.Clear();
  _handlers.Clear();
}

void CommandsHandler::Collect(Container& container) { _handlers.Set(&container, container.GetAll<ICommandHandler>()); }

Task<CommandsExecutionResults> CommandsHandler::ApplyCommand(AdminCommandsWrapper commands) {
  std::vector<Ref<ICommandHandler>> handlers;  // keeps a module's handlers alive across the awaits
  // Copied first, since modules may load or unload during an await and change _handlers. A handler
  // found in several containers runs once.
  for (auto& [container, own] : _handlers)
    for (auto* handler : own)
      if (std::ranges::find(handlers, Ref(handler)) == handlers.end()) handlers.emplace_back(handler);

  CommandsExecutionResults results;
  for (auto& handler : handlers) {
    try {
      // If this throws, the handler's commands stay in the batch for the later handlers.
      const CommandsExecutionResults executed = co_await handler->ApplyCommand(commands);
      MoveExecuted(executed.GlobalCommandsResults, commands.GlobalCommands, results.GlobalCommandsResults);
      MoveExecuted(executed.PersonalCommandsResults, commands.PersonalCommands, results.PersonalCommandsResults);
    } catch (const std::exception& exception) {
      // The other handlers' results must still be reported, or the server would resend those commands.
      Log::Exception(exception.what());
    }
  }
  co_return results;
}

}  // namespace Zolt::Core
