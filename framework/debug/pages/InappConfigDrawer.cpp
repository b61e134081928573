/*
 * Draws the list of products, each with a foldout for its fields and payouts, and edits the list
 * in place. The open states live in a separate list that must keep the same order and length as
 * the products while they are drawn. The currency names offered for payouts come from a cache,
 * filled when empty or on request.
 */
#include "framework/debug/pages/InappConfigDrawer.h"

#include "framework/debug/editors/GUITools.h"

namespace Zolt::Core {

using Utilities::GUITools;

void InappConfigDrawer::Draw(Prefs&, InAppConfig& config, const ConfigSections&) {
  if (Gui::Button("Reload currencies type cache")) LoadCurrencies();
  DrawInappsConfig(config);
  // Runs after the drawing, so the first pass has no names to offer; while none are found, each
  // pass looks again.
  if (_currenciesTypes.empty()) LoadCurrencies();
}

void InappConfigDrawer::LoadCurrencies() { _currenciesTypes = ConsumableCurrenciesAttribute::AllNames(); }

void InappConfigDrawer::DrawInappsConfig(InAppConfig& config) {
  auto& products = config.InappProducts;
  // Keeps the known open states and gives new products a closed one, including a product added by
  // the button below in the previous pass.
  _currenciesFoldouts.resize(products.size());
  const auto section = GUITools::BeginSectionScope("Inapps products:");
  for (int index = 0; index < std::ssize(products); ++index) {
    const auto product = GUITools::BeginSectionScope(products[index].ProductName + ":");
    // The press is only noted here, and the product is still drawn in full before it is removed.
    const bool removes = GUITools::DrawEditButton("-", 23);
    _currenciesFoldouts[index] = DrawInappsSettings(products[index], _currenciesFoldouts[index]);
    if (!removes) continue;
    products.erase(products.begin() + index);
    // Stepping back cancels the loop's increment: after removing product 1, the next one is now at
    // 1 and is drawn next. The signed index may pass through -1.
    _currenciesFoldouts.erase(_currenciesFoldouts.begin() + index--);
  }
  Gui::Row row;
  Gui::Label("Add new offer");
  if (GUITools::DrawEditButton("+", 23)) products.emplace_back();
}

bool InappConfigDrawer::DrawInappsSettings(ProductConfigModel& data, bool isOpen) {
  Gui::Column column;
  {
    Gui::Row row;
    isOpen = Gui::Toggle(isOpen, "...", 23, GUITools::ButtonStyle);
    const bool wasEnabled = Gui::IsEnabled();
    Gui::SetEnabled(false);
    Gui::TextArea(data.ProductName, LARGE_LABEL_SIZE);
    Gui::SetEnabled(wasEnabled);
  }
  if (!isOpen) return false;
  {
    Gui::Row row;
    Gui::Space(20);
    Gui::Column details;
    Gui::Space(10);
    GUITools::DrawSimpleFields(data);
    Gui::Space(5);
    DrawPayout(data);
  }
  Gui::Space(10);
  return true;
}

void InappConfigDrawer::DrawPayout(ProductConfigModel& data) {
  Gui::Column column;
  Gui::Label("Payouts");
  for (auto payout = data.Payouts.begin(); payout != data.Payouts.end(); ++payout) {
    Gui::Column group;
    payout->CurrencyName = GUITools::DrawChoice("CurrencyName", payout->CurrencyName, _currenciesTypes, &*payout);
    GUITools::DrawSimpleFields(*payout, {"CurrencyName"});
    if (GUITools::DrawEditButton("-", 23)) {
      // The erased iterator is no longer valid, so the loop stops; the payouts after it reappear
      // in the next pass.
      data.Payouts.erase(payout);
      break;
    }
  }
  if (GUITools::DrawEditButton("+", 23)) data.Payouts.emplace_back();
}

}  // namespace Zolt::Core
