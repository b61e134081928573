#pragma once
#include "framework/debug/pages/ConfigSectionDrawer.h"
#include "framework/services/purchases/InAppConfig.h"

namespace Zolt::Core {

// Edits the catalogue of in-app products and their payouts.
class InappConfigDrawer : public ConfigSectionDrawerOf<InAppConfig> {
 protected:
  void Draw(Prefs& prefs, InAppConfig& config, const ConfigSections& configs) override;

 private:
  static constexpr int LARGE_LABEL_SIZE = 255;

  void LoadCurrencies();
  void DrawInappsConfig(InAppConfig& config);
  // Returns whether the product's details are open.
  bool DrawInappsSettings(ProductConfigModel& data, bool isOpen);
  void DrawPayout(ProductConfigModel& data);

  std::deque<bool> _currenciesFoldouts;  // parallel to InappProducts
  std::vector<std::string> _currenciesTypes;
};

}  // namespace Zolt::Core
