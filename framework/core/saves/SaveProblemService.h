#pragma once
#include "framework/core/saves/ProfileService.h"
#include "framework/ui/PanelLoader.h"
#include "framework/ui/Popup.h"

namespace Zolt::Core {

// Tells the player, each once in a run, that a part of his saved game is damaged and that his progress isn't saved.
class SaveProblemService : public Service {
 public:
  std::vector<RequireService> Requirements() const override { return {RequireService::Of<ProfileService>()}; }
  void Construct(ProfileService& profileService, IModuleHistory& moduleHistory,
                 Named<"SAVE_UNREADABLE_ID", PanelLoader<Popup>> unreadablePopup,
                 Named<"SAVE_FAILED_ID", PanelLoader<Popup>> failedPopup);

 protected:
  Task<> InitializeAsync() override;

 private:
  // `problem` belongs to ProfileService.
  Task<> TellOnce(const Property<bool>* problem, Ref<PanelLoader<Popup>> loader);

  ProfileService* _profileService = nullptr;
  IModuleHistory* _moduleHistory = nullptr;
  PanelLoader<Popup>* _unreadablePopup = nullptr;
  PanelLoader<Popup>* _failedPopup = nullptr;
  Property<bool> _isPlaying;
};

}  // namespace Zolt::Core
