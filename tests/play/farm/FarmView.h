#pragma once
#include <any>
#include <map>
#include <optional>
#include <typeindex>
#include <unordered_map>

#include "engine/world/World.h"
#include "game/Game.h"
#include "tests/play/Bot.h"

namespace Tidewell {

class BaseProductsHolder;
class BasePurchaseArea;
class CurrencyStack;
class CurrencyStorage;
class FarmGarden;
class FarmLevelsConfigProviderService;
class FarmWaterGenerator;
class GoalsProfile;
struct IPlayerStatsInfoProvider;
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
  bool RefreshNow(World& world);
  // The number of times a farm has been opened.
  int Visit() const { return _visit; }

  // The active components of a type, cached like the lists below.
  template <class T>
  const std::vector<T*>& All() const {
    std::any& found = _found[typeid(T)];
    if (!found.has_value()) found = FindActive<T>();
    return std::any_cast<const std::vector<T*>&>(found);
  }
  // The first storage of the product that holds `atLeast`, or null.
  ProductsStorage* PileOf(const std::string& product, int atLeast = 1) const;
  const std::string& WaterId() const;
  int Money() const;

  BaseProductsHolder& Hands() const;
  // The name of the garden's state: "Seed", "Water", "Growth" or "Harvest".
  static const std::string& GardenStateOf(const FarmGarden& garden);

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
  const IPlayerStatsInfoProvider* Stats = nullptr;
  FarmLevelsConfigProviderService* Configs = nullptr;

 private:
  void Enter(Scene& farm);
  // The same as FindAll<T>(false), with one failing dynamic_cast for each class instead of one for each component.
  template <class T>
  std::vector<T*> FindActive() const {
    static std::unordered_map<const ComponentType*, bool> isT;
    std::vector<T*> found;
    for (Component* component : _farm->FindAll<Component>(false)) {
      const auto [entry, isNew] = isT.try_emplace(&component->GetType());
      if (isNew) entry->second = dynamic_cast<T*>(component) != nullptr;
      if (entry->second) found.push_back(dynamic_cast<T*>(component));
    }
    return found;
  }

  Weak<Scene> _farm;
  mutable std::map<std::type_index, std::any> _found;
  int _visit = 0;
  double _nextLook = 0;
};

}  // namespace Tidewell
