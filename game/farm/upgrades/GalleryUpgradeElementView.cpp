/*
 * Fills one upgrade row and supplies the answers that its base class needs. Initialize stores the
 * type, the manager and the view data; the overrides then pass that type to the manager for state,
 * permission and values. A change of the manager's conditions refreshes the row through
 * UpdateView.
 */
#include "game/farm/upgrades/GalleryUpgradeElementView.h"

#include "engine/ui/widgets/Image.h"
#include "engine/ui/widgets/Label.h"
#include "game/farm/upgrades/GalleryUpgradesManager.h"
#include "game/foundation/util/CashStringExtension.h"

namespace Tidewell {

void GalleryUpgradeElementView::DescribeFields(FieldList<GalleryUpgradeElementView>& f) {
  f.Base<BaseUpgradeElement>();
  FIELD(_elementTitleText).Required();
  FIELD(_elementIcon).Required();
  FIELD(_valueText).Tip("shows the current and the next value");
  FIELD(_valueTextFormat).Tip("{0}: current value, {1}: next value");
}

GalleryUpgradeElementView* GalleryUpgradeElementView::Factory::Create(
    const TemplateRef<GalleryUpgradeElementView>& elementTemplate, SceneObject& parent) {
  return elementTemplate.Instantiate(*_container, &parent);
}

void GalleryUpgradeElementView::Initialize(Tidewell::GalleryUpgradeType type, GalleryUpgradesManager& upgradesManager,
                                           const GalleryUpgradeTypeViewData* viewData, AdsService& adsService) {
  _galleryUpgradeType = type;
  _upgradesManager = &upgradesManager;
  // The row keeps a copy, so the caller's data need not outlive this call.
  _viewData = viewData ? *viewData : GalleryUpgradeTypeViewData();
  // An entry with an empty display name also falls back to the enumerator's name.
  _elementTitleText->SetText(_viewData.UpgradeDisplayName.empty() ? EnumName(type) : _viewData.UpgradeDisplayName);
  _elementIcon->SetIcon(_viewData.UpgradeIcon);
  _lifeCycleDisposables += upgradesManager.ConditionChanged().Subscribe([this] { UpdateView(); });
  // Comes last so that the overrides find the manager and the view data set whenever the base
  // class calls them.
  BaseUpgradeElement::Initialize(upgradesManager.GetRxHasUpgrade(type), upgradesManager.TryGetRxProgressValueFor(type),
                                 adsService);
}

// Reads the label, so the result is the title as shown, including the fallback.
const std::string& GalleryUpgradeElementView::UpgradeName() const { return _elementTitleText->Text(); }

UpgradeStateInfo GalleryUpgradeElementView::GetStateInfo() const {
  return _upgradesManager->GetStateInfo(_galleryUpgradeType);
}

bool GalleryUpgradeElementView::CanUpgrade() const {
  // The manager's method demands this output; only its return value matters here.
  bool isMaxLevelReached = false;
  return _upgradesManager->CanUpgradeStat(_galleryUpgradeType, isMaxLevelReached);
}

std::string GalleryUpgradeElementView::FormatPrice(int price) const {
  return CashStringExtension::ToStringAsFormattedView(price);
}

void GalleryUpgradeElementView::ShowValue(int level, bool hasNextLevel) {
  if (!_valueText) return;
  // For level 2 with a next level, this gives the values at 2 and 3. If they are 1.5 and 2, the
  // default formats show "1.5 > 2". At the last level the current value stands alone, and no value
  // beyond it is asked for.
  const auto value = [this](int at) {
    return _viewData.FormatValue(_upgradesManager->GetStatValue(_galleryUpgradeType, at));
  };
  if (hasNextLevel)
    _valueText->SetText(_valueTextFormat, value(level), value(level + 1));
  else
    _valueText->SetText(value(level));
}

}  // namespace Tidewell
