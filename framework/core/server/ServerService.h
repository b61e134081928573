#pragma once
#include "framework/core/app/Service.h"

namespace Zolt::Core {

// The connection to a game server. It has no transport: nothing is sent or received.
class ServerService : public Service {
 public:
  std::vector<RequireService> Requirements() const override;

  const Subject<std::string>& ProfileUpdatedFromServer() const { return _profileUpdatedFromServer; }

 private:
  Subject<std::string> _profileUpdatedFromServer;
};

}  // namespace Zolt::Core
