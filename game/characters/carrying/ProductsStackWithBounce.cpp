/*
 * Moves the products of a stack on physics steps to make them hop and lean with the owner's speed.
 * The step subscription starts when a product's add animation completes and ends when no arrived
 * product is left, the stack is cleared or Dispose is called. One timer serves both the pause
 * between bounces and the bounce itself, with _isBouncing telling which of them is running.
 */
#include "game/characters/carrying/ProductsStackWithBounce.h"

#include "engine/core/FrameLoop.h"
#include "game/characters/BaseCharacter.h"

namespace Tidewell {
namespace {

// Below this speed the owner counts as standing, so a tiny remaining velocity starts no bounce.
constexpr float StandingSpeed = 0.01f;

bool HasArrived(const Ref<BaseProductsHolder::ProductInHandModel>& product) { return product->HasArrived; }

}  // namespace

void ProductStackWithBounceConfig::DescribeFields(FieldList<ProductStackWithBounceConfig>& f) {
  CONFIG_FIELD(MaxTopPointOffset).Range(0, 10).Tip("backward offset of the top product at full speed");
  CONFIG_FIELD(MinMoveSpeedToOffset).Range(0, 100);
  CONFIG_FIELD(MaxMoveSpeedToOffset).Range(0, 100);
  CONFIG_FIELD(ExpectedMaxProductsCountToOffset)
      .Range(0, 1000)
      .Tip("minimum stack size used to normalize the offset curve");
  CONFIG_FIELD(NormalizedOffsetCurve).Tip("offset by height, from the bottom of the stack to its top");
  CONFIG_FIELD(BounceHeight).Range(0, 10);
  CONFIG_FIELD(NormalizedBounceCurve).Tip("height over the duration of one bounce");
  CONFIG_FIELD(BounceDurationSeconds).Range(0.01, 60);
  CONFIG_FIELD(TimeBetweenBouncesSeconds).Range(0, 60);
}

void ProductsStackWithBounce::Initialize(const Tidewell::ProductsConfig& productsConfig, BaseCharacter& owner) {
  ProductsStack::Initialize(productsConfig);
  _owner = owner;
}

void ProductsStackWithBounce::OnProductAddAnimationCompleted() {
  // One subscription serves the whole stack; a second would advance the timer twice a step.
  if (!_fixedUpdateDisposable)
    _fixedUpdateDisposable = FrameLoop::Get().EveryPhysicsStep.Subscribe([this] { MoveProducts(); });
}

void ProductsStackWithBounce::OnProductRemoved(const std::string& productId) {
  ProductsStack::OnProductRemoved(productId);
  // Products still on their way don't keep the steps running, since MoveProducts skips them.
  if (std::none_of(CurrentProducts().begin(), CurrentProducts().end(), HasArrived)) StopBouncing();
}

void ProductsStackWithBounce::OnProductsCleared() {
  ProductsStack::OnProductsCleared();
  StopBouncing();
}

void ProductsStackWithBounce::StopBouncing() {
  _fixedUpdateDisposable.Dispose();
  _bounceTimer = 0;
  _isBouncing = false;
}

void ProductsStackWithBounce::MoveProducts() {
  const float speed = _owner ? glm::length(_owner->Velocity()) : 0;
  const bool isWalking = speed >= StandingSpeed;
  const bool wasBouncing = _isBouncing;
  // An owner who stops during a bounce doesn't end it; the hop is played to its end, but without
  // lean.
  if (!isWalking && !wasBouncing) {
    _bounceTimer = 0;
    return;
  }

  _bounceTimer += Time::PhysicsStep;
  float hop = 0;
  if (wasBouncing) {
    // With a duration of 0.3, a timer of 0.15 reads the curve at 0.5. The last step may read
    // slightly past 1.
    hop = _config->NormalizedBounceCurve.At(_bounceTimer / _config->BounceDurationSeconds) * _config->BounceHeight;
    _isBouncing = _bounceTimer < _config->BounceDurationSeconds;
    if (!_isBouncing) _bounceTimer = 0;
  } else if (_bounceTimer >= _config->TimeBetweenBouncesSeconds) {
    _isBouncing = true;
    _bounceTimer = 0;
  }

  const auto& products = CurrentProducts().Items();
  const auto arrived = std::count_if(products.begin(), products.end(), HasArrived);
  // Integer division: an expected count of 5 needs 2 arrived products, and 1 or 0 needs none.
  const bool isLeaning = isWalking && arrived >= _config->ExpectedMaxProductsCountToOffset / 2;
  if (!wasBouncing && !isLeaning) return;

  const float range = _config->MaxMoveSpeedToOffset - _config->MinMoveSpeedToOffset;
  // With speeds from 1 to 5, a speed of 3 gives half the lean. An empty range would divide by
  // zero.
  const float share = range == 0 ? 0 : std::clamp((speed - _config->MinMoveSpeedToOffset) / range, 0.0f, 1.0f);
  const float lean = isLeaning ? _config->MaxTopPointOffset * share : 0;
  // The larger value is used, so a stack of low capacity doesn't reach the full lean with few
  // products.
  const int reference = std::max(MaxProductsCapacity(), _config->ExpectedMaxProductsCountToOffset);
  for (std::size_t i = 0; i < products.size(); ++i) {
    if (!products[i]->HasArrived) continue;
    // With a reference of 4, indices 0 to 3 give 0, 1/3, 2/3 and 1. The lower limit of 1 avoids
    // dividing by zero for a reference of 1.
    const float height = static_cast<float>(i) / static_cast<float>(std::max(1, reference - 1));
    const float back = lean == 0 ? 0 : _config->NormalizedOffsetCurve.At(height) * lean;
    // Starts from the stored spawn position in each step, so offsets don't add up.
    products[i]->ProductObj->SetLocalPosition(products[i]->OriginSpawnLocalPosition + glm::vec3(0, hop, -back));
  }
}

}  // namespace Tidewell
