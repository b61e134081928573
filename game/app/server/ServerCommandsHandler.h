#pragma once
#include "framework/core/server/AdminCommands.h"
#include "game/Game.h"

namespace Tidewell {

class CurrencyStorage;

// Executes the server's add-resource and remove-resource commands on the player's balances.
class ServerCommandsHandler : public Object, public ICommandHandler {
 public:
  void Construct(CurrencyStorage& currencyStorage) { _currencyStorage = &currencyStorage; }
  Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) override;

 private:
  // Returns the ids of the commands that were executed.
  std::vector<std::string> Handle(const std::vector<CommandModel>& commands);
  bool Handle(const CommandModel& command);

  CurrencyStorage* _currencyStorage = nullptr;
};

}  // namespace Tidewell
