#include "framework/services/support/local/LocalSupportSdk.h"

#include "engine/ui/widgets/Label.h"

namespace Zolt::Core {

void SupportPopup::DescribeFields(FieldList<SupportPopup>& f) {
  f.Base<MessagePopup>();
  FIELD(_userId).Required();
  FIELD(_userIdFormat).Tip("{0}: the user id");
}

void SupportPopup::SetUserId(std::string id) {
  std::erase(id, '<');  // the id comes from a save file and must not inject rich-text tags
  _userId->SetText(_userIdFormat, id);
}

Task<> LocalSupportSdk::ShowPopup() {
  if (_popupLoader->GetPanel() || _popupLoader->State().Get() == PanelLoaderState::Loading) co_return;
  const Ref<SupportPopup> popup = co_await _popupLoader->LoadPanel();
  popup->SetUserId(_user["userId"]);
  popup->Show();
}

}  // namespace Zolt::Core
