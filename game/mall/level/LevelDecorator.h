#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class GameAnalyticsProfile;
class GameplayArguments;
struct MallEntranceSettingsData;
struct MallLevelsConfig;
class MallZone;
class Shop;
class Stock;
struct MallZoneModel;
struct MallZonePrefabModel;
class OldMallConfigsProviderService;
class OldPlayerProgressProfile;
class PlayerSpawner;
class ThiefCharacter;

namespace Mall {

class Level;

// Builds the mall when the gameplay module begins: environment, zones, entrance, stands, warehouse and player, in this
// order. Disposes them with the module.
class LevelDecorator : public Object, public IBeginable, public IDisposable {
 public:
  // Throws std::runtime_error if no mall has a layout.
  void Construct(Container& container, MallLevelsConfig& levelsConfig, CommonProfile& commonProfile,
                 OldMallConfigsProviderService& mallConfigsProvider, const GameplayArguments& arguments,
                 OldPlayerProgressProfile& progressProfile, AnalyticsService& analyticsService,
                 GameAnalyticsProfile& gameAnalyticsProfile, PlayerSpawner& playerSpawner);
  void Begin() override;
  void Dispose() override;

  int LevelNumber() const { return _levelNumber; }
  // A zone is added before its Initialize.
  const ReactiveList<Weak<MallZone>>& RxCreatedZones() const { return _createdZones; }
  // The shops of all zones, in the order they were created.
  std::vector<Shop*> Shops() const;
  // Null until the warehouse is bought.
  Stock* FindStock() const;
  // Sent when the player pays for the entrance; not for a saved open one.
  const Signal& EntranceUnlocked() const { return _entranceUnlocked; }

  // Null before Begin(), where the accessors below throw.
  Level* CurrentLevel() const { return _level.Get(); }
  glm::vec3 DefaultExitPoint() const;
  Tidewell::ThiefCharacter& ThiefCharacter() const;
  const std::vector<Link<SceneObject>>& ThiefStartPoints() const;

 private:
  MallZone& CreateMallZone(const MallZonePrefabModel& zoneModel);
  void SetUpEntrance();
  void OnEntrancePurchased();
  void LogLocationOpen();

  Container* _container = nullptr;
  CommonProfile* _commonProfile = nullptr;
  OldPlayerProgressProfile* _progressProfile = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  GameAnalyticsProfile* _gameAnalyticsProfile = nullptr;
  PlayerSpawner* _playerSpawner = nullptr;
  const MallZoneModel* _mall = nullptr;
  const MallEntranceSettingsData* _mallEntranceSettings = nullptr;
  int _levelNumber = 0;
  Weak<Level> _level;
  ReactiveList<Weak<MallZone>> _createdZones;
  Signal _entranceUnlocked;
  Subscription _entrancePurchasedDisposable;
};

}  // namespace Mall
}  // namespace Tidewell
