#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// A data file that names output groups and their volumes (0 to 1). Sounds play into the group "Master".
struct AudioMixerAsset {
  FIELDS(AudioMixerAsset) { FIELD(Groups).Range(0, 1).Required(); }
  // The volume of "Master" in the mixer at `address`; 1 if the address is empty or the mixer has no such group.
  static float MasterVolume(const AssetRef& address);

  std::map<std::string, float> Groups;
};

}  // namespace Zolt::Core
