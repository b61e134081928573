#pragma once
#include "framework/Framework.h"
#include "framework/core/server/ServerService.h"

namespace Zolt::Core {

struct IProfileServerDataModel;

// Synchronizes the save sections with a game server's copy.
class ServerProfileHelper : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IProfileServerDataModel& model, ServerService& serverService);
  void Initialize() override;
  void Dispose() override;

  Task<> SendProfilesToServer();
  // Sent after a received state has been written to the save sections.
  const Signal& ProfileUpdated() const { return _profileUpdated; }

 private:
  IProfileServerDataModel* _model = nullptr;
  ServerService* _serverService = nullptr;
  Subscription _received;
  Signal _profileUpdated;
};

}  // namespace Zolt::Core
