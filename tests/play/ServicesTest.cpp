#include <sndfile.h>

#include "tests/play/PlayedGame.h"

namespace Tidewell {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

const std::string Farm = "until 30 Show panel GameScreen\nwait 1\n";
const std::string Consent = "until 10 Show gdpr panel\nwait 1\n";

class PlayedServices : public PlayedGame {
 protected:
  std::string PlayWithoutAutoTap(const std::string& script) { return Play(script, {"--auto-tap", ""}); }

  std::vector<std::string> JournalledEvents() {
    std::vector<std::string> names;
    std::istringstream lines(AtomicFile::Read(folder / "data/journals/attribution.jsonl").value_or(""));
    for (std::string line; std::getline(lines, line);) {
      Problems problems;
      const JsonValue entry = JsonValue::Parse(line, "journal", problems);
      EXPECT_TRUE(problems.empty()) << line;
      const JsonValue* name = entry.Find("name");
      if (name && !name->Text().starts_with("Location") && !name->Text().starts_with("Quest") &&
          !name->Text().starts_with("Tutorial"))
        names.push_back(name->Text());
    }
    return names;
  }

  // Script lines that record the sound of the lines `meanwhile` into the file `name`.
  std::string Record(const std::string& name, const std::string& meanwhile) {
    return "record " + folder / name + "\n" + meanwhile + "record off\n";
  }
  float PeakOf(const std::string& name) {
    SF_INFO info{};
    SNDFILE* file = sf_open((folder / name).c_str(), SFM_READ, &info);
    std::vector<float> samples(static_cast<std::size_t>(2 * info.frames));
    sf_readf_float(file, samples.data(), info.frames);
    sf_close(file);
    EXPECT_FALSE(samples.empty()) << name;
    float peak = 0;
    for (const float sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
  }
};

TEST_F(PlayedServices, NothingIsReportedBeforeConsentAndThePanelReturnsUntilAccepted) {
  EXPECT_THAT(PlayWithoutAutoTap(Consent + "wait 20\nquit\n"), Not(HasSubstr("Load Module")));
  EXPECT_THAT(JournalledEvents(), ElementsAre());

  PlayWithoutAutoTap(Consent + "tap ConsentPlay\n" + Farm);
  EXPECT_THAT(PlayWithoutAutoTap(Farm), HasSubstr("Current gdpr status: Applied"));
}

TEST_F(PlayedServices, RegistrationIsJournalledOnceBeforeTheFirstGameOpen) {
  Play(Farm + "quit\n");
  Play(Farm + "quit\n");
  EXPECT_THAT(JournalledEvents(),
              ElementsAre("REGISTER", "PERMANENT_PROFILE", "Game Open", "Game Close", "Game Open", "Game Close"));
}

TEST_F(PlayedServices, ReminderFallsDueADayAfterTheLastModuleBegan) {
  constexpr int StepSeconds = 290, Day = 24 * 3600;  // a longer step would restart the game
  std::string away = "focus lost\n";
  for (int seconds = 0; seconds < Day; seconds += StepSeconds)
    away += (seconds + StepSeconds < Day ? "" : "print farm\n") + Format("clock {0}\n", StepSeconds);
  away += "wait 1\n";
  const std::string said = Play(Farm + "network off\n" + away);
  EXPECT_GT(said.find("Notification: Got five minutes?"), said.find("farm = 1"));
  EXPECT_THAT(said, HasSubstr("Notification: Got five minutes?"));
}

TEST_F(PlayedServices, FarmIsAudibleWithoutClippingAndSilentWhenBothSettingsAreMuted) {
  const std::string said = Play(Farm + Record("farm.wav", "stick 1 0 1\n") +
                                "finish GoToMap\nuntil 30 Load Module From Scene map\nwait 1\nquit\n");
  EXPECT_GT(PeakOf("farm.wav"), 0.1f);
  EXPECT_LT(PeakOf("farm.wav"), 0.7f) << "the limiter begins there";
  EXPECT_LT(said.find("Stop sound BackgroundSound.BackgroundSound."), said.find("BackgroundSound.HexMapAmbient added"));

  PutSave("Common", R"({"Gdpr": {"Value": 1}, "Music": {"Value": 1}, "Sounds": {"Value": 1}})");
  Play(Record("muted.wav", Farm + "stick 1 0 1\n"));
  EXPECT_EQ(PeakOf("muted.wav"), 0);
}

}  // namespace
}  // namespace Tidewell
