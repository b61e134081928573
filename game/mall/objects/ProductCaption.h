#pragma once
#include "game/interactive/objects/PlaceCaption.h"

namespace Tidewell {

class BaseShopObject;
struct ILevelConfigs;

// A PlaceCaption whose icon is the product of the shop object beside it, or the authored one if the product is unknown.
class ProductCaption : public PlaceCaption {
 public:
  DECLARE_FIELDS(ProductCaption);
  void Construct(ILevelConfigs& configs) { _configs = &configs; }
  std::string Icon() const override;

 private:
  Link<BaseShopObject> _shopObject{"."};
  ILevelConfigs* _configs = nullptr;
};

}  // namespace Tidewell
