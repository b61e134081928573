/*
 * Swaps the tile and decor models of a hex to match its state, either at once or through an
 * animation clip. Initialize() remembers the full-colour models, from which the gray ones are
 * looked up. UpdateViewImmediate() applies a look directly, while during a clip the clip's own
 * events change the meshes. UpdateViewInternal() is the subclass hook at the end of both paths.
 */
#include "game/metamap/hexes/HexMeshControllers.h"

#include "engine/motion/ClipPlayer.h"
#include "engine/motion/ModelView.h"
#include "framework/core/util/CoreLogger.h"
#include "game/foundation/util/MaterialBlinkVfxController.h"
#include "game/metamap/effects/HexMapVfxController.h"
#include "game/metamap/hexes/HexVisualSettingsConfig.h"

namespace Tidewell {

void BaseHexMeshController::DescribeFields(FieldList<BaseHexMeshController>& f) {
  FIELD(_hexMeshFilter).Required();
  FIELD(_boughtDetails).Tip("shown only in the bought look");
  FIELD(_hexAnimation).Required();
  FIELD(_unlockAnimationClip).Required().Tip("must call SetUnlockedMesh");
  FIELD(_buyAnimationClip).Required().Tip("must call SetBoughtMesh");
}

void BaseHexMeshController::Initialize(const HexVisualSettingsConfig& config, HexMapVfxController& vfxController) {
  _config = &config;
  _vfxController = &vfxController;
  // Must be read before the first SetMeshes() call replaces the models, because the gray variants
  // are looked up by these names and the bought look restores them.
  _originHexColorMesh = GetTileMesh();
  _originDecorColorMesh = GetDecorMesh();
  _animationEvents =
      _hexAnimation->EventReached().Subscribe([this](HexAnimationEvent event) { OnAnimationEvent(event); });
}

void BaseHexMeshController::Dispose() {
  _animationEvents.Dispose();
  StopBrokenVfx();
}

const std::string& BaseHexMeshController::GetTileMesh() const { return _hexMeshFilter->ModelName(); }

const std::string& BaseHexMeshController::GetDecorMesh() const { return DecorView().ModelName(); }

// The name is stored even if a running clip makes the view update return early; a later
// SetBoughtMesh event of that clip then uses the new decor.
void BaseHexMeshController::SetBoughtDecorMesh(const std::string& mesh) {
  _originDecorColorMesh = mesh;
  UpdateViewImmediate(HexState::Bought, true);
}

void BaseHexMeshController::UpdateViewImmediate(HexState hexState, bool isParentRegionActive) {
  // A running clip owns the look. Changing meshes here would show the final look before the clip's
  // event does, and PlayAnimation() calls the hook when the clip ends.
  if (_hexAnimation->IsPlaying()) return;
  if (hexState == HexState::Bought)
    SetBoughtMesh();
  else if (hexState == HexState::CanBuy || (hexState == HexState::NotActive && isParentRegionActive))
    SetUnlockedMesh();
  else if (hexState == HexState::NotActive)
    SetMeshes(_config->GetHexToneMeshByColorMesh(_originHexColorMesh).DarkGray, {}, false);
  else
    CoreLogger::LogError("BaseHexMeshController", Format("Cannot process {0} hex state!", hexState));
  UpdateViewInternal(hexState);
}

void BaseHexMeshController::SetMeshes(const std::string& tile, const std::string& decor, bool showDetails) {
  _hexMeshFilter->SetModel(tile);
  DecorView().SetModel(decor);
  // An empty name means no decor, so the view is hidden as well.
  DecorView().SetVisible(!decor.empty());
  if (_boughtDetails) _boughtDetails->SetActive(showDetails);
}

void BaseHexMeshController::SetUnlockedMesh() {
  SetMeshes(_config->GetHexToneMeshByColorMesh(_originHexColorMesh).LightGray,
            _config->GetDecorToneMeshByColorMesh(_originDecorColorMesh), false);
}

void BaseHexMeshController::SetBoughtMesh() { SetMeshes(_originHexColorMesh, _originDecorColorMesh, true); }

// The hook gets NotActive because unlocking changes only the look; the state moves on separately
// through BaseHex::UpdateState().
Task<> BaseHexMeshController::PlayUnlockAnimation() {
  return PlayAnimation(&*_unlockAnimationClip, HexState::NotActive);
}

Task<> BaseHexMeshController::PlayBoughtAnimation() { return PlayAnimation(&*_buyAnimationClip, HexState::Bought); }

// A second clip is refused with an error, not queued, and its caller's task ends at once without
// calling the hook.
Task<> BaseHexMeshController::PlayAnimation(const HexAnimationClip* clip, HexState stateAfterwards) {
  if (_hexAnimation->IsPlaying()) {
    CoreLogger::LogError("Hex animation is already playing, cannot play " + clip->Name);
    co_return;
  }
  co_await _hexAnimation->Play(*clip);
  // The hex may have been destroyed while the clip was awaited. Only the hook is called, since the
  // clip's events have the task of setting the meshes.
  if (IsAlive()) UpdateViewInternal(stateAfterwards);
}

// Effects become children of the hex, not of the tile, which the clip is squashing at that moment.
void BaseHexMeshController::OnAnimationEvent(HexAnimationEvent event) {
  switch (event) {
    case HexAnimationEvent::SetUnlockedMesh: return SetUnlockedMesh();
    case HexAnimationEvent::SetBoughtMesh: return SetBoughtMesh();
    case HexAnimationEvent::SpawnUnlockedEffect:
      return _vfxController->PlayUnlockHexVfx(Owner().Position(), Owner().Rotation(), Owner());
    case HexAnimationEvent::SpawnBoughtEffect:
      return _vfxController->PlayBuyHexVfx(Owner().Position(), Owner().Rotation(), Owner());
  }
}

// Repeated calls keep the one blink that is already running on the tile and decor.
void BaseHexMeshController::PlayBrokenVfx() {
  if (_blinkVfxController) return;
  _blinkVfxController = New<MaterialBlinkVfxController>(_config->BlinkVfxData,
                                                        std::vector{&_hexMeshFilter->Owner(), &DecorView().Owner()});
}

// Clears the pointer before disposing, so a repeated call does nothing and PlayBrokenVfx() can
// start a new blink.
void BaseHexMeshController::StopBrokenVfx() {
  if (const auto blink = std::exchange(_blinkVfxController, nullptr)) blink->Dispose();
}

void NonSkinnedHexMeshController::DescribeFields(FieldList<NonSkinnedHexMeshController>& f) {
  f.Base<BaseHexMeshController>();
  FIELD(_decorMeshFilter).Required();
}

void SkinnedHexMeshController::DescribeFields(FieldList<SkinnedHexMeshController>& f) {
  f.Base<BaseHexMeshController>();
  FIELD(_decorSkinnedMeshRenderer).Required();
  FIELD(_hexDecorAnimation).Required();
}

// For a purchase this runs when the buy clip ends, because UpdateViewImmediate() returns early
// during the clip. A hex set to Bought without a clip starts its decor animation at once, and so
// does a change of its bought decor.
void SkinnedHexMeshController::UpdateViewInternal(HexState newState) {
  if (newState == HexState::Bought) _hexDecorAnimation->Play();
}

}  // namespace Tidewell
