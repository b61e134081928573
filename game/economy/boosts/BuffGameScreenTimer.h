#pragma once
#include "game/Game.h"
#include "game/foundation/ids/BuffType.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

// One slot on the HUD for the countdown of a running boost. It is free while CurrentType() is None.
class BuffGameScreenTimer : public Component {
 public:
  class ImageModel {
   public:
    FIELDS(ImageModel) {
      FIELD(_type).Required();
      FIELD(_sprite).Model().Required();
    }

    BuffType Type() const { return _type; }
    const std::string& Sprite() const { return _sprite; }

   private:
    BuffType _type = BuffType::None;
    std::string _sprite;
  };

  DECLARE_FIELDS(BuffGameScreenTimer);

  // The first of `slots` that shows the type, or null. BuffType::None finds a free slot.
  static BuffGameScreenTimer* Find(const std::vector<Link<BuffGameScreenTimer>>& slots, BuffType type);

  BuffType CurrentType() const { return _currentType; }
  void Show(BuffType type, const Subject<std::string>& timeLeft);
  void Hide();

 private:
  Link<Label> _timerText;
  Link<Image> _buffImage;
  std::vector<ImageModel> _sprites;

  Subscription _timerDisposable;
  BuffType _currentType = BuffType::None;
};

}  // namespace Tidewell
