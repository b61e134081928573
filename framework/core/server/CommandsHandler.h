#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/server/AdminCommands.h"

namespace Zolt::Core {

// Dispatches server commands to every ICommandHandler of the root container and of the loaded modules.
class CommandsHandler : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container, IModuleHistory& moduleHistory);
  void Initialize() override;
  void Dispose() override;

  Task<CommandsExecutionResults> ApplyCommand(AdminCommandsWrapper commands);

 private:
  void Collect(Container& container);

  Container* _container = nullptr;
  IModuleHistory* _moduleHistory = nullptr;
  OrderedMap<Container*, std::vector<ICommandHandler*>> _handlers;
  Subscriptions _modules;
};

}  // namespace Zolt::Core
