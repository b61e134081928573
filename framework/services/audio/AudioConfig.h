#pragma once
#include "framework/core/config/ConfigSection.h"

namespace Zolt::Core {

enum class AudioType { Music = 0, Sound = 1 };
ENUM_NAMES(AudioType, Music, Sound)

// One sound of a category. Several files: each time another one of them.
struct AudioPropertyContainer {
  FIELDS(AudioPropertyContainer);
  std::string _name;
  std::vector<std::string> _sounds;
  float _volume = 1;
  float _pitchVariation = 0;
  bool _loop = false;
  float _fadeInTime = 0;
  float _fadeOutTime = 0.1f;
};

// The name is that of the enumeration whose values name the sounds.
struct CategorySettings {
  FIELDS(CategorySettings);
  std::string _category;
  AudioType _soundType = AudioType::Sound;
  bool _stopOnFocusLost = false;
  std::vector<AudioPropertyContainer> _sounds;
};

class AudioConfig : public ConfigSection {
 public:
  CONFIG_SECTION(AudioConfig);
  const std::vector<CategorySettings>& Categories() const { return _categorySettings; }

 private:
  std::vector<CategorySettings> _categorySettings;
};

}  // namespace Zolt::Core
