/*
 * Runs the graphic's alpha from 0 to 1 in a sequence built anew on each enabling, which waits
 * `blinkInterval` first and is killed on disabling.
 */
#include "game/ui/animation/GraphicBlinker.h"

#include "engine/ui/Graphic.h"

namespace Tidewell {

void GraphicBlinker::DescribeFields(FieldList<GraphicBlinker>& f) {
  FIELD(graphic);
  FIELD(blinkDuration).Range(0.01, 60).Tip("seconds of one fade");
  FIELD(blinkInterval).Range(0, 60).Tip("seconds before the first fade, and after each fade in");
}

void GraphicBlinker::Enabled() {
  graphic->SetAlpha(0);
  sequence = Sequence(*this);
  sequence.Append(Tween::Value<float>(*this, 0, 1, blinkDuration, [this](float alpha) { graphic->SetAlpha(alpha); }))
      .AppendInterval(blinkInterval)
      .SetDelay(blinkInterval)
      .SetYoyo();
}

void GraphicBlinker::Disabled() {
  sequence.Kill();
  // The fade may be stopped at any alpha, so the graphic is left fully opaque.
  if (graphic) graphic->SetAlpha(1);
}

}  // namespace Tidewell
