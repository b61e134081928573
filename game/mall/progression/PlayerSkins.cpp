/*
 * Keeps the skins that the player owns and wears, and gives the character the matching model.
 * Initialize maps skins to the levels that award them and sets up a fresh save, while Begin
 * controls when the skins button may appear. Unlocking and activating check a skin before they
 * change the shared save data. The active skin id in that data links the two classes: the skin
 * changer subscribes to it and asks the controller for the mesh.
 */
#include "game/mall/progression/PlayerSkins.h"

#include "engine/motion/ModelView.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/services/analytics/AnalyticsService.h"
#include "game/conditions/GameConditionsController.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/util/WhenTrue.h"
#include "game/mall/config/PlayerExpLevelsConfig.h"
#include "game/mall/config/PlayerSkinsConfig.h"
#include "game/mall/saves/OldPlayerProgressProfile.h"

namespace Tidewell {

void PlayerSkinsController::Construct(PlayerSkinsConfig& config, CommonProfile& commonProfile,
                                      OldPlayerProgressProfile& progressProfile, PlayerExpLevelsConfig& expLevelsConfig,
                                      GameConditionsController& conditionsController,
                                      AnalyticsService& analyticsService) {
  _config = &config;
  _commonProfile = &commonProfile;
  _saveData = &progressProfile.PlayerSkinsData;
  _expLevelsConfig = &expLevelsConfig;
  _conditionsController = &conditionsController;
  _analyticsService = &analyticsService;
}

void PlayerSkinsController::Initialize() {
  for (int index = 0; const PlayerExpLevelInfo& level : _expLevelsConfig->ExpLevelsInfo) {
    // Other reward types give null and are skipped, but index still counts their levels. emplace
    // keeps the first entry, so a skin awarded at indices 2 and 6 maps to 2.
    if (const auto* reward = dynamic_cast<const SkinExpLevelRewardInfo*>(&level.GetRewardInfo()))
      _levelIndexBySkinId.emplace(reward->SkinId, index);
    ++index;
  }
  // An equipped skin shows that the save was set up before. The map above is not saved, so it has
  // to be filled before this return.
  if (!_saveData->ActiveSkin.Get().empty()) return;
  TryUnlockSkin(_config->DefaultAlternativeSkinId);
  // Must come before ActivateSkin, which refuses a locked skin. Calling TryUnlockSkin directly
  // keeps the default skins out of the analytics events.
  TryUnlockSkin(_config->DefaultSkinId);
  ActivateSkin(_config->DefaultSkinId);
}

void PlayerSkinsController::Begin() {
  const auto* condition = _config->ShowSkinsCondition.get();
  // Without a configured condition the button is allowed at once.
  if (!condition) return _canShowSkinsButton.Set(true);
  _conditionDisposable =
      WhenTrue(_conditionsController->ObserveCondition(*condition), [this] { _canShowSkinsButton = true; });
}

void PlayerSkinsController::Dispose() {
  _canShowSkinsButton.Dispose();
  _conditionDisposable.Dispose();
}

bool PlayerSkinsController::IsSkinUnlocked(const std::string& skinId) const {
  return _saveData->UnlockedSkins.Contains(skinId);
}

bool PlayerSkinsController::IsSkinEquipped(const std::string& skinId) const {
  return _saveData->ActiveSkin.Get() == skinId;
}

bool PlayerSkinsController::TryUnlockSkin(const std::string& skinId) {
  if (IsSkinUnlocked(skinId)) {
    Log::Error("PlayerSkinsController: skin with id " + skinId + " already unlocked!");
    return false;
  }
  // Only ids that the configuration knows are added to the save.
  if (!_config->TryGetSkinInfo(skinId)) return false;
  _saveData->UnlockedSkins.Add(skinId);
  _saveData->CanShowNotificationBubble = true;
  return true;
}

void PlayerSkinsController::UnlockSkin(const std::string& skinId, const std::string& sourceType) {
  // The event is tied to a real addition, so a skin that is awarded twice is reported once.
  if (TryUnlockSkin(skinId))
    _analyticsService->LogEvent(SkinAddEvent(sourceType, skinId, _commonProfile->LevelNumber()));
}

void PlayerSkinsController::ActivateSkin(const std::string& skinId) {
  if (IsSkinEquipped(skinId)) return Log::Error("PlayerSkinsController: skin with id " + skinId + " already active!");
  if (!IsSkinUnlocked(skinId)) return Log::Error("PlayerSkinsController: cannot activate not unlocked skin!");
  if (!_config->TryGetSkinInfo(skinId)) return;
  // Copied before the assignment, because the event needs the old id. It is empty when the first
  // skin is equipped, and then no event is sent.
  const std::string previous = _saveData->ActiveSkin.Get();
  _saveData->ActiveSkin = skinId;
  if (!previous.empty()) _analyticsService->LogEvent(SkinChangeEvent(previous, skinId, _commonProfile->LevelNumber()));
}

int PlayerSkinsController::GetSkinLevelIndexUnlock(const std::string& skinId) const {
  const auto found = _levelIndexBySkinId.find(skinId);
  return found == _levelIndexBySkinId.end() ? -1 : found->second;
}

Property<bool>& PlayerSkinsController::RxCanShowNotificationBubble() { return _saveData->CanShowNotificationBubble; }

const Property<std::string>& PlayerSkinsController::RxActiveSkinId() const { return _saveData->ActiveSkin; }

std::string PlayerSkinsController::GetActiveSkinMesh() const {
  // The saved id may name a skin that the configuration does not have, so the result has to be
  // checked.
  const PlayerSkinInfo* skin = _config->TryGetSkinInfo(_saveData->ActiveSkin);
  return skin ? skin->SkinMesh : std::string();
}

void PlayerCharacterSkinChanger::DescribeFields(FieldList<PlayerCharacterSkinChanger>& f) {
  FIELD(_skinnedMeshRenderer).Required();
}

void PlayerCharacterSkinChanger::Initialize(IPlayerSkinsStateListener& skinsStateListener) {
  _activeSkinSubscription =
      skinsStateListener.RxActiveSkinId().Subscribe([this, &skinsStateListener](const std::string&) {
        const std::string mesh = skinsStateListener.GetActiveSkinMesh();
        if (!mesh.empty()) _skinnedMeshRenderer->SetModel(mesh);
      });
}

}  // namespace Tidewell
