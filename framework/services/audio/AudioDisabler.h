#pragma once
#include "framework/core/saves/CommonProfile.h"

namespace Zolt::Core {

// Obsolete: use AudioService instead. Mutes the AudioSource on the same object by one of the player's settings, and
// logs an error each time it is injected.
class AudioDisabler : public Component {
 public:
  enum class SoundType { Music = 0, Sounds = 1 };

  FIELDS(AudioDisabler) { FIELD(_type); }
  void Construct(CommonProfile& profile);
  void Destroyed() override { _settingSubscription.Dispose(); }

 private:
  SoundType _type = SoundType::Music;
  Subscription _settingSubscription;
};
ENUM_NAMES(AudioDisabler::SoundType, Music, Sounds)

}  // namespace Zolt::Core
