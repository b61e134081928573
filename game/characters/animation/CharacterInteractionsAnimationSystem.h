#pragma once
#include "game/characters/animation/CharacterInteractionAnimationsConfig.h"
#include "game/characters/animation/IInteractionsAnimationController.h"

namespace Engine {
class Animator;
}

namespace Tidewell {

// Plays interactions on character animators by overriding the clips of the shared graph's interaction states.
class CharacterInteractionsAnimationSystem : public Object, public IDisposable {
 public:
  void Construct(CharacterInteractionAnimationsConfig& config) { _config = &config; }
  void Dispose() override;

  Task<> PlayFixedTimeInteractionFor(const ICharacterFixedTimeInteractionData& interactionData,
                                     Animator& targetAnimator, CancellationToken token,
                                     InteractionClipListener onInteractionClipChanged);
  // Loops until StopNonFixedTimeInteractionFor() is called.
  void PlayNoFixedTimeInteractionFor(const CharacterNonFixedTimeInteractionData& data, Animator& targetAnimator);
  void StopNonFixedTimeInteractionFor(Animator& targetAnimator);

  // Logs an error and returns null for an unknown type.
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
  // Id of the latest interaction per animator, so that an older one that ends late does not reset a newer one.
  std::unordered_map<const Animator*, int> _plays;
  int _playCount = 0;
  bool _isDisposed = false;
};

}  // namespace Tidewell
