/*
 * Compares the sounds declared in code with the configured ones by striking each configured key
 * off the declared set. Along the way it looks up clips and mixers in Assets, and it returns what
 * it finds as a list instead of throwing.
 */
#include "framework/services/audio/AudioRules.h"

#include "engine/data/Assets.h"
#include "framework/services/audio/AudioConfigsCache.h"

namespace Zolt::Core {

Problems CheckAudioConfig(const AudioConfig& config) {
  Problems problems;
  const auto report = [&](const std::string& where, const std::string& what) {
    problems.push_back({"Configs/" + config.Name() + ".json", 0, where, what});
  };
  // Optional, because the constructor throws for duplicate names and the cache is still needed
  // after the try block.
  std::optional<AudioConfigsCache> cache;
  try {
    cache.emplace(config.CategorySettings, config.DefaultProvider);
  } catch (const std::invalid_argument& duplicate) {
    report("CategorySettings", duplicate.what());
    return problems;
  }

  std::set<std::string> declared;
  for (const auto* category : AudioCategoryContainerAttribute::All())
    for (const Enumerator& sound : category->Sounds.Entries)
      declared.insert(Format("{0}.{1}", category->Sounds.Type, sound.Name));

  std::map<std::string, AssetRef> keptInMemory;
  for (const CategorySettings& category : config.CategorySettings) {
    for (const std::string& key : cache->SoundsByCategory(category.Category)) {
      const auto [sound, properties] = cache->PropertiesForSound(key);
      if (declared.erase(key) == 0) report(key, "no enumeration with an AudioCategoryContainerAttribute declares it");
      if (!Assets::Exists(sound.Sound.Id())) report(key, "there is no clip \"" + sound.Sound.Id() + "\"");
      if (!Assets::Exists(properties.MixerGroup.Id()))
        report(key, "there is no mixer \"" + properties.MixerGroup.Id() + "\"");
      // Memory is keyed by the bare sound name, so "A.Click" and "B.Click" share one slot. The
      // first clip stays in the map and later ones are compared with it; the same clip twice is
      // fine.
      if (sound.KeepInMemory && keptInMemory.try_emplace(sound.Name, sound.Sound).first->second != sound.Sound)
        report(key, "another category keeps a different clip in memory under this name");
    }
  }
  for (const std::string& key : declared) report(key, "the sound is declared in code but not configured");
  return problems;
}

}  // namespace Zolt::Core
