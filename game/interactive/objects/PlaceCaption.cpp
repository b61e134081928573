/*
 * Fills a label and an image from the nearest PlaceCaption found among the object's parents. Text
 * and icon are replaced together or not at all.
 */
#include "game/interactive/objects/PlaceCaption.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"

namespace Tidewell {

void PlaceCaptionView::DescribeFields(FieldList<PlaceCaptionView>& f) {
  FIELD(_nameLabel).Required();
  FIELD(_iconImage).Required();
}

void PlaceCaptionView::Show(const SceneObject& place) {
  const auto* caption = place.GetInParents<PlaceCaption>();
  if (!caption) return;
  _nameLabel->SetText(caption->DisplayName());
  _iconImage->SetIcon(caption->Icon());
}

}  // namespace Tidewell
