/*
 * Passes states received from the server to the model, which writes them to the save sections, and
 * then announces the update.
 */
#include "framework/core/server/ServerProfileHelper.h"

#include "framework/core/server/ProfileServerDataModel.h"

namespace Zolt::Core {

void ServerProfileHelper::Construct(IProfileServerDataModel& model, ServerService& serverService) {
  _model = &model;
  _serverService = &serverService;
}

void ServerProfileHelper::Initialize() {
  _received = _serverService->ProfileUpdatedFromServer().Subscribe([this](const std::string& json) {
    // Must precede the signal, whose listeners expect the new state. If it throws, no signal is
    // sent.
    _model->ParseInfoAfterReceive(json);
    _profileUpdated.Send();
  });
}

void ServerProfileHelper::Dispose() { _received.Dispose(); }

Task<> ServerProfileHelper::SendProfilesToServer() {
  co_await _serverService->LoadAwaiter();
  // No server protocol is defined, so nothing is sent.
}

}  // namespace Zolt::Core
