#pragma once
#include "engine/data/Problem.h"
#include "framework/Framework.h"

namespace Zolt::Core {

class AudioConfig;

// Authoring mistakes in `config`: a declared sound without an entry or the reverse, a missing clip or mixer, and two
// different clips kept in memory under one name.
Problems CheckAudioConfig(const AudioConfig& config);

}  // namespace Zolt::Core
