#pragma once
#include "engine/world/World.h"
#include "game/Game.h"

namespace Tidewell {

class BaseProductsHolder;
class BasePurchaseArea;
class CurrencyStack;
class CurrencyStorage;
class FarmGarden;
class FarmLevelsConfigProviderService;
class FarmWaterGenerator;
class GoalsProfile;
class MarketCashBox;
class MarketStorage;
class OpenPopupZone;
class PlayerCharacter;
class PlayerProgressProfile;
class ProductsStorage;
class WorkerCharacter;

// Cached pointers to the objects of the open farm. Searching the scene is slow, so Look refreshes them twice a second.
// They stay valid until the farm closes.
class FarmView {
 public:
  // Refreshes the cache if it is stale. Returns false while no farm is open.
  bool Look(World& world);
  // Refreshes the cache now.
  bool LookAgain(World& world);
  // The number of times a farm has been opened.
  int Visit() const { return _visit; }

  BaseProductsHolder& Hands() const;
  // The trigger zone in which the player uses `component`; null if none is active.
  static const SceneObject* PlaceOf(const Component& component);
  // The name of the garden's state: "Seed", "Water", "Growth" or "Harvest".
  static const std::string& PhaseOf(const FarmGarden& garden);

  PlayerCharacter* Player = nullptr;
  FarmWaterGenerator* Well = nullptr;
  std::vector<BasePurchaseArea*> Areas;
  std::vector<FarmGarden*> Gardens;
  std::vector<ProductsStorage*> Piles;
  std::vector<MarketStorage*> Shelves;
  std::vector<MarketCashBox*> Stalls;
  std::vector<CurrencyStack*> MoneyPiles;
  std::vector<OpenPopupZone*> UpgradeSpots;
  std::vector<WorkerCharacter*> Workers;

  CurrencyStorage* Purse = nullptr;
  PlayerProgressProfile* Progress = nullptr;
  GoalsProfile* Goals = nullptr;
  FarmLevelsConfigProviderService* Configs = nullptr;

 private:
  void Enter(Scene& farm);

  Weak<Scene> _farm;
  int _visit = 0;
  double _nextLook = 0;
};

}  // namespace Tidewell
