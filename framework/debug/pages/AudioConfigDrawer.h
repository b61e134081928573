#pragma once
#include "framework/core/saves/Prefs.h"
#include "framework/debug/pages/ConfigSectionDrawer.h"
#include "framework/services/audio/AudioConfig.h"

namespace Zolt::Core {

// Edits the sound categories and their sounds. Its first pass rebuilds the section's list to hold exactly the
// categories and sounds declared in code; the rebuilt list is saved only with the next edit.
class AudioConfigDrawer : public ConfigSectionDrawerOf<AudioConfig> {
 protected:
  void Draw(Prefs& prefs, AudioConfig& config, const ConfigSections& configs) override;

 private:
  static void FindCategories(AudioConfig& config);
  void DrawAudio(AudioConfig& config);
  void DrawFoldoutCategory(CategorySettings& categorySetting);
  void DrawFoldOutSoundConfig(AudioPropertyContainer& propertyContainer);

  bool _hasFoundCategories = false;
  Prefs _prefs{"SoundConfig"};
};

}  // namespace Zolt::Core
