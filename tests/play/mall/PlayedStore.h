#pragma once
#include <filesystem>

#include "engine/data/JsonText.h"
#include "engine/input/EventSystem.h"
#include "engine/platform/AtomicFile.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/Label.h"
#include "engine/ui/widgets/ScrollView.h"
#include "framework/core/saves/ProfileService.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/local/LocalStoreLedger.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/mall/managers/ManagerCardsStorage.h"
#include "game/store/common/InappShopProfile.h"
#include "tests/engine/platform/ChildProcess.h"
#include "tests/play/mall/PlayedMall.h"

namespace Tidewell {

// A mall that is restarted at chosen times, for tests of what is sold in it.
class PlayedStoreTest : public MallTest {
 protected:
  // A mall with an open store, whose offers have announced themselves already.
  static MallSave StoreSave(int mallNumber = 1) { return WithKnownOffers(MallSave(mallNumber).Shops(2)); }
  template <class TSave>
  static TSave WithKnownOffers(TSave save) {
    save.With("InappShopProfile", R"({"ShowedBundleOfferPopupOneTimeByProductName":
            ["bundle_opening", "bundle_roundup", "bundle_snowdrift"],
            "InappMonthlyCardProfileData": {"LastCardStartTime": "2026-06-14T12:00:00Z"}})");
    return save;
  }
  // A time on the days from 15 June 2026 on, which is day 1.
  static DateTime Day(int day, int hour, int minute = 0, int second = 0) {
    return DateTime::Utc(2026, 6, 14 + day, hour, minute, second);
  }

  // False keeps the popup with the income of the time away from following each restart.
  bool EarnsWhileAway = false;

  // Quits a running game first.
  void Start(DateTime time = Day(1, 12)) {
    LaunchOptions options = Options();
    options.Clock = time.ToUnixSeconds();
    Start(options);
  }
  void Start(const LaunchOptions& options) {
    _game.reset();
    if (!EarnsWhileAway) ForgetLastActivity();
    KeepOffersShut();
    _game = std::make_unique<PlayedMall>(options);
  }
  void Quit() { _game.reset(); }
  // Runs `play` in a child process, which gets SIGKILL in the middle of the frame that logs `text`. No game may be
  // running. The test fails if `play` fails or returns first.
  void PlayUntilKilledAt(const std::string& text, const std::function<void()>& play) {
    const bool isKilled = IsKilledInChild([&] {
      Log::Listen([&](LogLevel, const std::string& line) {
        if (line.find(text) != line.npos && !HasFailure()) std::raise(SIGKILL);
      });
      play();
    });
    ASSERT_TRUE(isKilled) << "not killed at: " << text;
  }
  // Ends the game and leaves its saves as they are at this instant. Unlike PlayUntilKilledAt, it lets the frame, the
  // writes to the disk and the platform's store finish.
  void Kill() {
    namespace fs = std::filesystem;
    const fs::path data = Folder() + "/mall/profiles", copy = Folder() + "/killed";
    Get<ProfileService>().WaitForDisk();
    fs::copy(data, copy, fs::copy_options::recursive);
    _game.reset();
    fs::remove_all(data);
    fs::rename(copy, data);
  }

  PlayedMall& Game() { return *_game; }
  template <class T>
  T& Get() {
    return _game->Get<T>();
  }
  void Idle(double seconds) { _game->Idle(seconds); }
  // In frames of half a minute.
  void PlayFor(int minutes) {
    for (int frame = 0; frame < 2 * minutes; ++frame) {
      Time::Advance(30);
      Idle(0.02);
    }
  }
  void Tap(const std::string& name) { _game->ScrollAndTap(name); }
  // Two clicks without a frame between them, which is faster than any finger.
  void DoubleTap(const std::string& name) {
    ASSERT_TRUE(_game->IdleUntil([&] { return IsVisible(name); }, 10)) << name;
    Idle(0.5);
    const Ref<Button> button(FindElement(name).Object->Get<Button>());
    for (int tap = 0; tap < 2; ++tap)
      if (EventSystem::Current()->IsEnabled()) button->Click();
    Idle(0.2);
  }
  void WatchAd(const std::string& button) {
    Tap(button);
    Game().WatchAd();
  }
  void ConfirmPurchase() {
    Tap("ConfirmPurchase");
    ASSERT_TRUE(Game().IdleUntil([this] { return !Profile().NotHandledPurchases.empty(); }, 3));
  }
  void OpenStore() { Tap("Bar/Store"); }
  void CloseStore() { Tap("StorePopup/Close"); }
  void CloseRewardPopup() {
    Tap("RewardPopup/Continue");
    EXPECT_TRUE(_game->IdleUntil([] { return !IsVisible("RewardPopup"); }, 3));
  }
  void CloseLootBox() {
    Tap("OpenBox");
    Tap("LootBoxPopup/Continue");
    Idle(0.5);
  }

  // Visits the map, so that the mall's managers start anew. `onTheMap` runs while none of them exists.
  void ReenterMall(const std::function<void()>& onTheMap) {
    Get<GameplayToken>().Finish(GameplayResult::GoToMap);
    Idle(3);
    onTheMap();
    Get<MapToken>().Finish(MapResult::GoToMall);
    _game->WaitForMall();
  }
  // From now on, logged errors go into `Errors` and do not fail the test.
  void CollectErrors() {
    Log::Listen([this](LogLevel level, const std::string& line) {
      if (level >= LogLevel::Error) Errors.push_back(line);
    });
  }
  std::vector<std::string> Errors;

  // The running game's products. Edits last until it quits.
  std::vector<ProductConfigModel>& Catalogue() { return Get<InAppConfig>().InappProducts; }
  std::vector<ProductConfigModel>::iterator FindProduct(const std::string& name) {
    return std::ranges::find(Catalogue(), name, &ProductConfigModel::ProductName);
  }

  static bool IsVisible(const std::string& name) { return static_cast<bool>(FindElement(name)); }
  static std::string Text(const std::string& name) {
    const FoundElement element = FindElement(name);
    return element ? element.Object->Get<Label>()->Text() : "not visible";
  }
  long OpenPopups() {
    return std::ranges::count_if(Get<PanelHelper>().Panels(),
                                 [](Panel* panel) { return !dynamic_cast<INonBlockingPanel*>(panel); });
  }
  InappShopProfile& Profile() { return Get<InappShopProfile>(); }
  int Balance(ConsumableCurrencyTypes type) { return Get<CurrencyStorage>().GetCurrencyValue(type); }
  int Cards() { return Get<ManagerCardsStorage>().GetCountAllManagerCards(); }
  // How often the platform's store has taken money.
  std::size_t Charges() const {
    LocalStoreLedger ledger;
    ReadJson(AtomicFile::Read(Folder() + "/mall/store/ledger.json").value_or("{}"), ledger, JsonMode::Replace);
    return ledger.Transactions().size();
  }

 private:
  void ForgetLastActivity() const {
    const std::string file = Folder() + "/mall/profiles/OldPlayerProgressProfile.json";
    Problems problems;
    JsonValue progress = JsonValue::Parse(AtomicFile::Read(file).value_or(""), file, problems);
    if (!problems.empty()) return;
    progress.Set("LastTimeActivityForCalculateOfflineIncome", JsonValue());
    AtomicFile::Write(file, progress.ToText());
  }

  // MallSave keeps offers shut by a cooldown from the distant future, which counts as one that begins with the run.
  void KeepOffersShut() {
    constexpr const char* Distant = "2200-01-01T00:00:00Z";
    const std::string file = Folder() + "/mall/profiles/InappShopProfile.json";
    Problems problems;
    JsonValue shop = JsonValue::Parse(AtomicFile::Read(file).value_or(""), file, problems);
    if (!problems.empty()) return;
    for (const auto& [offer, date] : {std::pair("InappEndlessOffersProfileData", "LastStateModificationChangeDate"),
                                      std::pair("SpecialOfferProfileData", "TimerActivationDate")}) {
      JsonValue* record = shop.Find(offer);
      const JsonValue* moment = record ? record->Find(date) : nullptr;
      if (moment && moment->IsText() && moment->Text() == Distant) _shutOffers.insert(offer);
      if (moment && _shutOffers.contains(offer)) record->Set(date, JsonValue::Of(std::string(Distant)));
    }
    AtomicFile::Write(file, shop.ToText());
  }

  std::set<std::string> _shutOffers;
  std::unique_ptr<PlayedMall> _game;
};

}  // namespace Tidewell
