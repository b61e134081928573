/*
 * Shows the looks of a dirtable object by spawning a trash model, playing or resetting clips, or
 * switching scene objects. The owner initializes its strategies first and then calls one view
 * method on each of them per change of look. Each strategy reacts on its own and ignores the
 * changes it has no content for.
 */
#include "game/mall/objects/DirtyStrategies.h"

#include "engine/motion/ClipPlayer.h"
#include "game/foundation/config/ProductsConfig.h"
#include "game/mall/objects/IShopObjectParent.h"

namespace Tidewell {

const KindList<IDirtyStrategy>& IDirtyStrategy::Kinds() {
  static const auto kinds =
      KindList<IDirtyStrategy>::Of<InstantiateTrashTemplateDirtyStrategy, PlayAnimationDirtyStrategy,
                                   ResetAnimationStateDirtyStrategy, StaticTrashObjectDirtyStrategy,
                                   SwitchSceneObjectsDirtyStrategy>();
  return kinds;
}

void InstantiateTrashTemplateDirtyStrategy::Initialize(Container& container, IShopObjectParent& shopObjectParent,
                                                       const std::string& productId, glm::vec3 trashPoint) {
  _container = &container;
  // A pointer is enough here, since IShopObjectParent promises that what it returns outlives the
  // shop objects.
  _productsConfig = &shopObjectParent.ProductsConfig();
  _productId = productId;
  _trashPoint = trashPoint;
  _transform = shopObjectParent.Transform();
}

void InstantiateTrashTemplateDirtyStrategy::SetDirtyView(DirtableObjectState) {
  // Keeps one trash model at a time when the dirty look is requested again.
  if (_trashInstance) return;
  const ProductInfo* product = _productsConfig->TryGetProductInfoById(_productId);
  // An unknown product id leaves the object without a trash model; the dirty state itself is not
  // affected.
  if (!product) return;
  _trashInstance = product->GetProductPrefab().Instantiate(*_container, _transform.Get(), Place{_trashPoint});
}

void InstantiateTrashTemplateDirtyStrategy::SetCleanView(DirtableObjectState) {
  if (auto trash = std::exchange(_trashInstance, nullptr)) trash->Destroy();
}

void PlayAnimationDirtyStrategy::DescribeFields(FieldList<PlayAnimationDirtyStrategy>& f) {
  FIELD(_animation).Required();
  FIELD(_clipsInfo);
}

// Without a matching entry the player is not touched, so a clip that is already running goes on.
void PlayAnimationDirtyStrategy::Play(DirtableObjectState from, DirtableObjectState to) {
  for (const AnimationInfo& info : _clipsInfo) {
    if (info.FromState != from || info.ToState != to) continue;
    _animation->Stop();
    _animation->SetClip(info.Clip);
    _animation->Play();
    return;
  }
}

void ResetAnimationStateDirtyStrategy::DescribeFields(FieldList<ResetAnimationStateDirtyStrategy>& f) {
  FIELD(_animation).Required();
  FIELD(_targetStateToResetAnimation);
  FIELD(_clipToSample).Required().Tip("name of a clip that the ClipPlayer knows");
}

void ResetAnimationStateDirtyStrategy::ResetFor(DirtableObjectState state) {
  if (state != _targetStateToResetAnimation) return;
  _animation->Stop();
  _animation->SetClip(_clipToSample);
  _animation->Play();
  // The clip is started just so that its pose at time 0 can be applied; the Stop after it keeps
  // the clip from running on.
  _animation->Sample(0);
  _animation->Stop();
}

// A null argument hides all the linked views. Comparing pointers keeps an object visible if it is
// linked for several looks and one of them is shown.
void SwitchSceneObjectsDirtyStrategy::ShowOnly(SceneObject* shown) {
  for (SceneObject* view : {_inUseView.Get(), _dirtyView.Get(), _cleanView.Get()})
    if (view) view->SetActive(view == shown);
}

}  // namespace Tidewell
