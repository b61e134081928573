/*
 * Describes the fields of the audio configuration, with their ranges and tips, and resolves a
 * sound's fades against its category. Categories and sounds share one playback structure, but its
 * Volume is a level for a category and an offset for a sound, so DescribePlayback takes the lower
 * limit and the tip from its caller. The fade helpers rely on -1, the lowest value in the
 * described range, as the mark for unset.
 */
#include "framework/services/audio/AudioConfig.h"

namespace Zolt::Core {

namespace {

// Takes its list as auto because the two callers pass lists of different types; hence the template
// keyword in the Base call.
void DescribePlayback(auto& f, float lowestVolume, const char* volumeTip) {
  using FieldsOwner = CategoryPropertyProvider;
  f.template Base<MixerProvider>();
  FIELD(Loop);
  FIELD(Volume).Range(lowestVolume, 1).Tip(volumeTip);
  FIELD(FadeInTime).Range(-1, 60).Tip("seconds; -1: not set");
  FIELD(FadeOutTime).Range(-1, 60).Tip("seconds; -1: not set");
}

}  // namespace

void CategoryPropertyProvider::DescribeFields(FieldList<CategoryPropertyProvider>& f) { DescribePlayback(f, 0, ""); }

void AudioPropertyProvider::DescribeFields(FieldList<AudioPropertyProvider>& f) {
  DescribePlayback(f, -1, "added to the category's volume");
}

// A fade of 0 counts as set: with 2 in the category, 0 gives 0 and -1 gives 2. If both are -1, the
// result is -1, which the caller must handle.
float AudioPropertyProvider::FadeInOr(const CategoryPropertyProvider& category) const {
  return FadeInTime > -1 ? FadeInTime : category.FadeInTime;
}

float AudioPropertyProvider::FadeOutOr(const CategoryPropertyProvider& category) const {
  return FadeOutTime > -1 ? FadeOutTime : category.FadeOutTime;
}

void AudioPropertyContainer::DescribeFields(FieldList<AudioPropertyContainer>& f) {
  FIELD(Name).Required();
  FIELD(KeepInMemory).Tip("stores the clip under Name, which must then be unique across all categories");
  FIELD(Preload).Tip("loads the clip when the audio service starts");
  FIELD(Provider);
  FIELD(Sound).Tip("address of the clip, e.g. sounds/click.ogg");
  FIELD(PlayOneShot).Tip("a play that is not from the beginning overlaps the running sound");
  FIELD(PitchVariation).Range(0, 1).Tip("0.1: a random pitch up to 10% higher or lower");
}

// Copies everything first, so a field added to the struct is carried over unless it is reset here.
CategorySettings CategorySettings::CopyWithoutSounds() const {
  CategorySettings copy = *this;
  copy.StopOnFocusLost = true;
  copy.SoundPropertyContainers.clear();
  return copy;
}

void CategorySettings::DescribeFields(FieldList<CategorySettings>& f) {
  FIELD(Category).Required();
  FIELD(SoundType);
  FIELD(SingleMode).Tip("starting a sound stops the category's other sounds");
  FIELD(InitialPoolSize).Range(0, 256);
  FIELD(MaxPoolSize).Range(-1, 256).Tip("most sources that the pool keeps; 0 or less: no maximum");
  FIELD(StopOnFocusLost).Tip("ignored for music");
  FIELD(DefaultProvider);
  FIELD(SoundPropertyContainers);
}

void AudioConfig::DescribeFields(FieldList<AudioConfig>& f) {
  FIELD(DefaultProvider);
  FIELD(UnusedAssetLifetimeSeconds).Range(0, 86400);
  FIELD(CategorySettings);
}

}  // namespace Zolt::Core
