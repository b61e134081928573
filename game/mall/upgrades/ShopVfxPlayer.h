#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

// Deactivates its object when no Particles on it or below it are playing any more.
class DeactivateWhenFinished : public Component {
 public:
  void Update();
};

// Instances of one effect. An inactive instance is free, so the effect must deactivate itself when it has finished.
class UpgradeVfxPool {
 public:
  // Creates `count` inactive instances, which `root` owns. An empty template gives a pool that plays nothing.
  void Fill(Container& container, SceneObject& root, const TemplateRef<SceneObject>& prefab, int count = 1);
  // Plays the first free instance; does nothing if all are playing.
  void Play(glm::vec3 position, glm::quat rotation);
  // Plays the first instance from its beginning, even if it is playing.
  void Restart(glm::vec3 position, glm::quat rotation);

 private:
  std::vector<Weak<SceneObject>> _instances;
};

// Plays level-up effects at world positions. A subclass fills the pools in Initialize.
class UpgradeVfxPlayer : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container) { _container = &container; }
  void Dispose() override;

  // Plays nothing while every instance of the pool is playing.
  void PlayDefaultVfx(glm::vec3 position, glm::quat rotation) { _defaultVfxInstances.Play(position, rotation); }
  void PlayKeyLevelVfx(glm::vec3 position, glm::quat rotation) { _keyLevelVfxInstance.Restart(position, rotation); }

 protected:
  // `config` is a ShopVfxConfig or a StockUpgradeVfxConfig. The instances lie under a new scene object, `rootName`.
  template <class TConfig>
  void Fill(std::string rootName, const TConfig& config) {
    CreateRoot(std::move(rootName));
    Fill(_keyLevelVfxInstance, config.KeyLevelVfxPrefab);
    Fill(_defaultVfxInstances, config.DefaultVfxPrefab, config.DefaultVfxPrefabPoolSize);
  }
  void Fill(UpgradeVfxPool& pool, const TemplateRef<SceneObject>& prefab, int count = 1) {
    pool.Fill(*_container, *_vfxRoot, prefab, count);
  }

 private:
  void CreateRoot(std::string name);

  Container* _container = nullptr;
  Weak<SceneObject> _vfxRoot;
  UpgradeVfxPool _keyLevelVfxInstance;
  UpgradeVfxPool _defaultVfxInstances;
};

struct ShopVfxConfig {
  FIELDS(ShopVfxConfig) {
    CONFIG_FIELD(DefaultVfxPrefab);
    CONFIG_FIELD(KeyLevelVfxPrefab);
    CONFIG_FIELD(ShowMeVfxPrefab);
    CONFIG_FIELD(DefaultVfxPrefabPoolSize).Range(1, 100);
  }
  TemplateRef<SceneObject> DefaultVfxPrefab;
  TemplateRef<SceneObject> KeyLevelVfxPrefab;
  TemplateRef<SceneObject> ShowMeVfxPrefab;
  int DefaultVfxPrefabPoolSize = 1;
};

// The effects of all shops.
class ShopVfxPlayer : public UpgradeVfxPlayer {
 public:
  using Super = UpgradeVfxPlayer;
  void Construct(ShopVfxConfig& config) { _config = &config; }
  void Initialize() override;

  void PlayShowMeVfx(glm::vec3 position, glm::quat rotation) { _showMeVfxInstance.Restart(position, rotation); }

 private:
  const ShopVfxConfig* _config = nullptr;
  UpgradeVfxPool _showMeVfxInstance;
};

}  // namespace Tidewell
