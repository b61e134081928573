#include "framework/services/sdk/PlatformWindow.h"

#include "engine/host/Application.h"
#include "engine/input/EventSystem.h"
#include "engine/world/Scene.h"
#include "engine/world/Template.h"
#include "framework/core/app/BaseApp.h"

namespace Zolt::Core {
namespace {

// Holds the input and the time scale. Overlapping windows share one, so they may close in any order.
class Takeover : public Object {
 public:
  static Ref<Takeover> Acquire() {
    static Weak<Takeover> current;
    const Ref<Takeover> takeover = current ? Ref<Takeover>(current.Get()) : New<Takeover>();
    current = takeover;
    return takeover;
  }
  Takeover() { Time::SetScale(0); }
  ~Takeover() override { Time::SetScale(_timeScale); }

 private:
  const float _timeScale = Time::Scale();
  const Ref<EventSystem> _events = New<EventSystem>();  // the newest event system is the current one
};

}  // namespace

SceneObject& PlatformWindow::Instantiate(Container& container, const std::string& address) {
  const Template* source = Template::Find(address);
  if (!source) throw std::runtime_error("The template " + address + " is missing");
  Scene* scene = container.Get<RectTransform>(BaseApp::OVERLAY_POPUPS_ROOT_ID).Owner().GetScene();
  constexpr const char* ParentName = "PlatformWindows";
  SceneObject* parent = scene->Find(ParentName);
  return *source->Instantiate(container, parent ? parent : scene->Create(ParentName).Get());
}

void PlatformWindow::Initialize() {
  Popup::Initialize();
  _takeover = Takeover::Acquire();
  Application::Get().SetCovered(true);
}

// The game gets its focus back before the base class hands out the result, which is the order on a phone.
void PlatformWindow::DeInitialize() {
  const bool isLastWindow = _takeover && _takeover->ReferenceCount() == 1;
  _takeover = nullptr;
  if (isLastWindow) Application::Get().SetCovered(false);
  Popup::DeInitialize();
  Owner().Destroy();
}

void PlatformWindow::Destroyed() {
  _takeover = nullptr;
  Popup::Destroyed();
}

}  // namespace Zolt::Core
