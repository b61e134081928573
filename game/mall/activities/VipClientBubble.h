#pragma once
#include "engine/world/Template.h"
#include "game/Game.h"

namespace Engine {
class Image;
class Label;
class RectTransform;
}  // namespace Engine

namespace Tidewell {

class ProductsConfig;

struct VipClientCurrencyRewardInfo {
  int CrystalsCount = 0;
  int GoldCount = 0;
};

// One line of a VIP's order.
struct VipOrderLine : Object {
  VipOrderLine(std::string productId, int needed) : ProductId(std::move(productId)), Needed(needed) {}

  const std::string ProductId;
  const int Needed;
  Property<int> Collected;
  int InFlight = 0;  // taken from the player, and not yet collected
};

using VipTaskProgress = std::vector<Ref<VipOrderLine>>;

// An icon with an amount, in the order bubble.
class VipBubbleItem : public Component {
 public:
  DECLARE_FIELDS(VipBubbleItem);
  void Initialize(const std::string& sprite, const std::string& text);
  void UpdateAmount(const std::string& text);
  void MarkDone() { _doneMark->SetActive(true); }
  void Destroy();

 private:
  Link<Image> _image;
  Link<Label> _amount;
  Link<SceneObject> _doneMark;
};

// The bubble over a VIP: what is still missing from the order, the reward and the time left.
class VipClientBubble : public Component {
 public:
  DECLARE_FIELDS(VipClientBubble);
  void Construct(Container& container) { _container = &container; }

  // Does nothing while an order is shown. A product that `productsConfig` lacks is logged and shown without an icon.
  void InitializeAndShow(const VipTaskProgress& taskProgress, VipClientCurrencyRewardInfo rewardInfo,
                         const Subject<std::string>& timerText, const ProductsConfig& productsConfig);
  // Does nothing unless an order is shown.
  void DisposeAndHide();

 private:
  void AddOrderLine(const VipOrderLine& line, const ProductsConfig& productsConfig);
  void AddRewardLine(const std::string& sprite, int amount);
  Task<> RebuildLayoutInNextFrame();

  Link<SceneObject> _orderParent;
  Link<SceneObject> _rewardParent;
  Link<Label> _timerText;
  Link<RectTransform> _rootTransform;
  TemplateRef<VipBubbleItem> _orderPrefab;
  TemplateRef<VipBubbleItem> _rewardPrefab;
  std::string _goldImage;
  std::string _crystalImage;

  Container* _container = nullptr;
  std::vector<Ref<VipBubbleItem>> _orderInstances;
  std::vector<Ref<VipBubbleItem>> _rewardInstances;
  Subscriptions _subscribeDisposable;
  Subscription _timerDisposable;
  bool _initialized = false;
};

}  // namespace Tidewell
