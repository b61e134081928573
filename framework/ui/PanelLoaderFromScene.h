#pragma once
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// Loader for a panel that already exists in the scene. The panel's object is inactive while it is hidden.
template <class TPanel>
class PanelLoaderFromScene : public PanelLoader<TPanel> {
 public:
  PanelLoaderFromScene(TPanel& panel, PanelOptions options)
      : PanelLoader<TPanel>(panel.Owner().Parent(), options), _instance(panel) {
    panel.Owner().SetActive(false);
  }

 protected:
  std::string GetLocationName() const override {
    return "(Scene) " + (_instance ? _instance->Owner().Name() : std::string("null"));
  }
  bool LoadSync() override { return static_cast<bool>(_instance); }
  Panel* Instantiate(Transform* parent) override {
    _originalRoot = _instance->Owner().Parent();
    _instance->Owner().SetParent(parent, false);
    return _instance.Get();
  }
  void Destroy(Panel& panel) override { panel.Owner().SetActive(false); }
  void Unload() override {
    if (_instance) _instance->Owner().SetParent(_originalRoot.Get(), false);
  }

 private:
  Weak<TPanel> _instance;
  Weak<Transform> _originalRoot;
};

}  // namespace Zolt::Core
