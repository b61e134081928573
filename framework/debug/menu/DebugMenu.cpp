/*
 * Uses the background object as the menu's open state: Open and Close switch it, and GuiRender
 * draws only while it blocks pointers. Debug entries come from the injected list and from one list
 * per loaded module, and are merged and sorted anew in every pass. An entry's Draw returns a
 * result, which DrawDebugEntries turns into closing, restarting or quitting. Construct has to run
 * before Initialize, which subscribes through the stored pointers and leaves the menu closed.
 */
#include "framework/debug/menu/DebugMenu.h"

#include "engine/host/Application.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/app/Service.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/debug/editors/GUITools.h"
#include "framework/debug/menu/LogConsole.h"
#include "framework/services/ads/IAdsMediator.h"
#include "framework/services/sdk/UserInfo.h"

namespace Zolt::Core {
namespace {

using Utilities::GUITools;

// A toggle knows two values, so TemporaryMuted draws nothing; otherwise the assignment, made in
// every pass, would overwrite it with Muted or Enabled.
void DrawMuteToggle(Property<AudioState>& state, std::string_view text) {
  if (state.Get() == AudioState::TemporaryMuted) return;
  state = Gui::Toggle(state.Get() == AudioState::Muted, text) ? AudioState::Muted : AudioState::Enabled;
}

}  // namespace

// The menu stores plain pointers and owns none of these objects. Only reloader and console may be
// null, and they are checked before use.
void DebugMenu::Construct(All<Service> services, All<IDebugEntry> debugEntries, UserInfo& userInfo,
                          CommonProfile& profile, IModuleHistory& moduleHistory, IAdsMediator& adsMediator,
                          Named<"DEBUG_BACKGROUND", CanvasGroup> background, IAppReloader* reloader,
                          LogConsole* console) {
  _services = std::move(services);
  _debugEntries = std::move(debugEntries);
  _userInfo = &userInfo;
  _profile = &profile;
  _moduleHistory = &moduleHistory;
  _adsMediator = &adsMediator;
  _background = &background.Get();
  _reloader = reloader;
  _console = console;
}

void DebugMenu::Initialize() {
  _subscriptions += _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { AddEntries(*module); });
  _subscriptions += _moduleHistory->OnModuleUnloaded().Subscribe([this](Container* module) { RemoveEntries(*module); });
  _showWeights = _prefs.GetBool("ShowWeights");
  _subscriptions += _profile->LogsWidgetEnabled.Subscribe([this](bool isEnabled) {
    if (_console) _console->SetPopupEnabled(isEnabled);
  });
  _logReceiver.emplace([this](LogLevel level, const std::string&) { LogsHandler(level); });
  // Puts the background into the closed state whatever state it was in before.
  Close();
}

void DebugMenu::Dispose() {
  // If the menu is disposed of while open, this ends its hold on the banner, as Close would have
  // done.
  _bannerDisposable.Dispose();
  _logReceiver.reset();
  _subscriptions.Dispose();
}

void DebugMenu::Open() {
  // The hold on the banner lasts as long as this subscription, which Close or Dispose ends.
  _bannerDisposable = _adsMediator->TemporaryDisableBanner();
  _background->Owner().SetActive(true);
  _background->SetAlpha(1);
  _background->SetBlocksPointers(true);
}

void DebugMenu::Close() {
  _bannerDisposable.Dispose();
  _background->SetAlpha(0);
  _background->SetBlocksPointers(false);
  _background->Owner().SetActive(false);
}

void DebugMenu::ReloadApp() {
  if (_reloader) return _reloader->ReloadApp();
  Application::Get().Restart();
}

bool DebugMenu::DetectShakeEnabled() {
  return Application::Get().GetPreferences().GetInt(KeyDetectShakeEnabled, 1) != 0;
}

void DebugMenu::SetDetectShakeEnabled(bool isEnabled) {
  // Writing only a difference keeps an unset preference unset: without a stored value the getter
  // returns true, so passing true stores nothing.
  if (isEnabled != DetectShakeEnabled()) Application::Get().GetPreferences().SetInt(KeyDetectShakeEnabled, isEnabled);
}

// The container's address is the key under which RemoveEntries later finds the list. The entries
// are collected once, when the module is loaded.
void DebugMenu::AddEntries(Container& container) { _moduleEntries.Set(&container, container.GetAll<IDebugEntry>()); }
void DebugMenu::RemoveEntries(Container& container) { _moduleEntries.Remove(&container); }

void DebugMenu::LogsHandler(LogLevel level) {
  // Warnings do not bring up the popup; they only add to its count.
  if (_console && (level == LogLevel::Error || level == LogLevel::Exception)) _console->SetPopupEnabled(true);
}

void DebugMenu::GuiRender() {
  constexpr float BottomBarHeight = 35, Margin = 4;
  if (!_background->BlocksPointers()) return;
  Rect = GUITools::FitToScreen(Width);
  Gui::BeginArea("Debug menu", Rect, 1);
  // The scroll view leaves 35 + 4 = 39 units for the bottom bar, so a Rect 800 high gives a view
  // of 761. The position goes through the preferences in both directions, so it outlasts closing
  // the menu.
  SetScrollPosition(Gui::BeginScrollView(ScrollPosition(), Rect.Height - BottomBarHeight - Margin));
  DrawGeneralTab();
  DrawInitializationTab();
  DrawDebugEntries();
  Gui::EndScrollView();
  DrawBottomBar();
  Gui::EndArea();
}

void DebugMenu::DrawGeneralTab() {
  const auto section = GUITools::BeginSectionScope("General");
  {
    Gui::Row row;
    Gui::Label("User ID");
    if (Gui::Button("Copy", 80)) Application::Get().CopyToClipboard(_userInfo->Id());
  }
  {
    const auto box = GUITools::BeginSectionScope();
    Gui::Label(_userInfo->Id());
  }
  GUITools::DrawField("Country Code:", _userInfo->CountryCode().Get());
  GUITools::DrawField("Session:", std::to_string(_profile->Session.Get()));
  {
    Gui::Row row;
    Gui::Label("Gdpr: ", GUITools::LabelSize);
    Gui::TextArea(EnumName(_profile->Gdpr.Get()));
    if (Gui::Button("Reset", 85)) _profile->Gdpr = GdprState::NotAsked;
  }
  GUITools::DrawField("Att: ", EnumName(_profile->Att.Get()));
  _profile->SkipAds = GUITools::DrawField("Successfully Skip Ads", _profile->SkipAds.Get());
  DrawMuteToggle(_profile->Music, "Music muted");
  DrawMuteToggle(_profile->Sounds, "Sounds muted");
}

void DebugMenu::DrawInitializationTab() {
  // The section disappears once every service is ready, and it is also left out when there are no
  // services.
  if (std::ranges::all_of(_services, [](const Service* service) { return IsReady(service->State()); })) return;
  const auto section = GUITools::BeginSectionScope("Initialization");
  for (const Service* service : _services) {
    Gui::Row row;
    Gui::Label(TypeName(typeid(*service)) + ":", GUITools::LabelSize);
    Gui::Label(EnumName(service->State()));
  }
}

// An entry found in several lists is kept once, at its first place. Module lists are appended
// before the framework's, and the stable sort keeps that order for equal weights: a module entry
// of weight 5 and framework entries of weights 5 and 1 come out as 1, module 5, framework 5.
std::vector<IDebugEntry*> DebugMenu::SortedEntries() const {
  std::vector<IDebugEntry*> entries;
  const auto append = [&](const std::vector<IDebugEntry*>& list) {
    for (IDebugEntry* entry : list)
      if (std::ranges::find(entries, entry) == entries.end()) entries.push_back(entry);
  };
  for (const auto& [container, list] : _moduleEntries) append(list);
  append(_debugEntries);
  std::ranges::stable_sort(entries, {}, &IDebugEntry::SortingWeight);
  return entries;
}

void DebugMenu::DrawDebugEntries() {
  for (IDebugEntry* entry : SortedEntries()) {
    switch (DrawEntry(*entry)) {
      case DebugEntryResult::Nothing: break;
      // Returning skips the remaining entries, while GuiRender still ends the scroll view and
      // draws the bottom bar. Restart and Quit leave only the switch, so later entries are still
      // drawn in this pass.
      case DebugEntryResult::Close: return Close();
      case DebugEntryResult::Restart: ReloadApp(); break;
      case DebugEntryResult::Quit: Application::Get().Quit(); break;
    }
  }
}

DebugEntryResult DebugMenu::DrawEntry(IDebugEntry& entry) {
  // A foldable entry gets a section without a header, because its foldout already shows the title.
  const auto section = GUITools::BeginSectionScope(entry.Foldable() ? "" : entry.Name());
  if (entry.Foldable()) {
    const std::string title = _showWeights ? Format("{0} ({1})", entry.Name(), entry.SortingWeight()) : entry.Name();
    // A false result means that the content is hidden: Draw is not called, and the entry can
    // request nothing.
    if (!GUITools::IsFolded(title, _prefs)) return DebugEntryResult::Nothing;
  }
  return entry.Draw(_prefs);
}

void DebugMenu::DrawBottomBar() {
  Gui::Row row(372);
  if (Gui::Button("Close", 0, 25)) Close();
  if (Gui::Button("Restart", 0, 25)) ReloadApp();
  _showWeights = Gui::Toggle(_showWeights, "Wights", 65, GUITools::ButtonStyle);
  _prefs.SetBool("ShowWeights", _showWeights);
}

}  // namespace Zolt::Core
