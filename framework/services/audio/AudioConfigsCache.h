#pragma once
#include "framework/services/audio/AudioConfig.h"

namespace Zolt::Core {

// Index of the audio configuration by category and sound key. It keeps its own copy of the categories, because the
// configuration editor may reallocate the section's lists while sounds are playing.
class AudioConfigsCache {
 public:
  struct SoundProperties {
    const AudioPropertyContainer& Container;
    CategoryPropertyProvider Properties;  // effective values; the fades are the category's
  };

  // Throws std::invalid_argument if a category, or a sound within a category, occurs twice.
  AudioConfigsCache(const std::vector<CategorySettings>& categories, MixerProvider defaultProvider);
  AudioConfigsCache(const AudioConfigsCache&) = delete;

  const std::map<std::string, CategorySettings>& CategorySettingsCache() const { return _categories; }
  // Keys in configuration order. Throws std::out_of_range for an unknown category.
  const std::vector<std::string>& SoundsByCategory(const std::string& category) const;
  // Names in configuration order; empty if no category has that type.
  std::vector<std::string> GetCategoriesByType(AudioType type) const;
  // Null for an unknown key.
  const CategorySettings* CategoryForSound(const std::string& key) const;

  // These throw std::out_of_range for an unknown key.
  SoundProperties PropertiesForSound(const std::string& key) const;
  template <NamedEnum T>
  SoundProperties PropertiesForSound(T sound) const {
    return PropertiesForSound(SoundKeyOf(sound));
  }
  float FadeInForSound(const std::string& key) const;
  float FadeOutForSound(const std::string& key) const;

 private:
  struct Entry {
    const AudioPropertyContainer* Container;
    const CategorySettings* Category;
  };

  MixerProvider _defaultProvider;
  std::map<std::string, CategorySettings> _categories;
  std::map<std::string, std::vector<std::string>> _soundsByCategory;
  std::map<AudioType, std::vector<std::string>> _categoriesByType;
  std::unordered_map<std::string, Entry> _sounds;
};

}  // namespace Zolt::Core
