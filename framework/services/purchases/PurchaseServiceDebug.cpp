// PurchaseService: the page of the debug menu, and the lock screen of the purchase reset.
#include "engine/gui/Gui.h"
#include "engine/gui/GuiFontSize.h"
#include "engine/host/Application.h"
#include "engine/ui/Screen.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/services/purchases/ResetPurchasesLocker.h"

namespace Zolt::Core {

using Utilities::GUITools;

DebugEntryResult PurchaseService::Draw(Prefs&) {
  if (_commonProfile->ResetPurchasesInProgress) return DebugEntryResult::Nothing;
  GUITools::DrawIntField("Purchases Counter", _commonProfile->PurchasesCounter);
  {
    const auto section = GUITools::BeginSectionScope("Bought NonConsumables:");
    for (const std::string& id : _commonProfile->BoughtNonConsumables) Gui::Label(id);
  }
  if (!Gui::Button("Reset Purchases")) return DebugEntryResult::Nothing;
  _commonProfile->ResetPurchasesInProgress = true;
  _commonProfile->Save();
  return DebugEntryResult::Quit;
}

Task<> PurchaseService::ResetPurchasesLocker::InitializeAsync() {
  while (IsResetInProgress(*_profile)) co_await Frames(50);
}

void PurchaseService::ResetPurchasesLocker::GuiRender() {
  if (!IsResetInProgress(*_profile)) return;
  constexpr int Width = 380;
  const Rect area = GUITools::FitToScreen(Width);
  Gui::BeginArea("ResetPurchasesLocker", area, 1);
  {
    const auto section = GUITools::BeginSectionScope();
    {
      const GuiFontSize size(static_cast<int>(Screen::SafeArea().w * 4 / 100));
      Gui::ColoredLabel("Quit game\nthen CLEAR CACHE\nThis will reset purchases", Color(1, 0, 1, 1));
    }
    Gui::Label(" ");
  }
  if (Gui::Button("QUIT", 0, area.Size().y / 10)) Application::Get().Quit();
  Gui::EndArea();
}

}  // namespace Zolt::Core
