#include "tests/play/damage/GameTour.h"

#include "engine/host/Script.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/widgets/Button.h"
#include "framework/services/ads/AdsService.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/purchases/InAppConfig.h"
#include "framework/services/purchases/PurchaseService.h"
#include "framework/ui/PanelHelper.h"
#include "game/characters/triggers/CancellablePlayerTrigger.h"
#include "game/characters/triggers/TriggerTransmitter.h"
#include "game/foundation/session/GameModules.h"
#include "game/foundation/session/INonBlockingPanel.h"
#include "game/mall/hud/OfferHudButtons.h"
#include "game/mall/offline/OfflineMallIncome.h"
#include "game/mall/offline/OfflineMallIncomePopup.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/roads/HexWorkStatusController.h"
#include "game/store/offers/monthly/InappMonthlyCardManager.h"

#include <algorithm>

namespace Tidewell {
namespace {

constexpr float FrameSeconds = 0.1f;  // the longest frame that the Host makes; short ones only cost time here
constexpr double AnimationSeconds = 0.5;

// Popups that crash or throw when shown without the arguments of their own Initialize. The tour must reach them through
// a button or a zone.
const std::set<std::string> PopupsWithArguments = {"CoinsProducerHexUpgradePopup",
                                                   "ConverterUpgradePopup",
                                                   "InappEndlessOffersPopup",
                                                   "InappMonthlyCardPopup",
                                                   "InappPiggyBankPopup",
                                                   "InappSpecialOfferPopup",
                                                   "OfflineMallIncomePopup",
                                                   "PackingTableConverterUpgradePopup",
                                                   "ShopLevelUpgradePopup",
                                                   "StaffPopup",
                                                   "StockHexUpgradePopup",
                                                   "StockLevelUpgradePopup",
                                                   "StockStaffPopup"};

// Buttons that leave the module or the game. The tour does that itself.
const std::set<std::string> ButtonsToAvoid = {"Map", "ToFarm", "NextFarm"};

// The popup loaders by class name. A class that is bound more than once gets a "+" for each repetition.
std::map<std::string, BasePanelLoader*> PopupLoadersOf(Container& module) {
  std::map<std::string, BasePanelLoader*> loaders;
  for (BasePanelLoader* loader : module.GetAll<BasePanelLoader>()) {
    std::string name = TypeName(loader->PanelType());
    while (loader->IsPopup() && !loaders.try_emplace(name, loader).second) name += '+';
  }
  return loaders;
}

bool IsUsable(const Button& button) {
  return button.IsAlive() && button.Owner().IsActiveInHierarchy() && button.CanBePressed();
}

}  // namespace

void GameTour::Run(const std::function<void()>& beforeNextFarm) {
  if (!WaitForModule()) return;
  Try([this] { UseOutsideServices(); });
  TourModule();
  if (!LeaveModule("GoToMap")) return;
  _hasSeenTheMap = FindModule()->Has<MapToken>();
  Try([this] { TapHexes(); });
  Try([this] { OpenMonthlyCard(); });
  TourModule();
  if (!LeaveModule("GoToMall")) return;
  beforeNextFarm();
  LeaveModule("GoToNextFarm");
}

std::set<std::string> GameTour::MissedPopups() const {
  std::set<std::string> missed;
  std::ranges::set_difference(_boundPopups, _shownPopups, std::inserter(missed, missed.end()));
  return missed;
}

void GameTour::Try(const std::function<void()>& step) {
  try {
    step();
  } catch (const std::exception& exception) {
    Log::Exception(exception.what());
  }
}

void GameTour::Wait(double seconds) {
  for (double left = seconds; left > 0; left -= FrameSeconds) _host.Frame(FrameSeconds);
}

Container* GameTour::FindModule() const {
  for (const auto& scene : _host.GetWorld().Scenes())
    if (scene->GetContainer().Has<ModuleToken>()) return &scene->GetContainer();
  return nullptr;
}

bool GameTour::WaitForModule() {
  if (_host.Status() != 0) return false;
  Wait(3);
  return FindModule() != nullptr;
}

bool GameTour::LeaveModule(const std::string& result) {
  bool isLeft = false;
  Try([&] { isLeft = ScriptHooks::Get().FinishModule && ScriptHooks::Get().FinishModule(result); });
  return isLeft && WaitForModule();
}

void GameTour::TourModule() {
  Try([this] { UseShownPopups(0); });
  Try([this] { OpenOffers(); });
  Try([this] { OpenOfflineIncome(); });
  Try([this] { VisitZones(); });
  Try([this] {
    for (const Ref<Scene>& scene : std::vector(_host.GetWorld().Scenes()))
      for (const Ref<SceneObject>& root : std::vector(scene->Roots())) PressButtons(*root, 0);
  });
  Try([this] { ShowRemainingPopups(); });
  _host.GetApplication().SetFocus(false);  // saves
  _host.GetApplication().SetFocus(true);
}

// The windows of the local SDKs have no loader, so ShowRemainingPopups does not find them.
void GameTour::UseOutsideServices() {
  Container* module = FindModule();
  module->Get<AdsService>().ShowRewarded({"tour", "tour"}).Forget();
  Wait(3);
  PressWindowButton("CloseAd");

  module->Get<IAdsMediator>().IsBannerRequired() = true;
  PressWindowButton("Strip");
  module->Get<IAdsMediator>().IsBannerRequired() = false;

  const auto& products = module->Get<InAppConfig>().InappProducts;
  if (products.empty()) return;
  module->Get<PurchaseService>().Purchase(products.front().ToProductDef());
  PressWindowButton("ConfirmPurchase");
}

void GameTour::PressWindowButton(const std::string& name) {
  Wait(AnimationSeconds);
  const FoundElement element = FindElement(name);
  if (Button* button = element ? element.Object->Get<Button>() : nullptr) {
    button->Click();
    _pressedWindowButtons.insert(name);
  }
  Wait(2 * AnimationSeconds);
}

void GameTour::VisitZones() {
  const Weak<SceneObject> player = ScriptHooks::Get().Player ? ScriptHooks::Get().Player() : nullptr;
  if (!player) return;
  std::vector<Weak<SceneObject>> zones;
  for (auto* zone : player->GetScene()->FindAll<CancellablePlayerTrigger>(false)) zones.emplace_back(zone->Owner());
  for (auto* zone : player->GetScene()->FindAll<TriggerTransmitter>(false)) zones.emplace_back(zone->Owner());

  std::set<std::string> visited;
  for (const Weak<SceneObject>& zone : zones) {
    if (!zone || !player) continue;
    // Of numbered siblings ("Plot1", "Plot2") one is enough.
    std::string kind = zone->Path();
    std::erase_if(kind, [](char c) { return c >= '0' && c <= '9'; });
    if (!visited.insert(kind).second) continue;
    // No zone opens a popup over another panel, such as that of a purchase without an answer.
    for (const char* answer : {"ConfirmPurchase", "CloseAd"})
      if (FindElement(answer)) PressWindowButton(answer);
    const auto& shown = FindModule()->Get<PanelHelper>().Panels();
    for (const Ref<Panel>& panel : std::vector<Ref<Panel>>(shown.begin(), shown.end()))
      if (!dynamic_cast<INonBlockingPanel*>(panel.Get())) Try([&] { panel->Hide(); });
    player->SetPosition(zone->Position());
    Wait(1.3);
    UseShownPopups(0);
  }
}

// Repairs, collects from and upgrades the owned hexes, then buys a few.
void GameTour::TapHexes() {
  constexpr int Purchases = 5;
  constexpr double UnlockSeconds = 6;
  std::vector<Ref<BaseHex>> hexes;
  for (const auto& hex : FindModule()->Get<HexMapGrid>().Hexes()) hexes.emplace_back(&*hex);

  for (const auto& hex : hexes)
    if (hex->WorkStatusController().IsBroken()) hex->OnClicked();
  for (const auto& hex : hexes) {
    if (hex->State().Get() != HexState::Bought || hex->Type() == HexType::Empty) continue;
    for (int tap = 0; tap < 2; ++tap) Try([&] { hex->OnClicked(); });  // the first one may only collect
    Wait(2 * FrameSeconds);
    UseShownPopups(0);
  }
  for (int i = 0; i < Purchases; ++i) {
    const auto onSale = std::ranges::find(hexes, HexState::CanBuy, [](const auto& hex) { return hex->State().Get(); });
    if (onSale != hexes.end()) Try([&] { (*onSale)->OnClicked(); });
  }
  Wait(UnlockSeconds);
}

void GameTour::OpenMonthlyCard() {
  FindModule()->Get<InappMonthlyCardManager>().TryShowMonthlyCardPopup();
  Wait(2 * FrameSeconds);
  UseShownPopups(0);
}

// The offers' buttons handle the pointer themselves, so Button::Click does not open them.
void GameTour::OpenOffers() {
  std::vector<Ref<OfferHudButton>> buttons;
  for (const Ref<Scene>& scene : _host.GetWorld().Scenes())
    for (auto* button : scene->FindAll<OfferHudButton>(false)) buttons.emplace_back(button);
  for (const auto& button : buttons) {
    if (button->IsAlive()) button->PointerClicked({});
    Wait(2 * FrameSeconds);
    UseShownPopups(0);
  }
}

// Its planner waits for a free screen, which the tour's unanswered purchases never leave.
void GameTour::OpenOfflineIncome() {
  auto* loader = FindModule()->TryGet<PanelLoader<OfflineMallIncomePopup>>();
  if (!loader) return;
  loader->LoadPanel().Forget();
  Wait(2 * FrameSeconds);
  if (OfflineMallIncomePopup* popup = loader->GetPanel()) {
    popup->Setup(FindModule()->Get<OfflineMallIncomeCounter>());
    popup->Show();
  }
  UseShownPopups(0);
}

void GameTour::PressButtons(SceneObject& root, int depth) {
  const auto found = root.GetAllInChildren<Button>();
  for (const Ref<Button>& button : std::vector<Ref<Button>>(found.begin(), found.end())) {
    const std::string& name = button->Owner().Name();
    if (!IsUsable(*button) || name == "Close" || ButtonsToAvoid.contains(name)) continue;
    if (!_pressedButtons.insert(button->Owner().Path()).second) continue;
    const std::size_t shownBefore = ShownPopups().size();
    Try([&] { button->Click(); });
    Wait(FrameSeconds);
    if (ShownPopups().size() > shownBefore) UseShownPopups(depth);
  }
}

std::vector<Ref<Panel>> GameTour::ShownPopups() {
  std::vector<Ref<Panel>> popups;
  Container* module = FindModule();
  if (!module) return popups;
  for (Panel* panel : module->Get<PanelHelper>().Panels())
    if (dynamic_cast<PopupBase*>(panel)) popups.emplace_back(panel);
  if (popups.empty()) return popups;
  for (const auto& [name, loader] : PopupLoadersOf(*module))
    if (loader->State().Get() == PanelLoaderState::Showing) _shownPopups.insert(name);
  return popups;
}

// Presses the buttons of all shown popups but the lowest `depth`, and closes them.
void GameTour::UseShownPopups(int depth) {
  const std::vector<Ref<Panel>> popups = ShownPopups();
  for (int i = static_cast<int>(popups.size()) - 1; i >= depth; --i) {
    Panel& popup = *popups[static_cast<std::size_t>(i)];
    Wait(AnimationSeconds);
    if (popup.IsAlive()) PressButtons(popup.Owner(), i + 1);
    if (popup.IsAlive()) Try([&] { popup.Hide(); });
    Wait(AnimationSeconds);
  }
}

void GameTour::ShowRemainingPopups() {
  Container* module = FindModule();
  if (!module) return;
  for (const auto& [name, loader] : PopupLoadersOf(*module)) {
    _boundPopups.insert(name);
    if (_shownPopups.contains(name) || PopupsWithArguments.contains(name)) continue;
    loader->LoadUntypedPanel().Forget();
    Wait(2 * FrameSeconds);
    if (FindModule() != module) return;  // the loaders went with it
    if (Panel* popup = loader->GetPanel()) Try([&] { popup->Show(); });
    UseShownPopups(0);
    if (FindModule() != module) return;
  }
}

}  // namespace Tidewell
