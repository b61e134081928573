#pragma once
#include "game/ui/hud/BaseLockHints.h"

namespace Tidewell {

class OldMallConfigsProviderService;

// Words the mall's conditions for the player.
class MallLockHints : public BaseLockHints {
 public:
  using Super = BaseLockHints;
  void Construct(OldMallConfigsProviderService& configs) { _configs = &configs; }

 private:
  std::string GetModeHint(const BaseStaticConditionData& condition) const override;

  const OldMallConfigsProviderService* _configs = nullptr;
};

}  // namespace Tidewell
