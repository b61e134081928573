/*
 * Declares the cell that displays one currency or product of a price; icon and amount are set
 * separately.
 */
#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

class PurchaseAreaCostCell : public Component {
 public:
  DECLARE_FIELDS(PurchaseAreaCostCell);
  void SetView(const std::string& icon);
  void SetCost(int amount);

 private:
  Link<Image> _view;
  Link<Label> _text;
};

}  // namespace Tidewell
