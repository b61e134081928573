/*
 * Saves and loads player profiles as files in a temporary data folder and checks that nothing
 * saved gets lost through restarts, upgrades, damaged files, failed writes or a killed process.
 * Each `Game` object stands for one run of the program: creating it loads the profiles, and
 * destroying it closes the container. Tests change sections, trigger a save, and compare the files
 * or the next run's values. Writing may go on in the background, so a test that looks at files
 * calls WaitForDisk first. The sections record their hooks in `history`, which shows whether they
 * were created, migrated or loaded.
 */
#include <atomic>

#include <sys/mman.h>

#include "engine/platform/AtomicFile.h"
#include "framework/core/saves/PlayedTimeProvider.h"
#include "framework/core/saves/ProfileSaverService.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class FarmProfile : public ProfileSection {
 public:
  PROFILE_SECTION(FarmProfile) {
    FIELD(Money);
    FIELD(Owner);
    FIELD(Beds);
  }
  // A Property is stored as an object with a "Value", unlike the plain fields beside it.
  Property<int> Money{100};
  std::string Owner = "nobody";
  std::vector<int> Beds{1, 2};
  std::string history;  // not saved

 protected:
  // Called when there is no usable file. "loaded" follows in both cases, so a new section ends
  // with "created loaded".
  void SectionCreated() override { history += "created "; }
  void SectionLoaded() override { history += "loaded"; }
  std::vector<BumpToVersion> Migrations() override {
    const auto note = [this](const char* name) { return [this, name] { history += std::string(name) + " "; }; };
    // Deliberately out of order and with two entries for one version. They must run sorted by
    // version, and equal versions in the order listed here.
    return {{"1.5.0", note("1.5.0")},
            {"0.9", note("0.9")},
            {"1.2.0", note("first")},
            {"1.2.0", note("second")},
            {"1.2", note("1.2")}};
  }
};

class BarnProfile : public ProfileSection {
 public:
  PROFILE_SECTION(BarnProfile) { FIELD(Hens); }
  int Hens = 0;
};

struct NoModules : Object, IModuleHistory {
  const Subject<Container*>& OnModuleLoaded() const override { return loaded; }
  const Subject<Container*>& OnModuleUnloaded() const override { return unloaded; }
  std::vector<std::pair<std::string, float>> GetAverageLoadingTime() const override { return {}; }
  Camera* BaseCamera() const override { return nullptr; }
  Subject<Container*> loaded, unloaded;
};

// One run of the program, reduced to the save services.
struct Game {
  Game() {
    container->Run();
    // Profiles are loaded before the saver starts, and the files written at start-up are on disk
    // before a test goes on.
    profiles.Load().Forget();
    saver.Load().Forget();
    profiles.WaitForDisk();
  }
  ~Game() { container->Close(); }

  static Ref<Container> Bind() {
    auto container = New<Container>();
    container->Bind<FarmProfile>();
    container->Bind<BarnProfile>();
    container->Bind<CommonProfile>();
    container->Bind<NoModules>();
    container->Bind<ProfileService>();
    container->Bind<ProfileSaverService>();
    return container;
  }

  // Must stay the first member, because the references below are initialized from it in order of
  // declaration.
  Ref<Container> container = Bind();
  FarmProfile& farm = container->Get<FarmProfile>();
  BarnProfile& barn = container->Get<BarnProfile>();
  CommonProfile& common = container->Get<CommonProfile>();
  ProfileService& profiles = container->Get<ProfileService>();
  ProfileSaverService& saver = container->Get<ProfileSaverService>();
};

class ProfileTests : public TestApplication {
 protected:
  // A missing file reads as "none", which keeps it apart from an empty one.
  std::string File(const std::string& name) { return AtomicFile::Read(folder / "profiles/" + name).value_or("none"); }
  void Put(const std::string& name, const std::string& text) { AtomicFile::Write(folder / "profiles/" + name, text); }
};

TEST_F(ProfileTests, SecondRunLoadsWhatTheFirstSaved) {
  BuildAs("1.4.0");
  {
    Game run;
    EXPECT_EQ(run.farm.history, "created loaded");
    EXPECT_EQ(run.common.Session, 0);
    EXPECT_EQ(run.common.FirstOpen, Noon);
    run.farm.Money = 5;
    run.farm.Beds = {7};
    // Losing the focus makes the saver write the profiles, with no explicit call to Save.
    application.SetFocus(false);
    run.profiles.WaitForDisk();
    EXPECT_EQ(File("FarmProfile.json"), R"({"Version":"1.4.0","Money":{"Value":5},"Owner":"nobody","Beds":[7]})");
    EXPECT_THAT(File("Common.json"), HasSubstr(R"("PauseTime":"2026-06-15T12:00:00Z")"));
  }
  Advance(1);
  Game run;
  EXPECT_EQ(run.farm.history, "loaded");
  EXPECT_EQ(run.farm.Money, 5);
  EXPECT_THAT(run.farm.Beds, ElementsAre(7));
  EXPECT_EQ(run.common.Session, 1);
  // The second run starts a second later, so Noon can only come from the file.
  EXPECT_EQ(run.common.FirstOpen, Noon);
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(ProfileTests, SectionSaveWritesOnlyThatSectionAndResetStopsSaving) {
  Game run;
  run.farm.Money = 1;
  run.barn.Hens = 1;
  run.farm.Save();
  run.profiles.WaitForDisk();
  EXPECT_THAT(File("FarmProfile.json"), HasSubstr(R"("Money":{"Value":1})"));
  // The 0 was written at start-up, before Hens was changed. Saving the farm section must not carry
  // the new value along.
  EXPECT_THAT(File("BarnProfile.json"), HasSubstr(R"("Hens":0)"));

  auto& modules = run.container->Get<NoModules>();
  // The saver reacts to an unloaded module by saving, which now writes the barn section too.
  modules.unloaded.Send(nullptr);
  run.profiles.WaitForDisk();
  EXPECT_THAT(File("BarnProfile.json"), HasSubstr(R"("Hens":1)"));

  run.profiles.ResetAllSaves();
  // The same event after the reset writes nothing and logs nothing. The explicit Save on a
  // terminated saver is what gets reported.
  modules.unloaded.Send(nullptr);
  run.profiles.WaitForDisk();
  EXPECT_THAT(AtomicFile::List(folder / "profiles"), IsEmpty());

  run.saver.Terminate();
  run.saver.Save();
  EXPECT_THAT(problems, ElementsAre(HasSubstr("Can't save profile because State is Disabled")));
}

TEST_F(ProfileTests, MigrationsNewerThanTheFileRunInVersionOrder) {
  BuildAs("1.4.0");
  // Versions compare by number, and 1.2 comes before 1.2.0: a file from "1.2" still needs "first"
  // and "second", while "1.10" is newer than 1.5.0 and needs nothing. A missing or null version
  // runs the whole list. The build's version sets no upper limit, so 1.5.0 runs under 1.4.0 as
  // well.
  const std::pair<std::string, std::string> cases[] = {
      {R"({})", "0.9 1.2 first second 1.5.0 loaded"},
      {R"({"Version": null})", "0.9 1.2 first second 1.5.0 loaded"},
      {R"({"Version": "1.2"})", "first second 1.5.0 loaded"},
      {R"({"Version": "1.2.0"})", "1.5.0 loaded"},
      {R"({"Version": "1.4.0"})", "loaded"},
      {R"({"Version": "1.10"})", "loaded"},
  };
  for (const auto& [text, history] : cases) {
    Put("FarmProfile.json", text);
    Game run;
    EXPECT_EQ(run.farm.history, history) << text;
    // The section takes the build's version even if the file had a higher one, such as 1.10.
    EXPECT_EQ(run.farm.Version, "1.4.0");
  }
  EXPECT_THAT(problems, IsEmpty());
}

TEST_F(ProfileTests, DamagedFileIsSetAsideAndTheServiceStarts) {
  struct Case {
    std::string text, problem;
    int money;
    std::string owner;
  };
  // Values that can be read survive next to damaged ones: the cut-off text keeps 70 and "Ida", and
  // a bad Money leaves Owner intact. One text contains a zero byte, so its length of 7 is passed
  // explicitly.
  const Case cases[] = {
      {R"({"Version":"1.0.0","Money":{"Value":70},"Owner":"Ida","Be)", "FarmProfile.json:1:", 70, "Ida"},
      {R"({"Money":{"Value":"much"},"Owner":"Ida"})", "Money.Value: expected a whole number, found \"much\"", 100,
       "Ida"},
      {R"({"Money":70,"Owner":["Ida"]})", "Money: expected an object with a \"Value\", found 70; 1 more", 100,
       "nobody"},
      {R"({"Version":"old","Owner":"Ida"})", "Version: \"old\" is no version number", 100, "Ida"},
      {std::string("\x7f\0ELF\xff\xfe", 7), "FarmProfile.json:1:", 100, "nobody"},
      {"null", "this is no saved section", 100, "nobody"},
      {"[1, 2]", "this is no saved section", 100, "nobody"},
      {"", "FarmProfile.json", 100, "nobody"},
  };
  for (const Case& damaged : cases) {
    SCOPED_TRACE(damaged.text);
    problems.clear();
    std::filesystem::remove_all(folder / "profiles");
    Put("FarmProfile.json", damaged.text);
    // The first run sets the damaged file aside, counts as a new profile without migrations, and
    // saves what it could read. The second loads that file normally, so both runs together log a
    // single problem.
    for (const char* history : {"created loaded", "loaded"}) {
      Game run;
      EXPECT_EQ(run.farm.history, history);
      EXPECT_EQ(run.farm.Money, damaged.money);
      EXPECT_EQ(run.farm.Owner, damaged.owner);
      EXPECT_TRUE(IsReady(run.profiles.State()));
    }
    EXPECT_EQ(File("FarmProfile.json.damaged"), damaged.text);
    EXPECT_THAT(problems, ElementsAre(AllOf(HasSubstr("Failed to load FarmProfile from file"),
                                            HasSubstr(damaged.problem), HasSubstr("FarmProfile.json.damaged"))));
  }
}

// The child is killed at arbitrary points: during start-up, between two sections, in the middle of a file.
TEST_F(ProfileTests, AKillAtAnyMomentLosesNothingThatWasSaved) {
  // Shared anonymous memory, so the parent sees the child's counter even after the kill. An
  // ordinary variable would be copied into the child and its changes lost.
  void* shared = mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  // Starts at 100, the default of Money, which is what the first run saves.
  auto& saved = *new (shared) std::atomic<int>(100);
  {
    Game first;
    // Hens starts at 0, so it is raised to Money's 100 before the first save. The check that both
    // sections agree then holds from round 0.
    first.barn.Hens = first.farm.Money;
    first.profiles.Save();
  }
  for (int round = 0; round < 200; ++round) {
    const pid_t child = StartChild([&] {
      Game run;
      // A long text makes the file large, which gives a kill more chance to hit the middle of a
      // write.
      run.farm.Owner = std::string(20'000, 'x');
      while (true) {
        run.farm.Money = run.barn.Hens = saved + 1;
        run.profiles.Save();
        // Counted after Save has returned, so the file can be one ahead. With `saved` at 100 the
        // child saves 101, and a kill before this line leaves 101 on disk and 100 in the counter.
        ++saved;
      }
    });
    // In odd rounds wait for at least one save before the kill.
    for (const int before = saved; round % 2 == 1 && saved == before;) usleep(50);
    // The delay varies from round to round. Even rounds wait up to 6 ms from the start of the
    // child and can hit its start-up, for example 74 microseconds in round 2. Odd rounds wait less
    // than 0.5 ms after a save.
    usleep(static_cast<useconds_t>(round * 37 % (round % 2 == 1 ? 500 : 6000)));
    KillChild(child);

    Game run;
    // A problem here would mean that the kill left a file that can't be read in full.
    ASSERT_THAT(problems, IsEmpty()) << "round " << round;
    ASSERT_THAT(run.farm.Money.Get() - saved, testing::AnyOf(0, 1)) << "round " << round;
    ASSERT_EQ(run.barn.Hens, run.farm.Money) << "round " << round << ": sections stay together";
  }
  munmap(shared, sizeof(int));
}

TEST_F(ProfileTests, SectionSaveAfterAFailedSaveOfAllWins) {
  {
    Game run;
    // A directory with the name of the barn's temporary file blocks its writing, so the save of
    // both sections fails.
    std::filesystem::create_directory(folder / "profiles/BarnProfile.json.unfinished");
    run.farm.Money = run.barn.Hens = 1;
    run.profiles.Save();
    EXPECT_TRUE(run.profiles.HasLastSaveFailed());
    std::filesystem::remove(folder / "profiles/BarnProfile.json.unfinished");
    run.farm.Money = 2;
    // Saves the farm alone, yet the next run also finds the barn's 1. The failed save is thus
    // completed first, and its older Money of 1 must not replace the 2.
    run.farm.Save();
    EXPECT_FALSE(run.profiles.HasLastSaveFailed());
  }
  Game run;
  EXPECT_EQ(run.farm.Money, 2);
  EXPECT_EQ(run.barn.Hens, 1);
}

TEST_F(ProfileTests, UnreadableFileKeepsEveryFileFromBeingWritten) {
  Put("BarnProfile.json", R"({"Hens":3})");
  const std::string farm = folder / "profiles/FarmProfile.json";
  std::filesystem::create_symlink(farm, farm);  // opening fails with ELOOP, even for root

  Game run;
  run.barn.Hens = 4;
  run.profiles.Save();

  EXPECT_TRUE(IsReady(run.profiles.State()));
  EXPECT_TRUE(run.profiles.HasLastSaveFailed());
  EXPECT_TRUE(run.profiles.HasSaveFailed());
  EXPECT_FALSE(run.profiles.HasDamagedFile()) << "the player gets one message";
  EXPECT_TRUE(std::filesystem::is_symlink(farm));
  // The barn file could be read and written, but it keeps its 3: one unreadable section stops
  // saving for both, so the files can't drift apart.
  EXPECT_EQ(File("BarnProfile.json"), R"({"Hens":3})");
}

TEST_F(ProfileTests, MalformedBuildVersionFailsTheServiceAndLeavesTheFilesAlone) {
  Put("BarnProfile.json", R"({"Hens":3})");
  // The suffix makes this no valid version number, so the profile service fails to load.
  BuildAs("1.0.0-beta");

  Game run;
  // A save after the failed load must not create files for the other sections or overwrite the
  // barn's.
  run.saver.Save();
  run.profiles.WaitForDisk();

  EXPECT_EQ(run.profiles.State(), ServiceState::Failed);
  EXPECT_THAT(AtomicFile::List(folder / "profiles"), ElementsAre("BarnProfile.json"));
  EXPECT_EQ(File("BarnProfile.json"), R"({"Hens":3})");
}

TEST_F(ProfileTests, TotalPlayTimeStillGrowsAfterAWeek) {
  Put("Common.json", R"({"TotalPlayTime": {"Value": 600000}})");
  Game run;
  for (int frame = 0; frame < 100; ++frame) {
    Advance(Frame);
    // Tick is called by hand once per frame, after the clock has moved.
    run.profiles.Tick();
  }
  // A float near 600000 has steps of 0.0625, so adding a short frame could be rounded away each
  // time. The tolerance of 0.01 demands a finer sum.
  EXPECT_NEAR(run.common.TotalPlayTime, 600000 + 100.0 * Frame, 0.01);
}

TEST_F(ProfileTests, PlayedTimeAccumulatesAcrossRunsAndRestartsWithinThem) {
  Put("Common.json", R"({"PlayedTimeMilliseconds": 60000, "UserId": "somebody"})");
  // Each run adds its 2 seconds to the stored value: 60000 + 2000 = 62000, then 64000 from what
  // the first run saved.
  for (const double expected : {62000, 64000}) {
    Game run;
    run.container->Bind<PlayedTimeProvider>();
    auto& played = run.container->Get<PlayedTimeProvider>();
    Advance(2);
    // Asked twice without moving the clock, so the same 2 seconds must not be added again.
    played.GetPlayedTime();
    EXPECT_NEAR(played.GetPlayedTime(), expected, 40);
    EXPECT_EQ(run.common.PlayedTimeMilliseconds, played.GetPlayedTime());
    EXPECT_EQ(run.common.UserId, "somebody");
    run.saver.Save();
  }
}

}  // namespace
}  // namespace Zolt::Core
