/*
 * Builds lookup tables from the category list once, then answers queries by category, type or
 * sound key without changing them. The constructor copies each category into _categories and
 * _sounds points into those copies, so references and pointers handed out last only as long as the
 * cache. PropertiesForSound merges a sound's settings with its category's and the default mixer
 * group, while the two fade methods resolve the fades separately.
 */
#include "framework/services/audio/AudioConfigsCache.h"

#include <stdexcept>

namespace Zolt::Core {

AudioConfigsCache::AudioConfigsCache(const std::vector<CategorySettings>& categories, MixerProvider defaultProvider)
    : _defaultProvider(std::move(defaultProvider)) {
  for (const CategorySettings& settings : categories) {
    const auto [stored, isNew] = _categories.emplace(settings.Category, settings);
    if (!isNew) throw std::invalid_argument("The sound category " + settings.Category + " is configured twice");
    _categoriesByType[settings.SoundType].push_back(settings.Category);
    auto& keys = _soundsByCategory[settings.Category];
    // Iterates the stored copy, not the argument, because the entries keep these addresses; nodes
    // of a std::map do not move when more are added.
    for (const AudioPropertyContainer& sound : stored->second.SoundPropertyContainers) {
      keys.push_back(settings.Category + "." + sound.Name);
      if (!_sounds.emplace(keys.back(), Entry{&sound, &stored->second}).second)
        throw std::invalid_argument("The sound " + keys.back() + " is configured twice");
    }
  }
}

const std::vector<std::string>& AudioConfigsCache::SoundsByCategory(const std::string& category) const {
  const auto keys = _soundsByCategory.find(category);
  if (keys == _soundsByCategory.end()) throw std::out_of_range("There is no sound category " + category);
  return keys->second;
}

std::vector<std::string> AudioConfigsCache::GetCategoriesByType(AudioType type) const {
  const auto names = _categoriesByType.find(type);
  return names == _categoriesByType.end() ? std::vector<std::string>() : names->second;
}

const CategorySettings* AudioConfigsCache::CategoryForSound(const std::string& key) const {
  const auto sound = _sounds.find(key);
  return sound == _sounds.end() ? nullptr : sound->second.Category;
}

AudioConfigsCache::SoundProperties AudioConfigsCache::PropertiesForSound(const std::string& key) const {
  const auto [container, category] = _sounds.at(key);
  const AudioPropertyProvider& own = container->Provider;
  CategoryPropertyProvider properties = category->DefaultProvider;
  // A sound can switch looping on but cannot switch off its category's loop.
  properties.Loop |= own.Loop;
  // An offset of 0.5 on a category volume of 0.8 gives 1.3, clamped to 1; an offset of -1 gives
  // -0.2, clamped to 0.
  properties.Volume = std::clamp(properties.Volume + own.Volume, 0.0f, 1.0f);
  // The sound's own mixer group wins, then the category's, then the global default.
  if (!own.MixerGroup.IsEmpty()) properties.MixerGroup = own.MixerGroup;
  if (properties.MixerGroup.IsEmpty()) properties.MixerGroup = _defaultProvider.MixerGroup;
  return {*container, std::move(properties)};
}

float AudioConfigsCache::FadeInForSound(const std::string& key) const {
  const auto [container, category] = _sounds.at(key);
  return container->Provider.FadeInOr(category->DefaultProvider);
}

float AudioConfigsCache::FadeOutForSound(const std::string& key) const {
  const auto [container, category] = _sounds.at(key);
  return container->Provider.FadeOutOr(category->DefaultProvider);
}

}  // namespace Zolt::Core
