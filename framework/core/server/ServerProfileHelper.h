#pragma once
#include "framework/Framework.h"
#include "framework/core/server/ServerService.h"

namespace Zolt::Core {

struct IProfileServerDataModel;

// Joins the player's progress with the copy that a game server keeps.
class ServerProfileHelper : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IProfileServerDataModel& model, ServerService& serverService);
  void Initialize() override;
  void Dispose() override;

  Task<> SendProfilesToServer();
  // A received state has been written into the sections.
  const Signal& ProfileUpdated() const { return _profileUpdated; }

 private:
  IProfileServerDataModel* _model = nullptr;
  ServerService* _serverService = nullptr;
  Subscription _received;
  Signal _profileUpdated;
};

}  // namespace Zolt::Core
