#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/hexes/HexAnimation.h"

namespace Engine {
class ClipPlayer;
class ModelView;
}  // namespace Engine

namespace Tidewell {

class HexMapVfxController;
struct HexVisualSettingsConfig;
class MaterialBlinkVfxController;

// Swaps a hex's tile and decor meshes between the coloured, light grey and dark grey tones, plays its unlock and buy
// clips, and makes it blink while it is broken.
class BaseHexMeshController : public Component {
 public:
  DECLARE_FIELDS(BaseHexMeshController);
  // Records the current meshes as the coloured ones, so it must precede the first view update.
  void Initialize(const HexVisualSettingsConfig& config, HexMapVfxController& vfxController);
  void Dispose();

  const std::string& GetTileMesh() const;
  const std::string& GetDecorMesh() const;
  // Replaces the decor of the bought look, also for a buy clip that is already running.
  void SetBoughtDecorMesh(const std::string& mesh);
  // Does nothing while a clip plays, and is not repeated afterwards: the clip's events have to set the meshes.
  void UpdateViewImmediate(HexState hexState, bool isParentRegionActive);

  // Both log an error and complete at once if a clip is already playing.
  Task<> PlayUnlockAnimation();
  Task<> PlayBoughtAnimation();
  void PlayBrokenVfx();
  void StopBrokenVfx();

 protected:
  virtual ModelView& DecorView() const = 0;
  // Called after every view update and clip.
  virtual void UpdateViewInternal(HexState /*newState*/) {}

 private:
  Task<> PlayAnimation(const HexAnimationClip* clip, HexState stateAfterwards);
  void OnAnimationEvent(HexAnimationEvent event);
  void SetMeshes(const std::string& tile, const std::string& decor, bool showDetails);
  void SetUnlockedMesh();
  void SetBoughtMesh();

  Link<ModelView> _hexMeshFilter;
  Link<SceneObject> _boughtDetails;
  Link<HexAnimation> _hexAnimation;
  ConfigRef<HexAnimationClip> _unlockAnimationClip, _buyAnimationClip;

  const HexVisualSettingsConfig* _config = nullptr;
  HexMapVfxController* _vfxController = nullptr;
  Ref<MaterialBlinkVfxController> _blinkVfxController;
  std::string _originHexColorMesh, _originDecorColorMesh;
  Subscription _animationEvents;
};

// For decor that does not move.
class NonSkinnedHexMeshController : public BaseHexMeshController {
 public:
  DECLARE_FIELDS(NonSkinnedHexMeshController);

 protected:
  ModelView& DecorView() const override { return *_decorMeshFilter; }

 private:
  Link<ModelView> _decorMeshFilter;
};

// For decor whose model has a clip, which starts once the hex is bought.
class SkinnedHexMeshController : public BaseHexMeshController {
 public:
  DECLARE_FIELDS(SkinnedHexMeshController);

 protected:
  ModelView& DecorView() const override { return *_decorSkinnedMeshRenderer; }
  void UpdateViewInternal(HexState newState) override;

 private:
  Link<ModelView> _decorSkinnedMeshRenderer;
  Link<ClipPlayer> _hexDecorAnimation;
};

}  // namespace Tidewell
