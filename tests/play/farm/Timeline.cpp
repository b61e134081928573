#include "tests/play/farm/Timeline.h"

#include "engine/core/Format.h"
#include "engine/core/Time.h"
#include "engine/data/Assets.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/conditions/GameConditionsController.h"
#include "game/farm/goals/FarmGoalsConfig.h"
#include "game/farm/hotel/HotelGallery.h"
#include "game/farm/level/FarmLevelsConfigProviderService.h"
#include "game/farm/level/PlayerProgressProfile.h"
#include "game/farm/purchase/PurchasableObjectsConfig.h"
#include "game/foundation/config/AppCommonConfig.h"
#include "game/foundation/saves/GoalsProfile.h"
#include "game/foundation/session/ProfilesMediator.h"
#include "tests/play/Milestones.h"

namespace Tidewell {
namespace {

std::string Clock(double seconds) {
  const int whole = static_cast<int>(seconds);
  char text[16];
  std::snprintf(text, sizeof text, "%2d:%02d", whole / 60, whole % 60);
  return text;
}

}  // namespace

Timeline::Timeline(const Ledger& ledger, std::filesystem::path dataFolder)
    : _ledger(ledger),
      _view(ledger.View()),
      _dataFolder(std::move(dataFolder)),
      _start(Time::UnscaledNow()),
      _farmNumber(Services().Get<CommonProfile>().LevelNumber()),
      _boostsAtStart(_view.Goals->CollectedBuffs),
      _seenPurchases(ledger.Purchases().size()) {}

Container& Timeline::Services() const { return _view.Player->Owner().GetScene()->GetContainer(); }

int Timeline::Earned() const { return _view.Goals->GetAccumulatedCurrencyRx(ConsumableCurrencyTypes::Money); }

// ---- recording

void Timeline::Watch() {
  constexpr double BetweenLooks = 0.25;
  if (_isFinished || Time::UnscaledNow() < _nextLook) return;
  _nextLook = Time::UnscaledNow() + BetweenLooks;
  _length = Time::UnscaledNow() - _start;
  if (!_firstMoney && Earned() > 0) _firstMoney = _length;
  WatchPurchases();
  WatchNovelties();
  WatchMilestones();
}

void Timeline::WatchPurchases() {
  for (; _seenPurchases < _ledger.Purchases().size(); ++_seenPurchases) {
    const Ledger::Purchase& purchase = _ledger.Purchases()[_seenPurchases];
    Add(Kind::Purchase, Format("{0} for {1}", purchase.What, purchase.Price));
    ReachMilestone("first-purchase");
  }
}

void Timeline::WatchNovelties() {
  for (auto& [product, book] : _ledger.Books())
    if (book.Made > 0) AddOnce(Kind::Novelty, "first of " + product);

  const auto addHelper = [this](const std::string& what) {
    if (AddOnce(Kind::Novelty, what) && !_firstHelper) _firstHelper = _length;
  };
  if (_view.Goals->GetClientServedRx(HotelGallery::PROGRESS_ID) > 0) addHelper("first guest");
  for (auto& [gallery, levels] : _view.Progress->GalleriesProgress)
    for (auto& [type, level] : levels->UpgradesProgress)
      if (type == GalleryUpgradeType::WorkersCount && level > 0) addHelper("first worker of " + gallery);

  if (_view.Goals->CollectedBuffs > _boostsAtStart) AddOnce(Kind::Novelty, "first boost");
  if (_mapOpened) return;
  const auto* mapCondition =
      Assets::Load<AppCommonConfig>("data/AppCommonConfig.json").MapButtonActivationCondition.get();
  if (mapCondition && !Services().Get<GameConditionsController>().ObserveCondition(*mapCondition)) return;
  _mapOpened = _length;
  Add(Kind::Novelty, "the map is open");
}

void Timeline::WatchMilestones() {
  const PurchasableObjectsConfig& objects = _view.Configs->PurchasableObjectsConfig();
  int forSale = 0, bought = 0;
  for (auto& object : objects.PurchasableObjects()) {
    if (object.CostData.CurrencyCosts.empty() && object.CostData.ProductCosts.empty()) continue;
    ++forSale;
    bought += _view.Progress->RxBoughtObjects.Contains(objects.GetFullName(object));
  }
  if (2 * bought >= forSale) ReachMilestone("half-built");
  if (bought == forSale) {
    if (!_fullyBuilt) _fullyBuilt = _length;
    ReachMilestone("fully-built");
  }
  for (const std::string& goal : _view.Goals->GoalsTakedRewards) AddOnce(Kind::Milestone, "goal " + goal);
  if (_view.Goals->GoalsTakedRewards.Count() < _view.Configs->FarmGoalsConfig().GoalsInfo().size()) return;
  ReachMilestone("finished");
  _totals = _ledger.Summary();
  _isFinished = true;
}

void Timeline::Add(Kind kind, std::string what) { _events.push_back({_length, kind, std::move(what), Earned()}); }

bool Timeline::AddOnce(Kind kind, const std::string& what) {
  const bool isNew = _recorded.insert(what).second;
  if (isNew) Add(kind, what);
  return isNew;
}

void Timeline::ReachMilestone(const std::string& name) {
  if (!AddOnce(Kind::Milestone, name)) return;
  Services().Get<ProfilesMediator>().Save();
  Services().Get<Zolt::Core::ProfileService>().WaitForDisk();
  KeepMilestone(Format("farm-{0}-{1}", _farmNumber, name), _dataFolder);
}

// ---- figures

double Timeline::FirstPurchase() const {
  const auto first = std::ranges::find(_events, Kind::Purchase, &Event::Of);
  return first == _events.end() ? _length : first->Time;
}

double Timeline::LastNovelty() const {
  const auto last =
      std::find_if(_events.rbegin(), _events.rend(), [](auto& event) { return event.Of == Kind::Novelty; });
  return last == _events.rend() ? _length : last->Time;
}

double Timeline::LongestGap(Kind kind) const {
  double last = 0, longest = 0;
  for (const Event& event : _events)
    if (event.Of == kind) longest = std::max(longest, event.Time - std::exchange(last, event.Time));
  return std::max(longest, _length - last);
}

std::string Timeline::Describe() const {
  std::string text = Format("Farm {0}\n", _farmNumber);
  for (const Event& event : _events) {
    const char* mark = event.Of == Kind::Purchase ? "buys" : event.Of == Kind::Novelty ? " NEW" : "  --";
    text += Format("{0}  {1} {2} ({3} earned)\n", Clock(event.Time), mark, event.What, event.Earned);
  }
  const std::pair<const char*, double> figures[] = {
      {"first money", FirstMoney()},
      {"first purchase", FirstPurchase()},
      {"first helper", FirstHelper()},
      {"longest time without a purchase", LongestTimeWithoutPurchase()},
      {"longest time without something new", LongestTimeWithoutNovelty()},
      {"last new thing", LastNovelty()},
      {_isFinished ? "length" : "NOT FINISHED after", _length},
  };
  for (auto& [name, seconds] : figures) text += Format("{0}  {1}\n", Clock(seconds), name);
  return text + (_isFinished ? _totals : _ledger.Summary());
}

}  // namespace Tidewell
