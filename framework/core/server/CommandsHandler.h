#pragma once
#include "engine/core/OrderedMap.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/server/AdminCommands.h"

namespace Zolt::Core {

// Brings a server's commands to whoever can carry them out, in the framework and in the modules that are loaded.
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
