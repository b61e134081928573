#pragma once
#include "engine/core/Color.h"
#include "engine/data/ConfigRef.h"
#include "engine/input/PointerHandlers.h"
#include "engine/motion/Tween.h"
#include "engine/world/Template.h"
#include "game/foundation/cameras/LookAtCameraConfig.h"
#include "game/foundation/config/CurrencyViewsConfig.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"
#include "game/foundation/pools/BaseMonoPoolable.h"
#include "game/foundation/pools/MonoPoolsManager.h"

namespace Engine {
class Box;
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

class CameraFocusController;

// Takes a label or bubble from its pool and places it over a hex, offset by the template's own pose. It becomes the
// hex's child, so that a drag that starts on it still reaches the level's DragGestureDetector. Null if the template is
// missing.
template <class T>
T* SpawnOverHex(MonoPoolsManager& pools, const TemplateRef<T>& prefab, SceneObject& hex) {
  const T* example = prefab.Example();
  if (!example) return nullptr;
  return pools.Spawn(prefab, hex.Position() + example->Owner().LocalPosition(), example->Owner().LocalRotation(), &hex);
}

// The price over a hex that can be bought. Taps pass through it to the hex.
class HexBuyLabel : public BaseMonoPoolable {
 public:
  DECLARE_FIELDS(HexBuyLabel);
  void SetText(std::string text);
  void SetTextColor(Color color);
  // Chooses the background.
  void SetAffordable(bool isAffordable);
  // Answers a tap on a hex that is too dear.
  void Pulse();

 protected:
  void OnSpawnedInternal() override;

 private:
  ConfigRef<LookAtCameraConfig> _config;
  Link<SceneObject> _lookAtCameraTransform{"."};
  Link<Label> _labelText;
  Link<Box> _background;
  std::string _affordableStyle, _unaffordableStyle;
  Tween _pulse;
};

// The repair price over a broken hex.
class BrokenHexBubble : public Component, public IClickHandler {
 public:
  DECLARE_FIELDS(BrokenHexBubble);
  void Initialize(ConsumableCurrencyTypes currencyType, int repairCost, bool hasEnoughCurrency,
                  std::function<void()> clickCallback);
  void UpdateTextColor(bool hasEnoughCurrency);
  void PointerClicked(const PointerEvent& event) override;

 private:
  ConfigRef<CurrencyViewsConfig> _currencyViewsConfig;
  Link<Image> _currencyImage;
  Link<Label> _repairCostText;
  Color _enoughMoneyColor, _notEnoughMoneyColor;
  std::function<void()> _clickCallback;
};

// Shown over a hex that is stopped by another one. A tap moves the camera to that hex.
class HexNotWorkingBubble : public BaseMonoPoolable, public IClickHandler {
 public:
  DECLARE_FIELDS(HexNotWorkingBubble);
  void Construct(CameraFocusController& focusController) { _focusController = &focusController; }
  void SetData(std::string mainIcon, std::string reasonIcon, glm::vec3 hexPos);
  void Click();
  void PointerClicked(const PointerEvent& /*event*/) override { Click(); }

 protected:
  void OnSpawnedInternal() override;

 private:
  ConfigRef<LookAtCameraConfig> _config;
  Link<Image> _mainIcon, _reasonIcon;
  CameraFocusController* _focusController = nullptr;
  glm::vec3 _focusPos{0};
};

}  // namespace Tidewell
