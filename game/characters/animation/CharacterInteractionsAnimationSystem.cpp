/*
 * Plays interactions by overriding the clips of fixed animator states and fading to those states.
 * Begin gives each new interaction on an animator a fresh id, and PlayClips compares its own id
 * before it changes the animator, so an interaction that has been replaced no longer interferes.
 * Fixed-time interactions return to idle by themselves when their time is up or the token is
 * cancelled. Looping ones last until they are stopped or replaced.
 */
#include "game/characters/animation/CharacterInteractionsAnimationSystem.h"

#include "engine/motion/Animator.h"
#include "framework/core/util/CoreLogger.h"

namespace Tidewell {

void CharacterInteractionsAnimationSystem::Dispose() {
  _isDisposed = true;
  // Without entries, a PlayClips that is still waiting finds that it is no longer current and ends
  // without resetting its animator.
  _plays.clear();
}

// The result points into the config, so it stays valid as long as the config does.
const CharacterInteractionAnimatorStateData*
CharacterInteractionsAnimationSystem::GetAnimatorStateDataByInteractionType(CharacterInteractionType type) const {
  switch (type) {
    case CharacterInteractionType::Start: return &_config->StartInteractionStateData;
    case CharacterInteractionType::Loop: return &_config->LoopInteractionStateData;
    case CharacterInteractionType::End: return &_config->EndInteractionStateData;
  }
  CoreLogger::LogError("CharacterInteractionsAnimationSystem",
                       "Cannot get interaction animator state data for " + EnumName(type) + " interaction type.");
  return nullptr;
}

Task<> CharacterInteractionsAnimationSystem::PlayFixedTimeInteractionFor(
    const ICharacterFixedTimeInteractionData& interactionData, Animator& targetAnimator, CancellationToken token,
    InteractionClipListener onInteractionClipChanged) {
  // The controller makes the same check, but this method can also be called directly.
  if (interactionData.GetTotalInteractionTimeSeconds() <= 0) return {};
  ClipOverrides overrides;
  std::vector<PlayedClip> clips;
  for (auto* data : interactionData.GetClipsData()) {
    auto* state = GetAnimatorStateDataByInteractionType(data->InteractionType());
    // Skipping clips without time also keeps CycleSeconds above 0, which PlayClips divides by.
    if (!state || data->InteractionTimeSeconds() <= 0) continue;
    overrides.Set(state->MotionNameHash, data->InteractionClip().Get());
    const float seconds = data->InteractionTimeSeconds();
    const auto cycles = static_cast<float>(std::max(1, data->InteractionClipCyclesCount()));
    // The values are copied, so PlayClips does not need interactionData while it waits over many
    // frames.
    clips.push_back({state, data->InteractionType(), seconds, seconds / cycles, data->InteractionClip().Length()});
  }
  targetAnimator.SetOverrides(std::move(overrides));
  return PlayClips(Ref(&targetAnimator), std::move(clips), Begin(targetAnimator), std::move(token),
                   std::move(onInteractionClipChanged));
}

Task<> CharacterInteractionsAnimationSystem::PlayClips(Ref<Animator> animator, std::vector<PlayedClip> clips, int play,
                                                       CancellationToken token, InteractionClipListener listener) {
  // Evaluated anew at each use, because another interaction may have begun during a wait.
  const auto isOurs = [&] {
    const auto now = _plays.find(animator.Get());
    return now != _plays.end() && now->second == play;
  };
  for (const PlayedClip& clip : clips) {
    if (isOurs()) {
      // The clip is stretched or squeezed to fill one cycle. A clip of 2 seconds in a cycle of 2.5
      // seconds plays at speed 0.8.
      animator->SetSpeed(clip.ClipSeconds > 0 ? clip.ClipSeconds / clip.CycleSeconds : 1);
      animator->CrossFade(clip.State->StateAndLayerNameHash, _config->CrossFadeTransitionDurationSeconds,
                          clip.State->LayerIndex);
    }
    // The listener and the wait below also run after a newer interaction has taken over the
    // animator, so the task keeps its full length unless it is cancelled.
    if (listener) listener({clip.Type, clip.Seconds, clip.CycleSeconds, token});
    const double end = Time::Now() + clip.Seconds;
    while (Time::Now() < end && !token.IsCancelled()) co_await NextFrame();
    if (token.IsCancelled()) break;
  }
  // A newer interaction owns the animator now, and a reset would cut it off.
  if (!isOurs()) co_return;
  // A destroyed animator cannot be reset, but its entry still has to leave the map, which is keyed
  // by address.
  if (animator->IsAlive())
    ReturnToIdle(*animator);
  else
    _plays.erase(animator.Get());
}

void CharacterInteractionsAnimationSystem::PlayNoFixedTimeInteractionFor(
    const CharacterNonFixedTimeInteractionData& data, Animator& targetAnimator) {
  const CharacterInteractionAnimatorStateData& state = _config->LoopInteractionStateData;
  ClipOverrides overrides;
  overrides.Set(state.MotionNameHash, data.InteractionClip.Get());
  targetAnimator.SetOverrides(std::move(overrides));
  // The id is not needed here, since nothing waits for the end. Taking one still makes a running
  // fixed-time interaction lose its claim on the animator.
  Begin(targetAnimator);
  // An interrupted fixed-time interaction may have left another speed behind.
  targetAnimator.SetSpeed(1);
  targetAnimator.CrossFade(state.StateAndLayerNameHash, _config->CrossFadeTransitionDurationSeconds, state.LayerIndex);
}

void CharacterInteractionsAnimationSystem::StopNonFixedTimeInteractionFor(Animator& targetAnimator) {
  // Ends whatever is current on the animator, fixed-time interactions included, so callers should
  // stop only a loop they started.
  if (!_isDisposed) ReturnToIdle(targetAnimator);
}

// The counter is shared by all animators and only goes up, so an id from an earlier interaction
// does not match a later one.
int CharacterInteractionsAnimationSystem::Begin(Animator& animator) { return _plays[&animator] = ++_playCount; }

void CharacterInteractionsAnimationSystem::ReturnToIdle(Animator& animator) {
  // Removing the entry first marks the interaction as over, so a PlayClips still waiting on this
  // animator will not reset it again.
  _plays.erase(&animator);
  animator.SetSpeed(1);
  // An empty set gives the states their default clips back.
  animator.SetOverrides({});
  const CharacterInteractionAnimatorStateData& idle = _config->IdleInteractionStateData;
  animator.Play(idle.StateAndLayerNameHash, idle.LayerIndex);
}

}  // namespace Tidewell
