/*
 * Shows the remaining time of a running boost in a slot of the HUD. A caller looks for a free slot
 * with Find, occupies it with Show and frees it with Hide; the stored type marks the slot as
 * taken.
 */
#include "game/economy/boosts/BuffGameScreenTimer.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"

namespace Tidewell {

void BuffGameScreenTimer::DescribeFields(FieldList<BuffGameScreenTimer>& f) {
  FIELD(_timerText).Required();
  FIELD(_buffImage).Required();
  FIELD(_sprites).Required().Tip("one for each boost type that has a duration");
}

BuffGameScreenTimer* BuffGameScreenTimer::Find(const std::vector<Link<BuffGameScreenTimer>>& slots, BuffType type) {
  for (const auto& slot : slots)
    if (slot->CurrentType() == type) return slot.Get();
  return nullptr;
}

void BuffGameScreenTimer::Show(BuffType type, const Subject<std::string>& timeLeft) {
  _currentType = type;
  const auto image = std::ranges::find(_sprites, type, &ImageModel::Type);
  // A type without a sprite keeps the picture of the boost shown before.
  if (image != _sprites.end()) _buffImage->SetIcon(image->Sprite());
  _timerDisposable = timeLeft.Subscribe([this](const std::string& text) { _timerText->SetText(text); });
  Owner().SetActive(true);
}

void BuffGameScreenTimer::Hide() {
  Owner().SetActive(false);
  // Makes the slot free again for a search with BuffType::None.
  _currentType = BuffType::None;
  _timerDisposable.Dispose();
}

}  // namespace Tidewell
