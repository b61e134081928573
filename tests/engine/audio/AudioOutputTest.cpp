#include "engine/audio/AudioOutput.h"
#include "engine/audio/AudioRecording.h"
#include "engine/platform/AtomicFile.h"
#include "tests/engine/platform/LogLines.h"
#include "tests/engine/platform/TemporaryFolder.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <numbers>
#include <thread>

#include <SDL.h>
#include <fcntl.h>
#include <sndfile.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class AudioOutputTest : public testing::Test {
 protected:
  static constexpr double Frame = 1 / 60.0;

  // A 200 Hz sine at half of full scale.
  std::shared_ptr<AudioClip> Tone(double seconds) {
    std::string path = folder / "tone" + std::to_string(seconds) + ".wav";
    std::vector<float> samples(2 * static_cast<size_t>(std::lround(seconds * AudioMixer::FramesPerSecond)));
    for (size_t i = 0; i < samples.size(); i++) {
      double time = static_cast<double>(i / 2) / AudioMixer::FramesPerSecond;
      samples[i] = static_cast<float>(0.5 * std::sin(2 * std::numbers::pi * 200 * time));
    }
    AudioRecording(path).Write(samples.data(), static_cast<int>(samples.size() / 2));
    return Open(path);
  }

  std::shared_ptr<AudioClip> Open(const std::string& path) { return AudioClip::Open(path); }

  void Run(double seconds) {
    for (int frame = 0; frame < std::lround(seconds / Frame); frame++) output.Update(Frame);
  }

  // One channel of a recording.
  static std::vector<float> Listen(const std::string& path) {
    SF_INFO info{};
    SNDFILE* file = sf_open(path.c_str(), SFM_READ, &info);
    if (!file) return {};
    std::vector<float> both(static_cast<size_t>(2 * info.frames)), left;
    sf_readf_float(file, both.data(), info.frames);
    sf_close(file);
    for (size_t i = 0; i < both.size(); i += 2) left.push_back(both[i]);
    return left;
  }

  static float Loudest(const std::vector<float>& sound, double from, double to) {
    float loudest = 0;
    for (double i = from * AudioMixer::FramesPerSecond; i < to * AudioMixer::FramesPerSecond; i++)
      loudest = std::max(loudest, std::abs(sound.at(static_cast<size_t>(i))));
    return loudest;
  }

  TemporaryFolder folder;
  LogLines lines;
  AudioOutput output;
};

TEST_F(AudioOutputTest, SoundsEndInGameTime) {
  struct Case {
    const char* name;
    SoundSettings settings;
    double end;  // seconds; 0: never
  };
  for (auto& [name, settings, end] : {Case{"plain", {}, 0.5}, Case{"an octave up", {.Pitch = 2}, 0.25},
                                      Case{"an octave down", {.Pitch = 0.5f}, 1}, Case{"loop", {.Loop = true}, 0}}) {
    AudioOutput::Voice voice = output.Play(Tone(0.5), settings);
    double time = 0;
    for (; output.IsPlaying(voice) && time < 5; time += Frame) output.Update(Frame);
    if (end > 0) {
      EXPECT_NEAR(time, end, Frame) << name;
    } else {
      EXPECT_TRUE(output.IsPlaying(voice)) << name;
    }
  }

  AudioOutput::Voice voice = output.Play(Tone(0.5));
  Run(0.3);
  output.Pause(voice);
  Run(3);
  EXPECT_TRUE(output.IsPlaying(voice));
  output.Resume(voice);
  output.PauseAll();
  Run(3);
  EXPECT_TRUE(output.IsPlaying(voice));
  output.ResumeAll();
  Run(0.1);
  EXPECT_TRUE(output.IsPlaying(voice));
  Run(0.2);
  EXPECT_FALSE(output.IsPlaying(voice));
}

TEST_F(AudioOutputTest, RecordingContainsTheMixAtTheRightTimesAndVolumes) {
  std::string path = folder / "heard.wav";
  ASSERT_TRUE(output.Record(path));
  Run(1);
  output.Play(Tone(0.5));
  Run(1);
  AudioOutput::Voice voice = output.Play(Tone(0.5), {.Volume = 0.5f, .Loop = true});
  Run(1);
  output.Stop(voice, 1);
  Run(2);
  output.StopRecording();
  Run(1);

  std::vector<float> heard = Listen(path);
  ASSERT_EQ(heard.size(), 5u * AudioMixer::FramesPerSecond);
  EXPECT_EQ(Loudest(heard, 0, 1), 0);
  EXPECT_NEAR(Loudest(heard, 1, 1.5), 0.5, 0.01);
  EXPECT_EQ(Loudest(heard, 1.51, 2), 0);
  EXPECT_NEAR(Loudest(heard, 2, 3), 0.25, 0.01);
  EXPECT_NEAR(Loudest(heard, 3.5, 3.51), 0.125, 0.01) << "half faded";
  EXPECT_EQ(Loudest(heard, 4.01, 5), 0);
}

// A jump in the wave is heard as a click.
TEST_F(AudioOutputTest, VolumePauseAndStopCommandsCauseNoClicks) {
  std::string path = folder / "heard.wav";
  output.Record(path);
  AudioOutput::Voice voice = output.Play(Tone(0.5), {.Loop = true});
  std::vector<std::function<void()>> commands = {[&] { output.SetVolume(voice, 0.2f); },
                                                 [&] { output.SetVolume(voice, 1, 0.05f); },
                                                 [&] { output.SetMuted(voice, true); },
                                                 [&] { output.SetMuted(voice, false); },
                                                 [&] { output.Pause(voice); },
                                                 [&] { output.Resume(voice); },
                                                 [&] { output.PauseAll(); },
                                                 [&] { output.ResumeAll(); },
                                                 [&] { output.Pause(voice, 0.2f); },
                                                 [&] { output.Resume(voice, 0.2f); },
                                                 [&] { output.Stop(voice); }};
  for (auto& command : commands) {
    Run(0.117);
    command();
  }
  Run(0.1);
  output.StopRecording();
  std::vector<float> heard = Listen(path);
  float largest = 0;
  for (size_t i = 1; i < heard.size(); i++) largest = std::max(largest, std::abs(heard[i] - heard[i - 1]));
  EXPECT_GT(largest, 0.01f);
  EXPECT_LT(largest, 0.02f) << "the tone itself moves by 0.0142 at most";
}

TEST_F(AudioOutputTest, IdenticalRunsProduceIdenticalRecordings) {
  std::string first;
  for (bool isSecond : {false, true}) {
    AudioOutput fresh;
    std::string path = folder / "heard.wav";
    fresh.Record(path);
    for (int frame = 0; frame < 120; frame++) {
      if (frame % 17 == 0) fresh.Play(Tone(0.3), {.PitchVariation = 0.2f});
      fresh.Update(Frame);
    }
    fresh.StopRecording();
    std::string heard = AtomicFile::Read(path).value();
    if (isSecond) EXPECT_TRUE(heard == first);
    first = heard;
  }
}

// Such a clip is decoded in pieces while it plays.
TEST_F(AudioOutputTest, LongLoopPlaysEverySampleInOrderAndGoesOnAtItsBeginning) {
  constexpr int Rate = AudioMixer::FramesPerSecond;
  std::vector<float> noise(16 * Rate);
  for (size_t i = 0; i < noise.size(); i++) noise[i] = static_cast<float>(i * i % 1009) / 2018;
  std::string path = folder / "long.ogg";
  SF_INFO info{.samplerate = Rate, .channels = 1, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
  SNDFILE* file = sf_open(path.c_str(), SFM_WRITE, &info);
  for (int second = 0; second < 16; second++) sf_writef_float(file, &noise[second * Rate], Rate);
  sf_close(file);
  std::shared_ptr<AudioClip> whole = Open(path);
  ASSERT_TRUE(whole->IsLong());
  whole->StartDecoding();
  whole->FinishDecoding();

  AudioOutput::Voice voice = output.Play(Open(path), {.Loop = true});
  Run(10);
  std::string heardPath = folder / "heard.wav";
  output.Record(heardPath);
  Run(8);
  output.StopRecording();
  Run(10);
  EXPECT_TRUE(output.IsPlaying(voice));

  std::vector<float> heard = Listen(heardPath);
  ASSERT_EQ(heard.size(), 8u * Rate);
  float largestError = 0;
  for (size_t i = 0; i < heard.size(); i++) {
    const float expected = static_cast<float>(whole->Samples()[(10 * Rate + i) % noise.size()]) / 32768;
    largestError = std::max(largestError, std::abs(heard[i] - expected));
  }
  EXPECT_LT(largestError, 0.001f);
}

TEST_F(AudioOutputTest, LongClipThatIsNotLoopedEndsInSilence) {
  std::string path = folder / "heard.wav";
  output.Record(path);
  AudioOutput::Voice voice = output.Play(Tone(16));
  Run(15.9);
  EXPECT_TRUE(output.IsPlaying(voice));
  Run(0.2);
  EXPECT_FALSE(output.IsPlaying(voice));
  output.StopRecording();
  std::vector<float> heard = Listen(path);
  EXPECT_NEAR(Loudest(heard, 15.9, 15.99), 0.5, 0.01);
  EXPECT_EQ(Loudest(heard, 16.01, 16.09), 0);
}

TEST_F(AudioOutputTest, DamagedFilesAreReportedOnce) {
  std::string whole = AtomicFile::Read(Tone(0.5)->Path()).value();
  for (const std::string& text : {std::string(), std::string("RIFF"), std::string("not a sound at all"),
                                  whole.substr(0, 30), std::string(5000, '\xff')}) {
    lines.Clear();
    std::string path = folder / "damaged.wav";
    AtomicFile::Write(path, text);
    EXPECT_EQ(Open(path), nullptr);
    EXPECT_THAT(lines.Get(), ElementsAre(HasSubstr(path)));
  }
  lines.Clear();
  EXPECT_EQ(output.Play(Open(folder / "missing.ogg")), 0);
  EXPECT_EQ(lines.Get().size(), 1u);
  EXPECT_FALSE(output.Record("/dev/null/heard.wav"));
  EXPECT_EQ(lines.Get().size(), 2u);
}

TEST_F(AudioOutputTest, ShippedSoundsDecodeAndAreNeitherSilentNorClipped) {
  int count = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator("assets/sounds")) {
    if (entry.path().extension() != ".ogg") continue;
    ++count;
    const std::string name = entry.path();
    std::shared_ptr<AudioClip> clip = Open(name);
    ASSERT_TRUE(clip) << name;
    clip->StartDecoding();
    clip->FinishDecoding();
    EXPECT_FALSE(clip->IsDamaged()) << name;
    int peak = 0;
    for (int64_t i = 0; i < clip->FrameCount() * clip->ChannelCount(); i++)
      peak = std::max(peak, std::abs(clip->Samples()[i]));
    EXPECT_GT(peak, 32768 / 20) << name;
    EXPECT_LT(peak, 32768 * 3 / 4) << name;
  }
  EXPECT_GT(count, 0);
}

// SDL's "disk" driver writes the device's output to a file.
class AudioDeviceTest : public AudioOutputTest {
 protected:
  AudioDeviceTest() {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    WriteTo(path);
  }
  ~AudioDeviceTest() override {
    unsetenv("SDL_AUDIODRIVER");
    unsetenv("SDL_DISKAUDIOFILE");
  }

  static void WriteTo(const std::string& file) { setenv("SDL_DISKAUDIOFILE", file.c_str(), 1); }

  // Lets `withDevice` run until half a second after its device got the first sound. Returns the loudest sample, or 0 if
  // none comes within five minutes.
  float LoudestAtDevice(AudioOutput& withDevice) {
    const auto latest = std::chrono::steady_clock::now() + std::chrono::minutes(5);
    while (std::chrono::steady_clock::now() < latest) {
      withDevice.Update(Frame);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      const std::string raw = AtomicFile::Read(path).value_or("");
      const float *samples = reinterpret_cast<const float*>(raw.data()), *end = samples + raw.size() / sizeof(float);
      const float* first = std::find_if(samples, end, [](float sample) { return sample != 0; });
      if (end - first >= AudioMixer::FramesPerSecond) return *std::max_element(first, end);
    }
    return 0;
  }

  const std::string path = folder / "device.raw";
};

TEST_F(AudioDeviceTest, MissingDeviceIsLoggedAndVoicesStillEnd) {
  setenv("SDL_AUDIODRIVER", "none of these", 1);
  output.OpenDevice();
  while (lines.Get().empty()) Run(Frame);
  EXPECT_THAT(lines.Get(), ElementsAre(HasSubstr("No sound")));
  AudioOutput::Voice voice = output.Play(Tone(0.5));
  Run(0.6);
  EXPECT_FALSE(output.IsPlaying(voice));
}

TEST_F(AudioDeviceTest, OpenDeviceReceivesTheMixedSamplesAlsoAfterAReset) {
  AudioOutput withDevice;
  withDevice.OpenDevice();
  withDevice.Reset({.BufferFrames = 512});
  withDevice.Play(Tone(0.5), {.Loop = true});
  EXPECT_NEAR(LoudestAtDevice(withDevice), 0.5, 0.01);
  EXPECT_THAT(lines.Get(), ElementsAre());
}

// SDL treats a "disk" device that can't write as one that was unplugged.
TEST_F(AudioDeviceTest, LostDeviceIsReopenedAndPlaysWhatIsStillToBeHeard) {
  const std::string pipe = folder / "pipe";
  std::signal(SIGPIPE, SIG_IGN);
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  const int otherEnd = open(pipe.c_str(), O_RDWR);  // unlike O_RDONLY, doesn't wait for the device
  WriteTo(pipe);
  AudioOutput withDevice;
  withDevice.OpenDevice();
  char first;
  ASSERT_EQ(read(otherEnd, &first, 1), 1);
  WriteTo(path);
  close(otherEnd);  // the device is lost
  withDevice.Play(Tone(0.5), {.Volume = 0.5f, .Loop = true});
  const AudioOutput::Voice over = withDevice.Play(Tone(1));
  while (withDevice.IsPlaying(over)) withDevice.Update(Frame);
  EXPECT_NEAR(LoudestAtDevice(withDevice), 0.25, 0.01);
}

// The "disk" device waits for the other end of a pipe like others for a sound server that doesn't answer.
TEST_F(AudioDeviceTest, DeviceThatDoesNotAnswerHoldsUpNeitherTheGameNorItsEnd) {
  const std::string pipe = folder / "pipe";
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
  WriteTo(pipe);
  {
    AudioOutput withDevice;
    withDevice.OpenDevice();
    while (!SDL_GetCurrentAudioDriver()) std::this_thread::yield();
    const AudioOutput::Voice voice = withDevice.Play(Tone(0.5));
    while (withDevice.IsPlaying(voice)) withDevice.Update(Frame);
  }
  // Lets the threads that were left behind end.
  const int otherEnd = open(pipe.c_str(), O_RDWR | O_NONBLOCK);
  for (char sound[4096]; SDL_GetCurrentAudioDriver();)
    if (read(otherEnd, sound, sizeof sound) < 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  close(otherEnd);
}

}  // namespace
}  // namespace Engine
