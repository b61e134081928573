/*
 * Collects the sound categories that register themselves during static initialization into one
 * list sorted by name.
 */
#include "framework/services/audio/AudioKeys.h"

namespace Zolt::Core {

namespace {

// A function-local static is created on first use, so categories defined in other source files can
// register before this file's own statics exist.
std::vector<const AudioCategoryContainerAttribute*>& Registered() {
  static std::vector<const AudioCategoryContainerAttribute*> all;
  return all;
}

}  // namespace

AudioCategoryContainerAttribute::AudioCategoryContainerAttribute(const EnumTable& sounds, AudioType soundType,
                                                                 bool singleMode)
    : Sounds(sounds), SoundType(soundType), SingleMode(singleMode) {
  // The order of static initialization depends on the linker.
  Registered().push_back(this);
  // Sorting after each insertion keeps All() in order however many categories have registered so
  // far.
  std::ranges::sort(Registered(), {}, [](const auto* category) { return category->Sounds.Type; });
}

const std::vector<const AudioCategoryContainerAttribute*>& AudioCategoryContainerAttribute::All() {
  return Registered();
}

}  // namespace Zolt::Core
