/*
 * Draws a line for each currency with an amount field and a button that adds that amount. The
 * button goes through CurrencyStorage without the silent flag, so the change takes the same path
 * as an ordinary reward.
 */
#include "game/economy/currency/ResourceStorageDebug.h"

#include "framework/debug/editors/GUITools.h"
#include "framework/debug/editors/NumberText.h"
#include "game/economy/currency/CurrencyStorage.h"

namespace Tidewell {
namespace {

struct CurrencyRow {
  const char* Label;
  ConsumableCurrencyTypes Currency;
  const char* ElementId;
};
// Draw loops over _amounts and uses the same index here, so both need the same length and order.
constexpr CurrencyRow Rows[] = {{"Add gold amount", ConsumableCurrencyTypes::Money, "debug"},
                                {"Add crystals amount", ConsumableCurrencyTypes::Crystals, ""},
                                {"Add meta amount", ConsumableCurrencyTypes::Meta, ""},
                                {"Add meta coins", ConsumableCurrencyTypes::Coins, ""}};

}  // namespace

DebugEntryResult ResourceStorageDebug::Draw(Prefs&) {
  for (std::size_t i = 0; i < _amounts.size(); ++i) {
    Gui::Row row;
    Gui::Label(Rows[i].Label, Zolt::Utilities::GUITools::LabelSize);
    // Text that does not parse as a number turns the amount into 0.
    _amounts[i] = Zolt::Utilities::ParseTypedNumber<int>(Gui::TextArea(std::to_string(_amounts[i]))).value_or(0);
    if (Gui::Button("Add")) _currencyStorage->AddCurrency(Rows[i].Currency, _amounts[i], {"cheats", Rows[i].ElementId});
  }
  return DebugEntryResult::Nothing;
}

}  // namespace Tidewell
