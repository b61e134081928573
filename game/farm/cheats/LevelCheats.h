#pragma once
#include "framework/debug/menu/IDebugEntry.h"
#include "game/Game.h"

namespace Tidewell {

class FarmFinisher;

// The debug menu's page that finishes the current farm, whether or not its goals are done.
class LevelCheats : public Object, public IDebugEntry {
 public:
  void Construct(FarmFinisher& farmFinisher) { _farmFinisher = &farmFinisher; }

  std::string Name() const override { return "LevelCheats"; }
  bool Foldable() const override { return false; }
  float SortingWeight() const override { return 2; }
  DebugEntryResult Draw(Prefs& prefs) override;

 private:
  FarmFinisher* _farmFinisher = nullptr;
};

}  // namespace Tidewell
