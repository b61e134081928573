/*
 * Ties the work status of a road's target to the hexes that lead to it. Nothing but the target's
 * state is watched until the target is bought. From then on, a hex that stops also stops the
 * target, while a hex that resumes leads to a check of the whole chain. The road keeps no status
 * of its own and acts through the target's controller.
 */
#include "game/metamap/roads/HexMapRoad.h"

#include "game/foundation/ids/HexType.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/roads/HexWorkStatusController.h"

namespace Tidewell {

void HexMapRoad::DescribeFields(FieldList<HexMapRoad>& f) {
  FIELD(_fromHex).Required();
  FIELD(_toHex).Required();
  FIELD(_roadHexes).Tip("from the source to the target");
}

void HexMapRoad::Initialize() {
  _hexStatesDisposable += _toHex->State().Subscribe([this](HexState state) {
    if (state == HexState::Bought) OnTargetHexBought();
  });
}

std::vector<BaseHex*> HexMapRoad::GetFullPath() const {
  std::vector<BaseHex*> path{&*_fromHex};
  for (const auto& hex : _roadHexes) path.push_back(&*hex);
  path.push_back(&*_toHex);
  return path;
}

void HexMapRoad::OnTargetHexBought() {
  for (const auto& hex : _roadHexes) Watch(hex->WorkStatusController());
  Watch(_fromHex->WorkStatusController());
  CheckAllPossibleInterruptionSources();
}

void HexMapRoad::Watch(const HexWorkStatusController& controller) {
  _hexStatesDisposable += controller.CanWork().SubscribeToChanges([this, &controller](bool canWork) {
    // One stopped hex is enough to stop the target, but one resumed hex is not enough to start it.
    if (canWork)
      CheckAllPossibleInterruptionSources();
    else
      TryDisableTargetHexWorkBy(controller);
  });
}

void HexMapRoad::CheckAllPossibleInterruptionSources() {
  // The search starts at the source, so if two road hexes are stopped, the one nearer the source
  // is named. The target is left out, because a stopped target would otherwise block its own
  // restart.
  for (const BaseHex* hex : GetFullPath())
    if (hex != _toHex.Get() && !hex->WorkStatusController().CanWork())
      return TryDisableTargetHexWorkBy(hex->WorkStatusController());
  _toHex->WorkStatusController().TryEnableHexWorkByOtherHex();
}

void HexMapRoad::TryDisableTargetHexWorkBy(const HexWorkStatusController& controller) {
  _toHex->WorkStatusController().TryDisableHexWorkByOtherHex(controller.AsInterruptionSource());
}

}  // namespace Tidewell
