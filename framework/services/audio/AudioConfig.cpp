#include "framework/services/audio/AudioConfig.h"

namespace Zolt::Core {

void AudioPropertyContainer::DescribeFields(FieldList<AudioPropertyContainer>& f) {
  FIELD(_name).Required();
  FIELD(_sounds).Required().Tip("names of files in assets/sounds");
  FIELD(_volume).Range(0, 1);
  FIELD(_pitchVariation).Range(0, 1);
  FIELD(_loop);
  FIELD(_fadeInTime).Range(0, 60);
  FIELD(_fadeOutTime).Range(0, 60);
}

void CategorySettings::DescribeFields(FieldList<CategorySettings>& f) {
  FIELD(_category).Required();
  FIELD(_soundType);
  FIELD(_stopOnFocusLost);
  FIELD(_sounds);
}

void AudioConfig::DescribeFields(FieldList<AudioConfig>& f) { FIELD(_categorySettings); }

}  // namespace Zolt::Core
