/*
 * Builds the bubble over a VIP from his order lines and reward, and keeps it current until it is
 * hidden. Each order item subscribes to its line's Collected count and shows what is still
 * missing, while reward items stay as they were created. InitializeAndShow and DisposeAndHide form
 * a pair guarded by _initialized, so a repeated call of either has no effect.
 */
#include "game/mall/activities/VipClientBubble.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/foundation/config/ProductsConfig.h"

namespace Tidewell {

// ---- VipBubbleItem

void VipBubbleItem::DescribeFields(FieldList<VipBubbleItem>& f) {
  FIELD(_image).Required();
  FIELD(_amount).Required();
  // Not required, because reward items use the same class and are not marked done.
  FIELD(_doneMark).Tip("only for a product: shown when none is missing");
}

void VipBubbleItem::Initialize(const std::string& sprite, const std::string& text) {
  _image->SetIcon(sprite);
  _amount->SetText(text);
}

void VipBubbleItem::UpdateAmount(const std::string& text) {
  constexpr float PopSeconds = 0.25f;
  _amount->SetText(text);
  // Ends a pop that is still running, so quick deliveries do not leave two tweens working on one
  // scale.
  Tween::KillAll(Owner());
  // Jumps to 1.3 times the size and settles at 1; OutBack dips slightly past the target before it
  // comes to rest.
  Tween::Scale(Owner(), 1, PopSeconds).From(glm::vec3(1.3f)).SetEase(Ease::OutBack);
}

void VipBubbleItem::Destroy() {
  // The item may already be gone, for example together with its parent.
  if (IsAlive()) Owner().Destroy();
}

// ---- VipClientBubble

void VipClientBubble::DescribeFields(FieldList<VipClientBubble>& f) {
  FIELD(_orderParent).Required();
  FIELD(_rewardParent).Required();
  FIELD(_timerText).Required();
  FIELD(_rootTransform).Required();
  FIELD(_orderPrefab).Required();
  FIELD(_rewardPrefab).Required();
  FIELD(_goldImage).Model().Required();
  FIELD(_crystalImage).Model().Required();
}

void VipClientBubble::InitializeAndShow(const VipTaskProgress& taskProgress, VipClientCurrencyRewardInfo rewardInfo,
                                        const Subject<std::string>& timerText, const ProductsConfig& productsConfig) {
  if (std::exchange(_initialized, true)) return;
  Owner().SetActive(true);
  _timerDisposable = timerText.Subscribe([this](const std::string& text) { _timerText->SetText(text); });
  for (const auto& line : taskProgress) AddOrderLine(*line, productsConfig);
  // Crystals are added before gold, which sets their order under the reward parent.
  AddRewardLine(_crystalImage, rewardInfo.CrystalsCount);
  AddRewardLine(_goldImage, rewardInfo.GoldCount);
  StartTask(RebuildLayoutInNextFrame());
}

void VipClientBubble::DisposeAndHide() {
  // MoveToExit hides the bubble and later reaches this again through ClearResources; the second
  // call ends here.
  if (!std::exchange(_initialized, false)) return;
  // Subscriptions go before the items, so that no change of a count reaches a destroyed item.
  _subscribeDisposable.Clear();
  for (const auto& item : std::exchange(_orderInstances, {})) item->Destroy();
  for (const auto& item : std::exchange(_rewardInstances, {})) item->Destroy();
  _timerDisposable.Dispose();
  if (IsAlive()) Owner().SetActive(false);
}

void VipClientBubble::AddOrderLine(const VipOrderLine& line, const ProductsConfig& productsConfig) {
  const Ref<VipBubbleItem> item = _orderPrefab.Instantiate(*_container, _orderParent.Get());
  if (!item) return;
  const ProductInfo* product = productsConfig.TryGetProductInfoById(line.ProductId);
  // Shows the missing amount, not the ordered one: 3 needed and 1 collected gives 2.
  item->Initialize(product ? product->Icon : "", std::to_string(line.Needed - line.Collected));
  // Captures the item and the needed amount by value, so the callback does not depend on the
  // parameters of this call.
  _subscribeDisposable += line.Collected.SubscribeToChanges([item, needed = line.Needed](int collected) {
    item->UpdateAmount(std::to_string(needed - collected));
    // Equality is enough, since VipCharacter adds products one at a time and does not go above the
    // needed amount.
    if (collected == needed) item->MarkDone();
  });
  _orderInstances.push_back(item);
}

void VipClientBubble::AddRewardLine(const std::string& sprite, int amount) {
  // Leaves out a currency that is not paid: 12 crystals and 0 gold show a single item.
  if (amount <= 0) return;
  const Ref<VipBubbleItem> item = _rewardPrefab.Instantiate(*_container, _rewardParent.Get());
  if (!item) return;
  item->Initialize(sprite, std::to_string(amount));
  _rewardInstances.push_back(item);
}

Task<> VipClientBubble::RebuildLayoutInNextFrame() {
  // Waits a frame, then lays out the new items together in one pass.
  co_await NextFrame();
  Layout::RebuildNow(*_rootTransform);
}

}  // namespace Tidewell
