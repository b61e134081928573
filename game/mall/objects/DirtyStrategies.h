#pragma once
#include "engine/data/KindList.h"
#include "game/Game.h"

namespace Engine {
class ClipPlayer;
}

namespace Tidewell {

struct IShopObjectParent;
class ProductsConfig;

enum class DirtableObjectState { Clean = 0, InUse = 1, Dirty = 2 };
ENUM_NAMES(DirtableObjectState, Clean, InUse, Dirty)

// Authored strategy that shows the clean, in-use and dirty looks of a DirtableObject.
struct IDirtyStrategy {
  static const KindList<IDirtyStrategy>& Kinds();
  virtual ~IDirtyStrategy() = default;

  // `productId` is the object's trash product; `trashPoint` is in world space.
  virtual void Initialize(Container& /*container*/, IShopObjectParent& /*shopObjectParent*/,
                          const std::string& /*productId*/, glm::vec3 /*trashPoint*/) {}
  virtual void SetDirtyView(DirtableObjectState previousState) = 0;
  virtual void SetCleanView(DirtableObjectState previousState) = 0;
  virtual void SetInUseView(DirtableObjectState previousState) = 0;
};

// Puts a model of the trash product at the trash point while the object is dirty.
class InstantiateTrashTemplateDirtyStrategy : public IDirtyStrategy {
 public:
  FIELDS(InstantiateTrashTemplateDirtyStrategy) {}
  void Initialize(Container& container, IShopObjectParent& shopObjectParent, const std::string& productId,
                  glm::vec3 trashPoint) override;
  void SetDirtyView(DirtableObjectState previousState) override;
  void SetCleanView(DirtableObjectState previousState) override;
  void SetInUseView(DirtableObjectState) override {}

 private:
  Container* _container = nullptr;
  const ProductsConfig* _productsConfig = nullptr;
  std::string _productId;
  glm::vec3 _trashPoint{0};
  Weak<SceneObject> _transform;
  Weak<SceneObject> _trashInstance;
};

// Plays the clip of the first entry that matches a change of look, if there is one.
class PlayAnimationDirtyStrategy : public IDirtyStrategy {
 public:
  struct AnimationInfo {
    FIELDS(AnimationInfo) {
      FIELD(FromState).Required();
      FIELD(ToState).Required();
      FIELD(Clip).Required().Tip("name of a clip that the ClipPlayer knows");
    }
    DirtableObjectState FromState = DirtableObjectState::Clean;
    DirtableObjectState ToState = DirtableObjectState::Clean;
    std::string Clip;
  };

  DECLARE_FIELDS(PlayAnimationDirtyStrategy);
  void SetDirtyView(DirtableObjectState previousState) override { Play(previousState, DirtableObjectState::Dirty); }
  void SetCleanView(DirtableObjectState previousState) override { Play(previousState, DirtableObjectState::Clean); }
  void SetInUseView(DirtableObjectState previousState) override { Play(previousState, DirtableObjectState::InUse); }

 private:
  void Play(DirtableObjectState from, DirtableObjectState to);

  Link<ClipPlayer> _animation;
  std::vector<AnimationInfo> _clipsInfo;
};

// Puts a model into the first pose of a clip when one particular look is shown.
class ResetAnimationStateDirtyStrategy : public IDirtyStrategy {
 public:
  DECLARE_FIELDS(ResetAnimationStateDirtyStrategy);
  void SetDirtyView(DirtableObjectState) override { ResetFor(DirtableObjectState::Dirty); }
  void SetCleanView(DirtableObjectState) override { ResetFor(DirtableObjectState::Clean); }
  void SetInUseView(DirtableObjectState) override { ResetFor(DirtableObjectState::InUse); }

 private:
  void ResetFor(DirtableObjectState state);

  Link<ClipPlayer> _animation;
  DirtableObjectState _targetStateToResetAnimation = DirtableObjectState::Clean;
  std::string _clipToSample;
};

// Shows an authored object while the object is dirty.
class StaticTrashObjectDirtyStrategy : public IDirtyStrategy {
 public:
  FIELDS(StaticTrashObjectDirtyStrategy) { FIELD(_trashView).Required(); }
  void Initialize(Container&, IShopObjectParent&, const std::string&, glm::vec3) override {
    _trashView->SetActive(false);
  }
  void SetDirtyView(DirtableObjectState) override { _trashView->SetActive(true); }
  void SetCleanView(DirtableObjectState) override { _trashView->SetActive(false); }
  void SetInUseView(DirtableObjectState) override {}

 private:
  Link<SceneObject> _trashView;
};

// Shows one of three optional objects for each look.
class SwitchSceneObjectsDirtyStrategy : public IDirtyStrategy {
 public:
  FIELDS(SwitchSceneObjectsDirtyStrategy) {
    FIELD(_inUseView);
    FIELD(_dirtyView);
    FIELD(_cleanView);
  }
  void SetDirtyView(DirtableObjectState) override { ShowOnly(_dirtyView.Get()); }
  void SetCleanView(DirtableObjectState) override { ShowOnly(_cleanView.Get()); }
  void SetInUseView(DirtableObjectState) override { ShowOnly(_inUseView.Get()); }

 private:
  void ShowOnly(SceneObject* shown);

  Link<SceneObject> _inUseView;
  Link<SceneObject> _dirtyView;
  Link<SceneObject> _cleanView;
};

}  // namespace Tidewell
