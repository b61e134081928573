/*
 * Describes interactions in two families. Fixed-time interactions share an interface that yields a
 * list of clips and a total time, and their data is either authored in full or completed at run
 * time with a duration. Looping interactions have just a clip and no end of their own.
 * CharacterInteractionsAnimationSystem reads both; the type of a clip selects the animator state
 * it plays in, and its time and cycle count set the playback speed.
 */
#pragma once
#include "game/characters/animation/ClipRef.h"

// Descriptions of interaction animations: the clips, their order and their durations.
namespace Tidewell {

// Selects the animator state for a clip. It does not set the order of play, which follows the list
// from GetClipsData().
enum class CharacterInteractionType { Start = 0, Loop = 1, End = 2 };
ENUM_NAMES(CharacterInteractionType, Start, Loop, End)

struct ICharacterInteractionAnimationClipData {
  virtual ~ICharacterInteractionAnimationClipData() = default;
  virtual CharacterInteractionType InteractionType() const = 0;
  // Time the clip occupies, whatever its own length; playback speed is adapted to fit. The
  // animation system skips clips with a time of 0 or less.
  virtual float InteractionTimeSeconds() const = 0;
  virtual const ClipRef& InteractionClip() const = 0;
  // Number of times the clip plays within InteractionTimeSeconds().
  virtual int InteractionClipCyclesCount() const = 0;
};

// One interaction made of clips played one after another, with a known end.
struct ICharacterFixedTimeInteractionData {
  virtual ~ICharacterFixedTimeInteractionData() = default;
  // If true, the interaction also plays while the character carries products.
  virtual bool IgnoreCarryObjectState() const = 0;
  // The implementations here return pointers to their own members, so the interaction must outlive
  // the use of the list.
  virtual std::vector<const ICharacterInteractionAnimationClipData*> GetClipsData() const = 0;
  // A total of 0 or less means that there is nothing to play, and the request is dropped.
  virtual float GetTotalInteractionTimeSeconds() const = 0;
};

// Clip data in which the time and the cycle count are both authored, in contrast to the runtime
// variant, which derives the count from the clip's length.
class CharacterInteractionAnimationClipData : public ICharacterInteractionAnimationClipData {
 public:
  FIELDS(CharacterInteractionAnimationClipData) {
    FIELD(_interactionType);
    FIELD(_interactionTimeSeconds).Range(0, 600);
    FIELD(_interactionClip);
    // The lower bound of 1 matters because the time is divided by this count to get the length of
    // a cycle. With 6 seconds and 3 cycles, each cycle takes 2 seconds.
    FIELD(_interactionClipCyclesCount).Range(1, 1000).Tip("times the clip plays within the interaction time");
  }
  CharacterInteractionType InteractionType() const override { return _interactionType; }
  float InteractionTimeSeconds() const override { return _interactionTimeSeconds; }
  const ClipRef& InteractionClip() const override { return _interactionClip; }
  int InteractionClipCyclesCount() const override { return _interactionClipCyclesCount; }

 private:
  CharacterInteractionType _interactionType = CharacterInteractionType::Start;
  float _interactionTimeSeconds = 0;
  ClipRef _interactionClip;
  int _interactionClipCyclesCount = 1;
};

// An interaction of a single clip, whose time is also the total.
class SimpleCharacterFixedTimeInteractionData : public ICharacterFixedTimeInteractionData {
 public:
  FIELDS(SimpleCharacterFixedTimeInteractionData) {
    FIELD(_ignoreCarryObjectState);
    FIELD(_clipData);
  }
  bool IgnoreCarryObjectState() const override { return _ignoreCarryObjectState; }
  std::vector<const ICharacterInteractionAnimationClipData*> GetClipsData() const override { return {&_clipData}; }
  float GetTotalInteractionTimeSeconds() const override { return _clipData.InteractionTimeSeconds(); }

 private:
  bool _ignoreCarryObjectState = false;
  CharacterInteractionAnimationClipData _clipData;
};

// A sequence of clips, such as a start, a loop and an end, played in the order in which they are
// listed.
class ComplexCharacterFixedTimeInteractionData : public ICharacterFixedTimeInteractionData {
 public:
  FIELDS(ComplexCharacterFixedTimeInteractionData) {
    FIELD(_ignoreCarryObjectState);
    FIELD(_clipsData);
  }
  bool IgnoreCarryObjectState() const override { return _ignoreCarryObjectState; }
  std::vector<const ICharacterInteractionAnimationClipData*> GetClipsData() const override;
  float GetTotalInteractionTimeSeconds() const override;

 private:
  bool _ignoreCarryObjectState = false;
  // Changing this list after the total has been asked for would leave the cached sum below out of
  // date.
  std::vector<CharacterInteractionAnimationClipData> _clipsData;
  mutable float _cachedTotalInteractionTimeInSeconds = -1;  // negative: not computed yet
};

// Authored clip data without a duration; the duration is supplied at run time.
struct PartialCharacterInteractionAnimationClipData {
  DECLARE_FIELDS(PartialCharacterInteractionAnimationClipData);
  // A loop is the default, since a clip whose duration comes at run time usually has to be
  // repeated to fill it.
  CharacterInteractionType InteractionType = CharacterInteractionType::Loop;
  ClipRef InteractionClip;
};

// An interaction whose duration is known only when it is requested. It keeps its own clip data, so
// the partial data passed to the constructor is read only during construction.
class RuntimeCharacterFixedTimeInteractionData : public ICharacterFixedTimeInteractionData {
 public:
  // The cycle count is the duration divided by the clip's length, rounded down, and at least 1.
  class RuntimeCharacterInteractionAnimationClipData : public ICharacterInteractionAnimationClipData {
   public:
    // The cycle count is worked out once, here, from the clip's length at that moment.
    RuntimeCharacterInteractionAnimationClipData(const PartialCharacterInteractionAnimationClipData& data,
                                                 float interactionTimeSeconds);
    CharacterInteractionType InteractionType() const override { return _interactionType; }
    float InteractionTimeSeconds() const override { return _interactionTimeSeconds; }
    const ClipRef& InteractionClip() const override { return _interactionClip; }
    int InteractionClipCyclesCount() const override { return _interactionClipCyclesCount; }

   private:
    CharacterInteractionType _interactionType;
    float _interactionTimeSeconds;
    ClipRef _interactionClip;
    // Set in the constructor's body, because it depends on the length of _interactionClip, which
    // has to be initialized first.
    int _interactionClipCyclesCount;
  };

  RuntimeCharacterFixedTimeInteractionData(const PartialCharacterInteractionAnimationClipData& data,
                                           float interactionTimeSeconds, bool ignoreCarryObjectState)
      : _clipData(data, interactionTimeSeconds), _ignoreCarryObjectState(ignoreCarryObjectState) {}
  bool IgnoreCarryObjectState() const override { return _ignoreCarryObjectState; }
  std::vector<const ICharacterInteractionAnimationClipData*> GetClipsData() const override { return {&_clipData}; }
  float GetTotalInteractionTimeSeconds() const override { return _clipData.InteractionTimeSeconds(); }

 private:
  // GetClipsData() hands out the address of this member, so a pointer taken from one object does
  // not follow a copy of it.
  RuntimeCharacterInteractionAnimationClipData _clipData;
  bool _ignoreCarryObjectState;
};

// A clip that loops until StopNonFixedTimeInteraction() is called.
struct CharacterNonFixedTimeInteractionData {
  // There is no time or cycle count, because the clip plays at normal speed until it is stopped or
  // replaced.
  FIELDS(CharacterNonFixedTimeInteractionData) { CONFIG_FIELD(InteractionClip); }
  ClipRef InteractionClip;
};

}  // namespace Tidewell
