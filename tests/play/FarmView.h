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

// What somebody sees who looks around on the farm. Looking takes long, so he does it only now and then; everything here
// stays where it is until the farm closes.
class FarmView {
 public:
  // False while no farm is open.
  bool Look(World& world);
  // At once, when something new has to be seen.
  bool LookAgain(World& world);
  // Changes with every farm that opens.
  int Visit() const { return _visit; }

  BaseProductsHolder& Hands() const;
  // Where somebody has to stand for it; null if nobody can now.
  static const SceneObject* PlaceOf(const Component& component);
  // What a plot waits for: "Seed", "Water", "Growth" or "Harvest".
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
