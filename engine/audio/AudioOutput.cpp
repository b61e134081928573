#include "engine/audio/AudioOutput.h"

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioRecording.h"

#include <SDL.h>

#include <chrono>
#include <thread>

namespace Engine {

AudioOutput::AudioOutput() = default;

AudioOutput::~AudioOutput() {
  if (!HasDevice()) return;
  constexpr std::chrono::seconds LongestWait(1);
  UseDeviceInBackground([](std::unique_ptr<AudioDevice>& device) { device.reset(); });
  _busyDevice.wait_for(LongestWait);
}

void AudioOutput::OpenDevice() {
  if (HasDevice()) return;
  _device = std::make_unique<AudioDevice>();
  OpenInBackground();
}

void AudioOutput::Reset(const AudioConfiguration& configuration) {
  _configuration = configuration;
  if (HasDevice()) OpenInBackground();
}

void AudioOutput::OpenInBackground() {
  UseDeviceInBackground(
      [frames = _configuration.BufferFrames](std::unique_ptr<AudioDevice>& device) { device->Open(frames); });
}

// The thread is detached, because it never ends while the sound server doesn't answer. The program must end all the same.
void AudioOutput::UseDeviceInBackground(std::function<void(std::unique_ptr<AudioDevice>&)> use) {
  std::packaged_task<std::unique_ptr<AudioDevice>()> task(
      [device = std::move(_device), busyDevice = std::move(_busyDevice), use = std::move(use)]() mutable {
        if (busyDevice.valid()) device = busyDevice.get();
        use(device);
        // Frees what SDL keeps for this thread. Called on the main thread, it would leave the window black.
        SDL_TLSCleanup();
        return std::move(device);
      });
  _busyDevice = task.get_future();
  std::thread(std::move(task)).detach();
}

void AudioOutput::HandVoicesToDevice() {
  AudioMixer mixer = _heard;
  mixer.CloseStreams();  // a recording's, which it goes on reading
  mixer.OpenStreams();
  _device->Change([&mixer](AudioMixer& silent) { std::swap(silent, mixer); });
}

void AudioOutput::Prepare(AudioClip& clip) {
  if (HasDevice() && !clip.IsLong()) clip.StartDecoding();
}

AudioOutput::Voice AudioOutput::Play(std::shared_ptr<AudioClip> clip, const SoundSettings& settings) {
  if (!clip) return 0;
  _chance = _chance * 1664525 + 1013904223;  // own generator: the same pitches in every run
  float variation = settings.PitchVariation * (static_cast<float>(_chance >> 8) / (1 << 23) - 1);
  AudioMixer::Settings mixed;
  mixed.Volume = settings.Volume;
  mixed.Speed = settings.Pitch * (1 + variation);
  mixed.FadeIn = settings.FadeIn;
  mixed.Loop = settings.Loop;
  mixed.IsMuted = settings.IsMuted;
  Prepare(*clip);
  Voice voice = ++_lastVoice;
  Change([&](AudioMixer& mixer) { mixer.Start(voice, clip, mixed); });
  if (_device) _device->Change([](AudioMixer& mixer) { mixer.OpenStreams(); });
  return voice;
}

void AudioOutput::Stop(Voice voice, float fade) {
  Change([=](AudioMixer& mixer) { mixer.Stop(voice, fade); });
}

void AudioOutput::Pause(Voice voice, float fade) {
  Change([=](AudioMixer& mixer) { mixer.Pause(voice, fade); });
}

void AudioOutput::Resume(Voice voice, float fade) {
  Change([=](AudioMixer& mixer) { mixer.Resume(voice, fade); });
}

void AudioOutput::SetVolume(Voice voice, float volume, float fade) {
  Change([=](AudioMixer& mixer) { mixer.SetVolume(voice, volume, fade); });
}

void AudioOutput::SetMuted(Voice voice, bool isMuted) {
  Change([=](AudioMixer& mixer) { mixer.SetMuted(voice, isMuted); });
}

void AudioOutput::PauseAll() {
  Change([](AudioMixer& mixer) { mixer.PauseAll(true); });
}

void AudioOutput::ResumeAll() {
  Change([](AudioMixer& mixer) { mixer.PauseAll(false); });
}

void AudioOutput::Update(double elapsedSeconds) {
  _unmixedFrames += std::max(0.0, elapsedSeconds) * AudioMixer::FramesPerSecond;
  int64_t frameCount = static_cast<int64_t>(_unmixedFrames);
  _unmixedFrames -= static_cast<double>(frameCount);
  if (_recording) {
    WriteRecording(frameCount);
  } else {
    _heard.Skip(frameCount);
  }
  LogDamage();
  KeepDeviceOpen(elapsedSeconds);
  std::vector<std::shared_ptr<const void>> garbage;
  Change([&garbage](AudioMixer& mixer) { mixer.Sweep(garbage); });
}

void AudioOutput::KeepDeviceOpen(double elapsedSeconds) {
  constexpr double SecondsBetweenTries = 2;
  _sinceOpening += elapsedSeconds;
  if (_busyDevice.valid() && _busyDevice.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
    _device = _busyDevice.get();
    if (_device->Problem().empty()) {
      HandVoicesToDevice();
    } else {
      Log::Warning("No sound: " + _device->Problem() + ". The game goes on in silence.");
      _device.reset();
    }
  }
  if (!_device || !_device->IsLost() || _sinceOpening < SecondsBetweenTries) return;
  _sinceOpening = 0;
  OpenInBackground();
}

bool AudioOutput::Record(const std::string& path) {
  StopRecording();
  try {
    _recording = std::make_unique<AudioRecording>(path);
  } catch (const std::runtime_error& error) {
    Log::Warning(error.what());
  }
  return _recording != nullptr;
}

void AudioOutput::StopRecording() {
  _recording.reset();
  _heard.CloseStreams();
}

void AudioOutput::Change(const std::function<void(AudioMixer&)>& change) {
  change(_heard);
  if (_device) _device->Change(change);
}

void AudioOutput::WriteRecording(int64_t frameCount) {
  float samples[2 * 1024];
  while (frameCount > 0 && _recording) {
    int count = static_cast<int>(std::min<int64_t>(frameCount, 1024));
    _heard.WaitForSamples(count);
    _heard.Mix(samples, count);
    frameCount -= count;
    try {
      _recording->Write(samples, count);
    } catch (const std::runtime_error& error) {
      Log::Warning(error.what());
      StopRecording();
    }
  }
  _heard.Skip(frameCount);
}

void AudioOutput::LogDamage() {
  _heard.ForEachClip([this](const AudioClip& clip) {
    if (!clip.IsDamaged() || std::find(_damaged.begin(), _damaged.end(), clip.Path()) != _damaged.end()) return;
    _damaged.push_back(clip.Path());
    Log::Warning("The sound " + clip.Path() + " is damaged and breaks off");
  });
}

}  // namespace Engine
