#pragma once
#include "framework/core/server/AdminCommands.h"
#include "game/Game.h"

namespace Tidewell {

class CurrencyStorage;

// Lets a server's commands change the player's balances.
class ServerCommandsHandler : public Object, public ICommandHandler {
 public:
  void Construct(CurrencyStorage& currencyStorage) { _currencyStorage = &currencyStorage; }
  Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands) override;

 private:
  // The commands that were carried out, by their id.
  std::vector<std::string> Handle(const std::vector<CommandModel>& commands);
  bool Handle(const CommandModel& command);

  CurrencyStorage* _currencyStorage = nullptr;
};

}  // namespace Tidewell
