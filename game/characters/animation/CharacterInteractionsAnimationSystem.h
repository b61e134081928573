#pragma once
#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"
#include "game/characters/animation/IInteractionsAnimationController.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

// Plays what people do on their animators. All of them share one graph, whose states for interactions take any clip.
class CharacterInteractionsAnimationSystem : public Object, public IDisposable {
 public:
  void Construct(CharacterInteractionAnimationsConfig& config) { _config = &config; }
  void Dispose() override;

  Task<> PlayFixedTimeInteractionFor(const ICharacterFixedTimeInteractionData& interactionData,
                                     Animator& targetAnimator, CancellationToken token,
                                     InteractionClipListener onInteractionClipChanged);
  // Goes on until it is stopped.
  void PlayNoFixedTimeInteractionFor(const CharacterNonFixedTimeInteractionData& data, Animator& targetAnimator);
  void StopNonFixedTimeInteractionFor(Animator& targetAnimator);

  // Null, with a line in the log, if there is no such state.
  const CharacterInteractionAnimatorStateData* GetAnimatorStateDataByInteractionType(
      CharacterInteractionType type) const;

 private:
  struct PlayedClip {
    const CharacterInteractionAnimatorStateData* State;
    CharacterInteractionType Type;
    float Seconds;
    float CycleSeconds;
    float ClipSeconds;
  };
  Task<> PlayClips(Ref<Animator> animator, std::vector<PlayedClip> clips, int play, CancellationToken token,
                   InteractionClipListener listener);
  int Begin(Animator& animator);
  void ReturnToIdle(Animator& animator);

  CharacterInteractionAnimationsConfig* _config = nullptr;
  // Who plays what at the moment. An older interaction that ends later must leave the newer one alone.
  std::unordered_map<const Animator*, int> _plays;
  int _playCount = 0;
  bool _isDisposed = false;
};

}  // namespace Tidewell
