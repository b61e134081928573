#pragma once
#include "tests/play/map/PlayedMap.h"

namespace Tidewell {

// Plays an open map with taps and drags only.
class MapPlayer {
 public:
  explicit MapPlayer(PlayedMap& map) : _map(map) {}

  // Collects, buys and upgrades what it can, and stays for one breakdown.
  void Visit();

  void FollowTutorial();
  // Waits for the tutorial's pointer. Returns false if the tutorial ends first.
  bool TapWhereTutorialPoints();
  void CollectAll();
  // Returns false if no hex is affordable. Does not wait for an unlock that follows.
  bool BuyCheapestHex();
  void RepairBrokenHex();
  // Opens the hex's popup and buys levels while they are affordable.
  void Upgrade(const BaseHex& hex);

  bool IsMapBought() const;
  bool HasFullyUpgraded(HexType type) const;

 private:
  void BuyHexes();
  void BuyUpgrades();

  PlayedMap& _map;
};

}  // namespace Tidewell
