/*
 * Mixes voices into stereo floats, or moves them on without sound. A voice counts the output
 * frames it has played, and that count times its Step is its place in the clip. Volume, mute,
 * pause and stop set the voice's state and let Fade() plan a ramp, which Advance() then plays out
 * piece by piece. A finished voice is only marked and stays in the list until Sweep() hands over
 * what it owned. Long clips need OpenStreams() before they can be heard, and short ones need their
 * decoding started.
 */
#include "engine/audio/AudioMixer.h"

namespace Engine {

namespace {

// Seconds. A step in the gain would be heard as a click.
constexpr float ShortestFade = 0.008f;

// Compresses peaks above the knee instead of clipping them.
float SoftLimit(float sample) {
  // Above the knee the curve bends toward 1 without passing it: 1.0 becomes about 0.93, and -1.0
  // about -0.93.
  constexpr float Knee = 0.7f;
  float size = std::abs(sample);
  if (size <= Knee) return sample;
  return std::copysign(Knee + (1 - Knee) * std::tanh((size - Knee) / (1 - Knee)), sample);
}

}  // namespace

void AudioMixer::Start(int number, std::shared_ptr<AudioClip> clip, const Settings& settings) {
  Voice voice;
  voice.Number = number;
  double speed = std::clamp(settings.Speed, 0.1f, 10.0f);
  // Step is the number of clip frames for each output frame. A clip at half the mixer's rate has a
  // step of 0.5 at normal speed, so 1,000 of its frames last 2,000. The clamped speed keeps the
  // step above zero for the division below.
  voice.Step = speed * clip->FramesPerSecond() / FramesPerSecond;
  voice.Length = std::max<int64_t>(1, std::llround(static_cast<double>(clip->FrameCount()) / voice.Step));
  voice.Clip = std::move(clip);
  voice.Volume = std::clamp(settings.Volume, 0.0f, 1.0f);
  voice.Loop = settings.Loop;
  voice.IsMuted = settings.IsMuted;
  // Without a fade-in the voice has its volume from the first frame, unless it starts muted or the
  // whole mixer is paused; then a later Fade() raises it.
  if (settings.FadeIn > 0) {
    Fade(voice, settings.FadeIn);
  } else if (!voice.IsMuted && !_isPaused) {
    voice.Gain = voice.Volume;
  }
  _voices.push_back(std::move(voice));
}

void AudioMixer::Stop(int number, float fadeSeconds) {
  Voice* voice = Find(number);
  if (!voice) return;
  // From now on Find() passes over this voice, so no later call can bring it back. Advance() marks
  // it as through once the fade is over.
  voice->IsStopping = true;
  Fade(*voice, fadeSeconds);
}

void AudioMixer::Pause(int number, float fadeSeconds) {
  Voice* voice = Find(number);
  if (!voice) return;
  voice->IsPaused = true;
  Fade(*voice, fadeSeconds);
}

void AudioMixer::Resume(int number, float fadeSeconds) {
  Voice* voice = Find(number);
  // A voice that isn't paused is left alone, or its current fade would start over.
  if (!voice || !voice->IsPaused) return;
  voice->IsPaused = false;
  Fade(*voice, fadeSeconds);
}

void AudioMixer::SetVolume(int number, float volume, float fadeSeconds) {
  Voice* voice = Find(number);
  if (!voice) return;
  // While the voice is silent for another reason, the volume is only remembered, and the next
  // Fade() that makes it audible uses it.
  voice->Volume = std::clamp(volume, 0.0f, 1.0f);
  Fade(*voice, fadeSeconds);
}

void AudioMixer::SetMuted(int number, bool isMuted) {
  Voice* voice = Find(number);
  if (!voice || voice->IsMuted == isMuted) return;
  voice->IsMuted = isMuted;
  Fade(*voice, 0);
}

void AudioMixer::PauseAll(bool isPaused) {
  if (_isPaused == isPaused) return;
  // The voices keep their own pause state, so one that was paused by itself stays so when the
  // mixer resumes.
  _isPaused = isPaused;
  for (Voice& voice : _voices) Fade(voice, 0);
}

int AudioMixer::PlayingCount() const {
  return int(std::ranges::count_if(_voices, [this](const Voice& voice) { return IsPlaying(voice.Number); }));
}

bool AudioMixer::IsPlaying(int number) const {
  // Paused and muted voices still count as playing.
  return std::any_of(_voices.begin(), _voices.end(), [number](const Voice& voice) {
    return voice.Number == number && !voice.IsStopping && !voice.IsThrough;
  });
}

void AudioMixer::Mix(float* target, int frameCount) {
  // Voices add to the target, so it must begin as silence, and the limiter has to wait for the
  // complete sum.
  std::fill(target, target + 2 * frameCount, 0.0f);
  for (Voice& voice : _voices) Advance(voice, target, frameCount);
  for (int i = 0; i < 2 * frameCount; i++) target[i] = SoftLimit(target[i]);
}

void AudioMixer::Skip(int64_t frameCount) {
  // Without a target, Advance() doesn't ask whether the samples are ready.
  for (Voice& voice : _voices) Advance(voice, nullptr, frameCount);
}

void AudioMixer::OpenStreams() {
  for (Voice& voice : _voices) {
    if (!voice.Clip->IsLong() || voice.Stream) continue;
    // The voice may have moved on without a stream, so the stream begins at its present place:
    // 4,800 frames played at a step of 0.5 lead to clip frame 2,400.
    const auto position = static_cast<int64_t>(static_cast<double>(voice.Played) * voice.Step);
    voice.Stream = std::make_shared<AudioStream>(voice.Clip, position, voice.Loop);
  }
}

void AudioMixer::CloseStreams() {
  for (Voice& voice : _voices) voice.Stream = nullptr;
}

void AudioMixer::WaitForSamples(int frameCount) {
  OpenStreams();
  for (Voice& voice : _voices) {
    if (voice.Stream) {
      // One more frame is needed for interpolation and one for the fraction that the cast drops:
      // for position 100.5 it waits for 102 frames.
      voice.Stream->WaitFor(static_cast<int64_t>(static_cast<double>(voice.Played + frameCount) * voice.Step) + 2);
    } else {
      voice.Clip->StartDecoding();
      voice.Clip->FinishDecoding();
    }
  }
}

void AudioMixer::Sweep(std::vector<std::shared_ptr<const void>>& garbage) {
  std::erase_if(_voices, [&garbage](Voice& voice) {
    // The last owner of a clip waits for its decoder thread, so the pointers move to the caller,
    // who decides when to let go of them.
    if (voice.IsThrough) garbage.insert(garbage.end(), {std::move(voice.Stream), std::move(voice.Clip)});
    return voice.IsThrough;
  });
}

AudioMixer::Voice* AudioMixer::Find(int number) {
  auto found = std::find_if(_voices.begin(), _voices.end(), [number](const Voice& voice) {
    return voice.Number == number && !voice.IsStopping && !voice.IsThrough;
  });
  return found == _voices.end() ? nullptr : &*found;
}

// Starts a ramp from the current gain to the gain that the voice's state requires.
void AudioMixer::Fade(Voice& voice, float seconds) {
  // Gain is the end of the ramp, so the present value is found by going back from there: with a
  // goal of 1, a step of 0.0025 and 100 frames left, it is 0.75.
  float now = voice.Gain - voice.GainStep * static_cast<float>(voice.GainLeft);
  bool isSilent = voice.IsStopping || voice.IsPaused || voice.IsMuted || _isPaused;
  voice.Gain = isSilent ? 0 : voice.Volume;
  if (voice.Played == 0 && seconds <= 0) now = voice.Gain;  // nothing has been heard that could jump
  // Equal gains need no ramp, and a voice that stops while silent is through at the next
  // Advance().
  voice.GainLeft = now == voice.Gain ? 0 : std::llround(std::max(seconds, ShortestFade) * FramesPerSecond);
  voice.GainStep = voice.GainLeft ? (voice.Gain - now) / static_cast<float>(voice.GainLeft) : 0;
}

// Each pass covers a piece with one gain slope, up to the end of the ramp, of the clip or of the
// ready samples. With 384 frames of a fade left, 1,024 frames are done as 384 and 640.
void AudioMixer::Advance(Voice& voice, float* target, int64_t frameCount) {
  while (frameCount > 0 && !voice.IsThrough) {
    bool hasFaded = voice.GainLeft == 0;
    if (hasFaded && voice.IsStopping) voice.IsThrough = true;
    // Returning before Played changes keeps the place of a paused voice. A muted one isn't listed
    // here and runs on in silence.
    if (hasFaded && (voice.IsStopping || voice.IsPaused || _isPaused)) return;

    int64_t count = frameCount;
    if (!hasFaded) count = std::min(count, voice.GainLeft);
    if (!voice.Loop) count = std::min(count, voice.Length - voice.Played);
    if (target) {
      count = std::min(count, ReadyFrameCount(voice));
      // A voice whose samples are late waits in place and goes on from there in a later call.
      if (count <= 0) return;
      Add(voice, target, count);
      target += 2 * count;
    }
    voice.Played += count;
    if (voice.Stream) voice.Stream->Release(static_cast<int64_t>(static_cast<double>(voice.Played) * voice.Step));
    voice.GainLeft = std::max<int64_t>(0, voice.GainLeft - count);
    frameCount -= count;
    if (!voice.Loop && voice.Played >= voice.Length) voice.IsThrough = true;
  }
}

int64_t AudioMixer::ReadyFrameCount(const Voice& voice) {
  // A fully decoded clip sets no limit, so a loop can run past its end.
  if (!voice.Stream && voice.Clip->ReadyFrameCount() == voice.Clip->FrameCount()) return INT64_MAX;
  const int64_t ready = voice.Stream ? voice.Stream->ReadyFrameCount() : voice.Clip->ReadyFrameCount();
  // One frame is held back because Add() also reads the following one. With 1,001 frames ready, a
  // step of 0.5 and 500 played, 1,500 remain.
  return static_cast<int64_t>(static_cast<double>(ready - 1) / voice.Step) - voice.Played;
}

void AudioMixer::Add(const Voice& voice, float* target, int64_t frameCount) {
  // A stream's ring is read like a looped clip.
  const int16_t* samples = voice.Stream ? voice.Stream->Samples() : voice.Clip->Samples();
  int64_t clipLength = voice.Stream ? AudioStream::Capacity : voice.Clip->FrameCount();
  bool isRing = voice.Stream || voice.Loop;
  int channels = voice.Clip->ChannelCount();
  double position = std::fmod(static_cast<double>(voice.Played) * voice.Step, static_cast<double>(clipLength));
  float gain = voice.Gain - voice.GainStep * static_cast<float>(voice.GainLeft);
  // GainStep keeps its old value after a ramp, so it counts only while frames of the ramp are
  // left.
  float gainStep = voice.GainLeft ? voice.GainStep : 0;
  for (int64_t i = 0; i < frameCount; i++) {
    // The clamp keeps the index inside the clip even if one step is longer than the clip.
    int64_t here = std::min(static_cast<int64_t>(position), clipLength - 1);
    // After the last frame a ring continues with its first, while a clip that plays once repeats
    // its last.
    int64_t next = here + 1 < clipLength ? here + 1 : isRing ? 0 : here;
    float between = static_cast<float>(position - static_cast<double>(here));
    const int16_t* a = samples + here * channels;
    const int16_t* b = samples + next * channels;
    for (int side = 0; side < 2; side++) {
      // With one channel both sides read channel 0.
      int channel = side % channels;
      target[2 * i + side] += (a[channel] + (b[channel] - a[channel]) * between) / 32768.0f * gain;
    }
    gain += gainStep;
    position += voice.Step;
    if (position >= static_cast<double>(clipLength)) position -= static_cast<double>(clipLength);
  }
}

}  // namespace Engine
