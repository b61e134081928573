/*
 * Gives the application object a way to play modules one after another. A derived class implements
 * StartGame() and awaits PlayModule(), which makes the token, the lifetime and the installer for
 * the given types. The work that doesn't depend on those types is in PlayModuleInternal(), so it
 * is written once and not per template instance. The caller gets the token back after the scene
 * has been unloaded.
 */
#pragma once
#include <string>

#include "engine/view/Camera.h"
#include "engine/world/SceneContext.h"
#include "framework/core/app/ModuleHistory.h"
#include "framework/core/app/ModuleToken.h"
#include "framework/ui/system/SystemView.h"

namespace Zolt::Core {

// Base of the application object. After start-up it runs the game's modules (scenes with own containers) in turn.
class BaseApp : public Component {
 public:
  // Ids of container bindings.
  static constexpr const char* STATIC_SPLASH = "STATIC_SPLASH";
  static constexpr const char* APP_SPLASH = "APP_SPLASH";
  static constexpr const char* CONSENT_BACKGROUND_ID = "CONSENT_BACKGROUND_ID";
  static constexpr const char* LOADING = "LOADING";
  static constexpr const char* SPIN_ID = "SPIN_ID";
  static constexpr const char* DEBUG_BACKGROUND = "DEBUG_BACKGROUND";
  static constexpr const char* SYSTEM_CAMERA_ID = "SYSTEM_CAMERA_ID";
  static constexpr const char* SYSTEM_UI_CANVAS_ID = "SYSTEM_UI_CANVAS_ID";
  static constexpr const char* SYSTEM_UI_GRAPHIC_RAYCASTER_ID = "SYSTEM_UI_GRAPHIC_RAYCASTER_ID";
  static constexpr const char* GAME_POPUPS_ROOT_ID = "GAME_POPUPS_ROOT_ID";
  static constexpr const char* SYSTEM_POPUPS_ROOT_ID = "SYSTEM_POPUPS_ROOT_ID";
  static constexpr const char* OVERLAY_POPUPS_ROOT_ID = "OVERLAY_POPUPS_ROOT_ID";
  static constexpr const char* PURCHASE_FAILED_ID = "PURCHASE_FAILED_ID";
  static constexpr const char* SUCCESSFUL_RESTORE_ID = "SUCCESSFUL_RESTORE_ID";
  static constexpr const char* NOTHING_RESTORE_ID = "NOTHING_RESTORE_ID";
  static constexpr const char* SAVE_FAILED_ID = "SAVE_FAILED_ID";
  static constexpr const char* SAVE_UNREADABLE_ID = "SAVE_UNREADABLE_ID";

  // The name in Named<> is a literal that has to match SYSTEM_CAMERA_ID above. The three pointers
  // are null until this has been called, and PlayModule() needs them.
  void Construct(ModuleHistory& moduleHistory, SystemView& systemView, Named<"SYSTEM_CAMERA_ID", Camera> systemCamera) {
    _moduleHistory = &moduleHistory;
    _systemView = &systemView;
    _systemCamera = systemCamera.Pointer;
  }

  // Called by Bootstrapper once the loads of the services have been awaited.
  virtual void StartGame() = 0;

 protected:
  // Loads the scene, runs it until its token is finished, and unloads it. Returns the token, which holds the result.
  template <class TModuleToken, class TModuleArguments>
  Task<Ref<TModuleToken>> PlayModule(std::string scene, TModuleArguments arguments) {
    auto token = New<TModuleToken>();
    CancellationSource lifetime;
    // Takes the lifetime's token before the source is moved away in the next call. The module sees
    // the token, while PlayModuleInternal() holds the source and cancels it.
    Ref<IInstaller> installer =
        New<ModuleInstaller<TModuleToken, TModuleArguments>>(token, lifetime.Token(), std::move(arguments));
    // The token is copied, not moved, because it is returned below.
    co_await PlayModuleInternal(std::move(scene), token, std::move(lifetime), std::move(installer));
    co_return token;
  }
  template <class TModuleToken>
  Task<Ref<TModuleToken>> PlayModule(std::string scene) {
    // For modules without arguments: Unit stands in as the argument type.
    return PlayModule<TModuleToken>(std::move(scene), Unit());
  }

  ModuleHistory* _moduleHistory = nullptr;
  Camera* _systemCamera = nullptr;
  SystemView* _systemView = nullptr;

 private:
  // Takes its parameters by value, so that the coroutine keeps them across its suspensions.
  Task<> PlayModuleInternal(std::string scene, Ref<ModuleToken> token, CancellationSource lifetime,
                            Ref<IInstaller> installer);
  Camera& BuildCamerasStack(Scene& moduleScene);
  Camera& DestroyCamerasStack(Scene& baseScene, Scene& moduleScene);
};

}  // namespace Zolt::Core
