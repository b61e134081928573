#pragma once
#include "framework/core/app/IBeginable.h"
#include "game/Game.h"

namespace Engine {
class ModelView;
}

namespace Zolt::Core {
class AnalyticsService;
class CommonProfile;
}  // namespace Zolt::Core

namespace Tidewell {

class GameConditionsController;
class OldPlayerProgressProfile;
struct PlayerExpLevelsConfig;
struct PlayerSkinsConfig;
struct PlayerSkinsSaveData;

struct IPlayerSkinsController {
  virtual ~IPlayerSkinsController() = default;

  virtual bool IsSkinUnlocked(const std::string& skinId) const = 0;
  virtual bool IsSkinEquipped(const std::string& skinId) const = 0;
  // Logs an error and changes nothing if the skin is unknown or unlocked already. `sourceType` goes to analytics.
  virtual void UnlockSkin(const std::string& skinId, const std::string& sourceType) = 0;
  // Logs an error and changes nothing if the skin is unknown, locked or equipped already.
  virtual void ActivateSkin(const std::string& skinId) = 0;
  // The index of the experience level whose reward is this skin, or -1.
  virtual int GetSkinLevelIndexUnlock(const std::string& skinId) const = 0;
};

struct IPlayerSkinsStateListener {
  virtual ~IPlayerSkinsStateListener() = default;

  // Set by each unlock; the list of skins clears it when it is shown. Saved.
  virtual Property<bool>& RxCanShowNotificationBubble() = 0;
  // Never returns to false.
  virtual const Property<bool>& RxCanShowSkinsButton() const = 0;
  virtual const Property<std::string>& RxActiveSkinId() const = 0;
  // A model name; empty if the configuration lacks the equipped skin.
  virtual std::string GetActiveSkinMesh() const = 0;
};

// Keeps the player's unlocked and equipped skins in the mall's save section. It never saves.
class PlayerSkinsController : public Object,
                              public IPlayerSkinsController,
                              public IPlayerSkinsStateListener,
                              public IInitializable,
                              public IBeginable,
                              public IDisposable {
 public:
  void Construct(PlayerSkinsConfig& config, CommonProfile& commonProfile, OldPlayerProgressProfile& progressProfile,
                 PlayerExpLevelsConfig& expLevelsConfig, GameConditionsController& conditionsController,
                 AnalyticsService& analyticsService);
  // Unlocks the two default skins and equips the first, if no skin was ever equipped.
  void Initialize() override;
  void Begin() override;
  void Dispose() override;

  bool IsSkinUnlocked(const std::string& skinId) const override;
  bool IsSkinEquipped(const std::string& skinId) const override;
  void UnlockSkin(const std::string& skinId, const std::string& sourceType) override;
  void ActivateSkin(const std::string& skinId) override;
  int GetSkinLevelIndexUnlock(const std::string& skinId) const override;

  Property<bool>& RxCanShowNotificationBubble() override;
  const Property<bool>& RxCanShowSkinsButton() const override { return _canShowSkinsButton; }
  const Property<std::string>& RxActiveSkinId() const override;
  std::string GetActiveSkinMesh() const override;

 private:
  bool TryUnlockSkin(const std::string& skinId);

  const PlayerSkinsConfig* _config = nullptr;
  const CommonProfile* _commonProfile = nullptr;
  PlayerSkinsSaveData* _saveData = nullptr;
  const PlayerExpLevelsConfig* _expLevelsConfig = nullptr;
  GameConditionsController* _conditionsController = nullptr;
  AnalyticsService* _analyticsService = nullptr;
  std::map<std::string, int> _levelIndexBySkinId;
  Property<bool> _canShowSkinsButton;
  Subscription _conditionDisposable;
};

// Gives the player character the model of the equipped skin, from its injection until it is destroyed. An equipped skin
// that the configuration lacks leaves the model as it is.
class PlayerCharacterSkinChanger : public Component {
 public:
  DECLARE_FIELDS(PlayerCharacterSkinChanger);

  void Construct(IPlayerSkinsStateListener& skinsStateListener) { Initialize(skinsStateListener); }
  void Initialize(IPlayerSkinsStateListener& skinsStateListener);
  void Dispose() { _activeSkinSubscription.Dispose(); }
  void Destroyed() override { Dispose(); }

 private:
  Link<ModelView> _skinnedMeshRenderer;
  Subscription _activeSkinSubscription;
};

}  // namespace Tidewell
