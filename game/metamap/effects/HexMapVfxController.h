#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Tidewell {

// The map's effects. Each template must deactivate its root when it has finished; see OneShotEffect.
struct HexMapVfxConfig {
  FIELDS(HexMapVfxConfig) {
    CONFIG_FIELD(UnlockHexVfxPrefab).Required();
    CONFIG_FIELD(BuyHexVfxPrefab).Required();
    CONFIG_FIELD(BuyHexVfxPrefabPoolSize).Range(0, 100);
    CONFIG_FIELD(DefaultUpgradeVfxPrefab).Required();
    CONFIG_FIELD(KeyLevelUpgradeVfxPrefab).Required();
    CONFIG_FIELD(DefaultUpgradeVfxPrefabPoolSize).Range(0, 100);
  }
  TemplateRef<SceneObject> UnlockHexVfxPrefab, BuyHexVfxPrefab, DefaultUpgradeVfxPrefab, KeyLevelUpgradeVfxPrefab;
  int BuyHexVfxPrefabPoolSize = 0, DefaultUpgradeVfxPrefabPoolSize = 0;
};

// Owns pre-instantiated effects, so that playing one never stalls a frame. An instance is free while it is inactive.
// If none is free, the effect is skipped; the single key-level effect restarts instead.
class HexMapVfxController : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(Container& container, const HexMapVfxConfig& config);
  void Initialize() override;
  void Dispose() override;

  // Logs an error unless the unlock pool has been prepared.
  void PlayUnlockHexVfx(glm::vec3 position, glm::quat rotation, SceneObject& parent);
  void PlayBuyHexVfx(glm::vec3 position, glm::quat rotation, SceneObject& parent);
  void PlayDefaultUpgradeVfx(glm::vec3 position);
  void PlayKeyLevelUpgradeVfx(glm::vec3 position);

  // Fills the unlock pool in batches spread over `totalAllocationTime` seconds. Logs an error if the pool exists.
  void PrepareUnlockHexVfxInstances(int hexesCount, float totalAllocationTime);
  // Stops the filling and destroys the unlock pool in batches, within about half a second.
  void ReleaseUnlockHexVfxInstances();

 private:
  using Instances = std::vector<Weak<SceneObject>>;

  void AddInstances(Instances& pool, const TemplateRef<SceneObject>& prefab, int count);
  bool CheckUnlockPoolExists() const;
  Task<> FillUnlockPool(int hexesCount, float totalAllocationTime, CancellationToken token);
  Task<> EmptyUnlockPool(CancellationToken token);

  Container* _container = nullptr;
  const HexMapVfxConfig* _config = nullptr;
  Weak<SceneObject> _vfxRoot;
  std::optional<Instances> _unlockHexVfxInstances;
  Instances _buyHexVfxInstances, _defaultUpgradeVfxInstances;
  Weak<SceneObject> _keyLevelUpgradeVfxInstance;
  CancellationSource _unlockPoolCts;
};

}  // namespace Tidewell
