#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

struct ShopVfxConfig;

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

// Plays the level-up and show-me effects of all shops, at world positions.
class ShopVfxPlayer : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container, ShopVfxConfig& config);
  void Initialize() override;
  void Dispose() override;

  void PlayDefaultVfx(glm::vec3 position, glm::quat rotation) { _defaultVfxInstances.Play(position, rotation); }
  void PlayKeyLevelVfx(glm::vec3 position, glm::quat rotation) { _keyLevelVfxInstance.Restart(position, rotation); }
  void PlayShowMeVfx(glm::vec3 position, glm::quat rotation) { _showMeVfxInstance.Restart(position, rotation); }

 private:
  Container* _container = nullptr;
  const ShopVfxConfig* _config = nullptr;
  Weak<SceneObject> _vfxRoot;
  UpgradeVfxPool _keyLevelVfxInstance;
  UpgradeVfxPool _showMeVfxInstance;
  UpgradeVfxPool _defaultVfxInstances;
};

}  // namespace Tidewell
