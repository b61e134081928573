/*
 * Fills and recolours the signs that float over map hexes: a buy price, a repair price and a
 * marker for a stopped hex. Their owners push in texts, icons and colours, and nothing here polls
 * the game state. The two pooled kinds take the configured rotation each time they are spawned.
 * Taps go out through a stored callback or to the camera controller.
 */
#include "game/metamap/ui/HexBubbles.h"

#include "engine/ui/widgets/Box.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/metamap/camera/CameraFocusController.h"

namespace Tidewell {

void HexBuyLabel::DescribeFields(FieldList<HexBuyLabel>& f) {
  FIELD(_config);
  FIELD(_lookAtCameraTransform);
  FIELD(_labelText).Required();
  FIELD(_background).Required();
  FIELD(_affordableStyle).Tip("box style in data/ui/styles.json");
  FIELD(_unaffordableStyle);
}

void HexBuyLabel::OnSpawnedInternal() { _lookAtCameraTransform->SetRotation(_config->Rotation()); }

void HexBuyLabel::Pulse() {
  // A punch that is still playing is left to finish, so quick taps can't start a second one from a
  // background that is already scaled.
  if (!_pulse.IsPlaying()) _pulse = Tween::PunchScale(_background->Owner(), glm::vec3(0.3f, 0.3f, 0), 0.45f, 3);
}

void HexBuyLabel::SetText(std::string text) { _labelText->SetText(std::move(text)); }

void HexBuyLabel::SetTextColor(Color color) { _labelText->SetColor(color); }

void HexBuyLabel::SetAffordable(bool isAffordable) {
  _background->SetStyle(isAffordable ? _affordableStyle : _unaffordableStyle);
}

void BrokenHexBubble::DescribeFields(FieldList<BrokenHexBubble>& f) {
  FIELD(_currencyViewsConfig).Required();
  FIELD(_currencyImage).Required();
  FIELD(_repairCostText).Required();
  FIELD(_enoughMoneyColor);
  FIELD(_notEnoughMoneyColor);
}

void BrokenHexBubble::Initialize(ConsumableCurrencyTypes currencyType, int repairCost, bool hasEnoughCurrency,
                                 std::function<void()> clickCallback) {
  _currencyImage->SetIcon(_currencyViewsConfig->GetIcon(currencyType));
  _repairCostText->SetText(std::to_string(repairCost));
  UpdateTextColor(hasEnoughCurrency);
  _clickCallback = std::move(clickCallback);
}

// Separate from Initialize() so that the colour can follow the balance while price and callback
// stay as they are.
void BrokenHexBubble::UpdateTextColor(bool hasEnoughCurrency) {
  _repairCostText->SetColor(hasEnoughCurrency ? _enoughMoneyColor : _notEnoughMoneyColor);
}

void BrokenHexBubble::PointerClicked(const PointerEvent&) {
  // Calling an empty std::function throws, so a bubble without a callback ignores the tap.
  if (_clickCallback) _clickCallback();
}

void HexNotWorkingBubble::DescribeFields(FieldList<HexNotWorkingBubble>& f) {
  FIELD(_config);
  FIELD(_mainIcon).Required();
  FIELD(_reasonIcon).Required();
}

void HexNotWorkingBubble::OnSpawnedInternal() { Owner().SetRotation(_config->Rotation()); }

void HexNotWorkingBubble::SetData(std::string mainIcon, std::string reasonIcon, glm::vec3 hexPos) {
  _mainIcon->SetIcon(std::move(mainIcon));
  _reasonIcon->SetIcon(std::move(reasonIcon));
  // Kept for a later tap. A reused bubble holds the previous target until SetData() is called
  // again.
  _focusPos = hexPos;
}

void HexNotWorkingBubble::Click() { _focusController->FocusToObjectAsync(_focusPos, false).Forget(); }

}  // namespace Tidewell
