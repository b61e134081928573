#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/farm/galleries/BaseGallery.h"

namespace Tidewell {

class Navigator;
class PlayerCharacter;

// Root component of a farm's template. Initializes and disposes its galleries, and holds the player's spawn point.
class Level : public Component, public IDisposable {
 public:
  class Factory : public Object {
   public:
    explicit Factory(TemplateRef<Level> level) : _level(std::move(level)) {}
    void Construct(Container& container) { _container = &container; }
    // Instantiates and initializes the level, and binds its Navigator in the module's container. Throws
    // std::runtime_error if the template has no Level.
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

 private:
  TemplateRef<PlayerCharacter> _playerCharacterPrefab;
  Link<SceneObject> _defaultPlayerSpawnPos;
  Link<Navigator> _navigator;
  std::vector<Link<BaseGallery>> _galleries;
};

}  // namespace Tidewell
