#include "tests/play/map/PlayedMap.h"

#include <gtest/gtest.h>

#include "engine/host/Script.h"
#include "engine/ui/ElementFinder.h"
#include "engine/ui/Screen.h"
#include "engine/view/Camera.h"
#include "game/app/GameComponents.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/metamap/camera/MetaMapCameraStateProvider.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/production/BaseCurrenciesProducerHex.h"
#include "game/metamap/saves/MetaMapProgressProfile.h"
#include "game/store/common/InappShopProfile.h"

namespace Tidewell {
namespace {

constexpr int FramesPerSecond = 30;

LaunchOptions WithConsent(LaunchOptions options) {
  options.AutoTap = "ConsentPlay";
  return options;
}

}  // namespace

PlayedMap::PlayedMap(const LaunchOptions& options)
    : MapView(_host), _host(WithConsent(options), {"boot", AddGameComponents}) {
  WaitForScene("Bar/Map");
}

void PlayedMap::OpenMap() {
  const std::optional<DateTime>& offerStart = Get<InappShopProfile>().InappMonthlyCardProfileData.LastCardStartTime;
  const bool wasOffered = offerStart.has_value();
  if (!ScriptHooks::Get().FinishModule("GoToMap")) throw std::runtime_error("no farm is open");
  WaitForScene("MapScreen");
  if (!wasOffered && offerStart) DeclineMonthlyCard();
}

void PlayedMap::DeclineMonthlyCard() {
  Wait(1.5);  // its popup opens a second after the loading screen or a tutorial has gone
  if (Tap("MonthlyCardPopup/Close")) Wait(0.5);
}

void PlayedMap::FinishFarm() {
  if (!ScriptHooks::Get().FinishModule("GoToNextFarm")) throw std::runtime_error("no farm is open");
  WaitUntil([] { return !FindElement("GameScreen"); }, 30);
  WaitForScene("GameScreen");
}

void PlayedMap::Sleep(double seconds) {
  _host.MoveClockAhead(seconds);
  WaitForScene("Bar/Map");
}

void PlayedMap::WaitForScene(std::string_view screenElement) {
  if (!WaitUntil([&] { return FindElement(screenElement) && !FindElement("LoadingScreen"); }, 60))
    throw std::runtime_error(std::string(screenElement) + " does not appear");
  Wait(0.5);
}

void PlayedMap::Wait(double seconds) {
  WaitUntil([] { return false; }, seconds);
}

bool PlayedMap::WaitUntil(const std::function<bool()>& isOver, double seconds) {
  for (int frames = static_cast<int>(seconds * FramesPerSecond); frames > 0 && !isOver(); --frames) {
    _host.Frame(1.0f / FramesPerSecond);
    if (AfterEachFrame) AfterEachFrame();
  }
  return isOver();
}

void PlayedMap::Tap(const Component& target) {
  BringIntoView(target.Owner().Position());
  Finish(_input->TapPoint(WorldCamera().WorldToScreen(target.Owner().Position())));
}

bool PlayedMap::Tap(std::string_view element) {
  const FoundElement found = FindElement(element);
  if (found.CanBeTapped) Finish(_input->TapPoint(found.Center));
  return found.CanBeTapped;
}

void PlayedMap::Drag(glm::vec2 from, glm::vec2 to) {
  Finish(_input->Drag(from, to, 0.2));
  WaitForCameraToRest();
}

void PlayedMap::Pinch(float fromDistance, float toDistance) {
  Finish(_input->Pinch(Screen::Size() / 2.0f, fromDistance, toDistance, 0.4));
  WaitForCameraToRest();
}

// Gives up where the camera stops at a border.
void PlayedMap::BringIntoView(glm::vec3 point) {
  const glm::vec2 center = Screen::Size() / 2.0f, reach = Screen::Size() * glm::vec2(0.38f, 0.25f);
  for (glm::vec3 before(0); WorldCamera().Owner().Position() != before;) {
    const glm::vec2 offset = glm::vec2(WorldCamera().WorldToScreen(point)) - center;
    const glm::vec2 step = glm::clamp(offset, -reach, reach);
    if (step == offset) return;
    before = WorldCamera().Owner().Position();
    Drag(center + step, center - step * 0.5f);
  }
}

void PlayedMap::Finish(Task<> gesture) {
  WaitUntil([&] { return gesture.IsDone(); }, 5);
  Wait(0.1);
}

void PlayedMap::WaitForCameraToRest() {
  for (glm::vec3 before(0); WorldCamera().Owner().Position() != before; Wait(0.1))
    before = WorldCamera().Owner().Position();
}

int MapView::Balance(ConsumableCurrencyTypes currency) { return Get<CurrencyStorage>().GetCurrencyValue(currency); }

std::vector<BaseHex*> MapView::Hexes() {
  std::vector<BaseHex*> hexes;
  for (const auto& hex : Get<HexMapGrid>().Hexes()) hexes.push_back(&*hex);
  return hexes;
}

BaseHex& MapView::Hex(glm::ivec2 cell) {
  BaseHex* hex = Get<HexMapGrid>().TryGetHexByCellPos({cell, 0});
  if (!hex) throw std::runtime_error("the map has no such cell");
  return *hex;
}

BaseHex* MapView::BrokenHex() {
  for (BaseHex* hex : Hexes())
    if (hex->WorkStatusController().IsBroken()) return hex;
  return nullptr;
}

CurrencyProducerHexProfileData* MapView::RecordOf(const BaseHex& hex) {
  const auto* producer = dynamic_cast<const BaseCurrenciesProducerHex*>(&hex);
  if (!producer) return nullptr;
  auto& profile = Get<MetaMapProgressProfile>();
  auto& records = hex.Type() == HexType::Mall ? profile.MallHexesProgress : profile.ShopHexesProgress;
  return &records.at(static_cast<std::size_t>(producer->HexUniqueIndex()));
}

Camera& MapView::WorldCamera() { return Get<ICameraStateProvider>().WorldCamera(); }

}  // namespace Tidewell
