/*
 * Plays upgrade effects from instances created in advance, using the active flag to tell which are
 * free. Play activates an instance, and DeactivateWhenFinished can return it to the pool.
 */
#include "game/mall/upgrades/ShopVfxPlayer.h"

#include "engine/motion/Particles.h"
#include "engine/world/World.h"

namespace Tidewell {

void DeactivateWhenFinished::Update() {
  // Also true when there are no Particles at all, so such an object is deactivated on its first
  // update.
  if (std::ranges::none_of(Owner().GetAllInChildren<Particles>(false), &Particles::IsPlaying)) Owner().SetActive(false);
}

void UpgradeVfxPool::Fill(Container& container, SceneObject& root, const TemplateRef<SceneObject>& prefab, int count) {
  for (int i = 0; i < count; ++i) {
    if (SceneObject* instance = prefab.Instantiate(container, &root, {}, false)) _instances.emplace_back(instance);
  }
}

void UpgradeVfxPool::Play(glm::vec3 position, glm::quat rotation) {
  for (const auto& instance : _instances) {
    if (!instance || instance->IsActive()) continue;
    // Placed before activation, so that the effect does not start at its previous position.
    instance->SetPosition(position);
    instance->SetRotation(rotation);
    instance->SetActive(true);
    return;
  }
}

void UpgradeVfxPool::Restart(glm::vec3 position, glm::quat rotation) {
  // Deactivation makes the first instance free, so Play picks it again.
  if (!_instances.empty() && _instances.front()) _instances.front()->SetActive(false);
  Play(position, rotation);
}

void UpgradeVfxPlayer::CreateRoot(std::string name) {
  _vfxRoot = World::Current().ActiveScene()->Create(std::move(name)).Get();
}

void UpgradeVfxPlayer::Dispose() {
  if (_vfxRoot) _vfxRoot->Destroy();
}

void ShopVfxPlayer::Initialize() {
  // Must come first: it creates the root that the next Fill dereferences.
  Fill("[shop_upgrade_vfx_root]", *_config);
  Fill(_showMeVfxInstance, _config->ShowMeVfxPrefab);
}

}  // namespace Tidewell
