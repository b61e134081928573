/*
 * Runs the show of packing one box: both meshes start at zero size, the box grows, products leave
 * their holder one after another and fly into the box's own stack, then the cover grows and slides
 * shut. Initialize has to run first, because it prepares the stack and sets the variant whose id
 * closing reports. The later steps are tasks driven by a caller's cancellation token, and the
 * caller awaits them in turn.
 */
#include "game/mall/objects/PackingBox.h"

#include "engine/core/Random.h"
#include "engine/motion/ModelView.h"
#include "engine/motion/Tween.h"
#include "framework/core/util/CoreLogger.h"
#include "game/characters/carrying/ProductsStack.h"

namespace Tidewell {
namespace {

// Each axis follows its own curve over the same factor from 0 to 1. The curves are copied into the
// callback because it still runs after this function has returned.
Task<> Grow(SceneObject& object, const Curve& x, const Curve& y, const Curve& z, float seconds,
            CancellationToken token) {
  const auto show = [&object, x, y, z](float factor) {
    object.SetLocalScale({x.At(factor), y.At(factor), z.At(factor)});
  };
  return Tween::Value<float>(object, 0, 1, seconds, show).AsTask(std::move(token));
}

// Takes the id by value, so a flight keeps its own copy while the caller's loop moves on to the
// next product.
Task<> FlyInto(Ref<ProductsStack> stack, std::string productId, glm::vec3 origin, CancellationToken token) {
  co_await stack->AddProductAsync(std::move(productId), origin, std::move(token));
}

// Returns normally on cancellation.
Task<> Pause(Ref<Component>, float seconds, CancellationToken token) {
  try {
    co_await Seconds(seconds, token);
  } catch (const Cancelled&) {
    // A Cancelled that did not come from this token is passed on to the caller.
    if (!token.IsCancelled()) throw;
  }
}

}  // namespace

PackingBox* PackingBox::Factory::Create(const TemplateRef<PackingBox>& source, SceneObject* parent) const {
  return source.Instantiate(*_container, parent);
}

void PackingBox::DescribeFields(FieldList<PackingBox>& f) {
  FIELD(_openPosition).Required().Tip("where the cover appears");
  FIELD(_closePosition).Required();
  FIELD(_boxCoverTransform).Required();
  FIELD(_boxCoverMesh).Required();
  FIELD(_boxMesh).Required();
  FIELD(_productsStack).Required();
  FIELD(_boxVariants).Required();
  FIELD(_boxAnimaConfig).Required();
}

void PackingBox::Initialize(const ProductsConfig& productsConfig) {
  Initialize(productsConfig, Random::Pick(_boxVariants));
}

void PackingBox::Initialize(const ProductsConfig& productsConfig, const std::string& boxProductId) {
  const auto variant = std::ranges::find(_boxVariants, boxProductId, &BoxVariants::BoxIdInProducts);
  if (variant != _boxVariants.end()) return Initialize(productsConfig, *variant);
  CoreLogger::LogError("PackingBox", "Cannot get box variant for " + boxProductId + " product id");
  Initialize(productsConfig);
}

void PackingBox::Initialize(const ProductsConfig& productsConfig, const BoxVariants& variant) {
  // The cover waits at the open position and both meshes are hidden by zero scale until ShowBox
  // and CloseBoxAsync grow them.
  _boxCoverTransform->SetPosition(_openPosition->Position());
  _boxCoverMesh->Owner().SetLocalScale(0);
  _boxMesh->Owner().SetLocalScale(0);
  _productsStack->Initialize(productsConfig);
  // Only the address is kept, so the variant has to stay in place until CloseBoxAsync has read its
  // id.
  _selectedVariant = &variant;
  _boxMesh->SetModel(variant.Box);
  _boxCoverMesh->SetModel(variant.Cover);
}

Task<> PackingBox::ShowBox(float showDuration, CancellationToken token) {
  return Grow(_boxMesh->Owner(), _boxAnimaConfig->XScaleBoxShow, _boxAnimaConfig->YScaleBoxShow,
              _boxAnimaConfig->ZScaleBoxShow, showDuration, std::move(token));
}

Task<> PackingBox::PackProducts(Ref<BaseProductsHolder> sourceHolder, float productFlyDelay, CancellationToken token) {
  std::vector<std::string> productIds;
  // Inserting at the front reverses the order: a holder with A, B, C is emptied as C, B, A, so the
  // last product leaves first.
  for (const auto& product : sourceHolder->CurrentProducts()) productIds.insert(productIds.begin(), product->ID);
  const auto takeFromHolder = [sourceHolder](const std::string& productId) {
    // The position has to be read before the removal, after which another product would be the
    // last.
    const glm::vec3 origin = sourceHolder->GetLastProductPosition();
    sourceHolder->RemoveProduct(productId);
    return origin;
  };
  return PackProducts(std::move(productIds), productFlyDelay, takeFromHolder, std::move(token));
}

Task<> PackingBox::PackProducts(std::vector<std::string> productIds, float productFlyDelay,
                                std::function<glm::vec3(const std::string&)> onProductStartPacking,
                                CancellationToken token) {
  std::vector<Task<>> flights;
  for (const std::string& productId : productIds) {
    // Checked before the next product is taken, so after a cancellation the remaining ones stay
    // with their holder.
    if (token.IsCancelled() || !IsAlive()) co_return;
    flights.push_back(FlyInto(_productsStack.Get(), productId, onProductStartPacking(productId), token));
    // Flights overlap. With three products and a delay of 0.2 they start at 0, 0.2 and 0.4
    // seconds, and the wait for the landings begins at 0.6.
    co_await Pause(this, productFlyDelay, token);
  }
  if (!token.IsCancelled()) co_await WhenAll(std::move(flights));
}

Task<std::string> PackingBox::CloseBoxAsync(float coverDuration, float closeDuration, CancellationToken token) {
  const auto isOver = [&] { return token.IsCancelled() || !IsAlive(); };
  if (!isOver())
    co_await Grow(_boxCoverMesh->Owner(), _boxAnimaConfig->XScaleBoxCoverShow, _boxAnimaConfig->YScaleBoxCoverShow,
                  _boxAnimaConfig->ZScaleBoxCoverShow, coverDuration, token);
  if (!isOver()) {
    const glm::vec3 offset = _closePosition->Position() - _openPosition->Position();
    co_await Tween::Value<float>(*this, 0, 1, closeDuration, [this, offset](float factor) {
      // The curve adds height to the straight path: from height 2 to 1, the cover is halfway at
      // 1.5 plus the curve's value at 0.5.
      const glm::vec3 lift(0, _boxAnimaConfig->YCurveAbsolute.At(factor), 0);
      _boxCoverTransform->SetPosition(_openPosition->Position() + offset * factor + lift);
    }).KillOn(token);
  }
  co_return _selectedVariant->BoxIdInProducts;
}

}  // namespace Tidewell
