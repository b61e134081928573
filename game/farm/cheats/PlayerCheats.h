#pragma once
#include "framework/debug/menu/IDebugEntry.h"
#include "game/Game.h"

namespace Tidewell {

struct ILazyPlayerInstanceProvider;

// The debug menu's page that destroys the products the player carries. They do not return to their sources.
class PlayerCheats : public Object, public IDebugEntry {
 public:
  void Construct(ILazyPlayerInstanceProvider& playerInstanceProvider) {
    _playerInstanceProvider = &playerInstanceProvider;
  }

  std::string Name() const override { return "PlayerCheats"; }
  bool Foldable() const override { return false; }
  float SortingWeight() const override { return 3; }
  DebugEntryResult Draw(Prefs& prefs) override;

 private:
  ILazyPlayerInstanceProvider* _playerInstanceProvider = nullptr;
};

}  // namespace Tidewell
