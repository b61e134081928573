#pragma once
#include "engine/data/ConfigRef.h"
#include "game/foundation/config/PriceOption.h"
#include "game/foundation/config/PriceOptionViewConfig.h"

namespace Engine {
class Box;
class Button;
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

// A button for one way of paying: shows the option's background, icon and price.
class PriceOptionButton : public Component {
 public:
  DECLARE_FIELDS(PriceOptionButton);

  // `rewardProgress` is the number of advertisements already watched; only RewardAd options show it.
  void SetData(const PriceOption& priceOption, int rewardProgress, bool isPriceOptionAvailable);
  void UpdatePriceOptionAvailability(bool isAvailable);
  void UpdatePriceOptionValueText(const PriceOption& priceOption, int rewardProgress);
  const Signal& ObserveButtonClick() const;

 private:
  ConfigRef<PriceOptionViewConfig> _viewConfig;
  Link<Box> _background;
  Link<Image> _icon;
  Link<Label> _text;
  Link<Button> _button;
  Color _unavailableTextColor{0xC42B1C};
};

}  // namespace Tidewell
