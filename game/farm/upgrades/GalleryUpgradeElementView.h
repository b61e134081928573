/*
 * Declares an upgrade row and the factory that creates it from a template. The factory only
 * instantiates, so Initialize must follow before the row's overrides are used.
 */
#pragma once
#include "engine/world/Template.h"
#include "game/farm/upgrades/GalleryUpgradeTypeViewsConfig.h"
#include "game/ui/popups/BaseUpgradeElement.h"

namespace Engine {
class Image;
}

namespace Tidewell {

class GalleryUpgradesManager;

// One row of GalleryUpgradesPopup, with the upgrade's name, icon and value.
class GalleryUpgradeElementView : public BaseUpgradeElement {
 public:
  class Factory : public Object {
   public:
    void Construct(Container& container) { _container = &container; }
    GalleryUpgradeElementView* Create(const TemplateRef<GalleryUpgradeElementView>& elementTemplate,
                                      SceneObject& parent);

   private:
    // Not owned; Construct must set it before Create, which dereferences it.
    Container* _container = nullptr;
  };

  DECLARE_FIELDS(GalleryUpgradeElementView);
  // If `viewData` is null, the title is the enumerator's name. The manager must stay valid until Dispose.
  void Initialize(GalleryUpgradeType type, GalleryUpgradesManager& upgradesManager,
                  const GalleryUpgradeTypeViewData* viewData, AdsService& adsService);

  // Inside the class this method hides the enum of the same name, so the type is written with its
  // namespace.
  Tidewell::GalleryUpgradeType GalleryUpgradeType() const { return _galleryUpgradeType; }
  const std::string& UpgradeName() const;

 private:
  UpgradeStateInfo GetStateInfo() const override;
  bool CanUpgrade() const override;
  std::string FormatPrice(int price) const override;
  void ShowValue(int level, bool hasNextLevel) override;

  Link<Label> _elementTitleText;
  Link<Image> _elementIcon;
  // Optional: a row without this label shows no values.
  Link<Label> _valueText;
  std::string _valueTextFormat = "{0} > {1}";

  Tidewell::GalleryUpgradeType _galleryUpgradeType = Tidewell::GalleryUpgradeType::WorkersSpeed;
  // Not owned, and null until Initialize.
  GalleryUpgradesManager* _upgradesManager = nullptr;
  // The row's own copy, left at its defaults if no view data was given.
  GalleryUpgradeTypeViewData _viewData;
};

}  // namespace Tidewell
