#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"
#include "game/farm/galleries/BaseGallery.h"

namespace Tidewell {

class Navigator;
class PlayerCharacter;

// A farm: its ground, its buildings, and the place where the player begins.
class Level : public Component, public IDisposable {
 public:
  class Factory : public Object {
   public:
    explicit Factory(TemplateRef<Level> level) : _level(std::move(level)) {}
    void Construct(Container& container) { _container = &container; }
    // From here on everybody in the module finds the farm's navigator.
    Level& Create();

   private:
    Container* _container = nullptr;
    TemplateRef<Level> _level;
  };

  FIELDS(Level);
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
