#pragma once
#include "game/Game.h"

namespace Tidewell {

class BaseHex;
class HexWorkStatusController;

// Lets a target hex work only while the source hex and all road hexes between them work. A hex must be the target of at
// most one road, because each road checks only its own chain. Must not be moved after Initialize().
class HexMapRoad {
 public:
  DECLARE_FIELDS(HexMapRoad);
  // Call once, after the hexes' states are restored. The road has no effect until its target is bought.
  void Initialize();
  void Dispose() { _hexStatesDisposable.Clear(); }

  BaseHex& FromHex() const { return *_fromHex; }
  BaseHex& ToHex() const { return *_toHex; }
  const std::vector<Link<BaseHex>>& RoadHexes() const { return _roadHexes; }
  // The source, the road hexes and the target.
  std::vector<BaseHex*> GetFullPath() const;

 private:
  void OnTargetHexBought();
  void Watch(const HexWorkStatusController& controller);
  void CheckAllPossibleInterruptionSources();
  void TryDisableTargetHexWorkBy(const HexWorkStatusController& controller);

  Link<BaseHex> _fromHex, _toHex;
  std::vector<Link<BaseHex>> _roadHexes;
  Subscriptions _hexStatesDisposable;
};

}  // namespace Tidewell
