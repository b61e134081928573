#pragma once
#include "game/Game.h"

namespace Zolt::Core {
class CommonProfile;
class ProfileService;
struct IModuleHistory;
}  // namespace Zolt::Core

namespace Tidewell {

class CurrencyStorage;

// Exposes the player's object, the balances and "finish module" to input scripts through ScriptHooks.
class GameScriptHooks : public Object, public IInitializable, public IDisposable {
 public:
  void Construct(IModuleHistory& moduleHistory, CurrencyStorage& currencyStorage, CommonProfile& commonProfile,
                 ProfileService& profileService);
  void Initialize() override;
  void Dispose() override;

 private:
  SceneObject* FindPlayer() const;
  bool FinishModule(const std::string& result) const;

  IModuleHistory* _moduleHistory = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  CommonProfile* _commonProfile = nullptr;
  ProfileService* _profileService = nullptr;
  Container* _module = nullptr;
  Subscriptions _modules;
};

}  // namespace Tidewell
