/*
 * Places a message bubble above a goal's row and hides it at the next touch. ShowMessage arms a
 * flag that Update uses to let the opening touch pass.
 */
#include "game/goals/showme/ShowMeMessageView.h"

#include "engine/input/Input.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/widgets/Label.h"

namespace Tidewell {

void ShowMeMessageView::DescribeFields(FieldList<ShowMeMessageView>& f) {
  FIELD(_showMeMessageRoot).Required();
  FIELD(_messageParentRoot).Required().Tip("the parent of _messageTransform");
  FIELD(_messageTransform).Required().Tip("with its pivot in the middle");
  FIELD(_messsageLabel).Required();
  FIELD(_messageFormat).Tip("{0}: the message");
  FIELD(_offsetY).Range(-1000, 1000).Tip("gap between the row and the bubble");
}

void ShowMeMessageView::ShowMessage(const std::string& message, const RectTransform& item) {
  if (message.empty()) return;
  _showMeMessageRoot->SetActive(true);
  _messsageLabel->SetText(_messageFormat, message);
  // The new text can change the bubble's size, so the layout must be rebuilt before Height() is
  // read below.
  Layout::RebuildNow(*_messageTransform);
  _messageTransform->Owner().SetLocalPosition(_messageParentRoot->ToLocal(item.WorldCenter()));
  // Distance between the two centres: a row 100 high, a bubble 60 high and a gap of 10 give 50 +
  // 30 + 10 = 90.
  const float rise = item.Height() / 2 + _messageTransform->Height() / 2 + _offsetY;
  _messageTransform->SetAnchoredPosition(_messageTransform->AnchoredPosition() + glm::vec2(0, rise));
  _isOpeningTouchOver = false;
}

void ShowMeMessageView::Update() {
  // The first Update after ShowMessage gets false from the exchange and only sets the flag; from
  // the second one on, a touch hides the bubble.
  if (std::exchange(_isOpeningTouchOver, true) && Input::TouchCount() > 0) _showMeMessageRoot->SetActive(false);
}

}  // namespace Tidewell
