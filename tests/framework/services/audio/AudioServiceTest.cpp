/*
 * Drives the audio service with a fixed JSON configuration, one-second clips and a loader whose
 * delay and failures a test can script, then checks the sounds through their handles and the
 * sources in the scene. A test usually adjusts configuration, profile and loader first, calls
 * Start, begins plays and moves time on with Advance. Plays run detached and leave their outcome
 * in a Play object, so overlapping requests can be compared. Expected times follow from the clip
 * length and the configured fades, with checks placed shortly before and after a change is due.
 * Some tests skip Start and exercise the cache, data check, loader, source pool or temporary mute
 * directly.
 */
#include "framework/services/audio/AudioService.h"

#include "engine/audio/AudioRecording.h"
#include "engine/audio/AudioSource.h"
#include "engine/data/JsonText.h"
#include "framework/services/audio/AudioConfigsCache.h"
#include "framework/services/audio/AudioDisabler.h"
#include "framework/services/audio/AudioRules.h"
#include "framework/services/audio/AudioServiceSource.h"
#include "framework/services/audio/AudioServiceSourcesController.h"
#include "framework/services/audio/ButtonAudioInvoker.h"
#include "tests/framework/services/ServiceTest.h"

namespace Zolt::Core {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Keys used by the tests join category and name, as in Fx.Hum. Hum and Buzz loop, so they sound
// until something ends them, while Beep and Shot end with their clip. Many numbers below derive
// from these values, such as the 1 second fade of Music, the 0.5 second fade of Fx and its pool
// size of 2, so a change here moves the expected results.
constexpr const char* Config = R"({"CategorySettings": [
  {"Category": "Music", "SingleMode": true, "DefaultProvider": {"Loop": true, "FadeOutTime": 1},
   "SoundPropertyContainers": [{"Name": "A", "Sound": "a"}, {"Name": "B", "Sound": "b"}]},
  {"Category": "Fx", "SoundType": "Sound", "MaxPoolSize": 2,
   "DefaultProvider": {"Volume": 0.8, "FadeInTime": 0, "FadeOutTime": 0.5},
   "SoundPropertyContainers": [
     {"Name": "Hum", "Sound": "a", "Provider": {"Loop": true, "Volume": -0.3}},
     {"Name": "Buzz", "Sound": "a", "Provider": {"Loop": true, "Volume": 0.5, "FadeOutTime": 0.1}},
     {"Name": "Beep", "Sound": "b"},
     {"Name": "Shot", "Sound": "b", "PlayOneShot": true},
     {"Name": "Swell", "Sound": "b", "Provider": {"FadeInTime": 3}},
     {"Name": "Unlinked"}]},
  {"Category": "Ui", "SoundType": "Sound", "StopOnFocusLost": false,
   "SoundPropertyContainers": [{"Name": "Click", "Sound": "c", "KeepInMemory": true}]}]})";

// Loads a clip of one second for every address, after Delay, unless Failures is positive.
struct ScriptedLoader : AudioClipLoader {
  Task<AudioClipPtr> Load(AssetRef sound, CancellationToken token) override {
    // Counted before the delay and the failure check, so Loads includes loads that fail or are
    // still under way.
    ++Loads;
    if (Delay > 0) co_await Seconds(Delay, token);
    // The count drops with each load that gets this far: Failures = 3 gives three null clips and
    // then a real one. It goes on below zero afterwards, which still means success, so a test sets
    // it by plain assignment.
    if (Failures-- > 0) co_return nullptr;
    const AudioClipPtr clip = AudioClip::Open(Path);
    LastClip = clip;
    co_return clip;
  }

  std::string Path;
  double Delay = 0;
  int Failures = 0;
  int Loads = 0;
  // Weak, so that the loader doesn't keep the clip alive and a test can see when its last owner
  // lets go.
  std::weak_ptr<AudioClip> LastClip;
};

// The outcome of a play that the test doesn't await.
struct Play : Object {
  // Turns the three ways a play can end into a state: a handle gives "playing", an empty handle
  // "nothing", and a Cancelled exception "cancelled". Until then the state stays "pending".
  Task<> Run(Task<AudioService::Descriptor> play) {
    try {
      Handle = co_await std::move(play);
      State = Handle ? "playing" : "nothing";
    } catch (const Cancelled&) {
      State = "cancelled";
    }
  }
  AudioService::Descriptor Handle;
  std::string State = "pending";
};

class AudioServiceTest : public ServiceTest {
 protected:
  // The reference members below are initialised before this body runs, so config and loader can be
  // used here. The service isn't started yet, which leaves a test free to change the configuration
  // first.
  AudioServiceTest() {
    EXPECT_THAT(ReadJson(Config, config, JsonMode::Replace), IsEmpty());
    loader.Path = folder / "clip.wav";
    // Two samples for each frame, and one second's worth of frames. The tests' timing relies on
    // this length.
    const std::vector<float> samples(2 * AudioMixer::FramesPerSecond, 0.5f);
    AudioRecording(loader.Path).Write(samples.data(), AudioMixer::FramesPerSecond);
  }

  void Start() { Load<AudioService>(); }
  // Starts the play without awaiting it. With no loader delay and no fade to wait for, the outcome
  // is already set on return, which is why many tests read State or Handle straight away.
  Ref<Play> Begin(const std::string& key, bool fromBeginning = true) {
    auto play = New<Play>();
    play->Run(audio.PlaySound(key, {}, fromBeginning)).Forget();
    return play;
  }
  static AudioServiceSource& SourceOf(const Ref<Play>& play) { return *play->Handle->AudioServiceSource(); }
  // A disposed handle counts as stopped without looking at its source, because that source may
  // already play another sound or be destroyed.
  static ClipStateKeys StateOf(const Ref<Play>& play) {
    return play->Handle->IsDisposed() ? ClipStateKeys::Stop : SourceOf(play).ClipState().Get();
  }
  static float VolumeOf(const Ref<Play>& play) { return SourceOf(play).EngineSource().Volume(); }
  // Counts playing sources in the whole scene rather than handles, so a sound that no handle
  // refers to any more is found too.
  int SoundingSources() {
    return static_cast<int>(std::ranges::count_if(scene->FindAll<AudioSource>(), &AudioSource::IsPlaying));
  }
  AudioPropertyContainer& Click() { return config.CategorySettings[2].SoundPropertyContainers[0]; }

  AudioConfig& config = Add<AudioConfig>();
  CommonProfile& profile = Add<CommonProfile>();
  ScriptedLoader& loader = Add<ScriptedLoader>();
  AudioService& audio = Add<AudioService>();
};

TEST_F(AudioServiceTest, CacheMergesSoundAndCategoryProperties) {
  config.DefaultProvider.MixerGroup = {"default"};
  config.CategorySettings[1].DefaultProvider.MixerGroup = {"category"};
  config.CategorySettings[1].SoundPropertyContainers[1].Provider.MixerGroup = {"own"};
  const AudioConfigsCache cache(config.CategorySettings, config.DefaultProvider);
  const auto describe = [&](const char* key) {
    const auto properties = cache.PropertiesForSound(key).Properties;
    return Format("{0:0.0} {1} {2} {3}", properties.Volume, properties.Loop, properties.MixerGroup,
                  cache.FadeOutForSound(key));
  };

  EXPECT_EQ(describe("Music.A"), "1.0 True default 1");
  EXPECT_EQ(describe("Fx.Hum"), "0.5 True category 0.5");
  EXPECT_EQ(describe("Fx.Buzz"), "1.0 True own 0.1");
  EXPECT_EQ(cache.FadeInForSound("Fx.Swell"), 3);
  // The sound's own fade-in is reported by FadeInForSound, while the merged properties keep the
  // category's value of 0.
  EXPECT_EQ(cache.PropertiesForSound("Fx.Swell").Properties.FadeInTime, 0);
  EXPECT_THAT(cache.GetCategoriesByType(AudioType::Sound), ElementsAre("Fx", "Ui"));
}

TEST_F(AudioServiceTest, DataCheckNamesUndeclaredUnconfiguredAndUnlinkedSounds) {
  // The copy is made before the address changes, so the Click in Fx keeps "c" while the one in Ui
  // gets sounds/click.ogg.
  config.CategorySettings[1].SoundPropertyContainers.push_back(Click());
  Click().Sound = {"sounds/click.ogg"};
  std::vector<std::string> found;
  for (const Problem& problem : CheckAudioConfig(config)) found.push_back(problem.ToText());

  for (const char* expected : {"Fx.Hum: no enumeration", "Fx.Unlinked: there is no clip", "Music.A: there is no mixer",
                               "Ui.Click: another category keeps", "CommonSounds.DefaultClick: the sound is declared"})
    EXPECT_EQ(Count(found, expected), 1) << expected;
  EXPECT_EQ(Count(found, "Ui.Click: there is no clip"), 0);
}

TEST_F(AudioServiceTest, DuplicateSoundNameFailsTheStart) {
  config.CategorySettings[0].SoundPropertyContainers[1].Name = "A";
  Start();
  EXPECT_EQ(audio.State(), ServiceState::Failed);
}

TEST_F(AudioServiceTest, WithoutCategoriesItIsReadyAndPlaysNothing) {
  config.CategorySettings.clear();
  Start();

  EXPECT_EQ(Begin("Fx.Beep")->State, "nothing");
  EXPECT_EQ(audio.State(), ServiceState::Ready);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("There is no sound Fx.Beep")));
}

TEST_F(AudioServiceTest, FailedPlaysLeaveTheKeyUsable) {
  Start();
  for (int attempt = 0; attempt < 2; ++attempt) {
    EXPECT_EQ(Begin("Fx.Unknown")->State, "nothing");
    EXPECT_EQ(Begin("Fx.Unlinked")->State, "nothing");
  }
  // Two attempts give two reports, so an earlier failure doesn't silence the next one.
  EXPECT_EQ(Count(problems, "You have not set link to addresable with sound for type Fx.Unlinked"), 2);

  // The wait has to end when the load fails, since no clip will ever finish. The next play of the
  // same key then loads normally.
  loader.Failures = 1;
  const Task<> wait = audio.PlayAndWaitTillPlayed("Fx.Beep");
  Advance(0.1);
  EXPECT_TRUE(wait.IsDone());
  EXPECT_EQ(StateOf(Begin("Fx.Beep")), ClipStateKeys::Playing);
}

TEST_F(AudioServiceTest, PlayAndWaitEndsWithTheClipEvenIfThatIsShorterThanItsFadeIn) {
  Start();
  // Swell has a fade-in of 3 seconds but a clip of 1 second, so its wait must end with the clip at
  // the same time as the others.
  for (const char* key : {"Fx.Beep", "Fx.Shot", "Fx.Swell"}) {
    const Task<> wait = audio.PlayAndWaitTillPlayed(key);
    Advance(0.9);
    EXPECT_FALSE(wait.IsDone()) << key;
    Advance(0.2);
    EXPECT_TRUE(wait.IsDone()) << key;
  }
}

TEST_F(AudioServiceTest, PlayFromTheBeginningReplacesTheLiveSound) {
  Start();
  const auto first = Begin("Fx.Hum"), second = Begin("Fx.Hum");

  EXPECT_TRUE(first->Handle->IsDisposed());
  EXPECT_FLOAT_EQ(VolumeOf(second), 0.5f);
  EXPECT_EQ(SoundingSources(), 1);
}

TEST_F(AudioServiceTest, PausedSoundOutlastsItsClipAndResumesWithTheSameHandle) {
  Start();
  const auto beep = Begin("Fx.Beep");
  audio.PauseSound("Fx.Beep", 0.2f);
  EXPECT_EQ(StateOf(beep), ClipStateKeys::Pausing);
  // Three seconds exceed the clip's length, which shows that a paused sound isn't taken for one
  // that has ended.
  Advance(3);
  EXPECT_EQ(StateOf(beep), ClipStateKeys::Paused);

  // Passing false resumes the paused sound, so the same handle comes back, and with the Fx fade-in
  // of 0 the volume is at 0.8 at once.
  EXPECT_EQ(Begin("Fx.Beep", false)->Handle, beep->Handle);
  EXPECT_FLOAT_EQ(VolumeOf(beep), 0.8f);
  Advance(1);
  EXPECT_EQ(StateOf(beep), ClipStateKeys::Stop);
}

TEST_F(AudioServiceTest, OneShotPlayedAgainOverlapsAndExtendsTheSound) {
  Start();
  const auto shot = Begin("Fx.Shot");
  Advance(0.6);
  // The second shot starts at 0.6 and ends at 1.6. The shared handle is therefore still playing at
  // 1.4, after the first shot's end at 1.0, and stopped at 1.7.
  EXPECT_EQ(Begin("Fx.Shot", false)->Handle, shot->Handle);
  Advance(0.8);
  EXPECT_EQ(StateOf(shot), ClipStateKeys::Playing);
  Advance(0.3);
  EXPECT_EQ(StateOf(shot), ClipStateKeys::Stop);
}

TEST_F(AudioServiceTest, OfThreeRequestsForOneKeyOnlyTheNewestPlays) {
  Start();
  loader.Delay = 0.5;
  const auto loading = Begin("Fx.Hum"), waiting = Begin("Fx.Hum"), newest = Begin("Fx.Hum");
  Advance(1);

  EXPECT_EQ(loading->State, "nothing");
  EXPECT_EQ(waiting->State, "nothing");
  EXPECT_EQ(newest->State, "playing");
  // Two loads for three requests: one request was dropped before it reached the loader.
  EXPECT_EQ(loader.Loads, 2);
  EXPECT_EQ(SoundingSources(), 1);
}

TEST_F(AudioServiceTest, LastOfAnyBurstOfPlaysAndStopsDecidesWhetherALoopSounds) {
  Start();
  std::uint32_t bits = 12345;
  // A generator with a fixed seed, so a failing burst can be repeated. The unsigned arithmetic
  // wraps around, and the shift uses the upper bits because the low bits of such a generator
  // repeat after short periods.
  const auto next = [&](std::uint32_t count) { return ((bits = bits * 1664525 + 1013904223) >> 16) % count; };
  for (int burst = 0; burst < 100; ++burst) {
    loader.Delay = next(2) * 0.05;
    bool isWanted = false;
    for (int request = 0; request < 5; ++request) {
      isWanted = next(2) == 0;
      if (isWanted)
        audio.PlaySound("Fx.Buzz", {}, next(2) == 0);
      else
        audio.StopSound("Fx.Buzz");
      // Zero to three frames pass between requests, so a new one can arrive while an earlier one
      // is still loading or fading.
      Advance(next(4) * Frame);
    }
    // Leaves enough time for the longest load of 0.05 and Buzz's own fade of 0.1, so the last
    // request alone decides the count.
    Advance(0.3);
    ASSERT_EQ(SoundingSources(), isWanted ? 1 : 0) << "burst " << burst;
  }
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(AudioServiceTest, StopUsesTheSoundsOwnFadeButACategoryStopTheCategorys) {
  Start();
  auto buzz = Begin("Fx.Buzz");
  const Task<> stop = audio.StopSound("Fx.Buzz");
  Advance(0.2);
  EXPECT_TRUE(stop.IsDone());
  EXPECT_EQ(StateOf(buzz), ClipStateKeys::Stop);

  buzz = Begin("Fx.Buzz");
  const auto hum = Begin("Fx.Hum"), beep = Begin("Fx.Beep");
  // With -1 the category's fade of 0.5 applies, so Buzz is still stopping after 0.2, although its
  // own fade of 0.1 would be over. The last argument lists the keys to spare.
  audio.StopAllSoundInCategory("Fx", -1, {"Fx.Beep"});
  Advance(0.2);
  EXPECT_EQ(StateOf(buzz), ClipStateKeys::Stopping);
  EXPECT_EQ(StateOf(hum), ClipStateKeys::Stopping);
  EXPECT_LT(VolumeOf(hum), 0.3f);
  Advance(0.4);
  EXPECT_EQ(SoundingSources(), 1);
  EXPECT_EQ(StateOf(beep), ClipStateKeys::Playing);
}

TEST_F(AudioServiceTest, SingleModeWaitsForTheOtherSoundToFadeOut) {
  Start();
  // A is fading out for the 1 second set in Music, and the play of B stays pending until that is
  // done.
  const auto a = Begin("Music.A"), b = Begin("Music.B");
  Advance(0.9);
  EXPECT_EQ(b->State, "pending");
  Advance(0.2);

  EXPECT_EQ(StateOf(a), ClipStateKeys::Stop);
  EXPECT_EQ(StateOf(b), ClipStateKeys::Playing);
}

TEST_F(AudioServiceTest, CategoryPauseGoesKeyByKeyAndResumeRestoresTheVolume) {
  Start();
  const auto hum = Begin("Fx.Hum"), buzz = Begin("Fx.Buzz");
  audio.PauseAllSoundsInCategories({"Fx"});
  // Hum fades from 0 to 0.5 and only then does Buzz begin, so at 0.7 one is paused and the other
  // still pausing. Buzz uses the category's fade too, since its own 0.1 would be over by then.
  // Both are paused by 1.0, before the resume at 1.2.
  Advance(0.7);
  EXPECT_EQ(StateOf(hum), ClipStateKeys::Paused);
  EXPECT_EQ(StateOf(buzz), ClipStateKeys::Pausing);
  Advance(0.5);

  audio.ResumeAllSoundsInCategories({"Fx"});
  audio.SetSoundVolume("Fx.Hum", 0.5f);
  // The volume set by the call scales the configured one: 0.5 * 0.5 = 0.25.
  EXPECT_FLOAT_EQ(VolumeOf(hum), 0.25f);
  EXPECT_FLOAT_EQ(VolumeOf(buzz), 1);
}

TEST_F(AudioServiceTest, SupersededCategoryPauseLeavesTheLaterKeysPlaying) {
  Start();
  const auto hum = Begin("Fx.Hum"), buzz = Begin("Fx.Buzz");
  audio.SetSoundVolume("Fx.Hum", 0.1f, 5);
  audio.PauseAllSoundsInCategory("Fx", 0);
  // A later request for Hum replaces the category pause at its first key, so the pause doesn't go
  // on to Buzz either.
  audio.SetSoundVolume("Fx.Hum", 1);
  Advance(1);

  EXPECT_EQ(StateOf(hum), ClipStateKeys::Playing);
  EXPECT_EQ(StateOf(buzz), ClipStateKeys::Playing);
}

TEST_F(AudioServiceTest, StopWhoseSoundEndsDuringTheFadeDoesNotStopTheSourcesNextSound) {
  Start();
  Begin("Fx.Beep");
  Advance(0.9);
  // The fade of 2 seconds outlasts the 0.1 second left of the clip, so the sound ends by itself
  // while the stop is still running.
  audio.StopSound("Fx.Beep", 2);
  const auto beep = scene->FindAll<AudioServiceSource>(false);
  while (SoundingSources() > 0) Advance(Frame);
  const auto hum = Begin("Fx.Hum");
  // Confirms that Hum took over Beep's source. Without that reuse, the check after the old fade's
  // end would prove nothing.
  ASSERT_THAT(beep, ElementsAre(&SourceOf(hum)));
  Advance(3);

  EXPECT_EQ(StateOf(hum), ClipStateKeys::Playing);
  EXPECT_FLOAT_EQ(VolumeOf(hum), 0.5f);
}

TEST_F(AudioServiceTest, SourcesAboveTheMaximumAreDestroyedAndTheirHandlesStillEnd) {
  Start();
  const auto idle = scene->FindAll<AudioServiceSource>().size();
  const Ref<Play> plays[] = {Begin("Fx.Beep"), Begin("Fx.Shot"), Begin("Fx.Hum"), Begin("Fx.Buzz")};
  // Four plays add three sources, so one that existed after the start was used as well. With a
  // pool size of 2, two of the four remain at the end, which gives idle + 1.
  EXPECT_EQ(scene->FindAll<AudioServiceSource>().size(), idle + 3);

  plays[2]->Handle->Dispose();
  const auto target = scene->Create("Target");
  plays[3]->Handle->SetTarget(target.Get());
  // Hum ends through its handle and Buzz, which would loop on, through the loss of its target.
  // Beep and Shot run out within the 1.1 seconds.
  target->Destroy();
  Advance(1.1);

  for (const auto& play : plays) EXPECT_TRUE(play->Handle->IsDisposed());
  EXPECT_EQ(SoundingSources(), 0);
  EXPECT_EQ(scene->FindAll<AudioServiceSource>().size(), idle + 1);
}

TEST_F(AudioServiceTest, SettingsMuteTheirCategoriesAndFocusLossStopsOnlyMarkedOnes) {
  profile.Music = AudioState::Muted;
  Start();
  const auto music = Begin("Music.A"), hum = Begin("Fx.Hum"), click = Begin("Ui.Click");
  EXPECT_TRUE(SourceOf(music).Mute());
  EXPECT_FALSE(SourceOf(hum).Mute());

  profile.Music = AudioState::Enabled;
  profile.Sounds = AudioState::TemporaryMuted;
  EXPECT_FALSE(SourceOf(music).Mute());
  EXPECT_TRUE(SourceOf(hum).Mute());

  application.SetFocus(false);
  // Longer than the Fx fade of 0.5 but shorter than the Click clip, which must still be playing.
  Advance(0.6);
  EXPECT_EQ(StateOf(hum), ClipStateKeys::Stop);
  EXPECT_EQ(StateOf(click), ClipStateKeys::Playing);
  EXPECT_EQ(StateOf(music), ClipStateKeys::Playing);
}

TEST_F(AudioServiceTest, PlayWaitsForThePreloadAndUsesItsClip) {
  Click().Preload = true;
  loader.Delay = 0.3;
  Start();
  const auto click = Begin("Ui.Click");
  EXPECT_EQ(click->State, "pending");
  Advance(0.4);

  EXPECT_EQ(click->State, "playing");
  EXPECT_EQ(loader.Loads, 1);
}

TEST_F(AudioServiceTest, PlayIsCancelledWhileAFailedPreloadWaitsForItsRetry) {
  Click().Preload = true;
  loader.Failures = 3;
  Start();
  // Between retries a play is cancelled at once instead of waiting. Three failures and one success
  // make the four loads below, and the later play adds none because it uses the preloaded clip.
  EXPECT_EQ(Begin("Ui.Click")->State, "cancelled");
  Advance(1);

  EXPECT_EQ(Begin("Ui.Click")->State, "playing");
  EXPECT_EQ(loader.Loads, 4);
}

TEST_F(AudioServiceTest, PreloadIsGivenUpAfterSevenLoads) {
  Click().Preload = true;
  loader.Failures = 100;
  Start();
  Advance(5);

  EXPECT_EQ(loader.Loads, 7);
  EXPECT_THAT(problems, ElementsAre(HasSubstr("[ERROR][AudioPreload]: Ui.Click - can't load after 5!")));
  EXPECT_EQ(Begin("Ui.Click")->State, "cancelled");
}

TEST_F(AudioServiceTest, ClipIsReleasedOnlyAfterItHasBeenUnusedForTheLifetime) {
  Start();
  Begin("Fx.Hum");
  // Playing for much longer than the lifetime shows that time in use doesn't count. The clip
  // survives 5.4 seconds after the stop and is gone by 5.6.
  Advance(10.5);
  audio.StopSound("Fx.Hum", 0);
  Advance(5.4);
  EXPECT_FALSE(loader.LastClip.expired());
  Advance(0.2);
  EXPECT_TRUE(loader.LastClip.expired());
}

struct LoadedPath : Object {
  Task<> Load(Ref<AudioClipLoader> loader, AssetRef sound) {
    // The result is dereferenced directly, so the clip must exist.
    Path = (co_await loader->Load(std::move(sound), {}))->Path();
  }
  std::string Path;
};

// A loader made for a folder takes the clip from there if it has one, as for tune, and otherwise
// falls back to the plain address, as for click.
TEST_F(AudioServiceTest, ClipsInTheLoadersFolderTakeThePlaceOfTheOthers) {
  const auto mall = New<AudioClipLoader>("mall");
  const auto tune = New<LoadedPath>(), click = New<LoadedPath>();
  tune->Load(mall, {"sounds/tune.ogg"}).Forget();
  click->Load(mall, {"sounds/click.ogg"}).Forget();
  EXPECT_THAT(tune->Path, testing::EndsWith("sounds/mall/tune.ogg"));
  EXPECT_THAT(click->Path, testing::EndsWith("sounds/click.ogg"));
}

TEST_F(AudioServiceTest, LoadedClipFadesInAndReturnsItsSourceWhenItEnds) {
  const auto pool = New<AudioServiceSourcesController>(*scene->Create("Pool"), Ref<AudioClipLoader>(&loader));
  // The second round must reuse the source that the first returned, which leaves one source in the
  // scene.
  for (int round = 0; round < 2; ++round) {
    const auto play = New<Play>();
    play->Run(pool->PlaySound(AudioClip::Open(loader.Path), CategoryPropertyProvider(), {})).Forget();
    // Here the play completes only after the fade-in of the default properties, unlike the Fx
    // sounds with their fade-in of 0.
    EXPECT_EQ(play->State, "pending");
    Advance(0.2);
    ASSERT_EQ(play->State, "playing");
    EXPECT_FLOAT_EQ(VolumeOf(play), 1);
    Advance(1);
    EXPECT_TRUE(play->Handle->IsDisposed());
  }
  EXPECT_EQ(scene->FindAll<AudioServiceSource>().size(), 1u);
  pool->Dispose();
}

TEST_F(AudioServiceTest, InvokerCanBeAwaitedUntilItsSoundEnds) {
  Start();
  auto& invoker = scene->Create("Bell")->Add<AudioInvoker>();
  invoker.Key = "Fx.Beep";
  container->Inject(invoker);
  const Task<> wait = invoker.InvokeAudioAsync();
  Advance(0.9);
  EXPECT_FALSE(wait.IsDone());
  Advance(0.2);
  EXPECT_TRUE(wait.IsDone());
}

TEST_F(AudioServiceTest, TerminateEndsAllSounds) {
  Start();
  const auto hum = Begin("Fx.Hum");
  audio.Terminate();

  EXPECT_TRUE(hum->Handle->IsDisposed());
  EXPECT_EQ(SoundingSources(), 0);
}

TEST_F(AudioServiceTest, InvokerPlaysOnInjectionAndDisablerFollowsItsSetting) {
  Start();
  const auto object = scene->Create("Radio");
  auto& source = object->Add<AudioSource>();
  auto& invoker = object->Add<ButtonAudioInvoker>();
  invoker.Key = "Ui.Click";
  // Set before the injection, because injecting the invoker is what starts the sound.
  invoker.PlayOnStart = true;
  container->Inject(invoker);
  container->Inject(object->Add<AudioDisabler>());
  profile.Music = AudioState::TemporaryMuted;

  EXPECT_EQ(SoundingSources(), 1);
  EXPECT_TRUE(source.Mute());
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Use new AudioService instead")));
}

TEST_F(AudioServiceTest, TemporaryMuteLastsUntilTheLastHoldAndRestoresWhatTheFirstFound) {
  profile.Music = AudioState::Muted;
  Subscription first = AudioUtility::DisableAudio(&profile), second = AudioUtility::DisableAudio(&profile);
  first.Dispose();
  // Disposing the same hold again must not release the second one, so Sounds stays temporarily
  // muted.
  first.Dispose();
  EXPECT_EQ(profile.Music.Get(), AudioState::Muted);
  EXPECT_EQ(profile.Sounds.Get(), AudioState::TemporaryMuted);

  // A change made during the hold is lost: the last release puts back Muted, which the first hold
  // found.
  profile.Music = AudioState::Enabled;
  second.Dispose();
  EXPECT_EQ(profile.Music.Get(), AudioState::Muted);
  EXPECT_EQ(profile.Sounds.Get(), AudioState::Enabled);
  EXPECT_THROW((void)AudioUtility::DisableAudio(nullptr), std::runtime_error);
}

TEST_F(AudioServiceTest, SaveMadeDuringATemporaryMuteLoadsAsEnabled) {
  profile.Music = AudioState::Muted;
  // Must live until the profile is written. The temporary state isn't carried into the save,
  // whereas the Muted chosen beforehand is.
  const Subscription hold = AudioUtility::DisableAudio(&profile);
  const auto loaded = New<CommonProfile>();
  ReadJson(WriteJson(profile, JsonMode::Fill), *loaded, JsonMode::Fill);

  EXPECT_EQ(loaded->Music.Get(), AudioState::Muted);
  EXPECT_EQ(loaded->Sounds.Get(), AudioState::Enabled);
}

}  // namespace

}  // namespace Zolt::Core
