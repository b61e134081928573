/*
 * Backs a panel loader with a template found by address. LoadSync puts the template in
 * _originalAsset, where Instantiate needs it, and LoadAsync preloads the address before taking the
 * same path. _gameObject remembers the newest instance, so that Dispose can destroy it at once
 * after the base class has let go of it.
 */
#pragma once
#include "engine/world/Template.h"
#include "engine/world/TemplatePreload.h"
#include "framework/ui/PanelLoader.h"

namespace Zolt::Core {

// Instantiates the panel from a template for each show and destroys it after the hide.
template <class TPanel>
class PanelLoaderFromAddressedAssets : public PanelLoader<TPanel> {
 public:
  PanelLoaderFromAddressedAssets(TemplateRef<TPanel> assetReference, BasePanelLoader::PanelParent parent,
                                 PanelOptions options)
      : PanelLoader<TPanel>(std::move(parent), options), _assetReference(std::move(assetReference)) {}

  void Dispose() override {
    BasePanelLoader::Dispose();
    // A deferred destroy would run after the panel's task scope has closed.
    if (_gameObject) _gameObject->DestroyNow();
  }

 protected:
  std::string GetLocationName() const override { return "(Asset) " + _assetReference.Address(); }
  bool LoadSync() override { return (_originalAsset = _assetReference.Get()) != nullptr; }
  Task<bool> LoadAsync() override {
    co_await PreloadTemplate({}, _assetReference.Address());
    co_return LoadSync();
  }
  Panel* Instantiate(Transform* parent) override {
    auto object = _originalAsset->Instantiate(this->GetContainer(), parent, {}, false, &this->GetPanelScope());
    _gameObject = object;
    if (auto* panel = object->template Get<TPanel>()) return panel;
    // Without the component the base class gets null and never learns of the object, so it has to
    // be destroyed here.
    object->Destroy();
    return nullptr;
  }
  void Destroy(Panel& panel) override { panel.Owner().Destroy(); }
  void Unload() override {
    // The exchange makes a second call without a load in between do nothing.
    if (const Template* asset = std::exchange(_originalAsset, nullptr)) asset->Unload();
  }

 private:
  TemplateRef<TPanel> _assetReference;
  const Template* _originalAsset = nullptr;
  Weak<Transform> _gameObject;
};

}  // namespace Zolt::Core
