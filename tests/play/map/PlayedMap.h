#pragma once
#include "engine/host/Host.h"
#include "engine/host/ScriptedInput.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/roads/HexWorkStatusController.h"

namespace Engine {
class Camera;
}

namespace Tidewell {

class CurrencyProducerHexProfileData;

// Cells of the shipped layout. The farm, the junction and the stock are owned from the start.
namespace MapCells {
constexpr glm::ivec2 Farm{2, 0}, Junction{1, 1}, Stock{1, 2}, Road{2, 2}, Bakery{1, 3};
}

// Read access to the map of a running game.
class MapView {
 public:
  explicit MapView(Host& host) : _game(host) {}

  // A service of the open module.
  template <class T>
  T& Get() {
    return _game.GetWorld().Scenes().back()->GetContainer().Get<T>();
  }
  int Balance(ConsumableCurrencyTypes currency);

  // These require the map to be open.
  std::vector<BaseHex*> Hexes();
  BaseHex& Hex(glm::ivec2 cell);
  BaseHex* BrokenHex();
  // Null for a hex that produces nothing.
  CurrencyProducerHexProfileData* RecordOf(const BaseHex& hex);
  Camera& WorldCamera();

  // To be called by whoever runs the frames.
  std::function<void()> AfterEachFrame;

 private:
  Host& _game;
};

// One run of the whole game, headless, with touches for the map. Destruction saves and ends the run.
class PlayedMap : public MapView {
 public:
  // Runs until the farm, or the mall, is open.
  explicit PlayedMap(const LaunchOptions& options);
  ~PlayedMap() { _host.GetApplication().Quitting.Send(); }

  // These return when the loading screen is gone.
  void OpenMap();
  void FinishFarm();
  // Returns when the farm, or the mall, is open again.
  void Sleep(double seconds);

  void Wait(double seconds);
  // Returns false on time-out.
  bool WaitUntil(const std::function<bool()>& isOver, double seconds);

  // Drags a hex or a sign into view and taps its centre.
  void Tap(const Component& target);
  // Returns false, without a tap, if the element cannot be tapped now.
  bool Tap(std::string_view element);
  void TapPoint(glm::vec2 pixel) { Finish(_input->TapPoint(pixel)); }
  // In pixels, y up. Both wait for the camera to come to rest.
  void Drag(glm::vec2 from, glm::vec2 to);
  void Pinch(float fromDistance, float toDistance);

 private:
  // Closes the card's popup, if it is about to open.
  void DeclineMonthlyCard();
  void WaitForScene(std::string_view screenElement);
  void BringIntoView(glm::vec3 point);
  void Finish(Task<> gesture);
  void WaitForCameraToRest();

  Host _host;
  Ref<ScriptedInput> _input = New<ScriptedInput>();
};

}  // namespace Tidewell
