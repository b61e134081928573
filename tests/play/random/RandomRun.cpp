#include "tests/play/random/RandomRun.h"

#include <csignal>
#include <filesystem>

#include "engine/host/Script.h"
#include "framework/ui/Panel.h"
#include "framework/ui/PanelHelper.h"
#include "game/app/GameComponents.h"
#include "tests/play/farm/Farmer.h"
#include "tests/play/mall/Shopkeeper.h"

namespace Tidewell {
namespace {

double Now() { return Time::UnscaledNow(); }
bool HasFailed() { return testing::Test::HasFailure(); }

bool IsHarmless(const std::string& error) {
  constexpr const char* Known[] = {
      "Not implemented properly",  // from every waiting visitor of a mall
      "Panel state is hiding",     // a module ends just as a popup closes
      "Mediator no ready",         // an advertisement is asked for before its SDK has started
  };
  return std::ranges::any_of(Known, [&](const char* text) { return error.find(text) != error.npos; });
}

}  // namespace

// They make progress, which random input seldom does. Each is new at every turn, because it relies on its own plans.
struct RandomRun::Bots {
  explicit Bots(Host& host) : Farmer(host), Keeper(host, Mall) { Keeper.GoesToNextMall = true; }

  MallView Mall;
  Tidewell::Farmer Farmer;
  Shopkeeper Keeper;
};

RandomRun::RandomRun(Plan plan, AuditRecord record)
    : _plan(std::move(plan)),
      _record(std::move(record)),
      _dice(_plan.Options.Seed),
      _frameSeconds(_dice.OneOf({1 / 60.0f, 1 / 30.0f, 1 / 30.0f, 1 / 20.0f})) {}

RandomRun::~RandomRun() { Log::Listen({}); }

void RandomRun::Play() {
  constexpr double BetweenChecks = 90, GrantSeconds = 10;
  Log::Listen([this](LogLevel level, const std::string& line) { Hear(level, line); });
  _host.emplace(_plan.Options, Host::Game{"boot", AddGameComponents});
  _player.emplace(*_host, _dice);
  if (_dice.Chance(0.1)) _player->SetNetwork(false);
  for (double nextCheck = _dice.Between(0, BetweenChecks); Now() < _plan.Seconds && !HasFailed();) {
    Frame();
    _player->Play();
    LetBotPlay();
    if (Now() < nextCheck) continue;
    ExpectPlayable();
    nextCheck = Now() + BetweenChecks;
  }

  if (_plan.IsLast) {
    ExpectPlayable();
    for (const double end = Now() + GrantSeconds; Now() < end && !HasFailed();) Frame();
    if (!HasFailed()) _audit.CheckPurchases(true);
  } else if (_dice.Chance(0.6)) {
    _linesUntilKill = _dice.Below(40);
    while (!HasFailed()) {
      Frame();
      _player->Play();
      if (_dice.Chance(0.01)) Kill();
    }
  }
  Quit();
}

void RandomRun::Hear(LogLevel level, const std::string& line) {
  if (level >= LogLevel::Error && !IsHarmless(line)) ADD_FAILURE() << line;
  // Kills come in the middle of a frame, and more often while a purchase is on its way.
  if (_linesUntilKill && (*_linesUntilKill)-- == 0) Kill();
  if (line.find("Transaction is pending") != line.npos && !_plan.IsLast && _dice.Chance(0.15))
    _linesUntilKill = _dice.Below(30);
  _audit.Hear(line);
}

void RandomRun::Frame() {
  constexpr float Stall = 0.1f;  // the longest frame that the Host makes
  const Weak<Scene> boot(_host->GetWorld().Scenes().front().Get());
  _host->Frame(_dice.Chance(0.01) ? Stall : _frameSeconds);
  _audit.Watch(*_host);
  const bool hasModule = _host->GetWorld().Scenes().size() > 1;
  if (std::exchange(_hasModule, hasModule) == hasModule) return;
  _moduleChange = Now();
  if (hasModule) return;
  _bots.reset();
  _inModule.reset();
  if (!boot) return;  // after a restart, less is loaded than between two modules
  // The smallest module has twice as many objects. The margin is for the examples that templates keep.
  ExpectNoGrowth(_betweenModules, {.Objects = 1500, .Tasks = 10});
}

void RandomRun::LetBotPlay() {
  const auto& findPlayer = ScriptHooks::Get().Player;
  if (!_player->YieldsToBot() || !findPlayer || !findPlayer()) return _bots.reset();
  if (!_bots) _bots = std::make_unique<Bots>(*_host);
  if (_plan.Options.Scene.empty())
    _bots->Farmer.Play();
  else if (_bots->Mall.Look(_host->GetWorld()))
    _bots->Keeper.Play();
}

void RandomRun::ExpectPlayable() {
  constexpr double Patience = 90;
  _bots.reset();
  for (const double end = Now() + Patience; !HasFailed() && !_player->Resume(); Frame()) {
    if (Now() < end) continue;
    std::string panels;
    for (const Panel* panel : _host->GetWorld().Scenes().back()->GetContainer().Get<PanelHelper>().Panels())
      panels += Format(" {0} ({1})", panel->Owner().Name(), panel->State().Get());
    const std::string picture =
        std::filesystem::temp_directory_path() / Format("unplayable-{0}.png", _plan.Options.Seed);
    if (std::getenv("QUILLMOOR_VERBOSE") && _host->SavePicture(picture)) panels += ". See " + picture;
    FAIL() << "the game does not become playable again; its panels:" << panels;
  }
  if (HasFailed()) return;
  _audit.CheckPurchases(false);
  constexpr double FillSeconds = 60;  // a finished mall opens empty, and has twice as many tasks when it is full
  if (Now() < _moduleChange + FillSeconds) return;
  // The margins leave room for what is built during a visit.
  ExpectNoGrowth(_inModule, {.Objects = 6000, .Tasks = 60});
}

void RandomRun::ExpectNoGrowth(std::optional<Counts>& first, Counts margin) {
  const Counts now{Object::Count(), TaskScope::CountAllWaits()};
  if (!first) first = now;
  EXPECT_LT(now.Objects, first->Objects + margin.Objects);
  EXPECT_LT(now.Tasks, first->Tasks + margin.Tasks);
}

// Does nothing after a failure, which the process must report by its exit status.
void RandomRun::Kill() {
  if (HasFailed()) return;
  KeepRecord("kills");
  std::fflush(nullptr);
  std::raise(SIGKILL);
}

void RandomRun::Quit() {
  if (HasFailed()) std::printf("The run has failed after %.2f seconds.\n", Now());
  _linesUntilKill.reset();
  _bots.reset();
  _player.reset();
  _host->GetApplication().Quitting.Send();
  EXPECT_FALSE(_host->GetApplication().IsProgressLost());
  _audit.Close();
  KeepRecord("quits");
  _host.reset();
}

void RandomRun::KeepRecord(const char* ending) {
  ++_record.Totals[ending];
  _record.Totals["seconds"] += static_cast<int>(std::ceil(Now()));
  _plan.KeepRecord(_record);
}

}  // namespace Tidewell
