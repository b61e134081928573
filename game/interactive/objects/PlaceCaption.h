#pragma once
#include "game/Game.h"

namespace Engine {
class Image;
class Label;
}  // namespace Engine

namespace Tidewell {

// The name and icon by which the player knows a building. It applies to every object below its own, unless a nearer
// PlaceCaption does.
class PlaceCaption : public Component {
 public:
  FIELDS(PlaceCaption) {
    FIELD(_name).Required();
    FIELD(_icon).Required().Tip("model name");
  }

  virtual std::string DisplayName() const { return _name; }
  // A model name.
  virtual std::string Icon() const { return _icon; }

 private:
  std::string _name;
  std::string _icon;
};

// Displays a PlaceCaption.
class PlaceCaptionView : public Component {
 public:
  DECLARE_FIELDS(PlaceCaptionView);

  // Shows the caption that applies to `place`. Keeps the authored text and icon if there is none.
  void Show(const SceneObject& place);

 private:
  Link<Label> _nameLabel;
  Link<Image> _iconImage;
};

}  // namespace Tidewell
