/*
 * Answers requests for an upgrade's view data from the shared configuration, adding nothing of its
 * own.
 */
#pragma once
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/farm/upgrades/IGalleryUpgradeElementViewProvider.h"

namespace Tidewell {

class DefaultGalleryUpgradeElementViewProvider : public Object, public IGalleryUpgradeElementViewProvider {
 public:
  void Construct(GalleryUpgradeTypeViewsConfig& viewsConfig) { _viewsConfig = &viewsConfig; }
  const GalleryUpgradeTypeViewData* GetViewDataFor(GalleryUpgradeType type) const override {
    return _viewsConfig->GetViewDataFor(type);
  }

 private:
  // Not owned. Construct must run before the first lookup, which uses the pointer without a test.
  GalleryUpgradeTypeViewsConfig* _viewsConfig = nullptr;
};

}  // namespace Tidewell
