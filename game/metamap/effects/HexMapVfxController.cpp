#include "game/metamap/effects/HexMapVfxController.h"

#include "engine/core/Rounding.h"
#include "engine/world/Scene.h"
#include "engine/world/World.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

namespace {

constexpr float BatchSeconds = 0.1f;
constexpr int ReleaseBatches = 5;

// Without a parent the instance keeps its parent and rotation.
void PlayFirstFree(const std::vector<Weak<SceneObject>>& pool, glm::vec3 position, SceneObject* parent = nullptr,
                   glm::quat rotation = {}) {
  const auto free = std::ranges::find_if(pool, [](const auto& instance) { return instance && !instance->IsActive(); });
  if (free == pool.end()) return;
  SceneObject& effect = **free;
  if (parent) {
    effect.SetParent(parent, false);
    effect.SetRotation(rotation);
  }
  effect.SetPosition(position);
  effect.SetActive(true);
}

}  // namespace

void HexMapVfxController::Construct(Container& container, const HexMapVfxConfig& config) {
  _container = &container;
  _config = &config;
}

void HexMapVfxController::Initialize() {
  _vfxRoot = World::Current().ActiveScene()->Create("[hex_map_vfx_root]");
  AddInstances(_buyHexVfxInstances, _config->BuyHexVfxPrefab, _config->BuyHexVfxPrefabPoolSize);
  AddInstances(_defaultUpgradeVfxInstances, _config->DefaultUpgradeVfxPrefab, _config->DefaultUpgradeVfxPrefabPoolSize);
  _keyLevelUpgradeVfxInstance = _config->KeyLevelUpgradeVfxPrefab.Instantiate(*_container, _vfxRoot.Get(), {}, false);
}

void HexMapVfxController::Dispose() {
  _unlockPoolCts.Cancel();
  if (_vfxRoot) _vfxRoot->Destroy();
}

void HexMapVfxController::AddInstances(Instances& pool, const TemplateRef<SceneObject>& prefab, int count) {
  for (int i = 0; i < count; ++i) pool.emplace_back(prefab.Instantiate(*_container, _vfxRoot.Get(), {}, false));
}

void HexMapVfxController::PlayUnlockHexVfx(glm::vec3 position, glm::quat rotation, SceneObject& parent) {
  if (CheckUnlockPoolExists()) PlayFirstFree(*_unlockHexVfxInstances, position, &parent, rotation);
}

void HexMapVfxController::PlayBuyHexVfx(glm::vec3 position, glm::quat rotation, SceneObject& parent) {
  PlayFirstFree(_buyHexVfxInstances, position, &parent, rotation);
}

void HexMapVfxController::PlayDefaultUpgradeVfx(glm::vec3 position) {
  PlayFirstFree(_defaultUpgradeVfxInstances, position);
}

void HexMapVfxController::PlayKeyLevelUpgradeVfx(glm::vec3 position) {
  if (_keyLevelUpgradeVfxInstance) _keyLevelUpgradeVfxInstance->SetActive(false);
  PlayFirstFree({_keyLevelUpgradeVfxInstance}, position);
}

bool HexMapVfxController::CheckUnlockPoolExists() const {
  if (!_unlockHexVfxInstances) CoreLogger::LogError("Unlock hex vfx instances list is  already null!");
  return _unlockHexVfxInstances.has_value();
}

void HexMapVfxController::PrepareUnlockHexVfxInstances(int hexesCount, float totalAllocationTime) {
  if (_unlockHexVfxInstances)
    return CoreLogger::LogError(
        "Unlock hex vfx instances list already allocated! Call <ReleaseUnlockHexVfxInstances> first.");
  _unlockHexVfxInstances.emplace();
  FillUnlockPool(hexesCount, totalAllocationTime, _unlockPoolCts.Renew()).Forget();
}

void HexMapVfxController::ReleaseUnlockHexVfxInstances() {
  if (CheckUnlockPoolExists()) EmptyUnlockPool(_unlockPoolCts.Renew()).Forget();
}

Task<> HexMapVfxController::FillUnlockPool(int hexesCount, float totalAllocationTime, CancellationToken token) {
  const float share = BatchSeconds / std::max(totalAllocationTime, BatchSeconds);
  const int batchSize = Round::Ceil(share * static_cast<float>(hexesCount));
  for (int missing = hexesCount; missing > 0; missing -= batchSize) {
    AddInstances(*_unlockHexVfxInstances, _config->UnlockHexVfxPrefab, std::min(batchSize, missing));
    co_await Seconds(BatchSeconds, token);
  }
}

Task<> HexMapVfxController::EmptyUnlockPool(CancellationToken token) {
  Instances& pool = *_unlockHexVfxInstances;
  const std::ptrdiff_t batchSize = (std::ssize(pool) + ReleaseBatches - 1) / ReleaseBatches;
  while (!pool.empty()) {
    const auto end = pool.begin() + std::min(batchSize, std::ssize(pool));
    for (auto instance = pool.begin(); instance != end; ++instance)
      if (*instance) (*instance)->Destroy();
    pool.erase(pool.begin(), end);
    co_await Seconds(BatchSeconds, token);
  }
  _unlockHexVfxInstances.reset();
}

}  // namespace Tidewell
