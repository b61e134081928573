/*
 * Connects input scripts to the running game by filling the shared ScriptHooks with functions that
 * call back into this object. The module history keeps `_module` pointing at the loaded module,
 * and both the player lookup and the finish command go through it. Balances, save state and farm
 * number come from services that are independent of the module.
 */
#include "game/app/GameScriptHooks.h"

#include "engine/host/Application.h"
#include "engine/host/Script.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/saves/CommonProfile.h"
#include "framework/core/saves/ProfileService.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/characters/player/PlayerCharacter.h"
#include "game/economy/currency/CurrencyStorage.h"
#include "game/foundation/session/FarmFinisher.h"
#include "game/foundation/session/GameModules.h"

namespace Tidewell {

void GameScriptHooks::Construct(IModuleHistory& moduleHistory, CurrencyStorage& currencyStorage,
                                CommonProfile& commonProfile, ProfileService& profileService) {
  _profileService = &profileService;
  _moduleHistory = &moduleHistory;
  _currencyStorage = &currencyStorage;
  _commonProfile = &commonProfile;
}

void GameScriptHooks::Initialize() {
  _modules += _moduleHistory->OnModuleLoaded().Subscribe([this](Container* module) { _module = module; });
  // Between modules the pointer is null, so FindPlayer() returns null and FinishModule() returns
  // false.
  _modules += _moduleHistory->OnModuleUnloaded().Subscribe([this] { _module = nullptr; });

  ScriptHooks& hooks = ScriptHooks::Get();
  hooks.Player = [this] { return FindPlayer(); };
  hooks.FinishModule = [this](const std::string& result) { return FinishModule(result); };
  // Builds a reader for one currency. The type is copied into it, and the balance is fetched at
  // each call, so scripts see the current amount.
  const auto balance = [this](ConsumableCurrencyTypes type) {
    return [this, type] { return std::to_string(_currencyStorage->GetCurrencyValue(type)); };
  };
  hooks.Values["money"] = balance(ConsumableCurrencyTypes::Money);
  hooks.Values["crystals"] = balance(ConsumableCurrencyTypes::Crystals);
  hooks.Values["saved"] = [this] {
    const bool isLost = _profileService->HasLastSaveFailed() || Application::Get().IsProgressLost();
    return isLost ? "no" : "yes";
  };
  hooks.Values["farm"] = [this] { return std::to_string(_commonProfile->LevelNumber()); };
}

void GameScriptHooks::Dispose() {
  _modules.Clear();
  // The hooks capture `this`, so they must not outlive the object.
  ScriptHooks::Get() = {};
}

// Returns null when there is no module, when the module has no player provider, or when the
// provider has no player yet.
SceneObject* GameScriptHooks::FindPlayer() const {
  auto* players = _module ? _module->TryGet<ILazyPlayerInstanceProvider>() : nullptr;
  PlayerCharacter* player = players ? players->PlayerInstance() : nullptr;
  return player ? &player->Owner() : nullptr;
}

// Returns true only if the loaded module accepts the result. A farm takes "GoToMap" or
// "GoToNextFarm", a map takes only "GoToMall", and any other pairing changes nothing.
bool GameScriptHooks::FinishModule(const std::string& result) const {
  if (!_module) return false;
  if (auto* farm = _module->TryGet<GameplayToken>()) {
    if (result == EnumName(GameplayResult::GoToMap))
      farm->Finish(GameplayResult::GoToMap);
    else if (result == EnumName(GameplayResult::GoToNextFarm))
      _module->Get<FarmFinisher>().GoToNextFarm();
    else
      return false;
    return true;
  }
  auto* map = _module->TryGet<MapToken>();
  if (!map || result != EnumName(MapResult::GoToMall)) return false;
  map->Finish(MapResult::GoToMall);
  return true;
}

}  // namespace Tidewell
