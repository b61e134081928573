#include "engine/host/Application.h"

#include <random>

#include <SDL2/SDL.h>

#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace Engine {
namespace {
Application* current = nullptr;
}

Application& Application::Get() { return *current; }

Application::Application(const Settings& settings)
    : _settings(settings),
      _data(settings.DataFolder),
      _preferences(_data / "preferences.json"),
      _web(settings.Network, [] { return Time::UtcNow().ToUnixSeconds(); }),
      _before(std::exchange(current, this)) {
  if (!_data.Problem().empty()) Log::Error(_data.Problem());
}

Application::~Application() {
  _preferences.Save();
  current = _before;
}

void Application::SetFocus(bool hasFocus) {
  _hasWindowFocus = hasFocus;
  UpdateFocus();
}

void Application::SetCovered(bool isCovered) {
  _isCovered = isCovered;
  UpdateFocus();
}

void Application::UpdateFocus() {
  const bool hasFocus = _hasWindowFocus && !_isCovered;
  if (_hasFocus == hasFocus) return;
  _hasFocus = hasFocus;
  FocusChanged.Send(hasFocus);
  if (!hasFocus) _preferences.Save();
}

void Application::Pause(bool isPaused) {
  if (_isPaused == isPaused) return;
  _isPaused = isPaused;
  if (isPaused)
    _audio.PauseAll();
  else
    _audio.ResumeAll();
  PauseChanged.Send(isPaused);
}

std::string Application::DeviceIdentifier() {
  constexpr const char* Key = "device.identifier";
  if (!_preferences.Has(Key)) {
    std::random_device chance;
    std::string identifier;
    for (int i = 0; i < 32; ++i) identifier += "0123456789abcdef"[chance() % 16];
    _preferences.SetText(Key, identifier);
    _preferences.Save();
  }
  return _preferences.GetText(Key);
}

void Application::OpenAddress(const std::string& address) {
  _lastOpenedAddress = address;
  if (_settings.HasDevice)
    SDL_OpenURL(address.c_str());
  else
    Log::Info("Would open " + address);
}

void Application::CopyToClipboard(const std::string& text) {
  _clipboard = text;
  if (_settings.HasDevice) SDL_SetClipboardText(text.c_str());
}

void Application::Update(float seconds) {
  _web.Update(seconds);
  _audio.Update(seconds);
}

}  // namespace Engine
