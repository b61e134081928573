/*
 * Loads the mixer afresh through Assets on each call and treats a missing "Master" as full volume,
 * not silence.
 */
#include "framework/services/audio/AudioMixerAsset.h"

#include "engine/data/Assets.h"

namespace Zolt::Core {

float AudioMixerAsset::MasterVolume(const AssetRef& address) {
  if (address.IsEmpty()) return 1;
  const auto& groups = Assets::Load<AudioMixerAsset>(address.Id()).Groups;
  const auto master = groups.find("Master");
  return master == groups.end() ? 1 : master->second;
}

}  // namespace Zolt::Core
