#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/mall/level/SpawnerModel.h"

namespace Tidewell {

class CurrencyStack;
class Navigator;
class OldPurchaseArea;
class PlayerCharacter;
class ThiefCharacter;

// The way into a mall: the first pile of money and the purchase that opens the door. Mall::LevelDecorator sets it up.
class MallEntrance : public Component, public IDisposable {
 public:
  DECLARE_FIELDS(MallEntrance);
  void Dispose() override;

  OldPurchaseArea& EntrancePurchaseArea() const { return *_entrancePurchaseArea; }
  CurrencyStack& EntranceMoneyStack() const { return *_entranceMoneyStack; }
  SceneObject& EntranceUnlockedVfx() const { return *_entranceUnlockedVfx; }

 private:
  Link<OldPurchaseArea> _entrancePurchaseArea;
  Link<CurrencyStack> _entranceMoneyStack;
  Link<SceneObject> _entranceUnlockedVfx;
};

namespace Mall {

// Root component of a mall's environment: floor, walls, entrance and visitor spawners. The zones are placed under it.
class Level : public Component, public IDisposable {
 public:
  class Factory : public Object {
   public:
    explicit Factory(TemplateRef<Level> level) : _level(std::move(level)) {}
    void Construct(Container& container) { _container = &container; }
    // Instantiates and initializes the level and its thief, and binds its Navigator and its SpawnerModels in the
    // module's container. Throws std::runtime_error if the template has no Level or no thief.
    Level& Create();

   private:
    Container* _container = nullptr;
    TemplateRef<Level> _level;
  };

  DECLARE_FIELDS(Level);
  void Initialize();
  void Dispose() override;

  const TemplateRef<PlayerCharacter>& PlayerCharacterPrefab() const { return _playerCharacterPrefab; }
  SceneObject& DefaultPlayerSpawnPos() const { return *_defaultPlayerSpawnPos; }
  const std::vector<SpawnerModel>& Spawners() const { return _spawners; }
  SceneObject& MallZonesParent() const { return *_mallZonesParent; }
  Tidewell::MallEntrance& MallEntrance() const { return *_mallEntrance; }
  glm::vec3 DefaultExitPoint() const { return _defaultExitPoint->Position(); }
  // Exists once the factory has created the level.
  Tidewell::ThiefCharacter& ThiefCharacter() const;
  const std::vector<Link<SceneObject>>& ThiefStartPoints() const { return _thiefStartPoints; }

 private:
  TemplateRef<PlayerCharacter> _playerCharacterPrefab;
  Link<SceneObject> _defaultPlayerSpawnPos;
  Link<Navigator> _navigator;
  std::vector<SpawnerModel> _spawners;
  Link<SceneObject> _mallZonesParent;
  Link<Tidewell::MallEntrance> _mallEntrance;
  Link<SceneObject> _defaultExitPoint;
  TemplateRef<Tidewell::ThiefCharacter> _thiefCharacterPrefab;
  Link<SceneObject> _thiefRoot;
  std::vector<Link<SceneObject>> _thiefStartPoints;

  Weak<Tidewell::ThiefCharacter> _thiefCharacter;
};

}  // namespace Mall
}  // namespace Tidewell
